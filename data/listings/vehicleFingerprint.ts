import type { ApiListing } from './apiListing';
import type { DamageRecord } from './damageApi';

const ADVERT: (keyof ApiListing)[] = [
  'title',
  'mileage',
  'images',
  'writeOffCategory',
  'stolenRecovered',
  'hasOutstandingFinance',
  'mechanicalIssues',
  'electricalIssues',
];
const DAMAGE: (keyof DamageRecord)[] = ['part', 'type', 'size'];

/** What people go by who bid or offer, and the seller may change until then: as one text, to be compared. */
export const vehicleFingerprint = (
  listing: ApiListing | null | undefined,
  damage?: readonly DamageRecord[],
): string => `${JSON.stringify(listing, ADVERT)} ${JSON.stringify(damage, DAMAGE)}`;
