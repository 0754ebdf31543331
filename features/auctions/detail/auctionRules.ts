import { numberFrom } from '@/core/formats';
import type { UseLoadResult } from '@/core/loading/useLoad';
import { getBidCancelDeadline } from '@/data/auctions/auctionDeadlines';
import { getMinimumAuctionBid } from '@/data/auctions/auctionPriceRules';
import type { Auction } from '@/data/auctions/auctionsApi';
import { getProvisionalOfferDeadline, provisionalPending } from '@/data/auctions/provisionalOffer';
import type { DamageRecord } from '@/data/listings/damageApi';
import type { AuctionSnapshot, BidRow } from './auctionSnapshot';
import type { Viewer } from './useViewer';

const MINUTE = 60_000;
const URGENT_MS = 5 * MINUTE;
/** A bid this close to the end moves the end by as much. The server does so; the phone only tells. */
const ANTI_SNIPE_MS = 3 * MINUTE;

/** Between the end of the clock and the server's word on the result, the result is awaited. */
export type AuctionPhase = 'scheduled' | 'biddingOpen' | 'awaitingResult' | 'ended' | 'cancelled';

export interface AuctionResult {
  /** Who looks on has won; the highest bid stands as an offer; somebody bought; or nobody did, and why. */
  outcome: 'won' | 'provisional' | 'sold' | 'noBids' | 'belowReserve' | 'unsold';
  /** What it was sold for, or the highest bid. */
  winningBidAmount: number | null;
}

/** A buyer's wish to buy outright, which awaits the seller's answer. */
interface BuyItNowRequest {
  buyerId: string;
  deadline: string | null;
}

/** How an auction stands for somebody who looks at it: all that the screen shows follows from this. */
export interface AuctionFacts {
  auction: Auction;
  phase: AuctionPhase;
  /** When a planned auction opens. Null until its vehicle has been reviewed: the planned time may pass before. */
  startsAt: string | null;
  /** Bidding is open for five more minutes at most. */
  isUrgent: boolean;
  /** Any bid now moves the end. */
  antiSnipeActive: boolean;

  /** The highest first. */
  bidRows: BidRow[];
  hasBids: boolean;
  /** 0 without bids. */
  highestBid: number;
  /** The highest bid, or else where the bidding starts. */
  shownBid: number;
  /** 0 where the auction's figures allow no bid. */
  minimumBid: number;
  minIncrement: number;
  reserveMet: boolean;
  buyItNowPrice: number | null;
  buyItNowRequest: BuyItNowRequest | null;
  /** The highest bid, short of the reserve, which the seller of an ended auction may still take. */
  provisionalOfferOpen: boolean;
  /** Once the auction has ended. */
  auctionResult: AuctionResult | null;

  viewer: Viewer;
  isSeller: boolean;
  canManageAuction: boolean;
  isWinner: boolean;
  /** Whether somebody who has bid holds the highest bid. */
  ownBidStatus: 'leading' | 'outbid' | null;
  /** The viewer's bids that can still be taken back. */
  cancellableOwnBids: BidRow[];
  /** What the viewer may do just now: each control shows while its act is allowed. */
  may: {
    closeAuction: boolean;
    acceptBid: boolean;
    buyItNow: boolean;
    replyToBuyItNow: boolean;
    payBuyerFee: boolean;
    messageSeller: boolean;
    arrangeInspection: boolean;
  };
}

/** For what is decided at a press. */
export interface AuctionSource {
  /** How the auction stands at this very moment, as far as this phone knows. */
  getLatest: () => AuctionFacts | undefined;
  /** The same by the marketplace's own word, for what binds somebody. Raises a failure to ask. */
  fetchLatest: () => Promise<AuctionFacts>;
  /** What the seller has reported, as the page shows it. */
  damage: UseLoadResult<DamageRecord[]>;
  /** Loads again quietly. */
  reload: () => Promise<void>;
}

const toTimestamp = (time: string | null | undefined) => Date.parse(time ?? '');
const toAmount = (value: unknown) => numberFrom(value) ?? 0;

/** Every moment at which `getAuctionFacts` may come to another answer though nothing has happened. */
export function getFactChangeTimes(
  { auction, bidRows }: AuctionSnapshot,
  { actingUserId }: Viewer,
): number[] {
  const end = toTimestamp(auction.endTime);
  const ownBids = bidRows.filter(({ bidderId }) => bidderId === actingUserId);
  return [
    ...[end - URGENT_MS, end - ANTI_SNIPE_MS, end],
    ...[toTimestamp(auction.buyItNowResponseDeadline), getProvisionalOfferDeadline(auction)],
    ...ownBids.map(({ createdAt }) => getBidCancelDeadline(createdAt, auction.endTime)),
  ].filter((time) => !Number.isNaN(time));
}

