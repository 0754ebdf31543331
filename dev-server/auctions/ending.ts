import { forgetUnpaidTalk } from '../chat/records';
import { callOffDeliveries } from '../deliveries/answers';
import { iso, now } from '../kit/time';
import type { World } from '../kit/world';
import { isPublic } from '../listings/records';
import { notifyAll } from '../notifications/records';
import { turnOthersAway } from '../offers/agreement';
import { isBeingConfirmed, refundFor } from '../payments/records';
import { isOpen, newCancellation, saleCancellationsIn } from '../sales/cancellations';
import { callOff, recordSale, type SaleChannel } from '../sales/records';
import {
  noticesOfDraft,
  noticesOfExpiredWin,
  noticesOfNoSale,
  noticesOfRefusal,
  noticesOfSale,
} from './notices';
import {
  type Auction,
  at,
  auctionsIn,
  clearBuyItNow,
  listingOf,
  offersOf,
  reserveMet,
  tellFollowers,
} from './records';
import { BUYER_FEE_MS, PROVISIONAL_MS } from './rules';

type Sale = { buyerId: string; amount: number; channel?: SaleChannel };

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
  if (sale) {
    const { buyerId, amount: price, channel = 'AUCTION' } = sale;
    recordSale(world, listing, { buyerId, price, channel, soldAt: null });
  }
  listing.status = 'DRAFT';
  for (const offered of sale ? offersOf(world, auction) : []) {
    offered.status = 'SOLD';
    turnOthersAway(world, offered, sale?.buyerId ?? null);
  }
  const lot = { auction, listing };
  const [highest] = auction.bids;
  notifyAll(
    world,
    sale ? noticesOfSale(lot, sale.buyerId, sale.amount) : noticesOfNoSale(world, lot, highest),
  );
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

/** The vehicle is its seller's again, to be offered anew. */
function giveBack(world: World, auction: Auction): void {
  callOff(world, auction.listingId);
  for (const offered of offersOf(world, auction)) {
    offered.status = 'DRAFT';
    callOffDeliveries(world, offered, auction.winnerId);
    if (offered.type === 'CLASSIFIED') notifyAll(world, noticesOfDraft(offered));
  }
}

/** The sale did not come about. */
export function undoSale(world: World, auction: Auction): void {
  giveBack(world, auction);
  if (!auction.buyerFeePaid) forgetUnpaidTalk(world, auction);
  auction.winnerId = null;
  auction.winningBidAmount = null;
}

/** The buyer sends back a vehicle in which an inspection has found faults, and has the fee back. */
export function refuseVehicle(world: World, auction: Auction, buyerId: string): void {
  const { listingId } = auction;
  const listing = listingOf(world, auction);
  const cancellations = saleCancellationsIn(world);
  const asked = cancellations.find((one) => one.listingId === listingId && isOpen(one));
  giveBack(world, auction);
  auction.buyerRefusedAt = now();
  refundFor(world, 'COMMISSION', listingId);
  const refusal = {
    requestedByRole: 'BUYER',
    status: 'APPROVED',
    reason: 'VEHICLE_FAULT',
    details: '',
    buyerFeeRefunded: true,
    resolvedAt: auction.buyerRefusedAt,
  } as const;
  if (asked) Object.assign(asked, refusal);
  else cancellations.unshift(newCancellation({ listingId, sellerId: listing.sellerId, buyerId, ...refusal }));
  notifyAll(world, noticesOfRefusal({ auction, listing }));
}

/** Who lets the deadline for the buyer fee pass loses the vehicle, unless their payment is still being confirmed. */
function expireWin(world: World, auction: Auction): void {
  const { winnerId, buyerFeePaid, buyerFeeDeadlineAt, listingId } = auction;
  if (!winnerId || buyerFeePaid || at(buyerFeeDeadlineAt) > Date.now()) return;
  if (isBeingConfirmed(world, 'COMMISSION', listingId)) return;
  undoSale(world, auction);
  notifyAll(world, noticesOfExpiredWin(world, { auction, listing: listingOf(world, auction) }, winnerId));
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

/** What happens at its time, whoever is looking. */
export function keepTime(world: World): void {
  for (const auction of auctionsIn(world).values()) settle(world, auction);
}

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
