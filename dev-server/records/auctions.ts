/*
 * Runs auctions from their start to a sale, an offer below the reserve or no sale. Requests such
 * as `placeBid` and `acceptBid` check everything first and then change the shared `Auction`
 * object, while a clock calls `settle` for whatever falls due by time. Sales by hammer, by
 * accepted bid and by Buy It Now all go through `end`, which also updates the listing. Changes
 * that watchers must see go out as live events, and the people concerned get notices. The code
 * relies on `refuse` ending the call and on `bids` staying sorted with the highest first.
 */
import { randomUUID } from 'node:crypto';
import { setInterval } from 'node:timers';
import { refuse } from '../kit/routes';
import { iso } from '../kit/time';
import { keeps, type World } from '../kit/world';
import { accountsIn } from './accounts';
import {
  noticesOfBid,
  noticesOfBuyItNow,
  noticesOfDecline,
  noticesOfNoSale,
  noticesOfSale,
} from './auctionNotices';
import {
  asPounds,
  BID_CANCEL_MS,
  BUY_IT_NOW_ANSWER_MS,
  BUYER_FEE_MS,
  LATE_BID_MS,
  minimumBid,
  PROVISIONAL_MS,
} from './auctionRules';
import { type Listing, listingsIn } from './listings';
import { marketIn } from './market';
import { notifyAll } from './notifications';

export type Bid = { id: string; amount: number; bidderId: string; timestamp: string };

export type Auction = {
  id: string;
  listingId: string;
  status: 'SCHEDULED' | 'ACTIVE' | 'ENDED' | 'CANCELLED';
  startTime: string;
  /**
   * Not fixed: a late bid moves it back, and a sale before the planned end brings it forward.
   */
  endTime: string;
  createdAt: string;
  startingBid: number;
  reservePrice: number;
  minIncrement: number;
  buyItNowPrice: number | null;
  /** The highest first, without those that were cancelled. */
  bids: Bid[];
  winnerId: string | null;
  winningBidAmount: number | null;
  /**
   * This id and the time after it are set and cleared together. The two expiry fields are filled
   * only when an offer lapses, so a declined offer leaves them as they were.
   */
  provisionalOfferBidId: string | null;
  provisionalOfferedAt: string | null;
  provisionalExpiredAt: string | null;
  provisionalExpiredBidId: string | null;
  buyItNowPendingBuyerId: string | null;
  buyItNowResponseDeadline: string | null;
  buyerFeePaid: boolean;
  buyerFeeDeadlineAt: string | null;
  buyerRefusedAt: string | null;
  sellerFundsConfirmedAt: string | null;
  handoverSubmittedAt: string | null;
  handoverProofUrl: string | null;
  handoverRejectedAt: string | null;
  handoverRejectionReason: string | null;
  sellerBonusReleased: boolean;
  stripePayoutTransferId: string | null;
  manualPayoutConfirmedAt: string | null;
  stripePayoutError: string | null;
  customTags: string[];
  sellerSelfRating: number | null;
};

/**
 * A missing time counts as infinitely far off, so a deadline that is null never falls due and
 * needs no check of its own.
 */
const at = (time: string | null) => (time ? Date.parse(time) : Number.POSITIVE_INFINITY);
const tell = (world: World, event: string, payload: object) =>
  world.live.tell('/auctions', 'everybody', event, payload);

/** Every auction by its id. They begin and end at their time, whoever is looking. */
export const auctionsIn = keeps((world): Map<string, Auction> => {
  const { auctions } = marketIn(world);
  const clock = setInterval(() => {
    // Once the world keeps another map, or none, this clock stops itself, so auctions of a
    // replaced map are no longer settled. `unref` lets the process exit while the clock still
    // runs.
    const isReset = world.kept.get(auctionsIn) !== auctions;
    if (isReset) clearInterval(clock);
    else for (const auction of auctions.values()) settle(world, auction);
  }, 500).unref();
  return auctions;
});

export const listingOf = (world: World, { listingId }: Auction) =>
  listingsIn(world).get(listingId) as Listing;

/** The auction that says how a listing stands: the latest one that was made for it. */
export function auctionOf(world: World, listingId: string): Auction | undefined {
  // Status plays no part, so a cancelled auction counts too if it has the latest start. Without
  // any auction the result is undefined.
  return [...auctionsIn(world).values()]
    .filter((auction) => auction.listingId === listingId)
    .sort((a, b) => at(b.startTime) - at(a.startTime))[0];
}

