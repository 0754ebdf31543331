/*
 * Turns seller data into the short texts shown on profiles and reviews: names with initials, a
 * subtitle, a rating and a review's age. The functions are pure; the current time is passed in, so
 * the caller decides when ages are refreshed.
 */
import { createDateFormatter, formatRating, pluralize } from '@/core/formats';
import { getFullName, getInitials, getPersonInitials } from '@/core/session/accountMapping';
import type { SellerPublicProfile } from './sellerApi';

const DAY_MS = 86_400_000;

type UserNames = { firstName?: string | null; lastName?: string | null } | null | undefined;

export const getNameAndInitials = (
  user: UserNames,
  companyName?: string | null,
): { name: string; initials: string } =>
  companyName
    ? { name: companyName, initials: getInitials(companyName) }
    : { name: getFullName(user) || 'Velostra User', initials: getPersonInitials(user) };

/**
 * Only an explicit `false` denies verification. A dealer whose response lacks the field counts as
 * verified.
 */
export const isVerifiedDealer = ({ user, isVerified }: SellerPublicProfile): boolean =>
  user?.role === 'DEALER' && isVerified !== false;

const year = createDateFormatter({ year: 'numeric' });

/** Returns a text such as "Private Seller · Member since 2026". */
export function getSellerSubtitle(seller: SellerPublicProfile): string {
  const dealer = isVerifiedDealer(seller) ? 'Verified Dealer' : 'Dealer';
  const kind = seller.user?.role === 'DEALER' ? dealer : 'Private Seller';
  return `${kind} · Member since ${year(seller.user?.createdAt)}`;
}

/** Returns a text such as "4.5 (12 reviews)". */
export const formatRatingAndReviews = ({ averageRating, reviewCount }: SellerPublicProfile): string =>
  `${formatRating(averageRating)} (${pluralize(reviewCount, 'review')})`;

/** Returns a text such as "3mo ago", or an empty string if there is no date. */
export function formatReviewAge(createdAt: string | null | undefined, now: number): string {
  // A missing or unreadable date gives `NaN`, which fails every `<` comparison below and would end
  // up as "NaNy ago" without the check. Months count as 30 days: 45 days give 1 month, and 400
  // days give 13 months, hence "1y ago". A date in the future gives a negative number and reads
  // "today".
  const days = Math.floor((now - Date.parse(createdAt ?? '')) / DAY_MS);
  if (Number.isNaN(days)) return '';
  if (days < 1) return 'today';
  if (days < 30) return `${days}d ago`;
  const months = Math.floor(days / 30);
  return months < 12 ? `${months}mo ago` : `${Math.floor(months / 12)}y ago`;
}
