import { numberFrom } from '@/core/formats';
import { personInitials } from '@/core/session/accountMapping';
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

/** An auction as this phone knows it: as it was loaded, with what the live line has told since. */
export interface HeldAuction {
  auction: Auction;
  /** The highest first. They count, not those in the record. */
  bidRows: BidRow[];
}

/** What the live line tells. */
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

const rowOf = ({ id, amount, bidderId, timestamp, bidder }: Bid): BidRow => ({
  id,
  initials: personInitials(bidder),
  amount: numberFrom(amount) ?? 0,
  createdAt: timestamp,
  bidderId,
});

export const holdAuction = (auction: Auction): HeldAuction => ({
  auction,
  bidRows: (auction.listing?.bids ?? []).map(rowOf),
});

export type Update = (held: HeldAuction) => HeldAuction;

const withFields =
  (fields: (auction: Auction) => Partial<Auction>): Update =>
  (held) => ({ ...held, auction: { ...held.auction, ...fields(held.auction) } });

const noRequest = { buyItNowPendingBuyerId: null, buyItNowResponseDeadline: null };

const later = (time: string, other = time) => (Date.parse(other) > Date.parse(time) ? other : time);

/**
 * What an event changes. The same event may be told again, or after a load that knows more already: then it changes
 * nothing.
 */
export const eventUpdates: { [Name in AuctionEventName]: (event: AuctionSocketEvent[Name]) => Update } = {
  'bid:new': (event) => {
    const { bidId: id, amount, bidderId, timestamp: createdAt } = event;
    const row = { id, initials: event.bidderInitials || '??', amount, createdAt, bidderId };
    const update = withFields(({ endTime, buyItNowResponseDeadline }) => ({
      endTime: later(endTime, event.newEndTime),
      ...(event.buyItNowCancelled
        ? noRequest
        : { buyItNowResponseDeadline: event.buyItNowResponseDeadline ?? buyItNowResponseDeadline }),
    }));
    return (held) => {
      const isKnown = held.bidRows.some((known) => known.id === id);
      const bidRows = isKnown ? held.bidRows : [row, ...held.bidRows].sort((a, b) => b.amount - a.amount);
      return { ...update(held), bidRows };
    };
  },
  'bid:cancelled':
    ({ bidId, activeBidCount }) =>
    (held) => ({
      ...held,
      bidRows: activeBidCount === 0 ? [] : held.bidRows.filter(({ id }) => id !== bidId),
    }),
  'auction:started': () =>
    withFields(({ status }) => ({ status: status === 'SCHEDULED' ? 'ACTIVE' : status })),
  'auction:ended': ({ winnerId = null, winningBidAmount = null }) =>
    withFields(() => ({ status: 'ENDED', winnerId, winningBidAmount, ...noRequest })),
  'auction:price-updated': ({ reservePrice }) => withFields(() => ({ reservePrice })),
  'bin:pending': ({ buyerId, responseDeadline }) =>
    withFields(() => ({
      buyItNowPendingBuyerId: buyerId,
      buyItNowResponseDeadline: responseDeadline,
    })),
};
