/*
 * Turns a listing under review into the texts that an administrator reads, and checks the reason
 * given for a rejection. Missing prices, titles and names get fixed texts. `getSeenListingValues`
 * makes an extract for comparing a listing as it was shown with its present state.
 */
import { formatPounds, joinFacts, numberFrom } from '@/core/formats';
import { getFullName } from '@/core/session/accountMapping';
import type { ApiListing, ApiSeller } from '@/data/listings/apiListing';

export interface PendingListing extends ApiListing {
  seller?: (ApiSeller & { email?: string | null }) | null;
  /** The highest bid first. */
  bids?: { amount?: number | string | null }[] | null;
  hpiReport?: { status?: string } | null;
}

export const listingTitle = ({ title }: PendingListing): string => title || 'Untitled listing';

/** For example, "£950.5". Returns `null` unless the amount is above 0. */
function formatAmount(value: unknown): string | null {
  const amount = numberFrom(value);
  // Rounds to whole pence before formatting: 950.456 becomes 950.46.
  return amount && amount > 0 ? formatPounds(Math.round(amount * 100) / 100, 'asGiven') : null;
}

export function moderationPrice({ type, price, auction, bids }: PendingListing): {
  value: string;
  label: string;
} {
  if (type !== 'AUCTION') {
    const label = type === 'CLASSIFIED' ? 'Retail asking price' : 'Price (unclassified)';
    return { value: formatAmount(price) ?? 'Price not set', label };
  }
  // Relies on the first bid being the highest. This one value decides both the amount and the
  // label, so the two can't disagree.
  const currentBid = formatAmount(bids?.[0]?.amount);
  return {
    value: currentBid ?? formatAmount(auction?.startingBid) ?? 'Auction terms unavailable',
    label: currentBid ? 'Current bid' : 'Starting bid',
  };
}

export const formatSeller = ({ seller }: PendingListing): string =>
  `Seller: ${joinFacts([getFullName(seller) || '—', seller?.email])}`;

/** Returns the values that mustn't have changed since the administrator saw them. Views and bids may change. */
export const getSeenListingValues = (listing: PendingListing) => {
  // Drops the auction as a whole; the next line puts back only its starting bid and start time. A
  // field not named here lands in `content`, so a change to it counts.
  const { viewCount, bids, auction, linkedListing, seller, hpiReport, ...content } = listing;
  return [content, auction?.startingBid, auction?.startTime];
};

/**
 * Returns `null` for an acceptable reason. Spaces count towards the length, since nothing is
 * trimmed here.
 */
export function reasonError(reason: string): { title: string; message: string } | null {
  if (reason.length < 10) {
    return {
      title: 'Reason required',
      message: 'Please provide a rejection reason (at least 10 characters).',
    };
  }
  if (reason.length > 1000) {
    return {
      title: 'Reason too long',
      message: 'Please keep the rejection reason under 1000 characters.',
    };
  }
  return null;
}
