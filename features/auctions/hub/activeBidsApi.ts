import { request } from '@/core/requests/request';

export interface ActiveBidPosition {
  listingId: string;
  auctionId: string;
  /** The dealership's highest bid, which "Cancel Current Bid" removes. */
  myBidId: string;
  listing: {
    title: string;
    images: string[];
    year: number | null;
    make: string;
    model: string;
    mileage: number | null;
  };
  isLeading: boolean;
  endTime: string;
  /** All amounts are in pounds. */
  myHighestBid: number;
  currentHighestBid: number;
  nextMinimumBid: number | null;
  /** Includes other bidders' bids. */
  bidCount: number;
  canCancelCurrentBid: boolean;
  cancelDeadline: string;
}

export async function getActiveBids(): Promise<ActiveBidPosition[]> {
  const positions = await request<ActiveBidPosition[]>('GET', '/bids/my/active');
  if (!Array.isArray(positions)) throw new Error('Could not load live auction bids.');
  return positions;
}
