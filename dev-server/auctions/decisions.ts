/*
 * Carries out what a seller or dealer decides about an auction: accepting or declining a bid,
 * asking for or answering Buy It Now, changing terms and cancelling. The functions change the
 * auction record in place, then send notifications or events to its viewers. Both ways to a sale,
 * an accepted bid and a confirmed Buy It Now, end in `endAuctionWithResult`. Cancellations meet in
 * `cancelOpenAuction`, which checks no status itself, so its callers must do that first.
 */
import { throwHttpError } from '../kit/httpError';
import type { ServerState } from '../kit/serverState';
import { iso } from '../kit/time';
import { isPublic, type Listing } from '../listings/records';
import { markNoSaleNotificationsRead, notifyAll } from '../notifications/records';
import type { Side } from '../offers/records';
import { watchlistItemsIn } from '../watchlist/records';
import { requireLiveAuction } from './bidding';
import { endAuctionWithResult } from './ending';
import {
  auctionCancelledNotifications,
  buyItNowDeclinedNotifications,
  buyItNowRequestNotifications,
  offerDeclinedNotifications,
} from './notifications';
import {
  type Auction,
  auctionOf,
  type Bid,
  clearBuyItNowRequest,
  emitToAuctionRoom,
  isReserveMet,
  isScheduledOrActive,
  listingOf,
  toTimestamp,
} from './records';
import { BUY_IT_NOW_RESPONSE_MS, openingBid, PROVISIONAL_OFFER_MS } from './rules';

/** Returns the highest bid of an auction that has ended below its reserve, if the seller can still accept this bid. */
export function provisionalOffer(state: ServerState, auction: Auction): Bid | undefined {
  const { type, status } = listingOf(state, auction);
  // A live CLASSIFIED listing counts as unsold too, so publishing the vehicle at a fixed price
  // doesn't close the offer. A SOLD listing does.
  const isUnsold = status === 'DRAFT' || (type === 'CLASSIFIED' && status === 'ACTIVE');
  const isOpen = isUnsold && toTimestamp(auction.provisionalOfferedAt) + PROVISIONAL_OFFER_MS > Date.now();
  // With no offer, `provisionalOfferedAt` is null and its timestamp Infinity, so `isOpen` can be
  // true. The result is still undefined, because no bid has the id null.
  return isOpen ? auction.bids.find(({ id }) => id === auction.provisionalOfferBidId) : undefined;
}

/** The seller can accept the highest bid even if it is below the reserve. */
export function acceptBid(state: ServerState, auction: Auction, bidId: string): void {
  // A live auction can be closed early at its highest bid. In any other status, only an offer that
  // is still open counts.
  const offer =
    auction.status === 'ACTIVE' ? requireLiveAuction(auction).bids[0] : provisionalOffer(state, auction);
  if (!offer) throwHttpError(409, 'There is no offer left to accept.');
  // The seller names the bid they saw. If a higher one has arrived since, they must look again
  // instead of selling at an amount they didn't expect.
  if (offer.id !== bidId)
    throwHttpError(409, 'The highest offer has changed. Refresh the auction to see it.');
  endAuctionWithResult(state, auction, { buyerId: offer.bidderId, amount: offer.amount });
}

/**
 * Clearing both fields makes `provisionalOffer` return undefined, so a second call gets the 409.
 * The offer is read first, because its bidder must still be told.
 */
export function declineProvisionalOffer(state: ServerState, auction: Auction): void {
  const offer = provisionalOffer(state, auction) ?? throwHttpError(409, 'There is no offer left to decline.');
  auction.provisionalOfferBidId = null;
  auction.provisionalOfferedAt = null;
  const listing = listingOf(state, auction);
  markNoSaleNotificationsRead(state, listing);
  notifyAll(state, offerDeclinedNotifications({ auction, listing }, offer.bidderId));
}

/**
 * Records the request and returns the time by which the seller must answer. The auction stays live
 * meanwhile, and nothing is sold until `respondToBuyItNow`.
 */
export function requestBuyItNow(state: ServerState, auction: Auction, buyerId: string): string {
  requireLiveAuction(auction);
  const listing = listingOf(state, auction);
  if (listing.sellerId === buyerId) throwHttpError(403, 'You cannot buy your own vehicle.');
  if (!auction.buyItNowPrice) throwHttpError(409, 'This auction has no Buy It Now price.');
  if (isReserveMet(auction))
    throwHttpError(409, 'The reserve is met, so Buy It Now has closed. Place a bid instead.');
  // One request at a time: this also stops the same buyer from asking twice.
  if (auction.buyItNowPendingBuyerId)
    throwHttpError(409, 'Another Buy It Now request is waiting for the seller.');
  // The seller can't confirm once the auction has ended, so its end caps the time to respond.
  const responseDeadline = iso(Math.min(Date.now() + BUY_IT_NOW_RESPONSE_MS, toTimestamp(auction.endTime)));
  auction.buyItNowPendingBuyerId = buyerId;
  auction.buyItNowResponseDeadline = responseDeadline;
  emitToAuctionRoom(state, 'bin:pending', { auctionId: auction.id, buyerId, responseDeadline });
  notifyAll(state, buyItNowRequestNotifications({ auction, listing }));
  return responseDeadline;
}

