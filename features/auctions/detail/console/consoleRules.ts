/*
 * Turns the state of an auction and its viewer into the words of the console. `getAuctionPrice`
 * picks the price line, `accessStatusText` explains a pending permission check, and `consoleTexts`
 * maps console states to fixed notes. Nothing here keeps state, so the same input gives the same
 * words.
 */
import { formatPounds } from '@/core/formats';
import type { AuctionState } from '@/features/auctions/detail/auctionRules';
import type { ConsoleState } from '@/features/auctions/detail/bidRules';
import type { Viewer } from '@/features/auctions/detail/useViewer';
import type { IconName } from '@/ui/icons';

interface AuctionPrice {
  label: string;
  amount: string;
  /** For example, "Min next: £5,250". */
  next?: string;
}

/**
 * The result is looked at first, because an auction that is over may still have bids. A null
 * winning amount then means "NO BIDS" with a dash, while 2600 gives "FINAL BID" and "£2,600".
 */
export function getAuctionPrice(state: AuctionState): AuctionPrice {
  const { phase, hasBids, isSeller, shownBid, minimumBid, auctionResult } = state;
  if (auctionResult) {
    const { winningBidAmount } = auctionResult;
    return {
      label: winningBidAmount === null ? 'NO BIDS' : 'FINAL BID',
      amount: formatPounds(winningBidAmount, 'asGiven'),
    };
  }
  // The hint is added only while bidding is open and never for the seller. With a minimum of
  // 2200.5 after a first bid it reads "Min next: £2,200.5".
  const prefix = hasBids ? 'Min next' : 'First offer from';
  return {
    label: hasBids ? 'CURRENT BID' : 'STARTING BID',
    amount: formatPounds(shownBid, 'asGiven'),
    ...(phase === 'biddingOpen' &&
      !isSeller && { next: `${prefix}: ${formatPounds(minimumBid, 'asGiven')}` }),
  };
}

/**
 * Shared by `accessStatusText` and the `retryingAccess` entry, so both places use the same words.
 */
const RETRYING_ACCESS = 'Your permissions could not be checked. Trying again…';

/** Returns `null` unless the member's permissions are still being checked. */
export function accessStatusText({ isAccessLoading, isAccessRetrying }: Viewer): string | null {
  // Retrying is tested before loading, so the retry message wins if both flags are set.
  if (isAccessRetrying) return RETRYING_ACCESS;
  return isAccessLoading ? 'Checking dealership permissions…' : null;
}

/** `AuctionConsole` has other content for the states that are missing here. */
export const consoleTexts: Partial<Record<ConsoleState, { icon: IconName; title: string; text?: string }>> = {
  cancelled: { icon: 'ban', title: 'Auction Cancelled' },
  ended: { icon: 'hammer-outline', title: 'Auction Ended' },
  scheduled: { icon: 'calendar-outline', title: 'Bidding Opens Soon' },
  awaitingResult: {
    icon: 'time-outline',
    title: 'Auction time ended',
    text: 'Bidding is closed while Velostra finalises the auction result.',
  },
  retryingAccess: { icon: 'cloud-offline-outline', title: RETRYING_ACCESS },
  viewOnly: {
    icon: 'eye-outline',
    title: 'View-only auction access',
    text: 'Your dealership role can follow auctions but cannot place or cancel bids.',
  },
  dealersOnly: { icon: 'shield-outline', title: 'Only verified dealers can bid in auctions.' },
};
