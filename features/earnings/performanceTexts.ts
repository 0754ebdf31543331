/*
 * Formats a seller's response time and rating, with a dash for unknown figures.
 */
import type { ListingPerformance } from '@/data/listings/listingStatsApi';

/** Returns "30m" or "2.5h", for example. */
export function formatResponseTime(hours: number | null | undefined): string {
  if (hours == null) return '—';
  return hours < 1 ? `${Math.round(hours * 60)}m` : `${hours}h`;
}

export function ratingText({
  sellerRating,
  totalReviews,
}: Pick<ListingPerformance, 'sellerRating' | 'totalReviews'>): string {
  // A rating is shown whatever the count of reviews. A missing count isn't taken for 0.
  if (sellerRating != null) return `${sellerRating}/5`;
  return totalReviews === 0 ? 'No reviews' : '—';
}