function getPhase({ status, endTime }: Auction, now: number): AuctionPhase {
  if (status === 'SCHEDULED') return 'scheduled';
  if (status === 'ACTIVE') return toTimestamp(endTime) <= now ? 'awaitingResult' : 'biddingOpen';
  return status === 'CANCELLED' ? 'cancelled' : 'ended';
}

function getBuyItNowRequest(auction: Auction, now: number): BuyItNowRequest | null {
  const { buyItNowPendingBuyerId: buyerId, buyItNowResponseDeadline: deadline = null } = auction;
  return !buyerId || toTimestamp(deadline) <= now ? null : { buyerId, deadline };
}

/** How an auction stands at this time by the server's clock. */
export function getAuctionFacts(snapshot: AuctionSnapshot, viewer: Viewer, now: number): AuctionFacts {
  const { auction, bidRows } = snapshot;
  const { actingUserId } = viewer;
  const [highest] = bidRows;
  const phase = getPhase(auction, now);
  const isOpen = phase === 'biddingOpen';
  const isReviewed = (auction.listing?.status ?? 'ACTIVE') === 'ACTIVE';
  const timeLeft = toTimestamp(auction.endTime) - now;

  const startingBid = toAmount(auction.startingBid);
  const reservePrice = toAmount(auction.reservePrice);
  const minIncrement = toAmount(auction.minIncrement);
  const highestBid = highest?.amount ?? 0;
  const reserveMet = highestBid > 0 && reservePrice > 0 && highestBid >= reservePrice;
  const buyItNowPrice = numberFrom(auction.buyItNowPrice);
  const buyItNowRequest = isOpen ? getBuyItNowRequest(auction, now) : null;
  const provisionalOfferOpen = provisionalPending(auction, highest, now);

  const isSeller = actingUserId !== undefined && actingUserId === auction.listing?.sellerId;
  const canManageAuction = isSeller && viewer.mayManageInventory;
  const isWinner = phase === 'ended' && actingUserId !== undefined && actingUserId === auction.winnerId;
  const ownBids = bidRows.filter(({ bidderId }) => bidderId === actingUserId);
  const hasPaid = isWinner && auction.buyerFeePaid === true;

  function getOutcome(): AuctionResult['outcome'] {
    if (isWinner) return 'won';
    if (provisionalOfferOpen) return 'provisional';
    if (auction.winnerId && !auction.buyerRefusedAt) return 'sold';
    if (!highest) return 'noBids';
    // A sale that came to nothing leaves a reserve that was met, or the deadline of its fee.
    return reserveMet || auction.buyerFeeDeadlineAt ? 'unsold' : 'belowReserve';
  }

  return {
    auction,
    phase,
    startsAt: phase === 'scheduled' && isReviewed ? auction.startTime : null,
    isUrgent: isOpen && timeLeft <= URGENT_MS,
    antiSnipeActive: isOpen && timeLeft <= ANTI_SNIPE_MS,
    bidRows,
    hasBids: highest !== undefined,
    highestBid,
    shownBid: highest ? highestBid : startingBid,
    minimumBid: getMinimumAuctionBid({
      startingBid,
      reservePrice,
      minIncrement,
      highestActiveBid: highest?.amount,
    }),
    minIncrement,
    reserveMet,
    buyItNowPrice,
    buyItNowRequest,
    provisionalOfferOpen,
    auctionResult:
      phase === 'ended'
        ? {
            outcome: getOutcome(),
            winningBidAmount: toAmount(auction.winningBidAmount) || (highest?.amount ?? null),
          }
        : null,
    viewer,
    isSeller,
    canManageAuction,
    isWinner,
    ownBidStatus: ownBids.length === 0 ? null : highest?.bidderId === actingUserId ? 'leading' : 'outbid',
    cancellableOwnBids:
      isOpen && viewer.mayBid
        ? ownBids.filter(({ createdAt }) => now < getBidCancelDeadline(createdAt, auction.endTime))
        : [],
    may: {
      closeAuction: canManageAuction && isOpen && !reserveMet,
      acceptBid: canManageAuction && (isOpen || provisionalOfferOpen) && !reserveMet && highest !== undefined,
      buyItNow: isOpen && viewer.mayBid && !isSeller && !reserveMet && Boolean(buyItNowPrice),
      replyToBuyItNow: canManageAuction && buyItNowRequest !== null && Boolean(buyItNowPrice),
      payBuyerFee: isWinner && !hasPaid && viewer.mayPayFee,
      messageSeller: hasPaid,
      arrangeInspection: hasPaid && !auction.sellerBonusReleased && !auction.buyerRefusedAt,
    },
  };
}
