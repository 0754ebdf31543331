/*
 * Defines the auction record, the store that holds it and the small questions that other modules
 * ask about it. Auctions are kept by id in a map within the server state and are changed in place,
 * so whoever holds a record sees later changes. An auction points to one listing, and through it
 * to a linked Retail listing of the same vehicle.
 */
import { defineStore, type ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { findListingOrRemoved, type Listing, listingsIn } from '../listings/records';

/**
 * `bidderId` is a user's id, and `timestamp` decides whether a bid is still recent enough to be
 * cancelled.
 */
export type Bid = { id: string; amount: number; bidderId: string; timestamp: string };

export type Auction = {
  id: string;
  listingId: string;
  /**
   * Runs from SCHEDULED to ACTIVE to ENDED; CANCELLED replaces the rest if the auction is called
   * off.
   */
  status: 'SCHEDULED' | 'ACTIVE' | 'ENDED' | 'CANCELLED';
  startTime: string;
  /**
   * Moves forward to the moment of closing if the auction ends early.
   */
  endTime: string;
  createdAt: string;
  startingBid: number;
  /**
   * A bid equal to the reserve meets it.
   */
  reservePrice: number;
  minIncrement: number;
  buyItNowPrice: number | null;
  /** Highest first, without cancelled bids. */
  bids: Bid[];
  /**
   * Null in an ended auction means that nobody has bought the vehicle, or that the sale was
   * cancelled.
   */
  winnerId: string | null;
  winningBidAmount: number | null;
  /**
   * Set and cleared together with `provisionalOfferedAt`; the bid itself stays in `bids`.
   */
  provisionalOfferBidId: string | null;
  provisionalOfferedAt: string | null;
  provisionalExpiredAt: string | null;
  /**
   * Remembers which bid the seller let lapse, after the offer fields have been cleared.
   */
  provisionalExpiredBidId: string | null;
  /**
   * The deadline below belongs to this request, so `clearBuyItNowRequest` resets both.
   */
  buyItNowPendingBuyerId: string | null;
  buyItNowResponseDeadline: string | null;
  buyerFeePaid: boolean;
  buyerFeeDeadlineAt: string | null;
  buyerRefusedAt: string | null;
  sellerFundsConfirmedAt: string | null;
  handoverSubmittedAt: string | null;
  /** Path in the private bucket "handovers". */
  handoverProofPath: string | null;
  handoverRejectedAt: string | null;
  handoverRejectionReason: string | null;
  sellerBonusReleased: boolean;
  stripePayoutTransferId: string | null;
  manualPayoutConfirmedAt: string | null;
  stripePayoutError: string | null;
  customTags: string[];
  sellerSelfRating: number | null;
};

type RequiredAuctionFields = Pick<
  Auction,
  'id' | 'listingId' | 'startTime' | 'endTime' | 'startingBid' | 'reservePrice' | 'minIncrement'
>;

/**
 * `values` comes last, so callers can replace any default, such as the status or the bids.
 */
export const newAuction = (values: RequiredAuctionFields & Partial<Auction>): Auction => ({
  status: 'SCHEDULED',
  createdAt: now(),
  buyItNowPrice: null,
  bids: [],
  winnerId: null,
  winningBidAmount: null,
  provisionalOfferBidId: null,
  provisionalOfferedAt: null,
  provisionalExpiredAt: null,
  provisionalExpiredBidId: null,
  buyItNowPendingBuyerId: null,
  buyItNowResponseDeadline: null,
  buyerFeePaid: false,
  buyerFeeDeadlineAt: null,
  buyerRefusedAt: null,
  sellerFundsConfirmedAt: null,
  handoverSubmittedAt: null,
  handoverProofPath: null,
  handoverRejectedAt: null,
  handoverRejectionReason: null,
  sellerBonusReleased: false,
  stripePayoutTransferId: null,
  manualPayoutConfirmedAt: null,
  stripePayoutError: null,
  customTags: [],
  sellerSelfRating: null,
  ...values,
});

/** Returns `Infinity` for `null`, so that a missing deadline never passes. */
export const toTimestamp = (time: string | null) => (time ? Date.parse(time) : Number.POSITIVE_INFINITY);
export const auctionRoom = (auctionId: string) => `auction:${auctionId}`;
/**
 * Reaches only the sockets in this auction's room; the room is derived from the id in the payload.
 */
export const emitToAuctionRoom = (
  state: ServerState,
  event: string,
  payload: { auctionId: string; [detail: string]: unknown },
) => state.sockets.emit('/auctions', { room: auctionRoom(payload.auctionId) }, event, payload);

export const auctionsIn = defineStore(() => new Map<string, Auction>());

export const listingOf = (state: ServerState, { listingId }: Auction) =>
  findListingOrRemoved(state, listingId) as Listing;

/** Returns the latest auction of the listing. */
export function auctionOf(state: ServerState, listingId: string): Auction | undefined {
  // "Latest" goes by the planned start, not by creation. The spread copies the map's values, so
  // sorting doesn't disturb the store.
  return [...auctionsIn(state).values()]
    .filter((auction) => auction.listingId === listingId)
    .sort((a, b) => toTimestamp(b.startTime) - toTimestamp(a.startTime))[0];
}

export const isScheduledOrActive = ({ status }: Auction) => status === 'ACTIVE' || status === 'SCHEDULED';
/**
 * No bids count as 0, so a reserve of 0 is met even before the first bid.
 */
export const isReserveMet = ({ bids, reservePrice }: Auction) => (bids[0]?.amount ?? 0) >= reservePrice;

export function clearBuyItNowRequest(auction: Auction): void {
  auction.buyItNowPendingBuyerId = null;
  auction.buyItNowResponseDeadline = null;
}

/** Returns the auction's listing and, if there is one, the Retail listing of the same vehicle. */
export function getAuctionListings(state: ServerState, auction: Auction): Listing[] {
  const listing = listingOf(state, auction);
  // Without a linked listing the lookup uses an empty id and the result holds one listing.
  const linkedListing = listingsIn(state).get(listing.linkedListingId ?? '');
  return linkedListing ? [listing, linkedListing] : [listing];
}
