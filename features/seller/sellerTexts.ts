import { createDateFormatter, formatRating, pluralize } from '@/core/formats';
import { getFullName, getInitials, getPersonInitials } from '@/core/session/accountMapping';
import type { SellerPublicProfile } from './sellerApi';

const DAY_MS = 86_400_000;

type UserNames = { firstName?: string | null; lastName?: string | null } | null | undefined;

/** Somebody's name as everybody reads it, with their initials. A dealership has its own. */
export const getNameAndInitials = (
  user: UserNames,
  companyName?: string | null,
): { name: string; initials: string } =>
  companyName
    ? { name: companyName, initials: getInitials(companyName) }
    : { name: getFullName(user) || 'Velostra User', initials: getPersonInitials(user) };

export const isVerifiedDealer = ({ user, isVerified }: SellerPublicProfile): boolean =>
  user?.role === 'DEALER' && isVerified !== false;

const year = createDateFormatter({ year: 'numeric' });

/** "Private Seller · Member since 2026" */
export function getSellerSubtitle(seller: SellerPublicProfile): string {
  const dealer = isVerifiedDealer(seller) ? 'Verified Dealer' : 'Dealer';
  const kind = seller.user?.role === 'DEALER' ? dealer : 'Private Seller';
  return `${kind} · Member since ${year(seller.user?.createdAt)}`;
}

/** "4.5 (12 reviews)" */
export const formatRatingAndReviews = ({ averageRating, reviewCount }: SellerPublicProfile): string =>
  `${formatRating(averageRating)} (${pluralize(reviewCount, 'review')})`;

/** How long ago a review was written: "3mo ago". Nothing for one without a date. */
export function formatReviewAge(createdAt: string | null | undefined, now: number): string {
  const days = Math.floor((now - Date.parse(createdAt ?? '')) / DAY_MS);
  if (Number.isNaN(days)) return '';
  if (days < 1) return 'today';
  if (days < 30) return `${days}d ago`;
  const months = Math.floor(days / 30);
  return months < 12 ? `${months}mo ago` : `${Math.floor(months / 12)}y ago`;
}
