import { numberFrom } from '@/core/formats';
import type { AuctionListing } from '@/data/auctions/auctionsApi';

type Listing = AuctionListing | null | undefined;

/** The moments at which the state of a saved auction changes by itself. */
export const getAuctionTimes = (listing: Listing): number[] =>
  [listing?.auction?.startTime, listing?.auction?.endTime].map((time) => Date.parse(time ?? ''));

/** How a saved auction stands, for its badge. A saved car for sale has no stages. */
export function getSavedAuctionState(listing: Listing, now: number) {
  const auction = listing?.auction;
  const [start = Number.NaN, end = Number.NaN] = getAuctionTimes(listing);
  if (auction?.status === 'ACTIVE' && listing?.status === 'ACTIVE' && end > now) return 'LIVE';
  if (auction?.status === 'SCHEDULED' && start > now) return 'UPCOMING';
  return auction?.status === 'CANCELLED' ? 'CANCELLED' : 'ENDED / UNAVAILABLE';
}

/** A saved auction's price, and what it is. */
export function getSavedAuctionPrice(listing: Listing): { label: string; amount: number | null } {
  const bid = listing?._count?.bids ? numberFrom(listing.bids?.[0]?.amount) : null;
  return bid === null
    ? { label: 'Starting bid', amount: numberFrom(listing?.auction?.startingBid) }
    : { label: 'Current bid', amount: bid };
}
