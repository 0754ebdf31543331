/*
 * Builds a snapshot from a loaded auction and brings it up to date with socket events.
 * `toAuctionSnapshot` turns the loaded bids into plain rows; `eventUpdaters` then maps an event to
 * a function from the old snapshot to the next. Changes to auction fields go through
 * `updateAuction`, while the two bid events look after the rows themselves. No step mutates its
 * input, so a snapshot that is already held stays as it was.
 */
import { numberFrom } from '@/core/formats';
import { getPersonInitials } from '@/core/session/accountMapping';
import type { Auction, Bid } from '@/data/auctions/auctionsApi';

export interface BidRow {
  id: string;
  initials: string;
  amount: number;
  createdAt: string;
  bidderId: string;
}

/** The loaded auction with the changes from later socket events. */
export interface AuctionSnapshot {
  auction: Auction;
  /** Highest first. Socket events update these, but not `auction.listing.bids`. */
  bidRows: BidRow[];
}

export interface AuctionSocketEvent {
  'bid:new': {
    auctionId: string;
    bidId: string;
    amount: number;
    bidderId: string;
    bidderInitials?: string;
    timestamp: string;
    /** Set if this bid has extended the auction. */
    newEndTime?: string;
    buyItNowCancelled?: boolean;
    buyItNowResponseDeadline?: string;
  };
  'bid:cancelled': { auctionId: string; bidId: string; activeBidCount: number };
  'auction:started': { auctionId: string };
  'auction:ended': { auctionId: string; winnerId?: string | null; winningBidAmount?: number | null };
  'auction:price-updated': { auctionId: string; reservePrice: number };
  'bin:pending': { auctionId: string; buyerId: string; responseDeadline: string };
}

export type AuctionEventName = keyof AuctionSocketEvent;

/**
 * An amount that `numberFrom` gives no value for becomes 0, so sorting and formatting get a
 * number.
 */
const toBidRow = ({ id, amount, bidderId, timestamp, bidder }: Bid): BidRow => ({
  id,
  initials: getPersonInitials(bidder),
  amount: numberFrom(amount) ?? 0,
  createdAt: timestamp,
  bidderId,
});

/**
 * Keeps the order of the loaded bids. A missing listing or bid list gives no rows.
 */
export const toAuctionSnapshot = (auction: Auction): AuctionSnapshot => ({
  auction,
  bidRows: (auction.listing?.bids ?? []).map(toBidRow),
});

export type AuctionUpdater = (snapshot: AuctionSnapshot) => AuctionSnapshot;

/**
 * `fields` sees the current auction and returns just the changes, which are merged one level deep.
 * `bidRows` passes through untouched.
 */
const updateAuction =
  (fields: (auction: Auction) => Partial<Auction>): AuctionUpdater =>
  (snapshot) => ({ ...snapshot, auction: { ...snapshot.auction, ...fields(snapshot.auction) } });

const noBuyItNowRequest = { buyItNowPendingBuyerId: null, buyItNowResponseDeadline: null };

/**
 * Without `other`, or if either time can't be parsed, the comparison is false and `time` stays.
 * The end time therefore never moves back: 12:05 followed by a delayed event with 12:03 stays
 * 12:05.
 */
const getLaterTime = (time: string, other = time) => (Date.parse(other) > Date.parse(time) ? other : time);

/**
 * Each function returns the update for a socket event. The update may be applied to data that already includes the
 * event, so it must not, for example, add a bid twice.
 */
export const eventUpdaters: {
  /**
   * The mapped type makes a missing updater for a new event name a compile error.
   */
  [Name in AuctionEventName]: (event: AuctionSocketEvent[Name]) => AuctionUpdater;
} = {
  'bid:new': (event) => {
    const { bidId: id, amount, bidderId, timestamp: createdAt } = event;
    const row = { id, initials: event.bidderInitials || '??', amount, createdAt, bidderId };
    // A bid that neither cancels the request nor brings a deadline keeps the current deadline.
    const update = updateAuction(({ endTime, buyItNowResponseDeadline }) => ({
      endTime: getLaterTime(endTime, event.newEndTime),
      ...(event.buyItNowCancelled
        ? noBuyItNowRequest
        : { buyItNowResponseDeadline: event.buyItNowResponseDeadline ?? buyItNowResponseDeadline }),
    }));
    return (snapshot) => {
      const isInList = snapshot.bidRows.some((bid) => bid.id === id);
      // The copy is sorted, not the old array. A bid of 500 added to 700 and 400 gives 700, 500,
      // 400. The sort is stable, so among equal amounts the new row stays first.
      const bidRows = isInList
        ? snapshot.bidRows
        : [row, ...snapshot.bidRows].sort((a, b) => b.amount - a.amount);
      // `bidRows` must come last, because `update` also returns the old rows.
      return { ...update(snapshot), bidRows };
    };
  },
  'bid:cancelled':
    ({ bidId, activeBidCount }) =>
    (snapshot) => ({
      ...snapshot,
      bidRows: activeBidCount === 0 ? [] : snapshot.bidRows.filter(({ id }) => id !== bidId),
    }),
  'auction:started': () =>
    updateAuction(({ status }) => ({ status: status === 'SCHEDULED' ? 'ACTIVE' : status })),
  'auction:ended': ({ winnerId = null, winningBidAmount = null }) =>
    updateAuction(() => ({ status: 'ENDED', winnerId, winningBidAmount, ...noBuyItNowRequest })),
  'auction:price-updated': ({ reservePrice }) => updateAuction(() => ({ reservePrice })),
  'bin:pending': ({ buyerId, responseDeadline }) =>
    updateAuction(() => ({
      buyItNowPendingBuyerId: buyerId,
      buyItNowResponseDeadline: responseDeadline,
    })),
};
