/*
 * Holds the wording and validation of an enquiry as plain functions, so that the form only has to
 * keep the state. The caller validates with `enquiryError` before it composes the text to send.
 */
import { formatDateTime } from '@/core/formats';
import type { CarListing } from '@/data/listings/carListing';
import { vehicleName } from '@/data/listings/vehicleName';
import type { IconName } from '@/ui/icons';

type ContactMethod = 'CHAT' | 'PHONE' | 'EMAIL';

export const ENQUIRY_CONTACT_OPTIONS: { value: ContactMethod; label: string; icon: IconName }[] = [
  { value: 'CHAT', label: 'In-app chat', icon: 'chatbubble-ellipses-outline' },
  { value: 'PHONE', label: 'Phone call', icon: 'call-outline' },
  { value: 'EMAIL', label: 'Email', icon: 'mail-outline' },
];

/**
 * Only `id` is required, so a caller can pass a ready title or the parts from which a name is
 * built.
 */
export type EnquiryListing = Pick<CarListing, 'id'> &
  Partial<Pick<CarListing, 'title' | 'make' | 'model' | 'year'>>;

/**
 * `||` rather than `??`, so that an empty title also falls back to the built name.
 */
export const enquiryVehicleName = (listing: EnquiryListing): string => listing.title || vehicleName(listing);

export const firstMessage = (listing: EnquiryListing): string =>
  `Hi — I'm interested in the ${enquiryVehicleName(listing) || 'listing'}. Could you tell me a bit more about it and let me know when I could see it?`;

export interface Enquiry {
  message: string;
  contact: ContactMethod;
  testDrive: Date | null;
}

/** The API has no fields for the contact method and the test drive, so they are added to the message. */
export function composeFullMessage({ message, contact, testDrive }: Enquiry): string {
  const label = ENQUIRY_CONTACT_OPTIONS.find(({ value }) => value === contact)?.label ?? 'In-app chat';
  // A missing test drive is null and gets filtered out. Joining with a space also puts one before
  // the line breaks: "Is it blue?" becomes "Is it blue? \n\nPreferred contact: Phone call."
  return [
    message.trim(),
    `\n\nPreferred contact: ${label}.`,
    testDrive && `Would love a test drive around ${formatDateTime(testDrive)} if possible.`,
  ]
    .filter(Boolean)
    .join(' ');
}

/**
 * Returns the first problem, or null if the enquiry can be sent. `now` is a parameter in epoch
 * milliseconds, so that the caller decides which clock counts.
 */
export function enquiryError({ message, testDrive }: Enquiry, now: number): string | null {
  if (!message.trim()) return 'Please add a short message.';
  return testDrive && testDrive.getTime() <= now ? 'Choose a future time for your test drive.' : null;
}
