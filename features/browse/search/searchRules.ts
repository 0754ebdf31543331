import { formatCount } from '@/core/formats';
import { settings } from '@/core/settings';
import { searchQuery } from '@/data/listings/listingsApi';
import { nowhere } from '@/data/location/userLocation';
import { buildParams, PAGE_SIZE, type SearchFilterState } from './searchFilters';

/** Which of the matches the page shows: "Showing 11–20 of 1,204 vehicles". */
export function resultsLine(page: number, total: number): string {
  const first = total === 0 ? 0 : (page - 1) * PAGE_SIZE + 1;
  return `Showing ${first}–${Math.min(page * PAGE_SIZE, total)} of ${formatCount(total)} vehicles`;
}

/** The search as a page of the website, which the app opens again. Where the person is stays their own affair. */
export function searchAddress(filters: SearchFilterState): string {
  const { page, limit, ...asked } = buildParams(filters, nowhere);
  // Links without a type mean cars.
  return `${settings.WEBSITE_BASE_URL}/search?${searchQuery({ vehicleType: 'All', ...asked })}`;
}
