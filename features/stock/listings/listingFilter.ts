import { isVehicleFound } from '@/core/searchText';
import type { ApiListing } from '@/data/listings/apiListing';
import { vehicleName } from '@/data/listings/vehicleName';

export const LISTING_TABS = ['ALL', 'ACTIVE', 'DRAFT', 'SOLD'] as const;
export type ListingTab = (typeof LISTING_TABS)[number];

export const listingsUnder = (listings: readonly ApiListing[], tab: ListingTab): readonly ApiListing[] =>
  tab === 'ALL' ? listings : listings.filter(({ status }) => status === tab);

/** Finds own listings by the vehicle's name, or by its number plate. */
export const searchListings = (listings: readonly ApiListing[], typed: string): readonly ApiListing[] =>
  listings.filter((listing) => isVehicleFound(listing.vrm, [listing.title, vehicleName(listing)], typed));
