import { formatPounds, joinFacts, numberFrom } from '@/core/formats';
import { getFullName } from '@/core/session/accountMapping';
import type { ApiListing, ApiSeller } from '@/data/listings/apiListing';

/** A listing as administrators read it before it goes live. */
export interface PendingListing extends ApiListing {
  seller?: (ApiSeller & { email?: string | null }) | null;
  /** The highest first. */
  bids?: { amount?: number | string | null }[] | null;
  hpiReport?: { status?: string } | null;
}

export const listingTitle = ({ title }: PendingListing): string => title || 'Untitled listing';

/** "£950.5", or nothing for an amount that nobody has settled. */
function formatAmount(value: unknown): string | null {
  const amount = numberFrom(value);
  return amount && amount > 0 ? formatPounds(Math.round(amount * 100) / 100, 'asGiven') : null;
}

/** What the vehicle costs as things stand, and what that figure is. */
export function moderationPrice({ type, price, auction, bids }: PendingListing): {
  value: string;
  label: string;
} {
  if (type !== 'AUCTION') {
    const label = type === 'CLASSIFIED' ? 'Retail asking price' : 'Price (unclassified)';
    return { value: formatAmount(price) ?? 'Price not set', label };
  }
  const currentBid = formatAmount(bids?.[0]?.amount);
  return {
    value: currentBid ?? formatAmount(auction?.startingBid) ?? 'Auction terms unavailable',
    label: currentBid ? 'Current bid' : 'Starting bid',
  };
}

export const formatSeller = ({ seller }: PendingListing): string =>
  `Seller: ${joinFacts([getFullName(seller) || '—', seller?.email])}`;

/** What the decision is about. A view or a bid more doesn't change it. */
export const getReviewedListingFields = (listing: PendingListing) => {
  const { viewCount, bids, auction, linkedListing, seller, hpiReport, ...content } = listing;
  return [content, auction?.startingBid, auction?.startTime];
};

/** Why a reason can't be sent as it is. */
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
