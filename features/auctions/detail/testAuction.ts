/*
 * Builds auction states for tests without a server. Default auction data, overridden by the
 * caller, goes through `toAuctionSnapshot` and `getAuctionState`, so tests exercise the same rules
 * as the page. The default times are offsets from one fixed instant, which is also the default
 * `now`, so they don't depend on the clock.
 */
import type { Auction, AuctionListing } from '@/data/auctions/auctionsApi';
import { type AuctionState, getAuctionState } from './auctionRules';
import { toAuctionSnapshot } from './auctionSnapshot';
import type { Viewer } from './useViewer';

export const noon = Date.parse('2027-03-01T12:00:00Z');
/**
 * Negative counts give earlier times: -60 is 11:00 UTC.
 */
export const minutesFromNoon = (count: number) => new Date(noon + count * 60_000).toISOString();

const nobody: Viewer = {
  actingUserId: undefined,
  isDealer: false,
  isAccessLoading: false,
  isAccessRetrying: false,
  isDealershipOwner: false,
  isVerified: false,
  mayBid: false,
  mayPayFee: false,
  mayManageInventory: true,
};
const owner: Viewer = {
  ...nobody,
  actingUserId: 'dealer',
  isDealer: true,
  isDealershipOwner: true,
  isVerified: true,
  mayBid: true,
  mayPayFee: true,
};

export const viewers = {
  nobody,
  owner,
  agent: { ...owner, isDealershipOwner: false, mayBid: false, mayPayFee: false, mayManageInventory: false },
  rival: { ...owner, actingUserId: 'rival' },
  buyer: { ...nobody, actingUserId: 'buyer' },
  seller: { ...nobody, actingUserId: 'seller' },
};

interface TestAuctionOptions {
  auction?: Partial<Auction>;
  listing?: Partial<AuctionListing>;
  /** Highest first. */
  bids?: [bidderId: string, amount: number][];
  /**
   * Merged over `owner`, so permissions left out stay granted. Pass a whole entry of `viewers` to
   * change the role.
   */
  viewer?: Partial<Viewer>;
  now?: number;
}

/** By default, a private seller's auction that ends in an hour, viewed by the owner of a dealership. */
export function createTestAuctionState({
  auction,
  listing,
  bids = [],
  viewer,
  now = noon,
}: TestAuctionOptions = {}): AuctionState {
  // `listing` comes after `...auction`, so it replaces an `auction.listing`. A `listing.bids` in
  // turn replaces the rows made from `bids`.
  const snapshot = toAuctionSnapshot({
    id: 'auction',
    listingId: 'listing',
    status: 'ACTIVE',
    startTime: minutesFromNoon(-60),
    endTime: minutesFromNoon(60),
    startingBid: '1000',
    reservePrice: 2000,
    minIncrement: 100,
    ...auction,
    listing: {
      id: 'listing',
      sellerId: 'seller',
      status: 'ACTIVE',
      type: 'AUCTION',
      bids: bids.map(([bidderId, amount], index) => ({
        id: `bid-${index}`,
        amount,
        bidderId,
        timestamp: minutesFromNoon(-10 - index),
        bidder: { firstName: 'Priya', lastName: 'Nair' },
      })),
      ...listing,
    },
  });
  return getAuctionState(snapshot, { ...owner, ...viewer }, now);
}
