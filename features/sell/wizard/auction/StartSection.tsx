/*
 * Lets the seller choose between an immediate and a scheduled auction start, and shows a date and
 * time picker for the scheduled one. The form holds the start as text, so PlannedStart parses it
 * for the picker and formats the picked date again before storing it.
 */
import { DateTimeField } from '@/ui/DateTimeField';
import { Field } from '../fields/Field';
import { SectionBox } from '../fields/SectionBox';
import { WayAnswer } from '../fields/WayAnswer';
import { parseNativeAuctionLocalStart } from '../form/auctionStart';
import { useSellForm, useSellWizard } from '../useSellWizard';
import { writeAuctionStart } from './auctionTerms';

/**
 * The values are what the form stores. 'SCHEDULED' must stay equal to the string compared in
 * StartSection, or the picker would not appear.
 */
const starts = [
  {
    value: 'NOW',
    icon: 'flash-outline',
    label: 'Start Immediately',
    note: 'Auction goes live once our team has reviewed it',
  },
  { value: 'SCHEDULED', icon: 'calendar-outline', label: 'Schedule', note: 'Choose a start date & time' },
] as const;

export function StartSection() {
  const isPlanned = useSellForm((form) => form.auctionStartMode === 'SCHEDULED');
  return (
    <SectionBox title="When to Start *">
      <WayAnswer name="auctionStartMode" label="When to start" ways={starts} />
      {isPlanned ? <PlannedStart /> : null}
    </SectionBox>
  );
}

/**
 * Mounted only while the scheduled way is chosen.
 */
function PlannedStart() {
  const wizard = useSellWizard();
  return (
    <Field name="auctionStartDate">
      {({ value, onChange, error }) => (
        <DateTimeField
          label="START DATE & TIME *"
          value={parseNativeAuctionLocalStart(value)}
          onChange={(start) => {
            // A cleared picker stores an empty string, the text form of having no start.
            onChange(start ? writeAuctionStart(start) : '');
            // The field is touched after the new value is handed over, and not at all when the
            // picker is cleared.
            if (start) wizard.touch('auctionStartDate');
          }}
          error={error}
        />
      )}
    </Field>
  );
}
