import type { ApiListing } from './apiListing';
import type { DamageRecord } from './damageApi';

const LISTING_FIELDS: (keyof ApiListing)[] = [
  'title',
  'mileage',
  'images',
  'writeOffCategory',
  'stolenRecovered',
  'hasOutstandingFinance',
  'mechanicalIssues',
  'electricalIssues',
];
const DAMAGE_FIELDS: (keyof DamageRecord)[] = ['part', 'type', 'size'];

/** What people go by who bid or offer, and the seller may change until then: as one text, to be compared. */
export const vehicleFingerprint = (
  listing: ApiListing | null | undefined,
  damage?: readonly DamageRecord[],
): string => `${JSON.stringify(listing, LISTING_FIELDS)} ${JSON.stringify(damage, DAMAGE_FIELDS)}`;
