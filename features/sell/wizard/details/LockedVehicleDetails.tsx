/*
 * Shows the vehicle's details as plain answers under the listing's title, without input fields.
 * Stored values become display text here: option codes are looked up for their labels, the mileage
 * text is parsed and then formatted, and booleans turn into Yes or No. A code that is not among
 * the options gives an empty answer.
 */
import { formatMileage, parseAmount } from '@/core/formats';
import { AnswerGrid } from '@/features/sell/wizard/fields/AnswerGrid';
import { LockedNote } from '@/features/sell/wizard/fields/LockedNote';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { SELL_CONDITION_OPTIONS, SELL_WRITE_OFF_OPTIONS } from '@/features/sell/wizard/form/sellOptions';
import { useSellForm } from '@/features/sell/wizard/useSellWizard';

/**
 * `null` means not answered, and must stay distinct from `false`, which shows as No.
 */
const formatYesNo = (answer: boolean | null) => (answer === null ? '' : answer ? 'Yes' : 'No');

export function LockedVehicleDetails() {
  const form = useSellForm((state) => state);
  return (
    <SectionBox title={form.title}>
      <LockedNote />
      <AnswerGrid
        answers={[
          ['REGISTRATION', form.vrm],
          ['VIN', form.vin],
          ['MILEAGE', formatMileage(parseAmount(form.mileage))],
          ['CONDITION', SELL_CONDITION_OPTIONS.find(({ v }) => v === form.condition)?.l ?? ''],
          ['WRITE-OFF STATUS', SELL_WRITE_OFF_OPTIONS.find(({ v }) => v === form.writeOffCat)?.l ?? ''],
          ['STOLEN OR RECOVERED', formatYesNo(form.stolenRecovered)],
          ['OUTSTANDING FINANCE', formatYesNo(form.outstandingFinance)],
          ['REGISTERED KEEPER', formatYesNo(form.isLegalKeeper)],
        ]}
      />
    </SectionBox>
  );
}
