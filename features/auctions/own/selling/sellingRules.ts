/*
 * Turns an auction record into what its seller sees: the tab it is listed under, its badge, its
 * price line, the next step of a sale and the outcome in the results sheet. The functions keep no
 * state; the time and the permissions are passed in, so the same input gives the same answer
 * unless an imported helper depends on something else. The badge and the outcome share one test
 * for a provisional offer, which looks at the first bid. Where several states could apply at once,
 * the order of the checks decides which one is shown.
 */
import { formatPounds, numberFrom } from '@/core/formats';
import { getFullName } from '@/core/session/accountMapping';
import type { Auction, AuctionStatus } from '@/data/auctions/auctionsApi';
import { auctionStatusBadge } from '@/data/auctions/auctionTexts';
import { getProvisionalOfferDeadline, provisionalPending } from '@/data/auctions/provisionalOffer';
import { getSellerAuctionStage } from '@/data/auctions/sellerAuctionStage';
import type { DealershipPermissions } from '@/navigation/gates/useDealershipPermissions';
import type { Tone } from '@/ui/Badge';
import type { IconName } from '@/ui/icons';

/** Also returns a dash for 0. */
export const formatPoundsOrDash = (value: unknown): string =>
  formatPounds(numberFrom(value) || null, 'asGiven');

/**
 * The tab type is derived from this array, so a tab added here is accepted by the filter at once.
 * Until it also gets statuses below, it lists auctions of every status.
 */
export const AUCTION_TABS = ['ALL', 'LIVE', 'SCHEDULED', 'ENDED', 'WON'] as const;
export type AuctionTab = (typeof AUCTION_TABS)[number];

/**
 * A tab without an entry, such as ALL, isn't restricted by status.
 */
const TAB_STATUSES: Partial<Record<AuctionTab, readonly AuctionStatus[]>> = {
  LIVE: ['ACTIVE'],
  SCHEDULED: ['SCHEDULED'],
  ENDED: ['ENDED', 'CANCELLED'],
};

/**
 * The fallback applies only to a tab without an entry. For LIVE and a scheduled auction,
 * `includes` gives false, which `??` keeps, so the auction is dropped; for ALL the lookup gives
 * undefined, which becomes true.
 */
export const filterAuctionsByTab = (auctions: readonly Auction[], tab: AuctionTab): readonly Auction[] =>
  auctions.filter(({ status }) => TAB_STATUSES[tab]?.includes(status) ?? true);

export const isPlannedOrLive = ({ status }: Auction): boolean =>
  status === 'SCHEDULED' || status === 'ACTIVE';

/**
 * Relies on the bids being sorted with the highest first. Gives undefined if the listing or its
 * bids are missing or empty.
 */
const getHighestBid = ({ listing }: Auction) => listing?.bids?.[0];

const isAwaitingDecision = (auction: Auction, now: number) =>
  provisionalPending(auction, getHighestBid(auction), now);

/**
 * The provisional state is tested first because it depends on the time and the highest bid, and it
 * must win over the badge for the plain status.
 */
export const sellingBadge = (auction: Auction, now: number) =>
  isAwaitingDecision(auction, now)
    ? { label: 'PROVISIONALLY SOLD', tone: 'waiting' as const }
    : auctionStatusBadge(auction);

/**
 * Falls back from the winning amount to the highest bid and then to the starting bid. A bid whose
 * amount is missing still counts as a bid, so it shows a dash under 'Current bid' rather than the
 * starting bid.
 */
export function getDisplayPrice(auction: Auction): { figure: string; figureLabel: string } {
  if (hasSale(auction))
    return { figure: formatPoundsOrDash(auction.winningBidAmount), figureLabel: 'Sold for' };
  const bid = getHighestBid(auction);
  return bid
    ? { figure: formatPoundsOrDash(bid.amount), figureLabel: 'Current bid' }
    : { figure: formatPoundsOrDash(auction.startingBid), figureLabel: 'Starting bid' };
}

/**
 * A buyer who declines after the inspection can still be recorded as the winner, so `winnerId`
 * alone doesn't prove a sale.
 */
export const hasSale = ({ status, winnerId, buyerRefusedAt }: Auction): boolean =>
  status === 'ENDED' && Boolean(winnerId) && !buyerRefusedAt;

/** The seller's next action, or else a text about the state of the sale. */
type SaleStep =
  | { action: 'confirmFunds' | 'uploadProof' }
  | { action?: undefined; tone: Tone; icon: IconName; text: string };

/**
 * The first matching check wins. Results already reached, from the paid bonus back to the
 * submitted proof, come before the permission checks, so members who can't manage inventory still
 * see them. Whether there is a sale at all isn't tested here.
 */
