/*
 * Moves auctions on as time passes, settles how they end and undoes sales that fail.
 * `updateAuctionStatuses` is the time-driven entry: it starts, closes and expires whatever is due.
 * Closing by time, accepting a bid and confirming Buy It Now share `endAuctionWithResult`, which
 * updates the auction, its listings, the notifications and the viewers together. Undoing a sale
 * begins with `returnToSeller`, which still needs the winner, so `winnerId` may only be cleared
 * afterwards.
 */
import { deleteMessagesSinceWin } from '../chat/records';
import { cancelDeliveries } from '../deliveries/statusChanges';
import type { ServerState } from '../kit/serverState';
import { iso, now } from '../kit/time';
import { isPublic } from '../listings/records';
import { notifyAll } from '../notifications/records';
import { declineOtherOffers } from '../offers/statusChanges';
import { isBeingConfirmed, refundListingPayment } from '../payments/records';
import { isCancellationOpen, newCancellation, saleCancellationsIn } from '../sales/cancellations';
import { cancelSale, recordSale, type SaleChannel } from '../sales/records';
import {
  listingUnpublishedNotifications,
  noSaleNotifications,
  saleNotifications,
  unpaidFeeNotifications,
  vehicleRefusedNotifications,
} from './notifications';
import {
  type Auction,
  auctionsIn,
  clearBuyItNowRequest,
  emitToAuctionRoom,
  getAuctionListings,
  isReserveMet,
  listingOf,
  toTimestamp,
} from './records';
import { BUYER_FEE_DUE_MS, PROVISIONAL_OFFER_MS } from './rules';

type Sale = { buyerId: string; amount: number; channel?: SaleChannel };

/**
 * Pass null for `sale` if nobody has bought the vehicle; the highest bid, if any, then becomes an
 * offer to the seller. This also runs on an auction that has already ended, when the seller
 * accepts that offer.
 */
export function endAuctionWithResult(state: ServerState, auction: Auction, sale: Sale | null): void {
  const now = Date.now();
  const listing = listingOf(state, auction);
  clearBuyItNowRequest(auction);
  // The earlier time wins: closing at 14:00 what was due at 15:00 moves the end to 14:00, while
  // accepting an offer the next day keeps the old end. The fee deadline counts from now, so a late
  // acceptance doesn't shorten it.
  Object.assign(auction, {
    status: 'ENDED',
    endTime: iso(Math.min(now, toTimestamp(auction.endTime))),
    winnerId: sale?.buyerId ?? null,
    winningBidAmount: sale?.amount ?? null,
    buyerFeeDeadlineAt: sale ? iso(now + BUYER_FEE_DUE_MS) : null,
    provisionalOfferBidId: null,
    provisionalOfferedAt: null,
  });
  if (sale) {
    const { buyerId, amount: price, channel = 'AUCTION' } = sale;
    recordSale(state, listing, { buyerId, price, channel, soldAt: null });
  }
  listing.status = 'DRAFT';
  // A sale takes the linked Retail listing off the market as well. Without one, the linked listing
  // keeps its status.
  for (const auctionListing of sale ? getAuctionListings(state, auction) : []) {
    auctionListing.status = 'SOLD';
    declineOtherOffers(state, auctionListing, sale?.buyerId ?? null);
  }
  const lot = { auction, listing };
  const [highest] = auction.bids;
  // Must follow the updates above, because the messages read the fee deadline, the final end time
  // and the listings' statuses.
  notifyAll(
    state,
    sale ? saleNotifications(lot, sale.buyerId, sale.amount) : noSaleNotifications(state, lot, highest),
  );
  // Opens the period in which `provisionalOffer` returns this bid.
  if (!sale && highest) {
    auction.provisionalOfferBidId = highest.id;
    auction.provisionalOfferedAt = iso(now);
  }
  emitToAuctionRoom(state, 'auction:ended', {
    auctionId: auction.id,
    winnerId: auction.winnerId,
    winningBidAmount: auction.winningBidAmount,
    // Also true if the seller has accepted a bid below the reserve.
    reserveMet: sale !== null,
  });
}

function returnToSeller(state: ServerState, auction: Auction): void {
  cancelSale(state, auction.listingId);
  for (const auctionListing of getAuctionListings(state, auction)) {
    auctionListing.status = 'DRAFT';
    // Reads `winnerId`, so callers must not clear it before this function has run.
    cancelDeliveries(state, auctionListing, auction.winnerId);
    if (auctionListing.type === 'CLASSIFIED')
      notifyAll(state, listingUnpublishedNotifications(auctionListing));
  }
}

