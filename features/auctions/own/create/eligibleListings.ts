/*
 * Decides which of the seller's listings can be put up for auction. The loader fetches all own
 * listings and auctions, then passes them to a filter that does no fetching itself and so can be
 * tested with plain data. The lookup works on that filtered result and prefers a direct id match
 * to a match through the linked listing.
 */
import type { Auction } from '@/data/auctions/auctionsApi';
import { fetchAllMyAuctions } from '@/data/auctions/myAuctions';
import type { ApiListing } from '@/data/listings/apiListing';
import { getActionsForListing, isAuctionListing } from '@/data/listings/listingStatus';
import { fetchAllMyListings } from '@/data/listings/ownListings';
import { isPlannedOrLive } from '@/features/auctions/own/selling/sellingRules';

/**
 * A listing without a linked listing counts as not in use, because the empty fallback isn't in the
 * array.
 */
const isLinkedListingInUse = ({ linkedListing }: ApiListing) =>
  ['ACTIVE', 'OFFER_ACCEPTED', 'SOLD'].includes(linkedListing?.status ?? '');

/**
 * Returns listings with the action `also_auction` and, unless `isLinkedListingInUse`, drafts whose auction was never
 * scheduled or is over.
 */
export function filterEligibleListings(
  listings: readonly ApiListing[],
  auctions: readonly Auction[],
): ApiListing[] {
  // One listing can have several auctions and so be in both sets, for example after a cancelled
  // auction was followed by a new one. The planned or live auction must win, so this set is
  // checked first.
  const activeListingIds = new Set(auctions.filter(isPlannedOrLive).map(({ listingId }) => listingId));
  const endedListingIds = new Set(
    auctions.filter((auction) => !isPlannedOrLive(auction)).map(({ listingId }) => listingId),
  );
  return listings.filter((listing) => {
    if (activeListingIds.has(listing.id)) return false;
    if (listing.status === 'DRAFT') {
      return (isAuctionListing(listing) || endedListingIds.has(listing.id)) && !isLinkedListingInUse(listing);
    }
    // Listings that aren't drafts depend on the shared listing rules alone. An ended auction
    // doesn't make them eligible.
    return getActionsForListing(listing).some(({ key }) => key === 'also_auction');
  });
}

/** `id` may also be the id of the vehicle's linked listing. */
export const findEligible = (listings: readonly ApiListing[], id: string): ApiListing | undefined =>
  listings.find((listing) => listing.id === id) ??
  listings.find(({ linkedListingId }) => linkedListingId === id);

/**
 * The two requests run in parallel, and if either fails the whole load fails. A partial result
 * could offer a vehicle that is already in an auction.
 */
export async function loadEligibleListings(): Promise<ApiListing[]> {
  const [listings, auctions] = await Promise.all([fetchAllMyListings(), fetchAllMyAuctions('list')]);
  return filterEligibleListings(listings, auctions);
}
