/*
 * Turns the derived state of an auction into the list of notices for its detail page. A single
 * pass makes separate checks in a fixed order, and a check that holds appends one notice, so
 * several can show together and the list may be empty. The result texts come from a table keyed by
 * outcome, while the others are written where they are pushed.
 */
import { formatPounds, formatShortDateTime } from '@/core/formats';
import { getStartBlocker } from '@/data/auctions/auctionTexts';
import type { AuctionResult, AuctionState } from '@/features/auctions/detail/auctionRules';
import type { Tone } from '@/ui/Badge';
import type { IconName } from '@/ui/icons';

interface Notice {
  tone: Tone;
  icon: IconName;
  text: string;
  /** Whether screen readers announce the notice when it appears. */
  isAlert?: boolean;
}

/**
 * Typing the keys as the outcome union makes the compiler demand a text for a newly added outcome.
 * The entries are functions because `won` and `sold` quote the amount; the others ignore it.
 */
const resultNotices: Record<AuctionResult['outcome'], (amount: string) => Notice> = {
  won: (amount) => ({
    tone: 'good',
    icon: 'trophy',
    text: `You won this auction! Winning bid: ${amount}`,
  }),
  provisional: () => ({
    tone: 'over',
    icon: 'hand-left-outline',
    text: 'Provisionally sold — seller decision pending. No completed sale yet.',
  }),
  belowReserve: () => ({
    tone: 'over',
    icon: 'alert-circle-outline',
    text: "Auction ended — the vehicle didn't reach the seller's minimum. No sale completed.",
  }),
  unsold: () => ({
    tone: 'over',
    icon: 'alert-circle-outline',
    text: 'Auction ended — the sale was not completed.',
  }),
  sold: (amount) => ({ tone: 'over', icon: 'hammer-outline', text: `Auction ended. Winning bid: ${amount}` }),
  noBids: () => ({ tone: 'over', icon: 'hammer-outline', text: 'Auction ended with no bids placed.' }),
};

export function getAuctionNotices(state: AuctionState): Notice[] {
  const { auction, phase, startsAt, isSeller, antiSnipeActive, auctionResult, may } = state;
  const { linkedListingId, linkedListing } = auction.listing ?? {};
  // A linked listing without a status counts as active, but one of another type, or none at all,
  // does not.
  const isOnRetail = linkedListing?.type === 'CLASSIFIED' && (linkedListing.status ?? 'ACTIVE') === 'ACTIVE';
  const notices: Notice[] = [];
  if (phase === 'cancelled') {
    notices.push({ tone: 'failed', icon: 'ban', text: 'This auction has been cancelled by the seller.' });
  }
  // For a seller who can still accept the highest bid, `AcceptBidCard` shows the result.
  if (auctionResult && !may.acceptBid) {
    const result = resultNotices[auctionResult.outcome](
      formatPounds(auctionResult.winningBidAmount, 'asGiven'),
    );
    notices.push({ ...result, isAlert: true });
  }
  if (antiSnipeActive) {
    notices.push({
      tone: 'waiting',
      icon: 'flash',
      text: 'Anti-Snipe Active — any bid in the final 3 minutes extends the auction by 3 minutes',
    });
  }
  if (phase === 'scheduled' && !isSeller) {
    // Without a start text, `start &&` drops the whole clause and the sentence ends after "yet".
    const start = formatShortDateTime(startsAt, '');
    notices.push({
      tone: 'planned',
      icon: 'calendar-outline',
      text: `This auction hasn't started yet${start && ` — opens automatically at ${start}`}.`,
    });
  }
  if (isSeller && phase !== 'cancelled') {
    // All the texts are built before `[phase]` picks one, so `getStartBlocker` runs in the other
    // phases too. The check above rules out `cancelled`, which has no key here.
    const next = {
      // A review can delay the start. With an infinite time, `getStartBlocker` reports the review even before the
      // planned start.
      scheduled: `${getStartBlocker(auction, Number.POSITIVE_INFINITY) ?? 'Will start automatically'}.`,
      ended: 'Your auction has ended.',
      biddingOpen: 'Bids appear in real time.',
      awaitingResult: 'Bids appear in real time.',
    }[phase];
    notices.push({
      tone: 'planned',
      icon: 'information-circle-outline',
      text: `This is your auction. ${next}`,
    });
  }
  // The seller is left out because this notice invites the reader to make an offer.
  if (linkedListingId && isOnRetail && !isSeller) {
    notices.push({
      tone: 'over',
      icon: 'pricetag-outline',
      text: 'Also available as a classified listing — make an offer without bidding.',
    });
  }
  return notices;
}
