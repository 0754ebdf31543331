import { useState } from 'react';
import { useStore } from 'zustand';
import { toUseLoadResult, useLoader } from '@/core/loading/useLoad';
import { rethrowAs } from '@/core/requests/errorMessages';
import type { CarListing } from '@/data/listings/carListing';
import { buildSearchQuery, searchListings } from '@/data/listings/listingsApi';
import { useLocation } from '@/data/location/LocationProvider';
import type { UserLocation } from '@/data/location/userLocation';
import { buildParams, type SearchFilterState } from './searchFilters';

interface ResultPage {
  listings: CarListing[];
  /** The number of all matches, not just of this page. */
  total: number;
  page: number;
  /** The filters that found these listings. The current filters may be newer. */
  filters: SearchFilterState;
}

type Position = Pick<UserLocation, 'latitude' | 'longitude'>;

const lacksPosition = ({ maxDistanceMi }: SearchFilterState, { latitude, longitude }: Position) =>
  maxDistanceMi !== null && (latitude === null || longitude === null);

async function loadPage(filters: SearchFilterState, position: Position, page: number): Promise<ResultPage> {
  if (lacksPosition(filters, position)) throw new Error('Enter a valid postcode to use the distance filter.');
  const { listings, total } = await searchListings({
    ...buildParams(filters, position, page),
    strictErrors: true,
  }).catch(rethrowAs('Could not load retail listings. Check your connection and try again.'));
  // Vehicles may have been sold, so that this page no longer exists.
  if (page > 1 && total > 0 && listings.length === 0) return loadPage(filters, position, 1);
  return { listings, total, page, filters };
}

/**
 * Loads one page of the vehicles that match the filters. The results stay visible while the next search is loading,
 * and if another page fails to load.
 */
export function useSearchResults(filters: SearchFilterState, searchKey: string) {
  const location = useLocation();
  // While the postcode is being looked up, don't report it as invalid.
  const isLocating = location.loading && lacksPosition(filters, location);
  const requested = buildSearchQuery(buildParams(filters, location));
  const options = {
    // With `searchKey`, opening the search again with the same filters starts at the first page.
    key: `${searchKey} ${filters.quickFilter} ${lacksPosition(filters, location)} ${isLocating} ${requested}`,
    keepPreviousData: true,
    enabled: !isLocating,
    on: 'mount',
  } as const;
  const loader = useLoader<ResultPage>(
    (previous) => loadPage(filters, location, previous?.page ?? 1),
    options,
  );
  const state = useStore(loader);
  const { data, ...load } = toUseLoadResult(loader, state, options);
  const [lastRequestedPage, setLastRequestedPage] = useState(1);

  function openPage(page: number) {
    setLastRequestedPage(page);
    void loader.loadMore(() => loadPage(filters, location, page));
  }

  return {
    ...load,
    // After an error, don't show the results of an earlier search.
    results: load.isPreviousData && load.error ? undefined : data,
    /** Whether a search is loading, and not just another page of its results. */
    isSearching: isLocating || (load.busy && state.running !== 'more'),
    isChangingPage: state.running === 'more',
    openPage,
    /** Repeats `openPage` after it has failed. Otherwise `null`. */
    retryPage: state.failed === 'more' ? () => openPage(lastRequestedPage) : null,
  };
}
