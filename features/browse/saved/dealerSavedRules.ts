/*
 * Derives the state and the price of a saved auction from a listing that may be null or
 * incomplete.
 */
import { numberFrom } from '@/core/formats';
import type { AuctionListing } from '@/data/auctions/auctionsApi';

type Listing = AuctionListing | null | undefined;

/** The times at which `getSavedAuctionState` may change. */
export const getAuctionTimes = (listing: Listing): number[] =>
  [listing?.auction?.startTime, listing?.auction?.endTime].map((time) => Date.parse(time ?? ''));

export function getSavedAuctionState(listing: Listing, now: number) {
  const auction = listing?.auction;
  // A missing time becomes NaN, and comparisons with NaN are false, so an auction without an end
  // is never live.
  const [start = Number.NaN, end = Number.NaN] = getAuctionTimes(listing);
  // A running auction of a withdrawn car fails here and ends up as unavailable. So does one whose
  // end equals `now`.
  if (auction?.status === 'ACTIVE' && listing?.status === 'ACTIVE' && end > now) return 'LIVE';
  if (auction?.status === 'SCHEDULED' && start > now) return 'UPCOMING';
  return auction?.status === 'CANCELLED' ? 'CANCELLED' : 'ENDED / UNAVAILABLE';
}

export function getSavedAuctionPrice(listing: Listing): { label: string; amount: number | null } {
  const bid = listing?._count?.bids ? numberFrom(listing.bids?.[0]?.amount) : null;
  return bid === null
    ? { label: 'Starting bid', amount: numberFrom(listing?.auction?.startingBid) }
    : { label: 'Current bid', amount: bid };
}
