import { setInterval } from 'node:timers';
import { iso } from '../kit/time';
import { keeps, type World } from '../kit/world';
import { marketIn } from '../listings/market';
import { isPublic, type Listing, listingsIn } from '../listings/records';
import { notifyAll } from '../notifications/records';
import { hasPayment } from '../payments/records';
import { noticesOfExpiredWin, noticesOfNoSale, noticesOfSale } from './notices';
import { BUYER_FEE_MS, PROVISIONAL_MS } from './rules';

export type Bid = { id: string; amount: number; bidderId: string; timestamp: string };

export type Auction = {
  id: string;
  listingId: string;
  status: 'SCHEDULED' | 'ACTIVE' | 'ENDED' | 'CANCELLED';
  startTime: string;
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

/** A time to count with; what has none never comes. */
export const at = (time: string | null) => (time ? Date.parse(time) : Number.POSITIVE_INFINITY);
/** Where those are who follow an auction. */
export const auctionRoom = (auctionId: string) => `auction:${auctionId}`;
export const tellFollowers = (
  world: World,
  event: string,
  payload: { auctionId: string; [detail: string]: unknown },
) => world.live.tell('/auctions', { room: auctionRoom(payload.auctionId) }, event, payload);

/** Every auction by its id. They begin and end at their time, whoever is looking. */
export const auctionsIn = keeps((world): Map<string, Auction> => {
  const { auctions } = marketIn(world);
  const clock = setInterval(() => {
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
  return [...auctionsIn(world).values()]
    .filter((auction) => auction.listingId === listingId)
    .sort((a, b) => at(b.startTime) - at(a.startTime))[0];
}

export const isRunning = ({ status }: Auction) => status === 'ACTIVE' || status === 'SCHEDULED';
export const reserveMet = ({ bids, reservePrice }: Auction) => (bids[0]?.amount ?? 0) >= reservePrice;

export function clearBuyItNow(auction: Auction): void {
  auction.buyItNowPendingBuyerId = null;
  auction.buyItNowResponseDeadline = null;
}

/** The vehicle as it is offered here, and on Retail at the same time. */
function offersOf(world: World, auction: Auction): Listing[] {
  const listing = listingOf(world, auction);
  const twin = listingsIn(world).get(listing.linkedListingId ?? '');
  return twin ? [listing, twin] : [listing];
}

type Sale = { buyerId: string; amount: number };

export function endAuction(world: World, auction: Auction, sale: Sale | null): void {
  const now = Date.now();
  const listing = listingOf(world, auction);
  clearBuyItNow(auction);
  Object.assign(auction, {
    status: 'ENDED',
    endTime: iso(Math.min(now, at(auction.endTime))),
    winnerId: sale?.buyerId ?? null,
    winningBidAmount: sale?.amount ?? null,
    buyerFeeDeadlineAt: sale ? iso(now + BUYER_FEE_MS) : null,
    provisionalOfferBidId: null,
    provisionalOfferedAt: null,
  });
  listing.status = 'DRAFT';
  if (sale) for (const offered of offersOf(world, auction)) offered.status = 'SOLD';
  const lot = { auction, listing };
  const [highest] = auction.bids;
  notifyAll(world, sale ? noticesOfSale(lot, sale.buyerId, sale.amount) : noticesOfNoSale(lot, highest));
  if (!sale && highest) {
    auction.provisionalOfferBidId = highest.id;
    auction.provisionalOfferedAt = iso(now);
  }
  tellFollowers(world, 'auction:ended', {
    auctionId: auction.id,
    winnerId: auction.winnerId,
    winningBidAmount: auction.winningBidAmount,
    // A seller who accepts less has let the reserve go.
    reserveMet: sale !== null,
  });
}

/** The sale did not come about: the vehicle is its seller's again, to be offered anew. */
export function undoSale(world: World, auction: Auction): void {
  auction.winnerId = null;
  auction.winningBidAmount = null;
  for (const offered of offersOf(world, auction)) offered.status = 'DRAFT';
}

/** Who lets the deadline for the buyer fee pass loses the vehicle, unless their payment is still being confirmed. */
function expireWin(world: World, auction: Auction): void {
  const { winnerId, buyerFeePaid, buyerFeeDeadlineAt, listingId } = auction;
  if (!winnerId || buyerFeePaid || at(buyerFeeDeadlineAt) > Date.now()) return;
  if (hasPayment(world, 'COMMISSION', listingId, 'CAPTURED')) return;
  undoSale(world, auction);
  notifyAll(world, noticesOfExpiredWin({ auction, listing: listingOf(world, auction) }, winnerId));
}

/** The hammer falls: a bid that meets the reserve wins. */
export function closeAuction(world: World, auction: Auction): void {
  const [highest] = auction.bids;
  endAuction(
    world,
    auction,
    highest && reserveMet(auction) ? { buyerId: highest.bidderId, amount: highest.amount } : null,
  );
}

/** What happens at its time, without anybody's doing. */
function settle(world: World, auction: Auction): void {
  const now = Date.now();
  // Until the vehicle has been reviewed, its planned start may pass.
  const isReviewed = isPublic(listingOf(world, auction));
  if (auction.status === 'SCHEDULED' && isReviewed && at(auction.startTime) <= now) {
    auction.status = 'ACTIVE';
    tellFollowers(world, 'auction:started', { auctionId: auction.id });
  }
  if (auction.status === 'ACTIVE') {
    if (at(auction.endTime) <= now) closeAuction(world, auction);
    else if (at(auction.buyItNowResponseDeadline) <= now) clearBuyItNow(auction);
  }
  if (at(auction.provisionalOfferedAt) + PROVISIONAL_MS <= now) {
    auction.provisionalExpiredAt = iso(now);
    auction.provisionalExpiredBidId = auction.provisionalOfferBidId;
    auction.provisionalOfferBidId = null;
    auction.provisionalOfferedAt = null;
  }
  expireWin(world, auction);
}
