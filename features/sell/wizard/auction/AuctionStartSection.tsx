/*
 * Lets the seller start the auction immediately or at a chosen time. The date field appears only
 * for the SCHEDULED mode. The form holds the start as text, so the field parses it for the picker
 * and formats the picked date on its way back.
 */
import { Field } from '@/features/sell/wizard/fields/Field';
import { RadioField } from '@/features/sell/wizard/fields/RadioField';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { parseNativeAuctionLocalStart } from '@/features/sell/wizard/form/auctionStart';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { Colors } from '@/ui/colors';
import { DateTimeField } from '@/ui/DateTimeField';
import { formatAuctionStart } from './auctionTerms';

/**
 * `as const` keeps the values as literal types. "SCHEDULED" must match the comparison in
 * `AuctionStartSection`, or the date field would not appear.
 */
const startOptions = [
  {
    value: 'NOW',
    icon: 'flash-outline',
    label: 'Start Immediately',
    note: 'Auction goes live once our team has reviewed it',
  },
  { value: 'SCHEDULED', icon: 'calendar-outline', label: 'Schedule', note: 'Choose a start date & time' },
] as const;

export function AuctionStartSection() {
  const isScheduled = useSellForm((form) => form.auctionStartMode === 'SCHEDULED');
  return (
    <SectionBox title="When to Start *" accent={Colors.warning}>
      <RadioField name="auctionStartMode" label="When to start" options={startOptions} />
      {isScheduled ? <ScheduledStartField /> : null}
    </SectionBox>
  );
}

function ScheduledStartField() {
  const wizard = useSellWizard();
  return (
    <Field name="auctionStartDate">
      {({ value, onChange, error }) => (
        <DateTimeField
          label="START DATE & TIME *"
          value={parseNativeAuctionLocalStart(value)}
          onChange={(start) => {
            // A cleared date is stored as an empty string, since the form has text here and not a
            // date.
            onChange(start ? formatAuctionStart(start) : '');
            // Runs after the new value is stored, and only for a picked date, not for a cleared
            // one.
            if (start) wizard.touch('auctionStartDate');
          }}
          error={error}
        />
      )}
    </Field>
  );
}