export const isRunning = ({ status }: Auction) => status === 'ACTIVE' || status === 'SCHEDULED';
/**
 * Reads only the first bid. With a reserve of 5000, a bid of 4900 fails and 5000 passes. No bids
 * count as 0.
 */
export const reserveMet = ({ bids, reservePrice }: Auction) => (bids[0]?.amount ?? 0) >= reservePrice;

/** The highest bid, while it stands below the reserve and the seller may still take it. */
const provisionalOffer = ({ provisionalOfferBidId, provisionalOfferedAt, bids }: Auction) =>
  at(provisionalOfferedAt) + PROVISIONAL_MS > Date.now()
    ? bids.find(({ id }) => id === provisionalOfferBidId)
    : undefined;

function clearBuyItNow(auction: Auction): void {
  auction.buyItNowPendingBuyerId = null;
  auction.buyItNowResponseDeadline = null;
}

/**
 * Also called for an auction that has already ended, when the seller accepts the offer left over
 * from it.
 */
function end(world: World, auction: Auction, sale: { buyerId: string; amount: number } | null): void {
  const now = Date.now();
  const listing = listingOf(world, auction);
  clearBuyItNow(auction);
  // The earlier of now and the planned end is kept: a sale ahead of time moves the end forward,
  // while a late clock tick or a later acceptance leaves it. The fee deadline runs from now, the
  // moment of the sale. An old offer is cleared here, before a new one may be set below.
  Object.assign(auction, {
    status: 'ENDED',
    endTime: iso(Math.min(now, at(auction.endTime))),
    winnerId: sale?.buyerId ?? null,
    winningBidAmount: sale?.amount ?? null,
    buyerFeeDeadlineAt: sale ? iso(now + BUYER_FEE_MS) : null,
    provisionalOfferBidId: null,
    provisionalOfferedAt: null,
  });
  listing.status = sale ? 'SOLD' : 'DRAFT';
  const lot = { auction, listing };
  // A linked listing is for the same vehicle, so it is sold too. Without a sale it stays as it is.
  const twin = listing.linkedListingId ? listingsIn(world).get(listing.linkedListingId) : undefined;
  if (sale && twin) twin.status = 'SOLD';
  const [highest] = auction.bids;
  notifyAll(world, sale ? noticesOfSale(lot, sale.buyerId, sale.amount) : noticesOfNoSale(lot, highest));
  // An unsold auction with bids leaves the highest as an offer, which `acceptBid` and
  // `declineOffer` can use until it lapses.
  if (!sale && highest) {
    auction.provisionalOfferBidId = highest.id;
    auction.provisionalOfferedAt = iso(now);
  }
  tell(world, 'auction:ended', {
    auctionId: auction.id,
    winnerId: auction.winnerId,
    winningBidAmount: auction.winningBidAmount,
    reserveMet: reserveMet(auction),
  });
}

/** The hammer falls: a bid that meets the reserve wins. */
export function closeAuction(world: World, auction: Auction): void {
  const [highest] = auction.bids;
  end(
    world,
    auction,
    highest && reserveMet(auction) ? { buyerId: highest.bidderId, amount: highest.amount } : null,
  );
}

/** What happens at its time, without anybody's doing. */
function settle(world: World, auction: Auction): void {
  const now = Date.now();
  // The steps run in this order so that an auction whose start and end have both passed begins and
  // closes in one tick.
  if (auction.status === 'SCHEDULED' && at(auction.startTime) <= now) {
    auction.status = 'ACTIVE';
    tell(world, 'auction:started', { auctionId: auction.id });
  }
  if (auction.status === 'ACTIVE') {
    if (at(auction.endTime) <= now) closeAuction(world, auction);
    else if (at(auction.buyItNowResponseDeadline) <= now) clearBuyItNow(auction);
  }
  if (at(auction.provisionalOfferedAt) + PROVISIONAL_MS <= now) {
    auction.provisionalExpiredAt = iso(now);
    // The id has to be copied before the next line clears it.
    auction.provisionalExpiredBidId = auction.provisionalOfferBidId;
    auction.provisionalOfferBidId = null;
    auction.provisionalOfferedAt = null;
  }
}

/** Refuses what can only be done while the hammer is up. */
export function needLive(auction: Auction | undefined): Auction {
  if (!auction || auction.status === 'SCHEDULED') {
    return refuse(409, 'This auction is not currently accepting bids.');
  }
  // The clock ticks only every half second, so the time is checked as well: an auction may be over
  // while its status is still ACTIVE.
  if (auction.status !== 'ACTIVE' || at(auction.endTime) <= Date.now())
    refuse(409, 'This auction has ended.');
  return auction;
}

