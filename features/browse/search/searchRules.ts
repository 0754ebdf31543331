/*
 * Words the line that tells which results a page shows.
 */
import { formatCount } from '@/core/formats';
import { PAGE_SIZE } from './searchFilters';

/** For example, "Showing 11–20 of 1,204 vehicles". */
export function formatResultRange(page: number, total: number): string {
  // Page 2 of 15 results gives 11–15, and no results give 0–0.
  const first = total === 0 ? 0 : (page - 1) * PAGE_SIZE + 1;
  return `Showing ${first}–${Math.min(page * PAGE_SIZE, total)} of ${formatCount(total)} vehicles`;
}
