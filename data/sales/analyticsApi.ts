/*
 * Fetches a dealership's figures for one period, and rejects a response that lacks the main
 * sections.
 */
import { request } from '@/core/requests/request';
import { type AnalyticsRange, type DealerAnalytics, readDealerAnalytics } from './dealerAnalytics';

export async function getDealerAnalytics(
  range: AnalyticsRange,
  from: string,
  to: string,
): Promise<DealerAnalytics> {
  // Preset ranges ignore `from` and `to`.
  const dates = range === 'custom' ? `&from=${from}&to=${to}` : '';
  return readDealerAnalytics(
    await request<Partial<DealerAnalytics>>('GET', `/dealers/analytics?range=${range}${dates}`),
  );
}