export function getNextSaleStep(
  auction: Auction,
  { isChecking, mayManageInventory }: Pick<DealershipPermissions, 'isChecking' | 'mayManageInventory'>,
): SaleStep {
  if (getSellerAuctionStage(auction) === 'BONUS_PAID') {
    return { tone: 'good', icon: 'checkmark-circle', text: '£100 bonus paid' };
  }
  // Must stay ahead of the check for a released bonus, or a failed payout would be shown as still
  // processing.
  if (auction.stripePayoutError) {
    return {
      tone: 'failed',
      icon: 'alert-circle-outline',
      text: `Payout failed — ${auction.stripePayoutError}`,
    };
  }
  if (auction.sellerBonusReleased) {
    return {
      tone: 'good',
      icon: 'checkmark-circle',
      text: 'Handover approved — £100 bonus processing',
    };
  }
  if (auction.handoverSubmittedAt || auction.handoverProofUrl) {
    return { tone: 'good', icon: 'hourglass-outline', text: 'Awaiting admin approval' };
  }
  // Tested before the permission itself, so that a member isn't told that their role is too low
  // while it is still being looked up.
  if (isChecking) return { tone: 'over', icon: 'time-outline', text: 'Checking dealership permissions' };
  if (!mayManageInventory) {
    return {
      tone: 'failed',
      icon: 'lock-closed-outline',
      text: 'Your dealership role can view this auction but cannot submit handover proof.',
    };
  }
  if (!auction.buyerFeePaid) {
    return {
      tone: 'waiting',
      icon: 'time-outline',
      text: 'Waiting for the winning buyer’s £125 platform fee. No handover upload is needed yet.',
    };
  }
  // Confirming the funds comes first; the upload is offered only once that confirmation has a
  // time.
  return { action: auction.sellerFundsConfirmedAt ? 'uploadProof' : 'confirmFunds' };
}

interface AuctionOutcome {
  title: string;
  subtitle?: string;
  tone: Tone;
  /**
   * `talk` and `feeDue` follow a winner whose fee is paid or unpaid, `refused` a winner who
   * declined, and the other two an auction without a winner.
   */
  next: 'refused' | 'talk' | 'feeDue' | 'decide' | 'reauction';
  /** Whether the seller didn't accept the highest bid in time. */
  isExpired?: boolean;
}

/** Shown in the results sheet instead of a button for the next step. */
export const OUTCOME_WAITING_TEXTS: Partial<Record<AuctionOutcome['next'], string>> = {
  refused: 'Inspection refused',
  feeDue: 'Awaiting buyer fee',
};

export function getAuctionOutcome(auction: Auction, now: number): AuctionOutcome {
  const { winnerId, winner, buyerRefusedAt, buyerFeePaid, provisionalExpiredAt } = auction;
  const highest = numberFrom(getHighestBid(auction)?.amount) ?? 0;
  // A recorded winner settles the outcome, so the provisional and expired states below apply only
  // to auctions without one.
  if (winnerId) {
    const subtitle = `Winner: ${getFullName(winner) || 'Anonymous Bidder'}`;
    // Comes before the fee check, because a buyer who declined must not be shown as due to pay or
    // ready to talk.
    if (buyerRefusedAt) {
      return { title: 'Buyer declined after inspection', subtitle, tone: 'over', next: 'refused' };
    }
    return { title: 'Winner determined', subtitle, tone: 'good', next: buyerFeePaid ? 'talk' : 'feeDue' };
  }
  if (isAwaitingDecision(auction, now)) {
    return {
      title: 'Provisionally Sold — Your Decision',
      subtitle: `Highest offer ${formatPoundsOrDash(highest)}. Accept, re-list in auction or list on Retail.`,
      tone: 'waiting',
      next: 'decide',
    };
  }
  if (provisionalExpiredAt || now >= getProvisionalOfferDeadline(auction)) {
    return {
      title: 'Provisional Offer Expired',
      subtitle: 'The 72-hour decision window ended without a sale.',
      tone: 'over',
      next: 'reauction',
      isExpired: true,
    };
  }
  // A bid that met the reserve, or a `buyerFeeDeadlineAt`, shows that there was a sale, which then fell through.
  const isBelowReserve = !auction.buyerFeeDeadlineAt && highest < (numberFrom(auction.reservePrice) ?? 0);
  // With a reserve of 5000 and no bids, 0 < 5000 gives the subtitle. Without a reserve the
  // comparison is 0 < 0, so the subtitle is left out.
  return {
    title: 'No Winner',
    subtitle: isBelowReserve ? 'Reserve price not met or no bids placed' : undefined,
    tone: 'over',
    next: 'reauction',
  };
}
