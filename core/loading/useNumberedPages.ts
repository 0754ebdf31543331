import { useRef, useState } from 'react';
import type { FlatList } from 'react-native';
import type { NumberedPage } from '@/core/requests/request';
import { type LoadOptions, useLoad } from './useLoad';

/**
 * Loads a list with page numbers and a filter. The items, page number and total are always from the same response, and
 * stay visible if the next page fails to load.
 */
export function useNumberedPages<T, Filter>(
  loadPage: (page: number, filter: Filter) => Promise<NumberedPage<T>>,
  initialFilter: Filter,
  options: LoadOptions,
) {
  const [requested, setRequested] = useState({ page: 1, filter: initialFilter });
  const key = JSON.stringify(requested);
  const load = useLoad(() => loadPage(requested.page, requested.filter), {
    ...options,
    key,
    keepPreviousData: true,
  });
  const { data } = load;
  const list = useRef<FlatList<T>>(null);
  const isTurning = load.busy && !load.error && (load.isPreviousData || !data);

  function requestPage(page: number, filter: Filter, forceReload = false) {
    const next = { page, filter };
    if (JSON.stringify(next) !== key) setRequested(next);
    else if (forceReload || load.error) void load.refresh();
  }

  return {
    load,
    /** For lists that show placeholders when the user opens another page. */
    loadWithPlaceholders: { ...load, loading: load.loading || (isTurning && !load.refreshing) },
    /** For the `FlatList` of the items: `goToPage` scrolls it to the top. */
    listRef: list,
    items: data?.items ?? [],
    total: data?.total,
    page: data?.page ?? 1,
    pages: data?.pages ?? 1,
    filter: requested.filter,
    /** Whether a page that isn't visible yet is loading. Stays false while a failed page is retried automatically. */
    isChangingPage: isTurning,
    goToPage(page: number) {
      list.current?.scrollToOffset({ offset: 0, animated: false });
      requestPage(page, requested.filter);
    },
    /** Opens the first page with this filter. `forceReload` reloads it if it's already open. */
    applyFilter: (filter: Filter, forceReload?: boolean) => requestPage(1, filter, forceReload),
  };
}

export type NumberedPages<T, Filter> = ReturnType<typeof useNumberedPages<T, Filter>>;
