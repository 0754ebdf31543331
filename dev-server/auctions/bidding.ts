/*
 * Applies the rules for placing and withdrawing bids, changes the auction in place, and then tells
 * the auction room and the people concerned. The bids of an auction are kept with the newest at
 * the front, and that first entry is treated as the leading one. Checks come before changes, so a
 * refused bid or cancellation leaves the auction as it was. Events are sent after the changes and
 * therefore carry the new state.
 */
import { randomUUID } from 'node:crypto';
import { accountsIn } from '../accounts/records';
import { formatPounds } from '../kit/formatPounds';
import { throwHttpError } from '../kit/httpError';
import type { ServerState } from '../kit/serverState';
import { iso } from '../kit/time';
import { notifyAll } from '../notifications/records';
import { bidNotifications, leadingAgainNotifications } from './notifications';
import {
  type Auction,
  type Bid,
  clearBuyItNowRequest,
  emitToAuctionRoom,
  isReserveMet,
  listingOf,
  toTimestamp,
} from './records';
import { BID_CANCEL_MS, LATE_BID_EXTENSION_MS, minimumBid } from './rules';

/**
 * The clock is checked as well as the status, because an auction can still be marked ACTIVE when
 * its end time has passed. An auction that ends at this very millisecond counts as ended.
 */
export function requireLiveAuction(auction: Auction | undefined): Auction {
  if (!auction || auction.status === 'SCHEDULED') {
    return throwHttpError(409, 'This auction is not currently accepting bids.');
  }
  if (auction.status !== 'ACTIVE' || toTimestamp(auction.endTime) <= Date.now())
    throwHttpError(409, 'This auction has ended.');
  return auction;
}

/**
 * An unknown account or a missing name gives fewer letters, not an error.
 */
function initialsOf(state: ServerState, accountId: string): string {
  const { firstName = '', lastName = '' } = accountsIn(state).get(accountId) ?? {};
  return `${firstName.charAt(0)}${lastName.charAt(0)}`.toUpperCase();
}

export function placeBid(state: ServerState, auction: Auction, bidderId: string, amount: number): Bid {
  requireLiveAuction(auction);
  const listing = listingOf(state, auction);
  if (listing.sellerId === bidderId) throwHttpError(403, 'You cannot bid on your own auction.');
  const [previous] = auction.bids;
  // Without earlier bids the amount is undefined, and the minimum is that for an opening bid.
  const min = minimumBid(auction, previous?.amount);
  if (amount < min) {
    const rule = previous ? 'Minimum next bid is' : 'First offers are accepted from';
    throwHttpError(400, `${rule} ${formatPounds(min)}.`);
  }
  const now = Date.now();
  const bid = { id: randomUUID(), amount, bidderId, timestamp: iso(now) };
  // Has to come before the reserve check below, which must take the new bid into account.
  auction.bids.unshift(bid);

  // Keeps the old end time, which the response deadline is compared with after the auction has
  // been extended.
  const { endTime } = auction;
  const isLate = toTimestamp(endTime) - now <= LATE_BID_EXTENSION_MS;
  // Extends from the old end, not from the time of the bid. With an extension of 3 minutes, a bid
  // at 11:59 on an auction ending at 12:00 moves the end to 12:03.
  if (isLate) auction.endTime = iso(toTimestamp(endTime) + LATE_BID_EXTENSION_MS);
  // If the deadline for responding to Buy It Now is the end of the auction, extend it as well.
  const movesResponseDeadline = isLate && auction.buyItNowResponseDeadline === endTime;
  if (movesResponseDeadline) auction.buyItNowResponseDeadline = auction.endTime;
  // Buy It Now ends when the reserve is met.
  const endsBuyItNow = auction.buyItNowPendingBuyerId !== null && isReserveMet(auction);
  if (endsBuyItNow) clearBuyItNowRequest(auction);
  // The optional fields are present only if the bid caused that change, since spreading `false`
  // adds nothing.
  emitToAuctionRoom(state, 'bid:new', {
    auctionId: auction.id,
    bidId: bid.id,
    amount,
    bidderId,
    bidderInitials: initialsOf(state, bidderId),
    timestamp: bid.timestamp,
    ...(isLate && { newEndTime: auction.endTime }),
    ...(movesResponseDeadline && { buyItNowResponseDeadline: auction.endTime }),
    ...(endsBuyItNow && { buyItNowCancelled: true }),
  });
  notifyAll(state, bidNotifications({ auction, listing }, bid, previous));
  return bid;
}

export function cancelBid(state: ServerState, auction: Auction, bid: Bid): void {
  requireLiveAuction(auction);
  if (toTimestamp(bid.timestamp) + BID_CANCEL_MS <= Date.now()) {
    throwHttpError(409, 'A bid can only be cancelled within 24 hours.');
  }
  removeBid(state, auction, bid);
}

/**
 * Withdraws a bid without checking the auction's state or the bid's age; `cancelBid` does that
 * first.
 */
export function removeBid(state: ServerState, auction: Auction, bid: Bid): void {
  // Must be read before the bid is filtered out, or the comparison would see the next bid.
  const wasLeading = auction.bids[0]?.id === bid.id;
  auction.bids = auction.bids.filter(({ id }) => id !== bid.id);
  const [highest] = auction.bids;
  emitToAuctionRoom(state, 'bid:cancelled', {
    auctionId: auction.id,
    bidId: bid.id,
    activeBidCount: auction.bids.length,
    highestActiveBid: highest?.amount ?? null,
    highestActiveBidderId: highest?.bidderId ?? null,
  });
  // Sent only if the lead passes to someone else. If the same dealer's earlier bid is now in
  // front, there is no new leader to inform.
  if (wasLeading && highest && highest.bidderId !== bid.bidderId) {
    notifyAll(state, leadingAgainNotifications({ auction, listing: listingOf(state, auction) }, highest));
  }
}
