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
  /** All matches, not only this page. */
  total: number;
  page: number;
  /** The search that found them: while the next one is on its way, the filters are ahead of the vehicles. */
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
  // Vehicles have been sold meanwhile, and the last page is gone.
  if (page > 1 && total > 0 && listings.length === 0) return loadPage(filters, position, 1);
  return { listings, total, page, filters };
}

/**
 * The vehicles that fit the filters, page by page. What was found stays until the next search has ended, and a page that
 * doesn't come takes nothing away.
 */
export function useSearchResults(filters: SearchFilterState, searchKey: string) {
  const location = useLocation();
  const requested = buildSearchQuery(buildParams(filters, location));
  const options = {
    // A search that begins anew begins at its first page, though it asks for the same.
    key: `${searchKey} ${filters.quickFilter} ${lacksPosition(filters, location)} ${requested}`,
    keepPreviousData: true,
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
    // What another search found is no answer to one that failed.
    results: load.isPreviousData && load.error ? undefined : data,
    /** Another search is on its way, not only another page of this one. */
    isSearching: load.busy && state.running !== 'more',
    isChangingPage: state.running === 'more',
    openPage,
    /** Asks again for the page that didn't come; null when none has failed. */
    retryPage: state.failed === 'more' ? () => openPage(lastRequestedPage) : null,
  };
}
