/*
 * Defines the listing tabs and filters by exact status, except that 'ALL' returns the given array
 * itself.
 */
import type { ApiListing } from '@/data/listings/apiListing';

export const LISTING_TABS = ['ALL', 'ACTIVE', 'DRAFT', 'SOLD'] as const;
export type ListingTab = (typeof LISTING_TABS)[number];

export const filterListings = (listings: readonly ApiListing[], tab: ListingTab): readonly ApiListing[] =>
  tab === 'ALL' ? listings : listings.filter(({ status }) => status === tab);
