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

/**
 * Returns a text that changes if the seller edits one of `LISTING_FIELDS` or `DAMAGE_FIELDS`. Compare it before a bid
 * or an offer.
 */
export const vehicleFingerprint = (
  listing: ApiListing | null | undefined,
  damage?: readonly DamageRecord[],
): string => `${JSON.stringify(listing, LISTING_FIELDS)} ${JSON.stringify(damage, DAMAGE_FIELDS)}`;