function initialsOf(world: World, accountId: string): string {
  // An unknown account gives an empty string rather than an error.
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
  // The new bid goes to the front, because `reserveMet`, `closeAuction` and `acceptBid` take the
  // first one as the highest.
  auction.bids.unshift(bid);

  // The old end is kept for the comparison below, which tells whether the seller's answer was due
  // exactly then. The extension is added to that end, not to now: if `LATE_BID_MS` were two
  // minutes, a bid 30 seconds before the end would leave two and a half.
  const { endTime } = auction;
  const isLate = at(endTime) - now <= LATE_BID_MS;
  if (isLate) auction.endTime = iso(at(endTime) + LATE_BID_MS);
  // The seller's answer is due by the end, so it moves along.
  const movesAnswer = isLate && auction.buyItNowResponseDeadline === endTime;
  if (movesAnswer) auction.buyItNowResponseDeadline = auction.endTime;
  // Buying outright is only on offer until the reserve is met.
  const endsBuyItNow = auction.buyItNowPendingBuyerId !== null && reserveMet(auction);
  if (endsBuyItNow) clearBuyItNow(auction);
  // The last three keys are present only when this bid caused that change. One bid can both move
  // the answer's deadline and end the request, and then the event carries both.
  tell(world, 'bid:new', {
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
  // The next bid down becomes the highest, so the reserve may be unmet again. An extended end time
  // and a cleared Buy It Now request are not restored.
  auction.bids = auction.bids.filter(({ id }) => id !== bid.id);
  const [highest] = auction.bids;
  tell(world, 'bid:cancelled', {
    auctionId: auction.id,
    bidId: bid.id,
    activeBidCount: auction.bids.length,
    highestActiveBid: highest?.amount ?? null,
    highestActiveBidderId: highest?.bidderId ?? null,
  });
}

/** The seller takes the highest bid, though it is below the reserve. */
export function acceptBid(world: World, auction: Auction, bidId: string): void {
  // A running auction offers its current highest bid; an ended one offers only the bid left open,
  // while its time lasts. The id must then match, so the seller can't accept a bid other than the
  // one they saw.
  const offered = auction.status === 'ACTIVE' ? needLive(auction).bids[0] : provisionalOffer(auction);
  if (!offered) refuse(409, 'There is no offer left to accept.');
  if (offered.id !== bidId) refuse(409, 'A higher bid has come in. Refresh the auction to see it.');
  end(world, auction, { buyerId: offered.bidderId, amount: offered.amount });
}

export function declineOffer(world: World, auction: Auction): void {
  // The auction stays ENDED and its listing stays a draft; only the offer goes.
  const offered = provisionalOffer(auction) ?? refuse(409, 'There is no offer left to decline.');
  auction.provisionalOfferBidId = null;
  auction.provisionalOfferedAt = null;
  notifyAll(world, noticesOfDecline({ auction, listing: listingOf(world, auction) }, offered.bidderId));
}

export function askToBuyNow(world: World, auction: Auction, buyerId: string): string {
  needLive(auction);
  const listing = listingOf(world, auction);
  if (listing.sellerId === buyerId) refuse(403, 'You cannot buy your own vehicle.');
  if (!auction.buyItNowPrice) refuse(409, 'This auction has no Buy It Now price.');
  if (reserveMet(auction)) refuse(409, 'The reserve is met, so Buy It Now has closed. Place a bid instead.');
  if (auction.buyItNowPendingBuyerId) refuse(409, 'Another Buy It Now request is waiting for the seller.');
  // The answer is due by the end of the auction at the latest, even if the usual time to answer
  // would run longer.
  const responseDeadline = iso(Math.min(Date.now() + BUY_IT_NOW_ANSWER_MS, at(auction.endTime)));
  auction.buyItNowPendingBuyerId = buyerId;
  auction.buyItNowResponseDeadline = responseDeadline;
  tell(world, 'bin:pending', { auctionId: auction.id, buyerId, responseDeadline });
  notifyAll(world, noticesOfBuyItNow({ auction, listing }));
  return responseDeadline;
}

export function answerBuyItNow(world: World, auction: Auction, isAccepted: boolean): void {
  needLive(auction);
  const { buyItNowPendingBuyerId: buyerId, buyItNowPrice: amount } = auction;
  // The buyer is gone once the deadline has passed or a bid has met the reserve. An accepted
  // request sells at the Buy It Now price, whatever the highest bid is.
  if (!buyerId || !amount) refuse(409, 'This Buy It Now request has expired.');
  if (isAccepted) end(world, auction, { buyerId, amount });
  else clearBuyItNow(auction);
}
