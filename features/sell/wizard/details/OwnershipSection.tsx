/*
 * Collects the declared condition, the number of owners, and whether the vehicle is imported or
 * part of an estate sale. The estate switch writes to the form, and the section reads that same
 * value back to decide whether to ask for the seller's relationship to the owner.
 */
import { ChipsField } from '@/features/sell/wizard/fields/ChipsField';
import { Field } from '@/features/sell/wizard/fields/Field';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import {
  SELL_CONDITION_OPTIONS,
  SELL_ESTATE_RELATIONSHIPS,
  SELL_OWNER_OPTIONS,
} from '@/features/sell/wizard/form/sellOptions';
import { isCaravan } from '@/features/sell/wizard/form/vehicleValues';
import { useSellForm } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { SwitchRow } from '@/ui/SwitchRow';
import { Relationship } from './Relationship';

export function OwnershipSection() {
  // Affects only condition and number of owners. The relationship question is marked as required
  // whenever it is shown, for caravans too.
  const isOptional = useSellForm(isCaravan);
  // Selected separately from the `Field` below, because the relationship question stands outside
  // that field's render function. Switching the sale off unmounts the question, but nothing here
  // clears the relationship already chosen.
  const isDepartedSale = useSellForm((form) => form.isDepartedSale);
  return (
    <SectionBox title="Ownership">
      <ChipsField
        required={!isOptional}
        name="condition"
        label="CONDITION"
        options={SELL_CONDITION_OPTIONS}
      />
      <AppText kind="note">
        General condition is declared by the seller; Exterior Grade 1–5 is calculated separately from the
        damage map and is searchable.
      </AppText>
      <ChipsField
        required={!isOptional}
        name="owners"
        label="NUMBER OF OWNERS"
        options={SELL_OWNER_OPTIONS}
      />
      <Field name="isImported">
        {({ value, onChange }) => <SwitchRow label="IMPORTED VEHICLE" value={value} onChange={onChange} />}
      </Field>
      <Field name="isDepartedSale">
        {({ value, onChange }) => (
          <SwitchRow label="DEPARTED / ESTATE SALE" value={value} onChange={onChange} />
        )}
      </Field>
      <AppText kind="note">
        Buyers will see a Deceased Estate badge on your listing. You may be asked for probate documentation.
      </AppText>
      {isDepartedSale ? (
        <Relationship
          select="departedRelSelect"
          other="departedRelOther"
          label="RELATIONSHIP TO OWNER"
          placeholder="Please specify your relationship"
          options={SELL_ESTATE_RELATIONSHIPS}
        />
      ) : null}
    </SectionBox>
  );
}
