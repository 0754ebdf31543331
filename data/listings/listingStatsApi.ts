/*
 * Fetches two sets of sales figures from the server. The performance figures are checked before a
 * caller gets them, while the stats are passed on as received, so callers must handle each of
 * their fields being absent.
 */
import { ApiError } from '@/core/requests/apiClient';
import { request } from '@/core/requests/request';

export interface ListingPerformance {
  totalListings: number;
  totalViews?: number;
  /** In pounds. */
  totalRevenue?: number;
  /** In percent. */
  conversionRate: number;
  avgResponseHours?: number | null;
  /** Out of 5. */
  sellerRating?: number | null;
  totalReviews?: number;
  recentListingViews: { id: string; title: string; views: number }[];
}

export async function getListingPerformance(): Promise<ListingPerformance> {
  const figures = await request<ListingPerformance>('GET', '/listings/performance?scope=personal');
  // `Number.isFinite` converts nothing, so a missing figure, `null` or a string such as "12" fails
  // the check. Only the fields that `ListingPerformance` requires are checked.
  const isComplete =
    Number.isFinite(figures.totalListings) &&
    Number.isFinite(figures.conversionRate) &&
    Array.isArray(figures.recentListingViews);
  if (!isComplete) throw new ApiError('INVALID_API_RESPONSE');
  return figures;
}

interface ListingStats {
  activeListings?: number;
  totalViews?: number;
  offersReceived?: number;
  soldListings?: number;
  /** In pounds. */
  totalRevenue?: number;
}

export const getListingStats = () => request<ListingStats>('GET', '/listings/stats');
