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
/** The server extends the auction if a bid arrives in its last three minutes. */
const ANTI_SNIPE_MS = 3 * MINUTE;

/** `awaitingResult`: the end time has passed, but the auction's `status` is still "ACTIVE". */
export type AuctionPhase = 'scheduled' | 'biddingOpen' | 'awaitingResult' | 'ended' | 'cancelled';

export interface AuctionResult {
  /**
   * "won" if the viewer or their dealership is the winner, even if they have refused the vehicle. "provisional" if the
   * seller can still accept the highest bid.
   */
  outcome: 'won' | 'provisional' | 'sold' | 'noBids' | 'belowReserve' | 'unsold';
  /** The auction's `winningBidAmount`, or else the highest bid. `null` without either. */
  winningBidAmount: number | null;
}

/** A dealer's pending request to buy at the Buy It Now price. */
interface BuyItNowRequest {
  buyerId: string;
  deadline: string | null;
}

export interface AuctionState {
  auction: Auction;
  phase: AuctionPhase;
  /** `null` unless the auction is scheduled and its listing is approved: a review can delay the start. */
  startsAt: string | null;
  /** Whether bidding ends within five minutes. */
  isUrgent: boolean;
  /**
   * Whether a bid would extend the auction. In `LiveAuction`, this is also set after the socket has reported an
   * extension, as long as bidding is open.
   */
  antiSnipeActive: boolean;

  /** Highest first. */
  bidRows: BidRow[];
  hasBids: boolean;
  /** 0 without bids. */
  highestBid: number;
  /** The highest bid, or the starting bid if there is none. */
  shownBid: number;
  /** 0 if an amount that it depends on is invalid. */
  minimumBid: number;
  minIncrement: number;
  reserveMet: boolean;
  buyItNowPrice: number | null;
  buyItNowRequest: BuyItNowRequest | null;
  /** Whether the auction has ended below its reserve and the seller can still accept the highest bid. */
  provisionalOfferOpen: boolean;
  /** `null` unless `phase` is "ended". */
  auctionResult: AuctionResult | null;

  viewer: Viewer;
  isSeller: boolean;
  canManageAuction: boolean;
  isWinner: boolean;
  /** `null` if neither the viewer nor their dealership has a bid in this auction. */
  ownBidStatus: 'leading' | 'outbid' | null;
  cancellableOwnBids: BidRow[];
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

/** Lets actions read the latest state, which may be newer than the last render. */
export interface AuctionSource {
  /** Returns the state from the data that is already loaded. */
  getLatest: () => AuctionState | undefined;
  /** Requests the auction again, without updating the page. Throws if the request fails. */
  fetchLatest: () => Promise<AuctionState>;
  damage: UseLoadResult<DamageRecord[]>;
  reload: () => Promise<void>;
}

const toTimestamp = (time: string | null | undefined) => Date.parse(time ?? '');
const toAmount = (value: unknown) => numberFrom(value) ?? 0;

/** Returns all times at which the result of `getAuctionState` can change without new data. */
export function getStateChangeTimes(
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

/** `now` is the server's time, or the result of `useLatestPassedTime` for `getStateChangeTimes`. */
export function getAuctionState(snapshot: AuctionSnapshot, viewer: Viewer, now: number): AuctionState {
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
    // A bid that met the reserve, or a `buyerFeeDeadlineAt`, shows that there was a sale, which then fell through.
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
