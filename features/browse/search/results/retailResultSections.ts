/*
 * Splits search results into featured and regular ones so that no id appears in both.
 */
import type { CarListing } from '@/data/listings/carListing';

interface SearchState {
  /** Starts at 1. */
  page: number;
  filterCount: number;
  query: string;
  sortId: string;
  quickFilter: string;
  loading: boolean;
  error: boolean;
}

/** Puts featured cars above the other results, but only if `isUntouched`. */
export function retailResultSections(
  results: readonly CarListing[],
  featured: readonly CarListing[],
  { page, filterCount, query, sortId, quickFilter, loading, error }: SearchState,
) {
  const isUntouched =
    page === 1 && filterCount === 0 && !query.trim() && sortId === 'newest' && quickFilter === 'all';
  // Keeps the first of several listings with the same id, in the order given.
  const shownFeatured = new Map<string, CarListing>();
  if (isUntouched && !loading && !error) {
    for (const listing of featured)
      if (!shownFeatured.has(listing.id)) shownFeatured.set(listing.id, listing);
  }
  // If nothing is featured, the map is empty and all results pass the filter.
  return {
    featured: [...shownFeatured.values()],
    regular: results.filter(({ id }) => !shownFeatured.has(id)),
  };
}