/**
 * The auction stays ENDED, but without a winner. Messages since the win are deleted only if the
 * buyer fee was never paid.
 */
export function cancelAuctionSale(state: ServerState, auction: Auction): void {
  returnToSeller(state, auction);
  if (!auction.buyerFeePaid) deleteMessagesSinceWin(state, auction);
  auction.winnerId = null;
  auction.winningBidAmount = null;
}

/** Cancels the sale after an inspection has found faults, and refunds the buyer fee. */
export function refuseVehicle(state: ServerState, auction: Auction, buyerId: string): void {
  const { listingId } = auction;
  const listing = listingOf(state, auction);
  const cancellations = saleCancellationsIn(state);
  // An open cancellation request for this listing is settled by the refusal, so that no second
  // record is added for the same sale.
  const openCancellation = cancellations.find(
    (one) => one.listingId === listingId && isCancellationOpen(one),
  );
  // Unlike `cancelAuctionSale`, this leaves `winnerId` in place and marks the refusal with
  // `buyerRefusedAt`.
  returnToSeller(state, auction);
  auction.buyerRefusedAt = now();
  refundListingPayment(state, 'COMMISSION', listingId);
  const rejection = {
    requestedByRole: 'BUYER',
    status: 'APPROVED',
    reason: 'VEHICLE_FAULT',
    details: '',
    buyerFeeRefunded: true,
    resolvedAt: auction.buyerRefusedAt,
  } as const;
  if (openCancellation) Object.assign(openCancellation, rejection);
  else
    cancellations.unshift(newCancellation({ listingId, sellerId: listing.sellerId, buyerId, ...rejection }));
  notifyAll(state, vehicleRefusedNotifications({ auction, listing }));
}

function expireWin(state: ServerState, auction: Auction): void {
  const { winnerId, buyerFeePaid, buyerFeeDeadlineAt, listingId } = auction;
  if (!winnerId || buyerFeePaid || toTimestamp(buyerFeeDeadlineAt) > Date.now()) return;
  // A payment still being confirmed keeps the win alive past its deadline; a later run decides.
  if (isBeingConfirmed(state, 'COMMISSION', listingId)) return;
  cancelAuctionSale(state, auction);
  // `winnerId` was copied above, because `cancelAuctionSale` has set it to null by now.
  notifyAll(state, unpaidFeeNotifications(state, { auction, listing: listingOf(state, auction) }, winnerId));
}

export function closeAuction(state: ServerState, auction: Auction): void {
  const [highest] = auction.bids;
  // With a reserve of 8,000, a bid of 8,000 sells and 6,000 becomes an offer. The check for
  // `highest` matters if the reserve is 0, which counts as met without bids.
  endAuctionWithResult(
    state,
    auction,
    highest && isReserveMet(auction) ? { buyerId: highest.bidderId, amount: highest.amount } : null,
  );
}

export function updateAuctionStatuses(state: ServerState): void {
  for (const auction of auctionsIn(state).values()) updateAuctionStatus(state, auction);
}

function updateAuctionStatus(state: ServerState, auction: Auction): void {
  const now = Date.now();
  // An auction doesn't start before its listing is approved, even if the planned time has passed.
  const isApproved = isPublic(listingOf(state, auction));
  if (auction.status === 'SCHEDULED' && isApproved && toTimestamp(auction.startTime) <= now) {
    auction.status = 'ACTIVE';
    emitToAuctionRoom(state, 'auction:started', { auctionId: auction.id });
  }
  // Not an `else`: an auction whose start and end have both passed starts and closes in the same
  // run.
  if (auction.status === 'ACTIVE') {
    if (toTimestamp(auction.endTime) <= now) closeAuction(state, auction);
    else if (toTimestamp(auction.buyItNowResponseDeadline) <= now) clearBuyItNowRequest(auction);
  }
  // False without an offer, since null counts as Infinity. The bid's id is kept in
  // `provisionalExpiredBidId` before the offer is cleared.
  if (toTimestamp(auction.provisionalOfferedAt) + PROVISIONAL_OFFER_MS <= now) {
    auction.provisionalExpiredAt = iso(now);
    auction.provisionalExpiredBidId = auction.provisionalOfferBidId;
    auction.provisionalOfferBidId = null;
    auction.provisionalOfferedAt = null;
  }
  expireWin(state, auction);
}
