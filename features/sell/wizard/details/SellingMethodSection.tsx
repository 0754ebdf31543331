/*
 * Lets the seller choose between an auction and a classified listing, and stores the choice in the
 * form's `listingType`.
 */
import { RadioField } from '@/features/sell/wizard/fields/RadioField';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { AppText } from '@/ui/AppText';

/**
 * `as const` keeps each `value` a literal type instead of `string`. These values are what the form
 * stores, whereas labels and notes are display text.
 */
const methods = [
  {
    value: 'AUCTION',
    icon: 'hammer-outline',
    label: 'Auction · FREE',
    note: 'Verified traders bid. Eligible sellers can receive £100 after a successful sale and approved handover.',
  },
  {
    value: 'CLASSIFIED',
    icon: 'pricetag-outline',
    label: 'Retail · £1',
    note: 'Advertise at your asking price with a one-time basic listing fee until sold.',
  },
] as const;

/**
 * Serves as both the visible heading and the label of the radio group.
 */
const TITLE = 'How would you like to sell?';

export const SellingMethodSection = () => (
  <SectionBox title={TITLE}>
    <AppText kind="note">Choose once now. You can change your choice later in Pricing.</AppText>
    <RadioField name="listingType" label={TITLE} options={methods} />
  </SectionBox>
);
