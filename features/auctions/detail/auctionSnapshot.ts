import { numberFrom } from '@/core/formats';
import { getPersonInitials } from '@/core/session/accountMapping';
import type { Auction, Bid } from '@/data/auctions/auctionsApi';

/** One line of the bid list. */
export interface BidRow {
  id: string;
  /** All that others see of a bidder. */
  initials: string;
  amount: number;
  createdAt: string;
  bidderId: string;
}

/** An auction as this phone knows it: as it was loaded, with what the socket has told since. */
export interface AuctionSnapshot {
  auction: Auction;
  /** The highest first. They count, not those in the record. */
  bidRows: BidRow[];
}

/** What the socket tells. */
export interface AuctionSocketEvent {
  'bid:new': {
    auctionId: string;
    bidId: string;
    amount: number;
    bidderId: string;
    bidderInitials?: string;
    timestamp: string;
    /** The bid came so late that the auction goes on for longer. */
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

const toBidRow = ({ id, amount, bidderId, timestamp, bidder }: Bid): BidRow => ({
  id,
  initials: getPersonInitials(bidder),
  amount: numberFrom(amount) ?? 0,
  createdAt: timestamp,
  bidderId,
});

export const toAuctionSnapshot = (auction: Auction): AuctionSnapshot => ({
  auction,
  bidRows: (auction.listing?.bids ?? []).map(toBidRow),
});

export type AuctionUpdater = (snapshot: AuctionSnapshot) => AuctionSnapshot;

const updateAuction =
  (fields: (auction: Auction) => Partial<Auction>): AuctionUpdater =>
  (snapshot) => ({ ...snapshot, auction: { ...snapshot.auction, ...fields(snapshot.auction) } });

const noBuyItNowRequest = { buyItNowPendingBuyerId: null, buyItNowResponseDeadline: null };

const getLaterTime = (time: string, other = time) => (Date.parse(other) > Date.parse(time) ? other : time);

/**
 * What an event changes. The same event may be told again, or after a load that knows more already: then it changes
 * nothing.
 */
export const eventUpdaters: {
  [Name in AuctionEventName]: (event: AuctionSocketEvent[Name]) => AuctionUpdater;
} = {
  'bid:new': (event) => {
    const { bidId: id, amount, bidderId, timestamp: createdAt } = event;
    const row = { id, initials: event.bidderInitials || '??', amount, createdAt, bidderId };
    const update = updateAuction(({ endTime, buyItNowResponseDeadline }) => ({
      endTime: getLaterTime(endTime, event.newEndTime),
      ...(event.buyItNowCancelled
        ? noBuyItNowRequest
        : { buyItNowResponseDeadline: event.buyItNowResponseDeadline ?? buyItNowResponseDeadline }),
    }));
    return (snapshot) => {
      const isInList = snapshot.bidRows.some((bid) => bid.id === id);
      const bidRows = isInList
        ? snapshot.bidRows
        : [row, ...snapshot.bidRows].sort((a, b) => b.amount - a.amount);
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
