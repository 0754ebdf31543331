import type { ApiListing } from '@/data/listings/apiListing';
import { vehicleName } from '@/data/listings/vehicleName';

export const LISTING_TABS = ['ALL', 'ACTIVE', 'DRAFT', 'SOLD'] as const;
export type ListingTab = (typeof LISTING_TABS)[number];

export const listingsUnder = (listings: readonly ApiListing[], tab: ListingTab): readonly ApiListing[] =>
  tab === 'ALL' ? listings : listings.filter(({ status }) => status === tab);

const plain = (text: string) => text.toLowerCase().replace(/\s+/g, '');

/** Finds own listings by the vehicle's name or its number plate, however either is spaced. */
export function searchListings(listings: readonly ApiListing[], typed: string): readonly ApiListing[] {
  const wanted = plain(typed);
  if (!wanted) return listings;
  return listings.filter((listing) =>
    [listing.title, vehicleName(listing), listing.vrm].some((text) => text && plain(text).includes(wanted)),
  );
}
