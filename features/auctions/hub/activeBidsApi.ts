import { request } from '@/core/requests/request';

/** How the dealership stands in a running auction in which it has bid. */
export interface ActiveBidPosition {
  listingId: string;
  auctionId: string;
  /** Its highest bid, which a cancellation takes back. */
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
  /** In pounds, as all amounts here. */
  myHighestBid: number;
  currentHighestBid: number;
  nextMinimumBid: number | null;
  /** Everybody's. */
  bidCount: number;
  canCancelCurrentBid: boolean;
  cancelDeadline: string;
}

export async function getActiveBids(): Promise<ActiveBidPosition[]> {
  const positions = await request<ActiveBidPosition[]>('GET', '/bids/my/active');
  if (!Array.isArray(positions)) throw new Error('Could not load live auction bids.');
  return positions;
}