export function respondToBuyItNow(state: ServerState, auction: Auction, isAccepted: boolean): void {
  requireLiveAuction(auction);
  // Both values are read before the request is cleared, which happens on either answer.
  const { buyItNowPendingBuyerId: buyerId, buyItNowPrice: amount } = auction;
  if (!buyerId || !amount) throwHttpError(409, 'This Buy It Now request has expired.');
  if (isAccepted) {
    endAuctionWithResult(state, auction, { buyerId, amount, channel: 'BUY_IT_NOW' });
    return;
  }
  clearBuyItNowRequest(auction);
  notifyAll(state, buyItNowDeclinedNotifications({ auction, listing: listingOf(state, auction) }, buyerId));
}

type Terms = Pick<Auction, 'reservePrice' | 'minIncrement'>;

/**
 * Replaces the reserve and the increment. The starting bid isn't the seller's choice here: it is
 * worked out again from the listing's price.
 */
export function updateTerms(state: ServerState, auction: Auction, terms: Terms): void {
  if (auction.status !== 'SCHEDULED') throwHttpError(409, 'An auction can only be changed before it starts.');
  // Equal prices are allowed: with Buy It Now at 9,000, a reserve of 9,000 passes and 9,001 is
  // refused.
  if (auction.buyItNowPrice && terms.reservePrice > auction.buyItNowPrice) {
    throwHttpError(400, 'Buy It Now price must be equal to or higher than the reserve price.');
  }
  Object.assign(auction, terms, { startingBid: openingBid(listingOf(state, auction).price) });
  emitToAuctionRoom(state, 'auction:price-updated', {
    auctionId: auction.id,
    reservePrice: auction.reservePrice,
  });
}

/**
 * `reason` continues a sentence that begins with the vehicle's title, so it needs a verb first and
 * a full stop last.
 */
export function cancelOpenAuction(
  state: ServerState,
  auction: Auction,
  reason = 'is no longer up for auction.',
): void {
  const listing = listingOf(state, auction);
  // Collected before `clearBuyItNowRequest` wipes the pending buyer.
  const bidders = [auction.buyItNowPendingBuyerId ?? '', ...auction.bids.map(({ bidderId }) => bidderId)];
  // Asked while the listing still has its old status, since it becomes a draft below.
  const followers = isPublic(listing)
    ? watchlistItemsIn(state).filter(({ listingId }) => listingId === listing.id)
    : [];
  // A dealer with three bids who also watches the vehicle gets one notification.
  const userIds = new Set([...bidders, ...followers.map(({ userId }) => userId)]);
  clearBuyItNowRequest(auction);
  auction.status = 'CANCELLED';
  listing.status = 'DRAFT';
  notifyAll(
    state,
    [...userIds].flatMap((id) => auctionCancelledNotifications({ auction, listing }, id, reason)),
  );
  emitToAuctionRoom(state, 'auction:ended', {
    auctionId: auction.id,
    winnerId: null,
    winningBidAmount: null,
  });
}

/**
 * Cancels the auction of a vehicle that has found a buyer elsewhere, or declines a bid that the seller could still
 * accept. Throws an error if a live auction has bids.
 */
export function withdrawFromAuction(state: ServerState, listing: Listing, side: Side): void {
  // The vehicle may have been auctioned under either of its two listings, so the latest auction of
  // each is checked.
  for (const id of [listing.linkedListingId, listing.id]) {
    const auction = auctionOf(state, id ?? '');
    if (!auction) continue;
    if (auction.status === 'ACTIVE' && auction.bids.length > 0) {
      const hint =
        side === 'SELLER' ? 'Close its auction first.' : 'The seller must close its auction first.';
      throwHttpError(409, `Dealers are bidding on this vehicle. ${hint}`);
    }
    if (isScheduledOrActive(auction)) cancelOpenAuction(state, auction, 'has found another buyer.');
    else if (provisionalOffer(state, auction)) declineProvisionalOffer(state, auction);
  }
}

export function cancelAuction(state: ServerState, auction: Auction): void {
  // Repeating a cancellation succeeds quietly and notifies nobody again.
  if (auction.status === 'CANCELLED') return;
  if (auction.status !== 'SCHEDULED')
    throwHttpError(409, 'An auction can only be cancelled before it starts.');
  cancelOpenAuction(state, auction);
}
