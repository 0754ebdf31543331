import { randomUUID } from 'node:crypto';
import { accountsIn } from '../accounts/records';
import { refuse } from '../kit/refusals';
import { iso } from '../kit/time';
import type { World } from '../kit/world';
import { notifyAll } from '../notifications/records';
import { noticesOfBid, noticesOfNewLead } from './notices';
import { type Auction, at, type Bid, clearBuyItNow, listingOf, reserveMet, tellFollowers } from './records';
import { asPounds, BID_CANCEL_MS, LATE_BID_MS, minimumBid } from './rules';

/** Refuses what can only be done while the hammer is up. */
export function needLive(auction: Auction | undefined): Auction {
  if (!auction || auction.status === 'SCHEDULED') {
    return refuse(409, 'This auction is not currently accepting bids.');
  }
  if (auction.status !== 'ACTIVE' || at(auction.endTime) <= Date.now())
    refuse(409, 'This auction has ended.');
  return auction;
}

function initialsOf(world: World, accountId: string): string {
  const { firstName = '', lastName = '' } = accountsIn(world).get(accountId) ?? {};
  return `${firstName.charAt(0)}${lastName.charAt(0)}`.toUpperCase();
}

export function placeBid(world: World, auction: Auction, bidderId: string, amount: number): Bid {
  needLive(auction);
  const listing = listingOf(world, auction);
  if (listing.sellerId === bidderId) refuse(403, 'You cannot bid on your own auction.');
  const [earlier] = auction.bids;
  const least = minimumBid(auction, earlier?.amount);
  if (amount < least) {
    const rule = earlier ? 'Minimum next bid is' : 'First offers are accepted from';
    refuse(400, `${rule} ${asPounds(least)}.`);
  }
  const now = Date.now();
  const bid = { id: randomUUID(), amount, bidderId, timestamp: iso(now) };
  auction.bids.unshift(bid);

  const { endTime } = auction;
  const isLate = at(endTime) - now <= LATE_BID_MS;
  if (isLate) auction.endTime = iso(at(endTime) + LATE_BID_MS);
  // The seller's answer is due by the end, so it moves along.
  const movesAnswer = isLate && auction.buyItNowResponseDeadline === endTime;
  if (movesAnswer) auction.buyItNowResponseDeadline = auction.endTime;
  // Buying outright is only on offer until the reserve is met.
  const endsBuyItNow = auction.buyItNowPendingBuyerId !== null && reserveMet(auction);
  if (endsBuyItNow) clearBuyItNow(auction);
  tellFollowers(world, 'bid:new', {
    auctionId: auction.id,
    bidId: bid.id,
    amount,
    bidderId,
    bidderInitials: initialsOf(world, bidderId),
    timestamp: bid.timestamp,
    ...(isLate && { newEndTime: auction.endTime }),
    ...(movesAnswer && { buyItNowResponseDeadline: auction.endTime }),
    ...(endsBuyItNow && { buyItNowCancelled: true }),
  });
  notifyAll(world, noticesOfBid({ auction, listing }, bid, earlier));
  return bid;
}

export function cancelBid(world: World, auction: Auction, bid: Bid): void {
  needLive(auction);
  if (at(bid.timestamp) + BID_CANCEL_MS <= Date.now()) {
    refuse(409, 'A bid can only be cancelled within 24 hours.');
  }
  removeBid(world, auction, bid);
}

export function removeBid(world: World, auction: Auction, bid: Bid): void {
  const hasLed = auction.bids[0]?.id === bid.id;
  auction.bids = auction.bids.filter(({ id }) => id !== bid.id);
  const [highest] = auction.bids;
  tellFollowers(world, 'bid:cancelled', {
    auctionId: auction.id,
    bidId: bid.id,
    activeBidCount: auction.bids.length,
    highestActiveBid: highest?.amount ?? null,
    highestActiveBidderId: highest?.bidderId ?? null,
  });
  if (hasLed && highest && highest.bidderId !== bid.bidderId) {
    notifyAll(world, noticesOfNewLead({ auction, listing: listingOf(world, auction) }, highest));
  }
}
