import { useRef, useState } from 'react';
import type { FlatList } from 'react-native';
import type { NumberedPage } from '@/core/requests/request';
import { type LoadOptions, useLoad } from './useLoad';

/**
 * A list with numbered pages and a filter. What is shown, its page number and its total come from the same reply, and
 * stay when the next one fails.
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
    // What didn't come is asked for once more.
    else if (forceReload || load.error) void load.refresh();
  }

  return {
    load,
    /** The same for a list that shows placeholders while it turns, in place of the former rows. */
    loadWithPlaceholders: { ...load, loading: load.loading || (isTurning && !load.refreshing) },
    /** For the list that shows them: each page begins at its top. */
    listRef: list,
    items: data?.items ?? [],
    total: data?.total,
    page: data?.page ?? 1,
    pages: data?.pages ?? 1,
    filter: requested.filter,
    /** Another page or filter is on its way. Once it has failed, it is asked for quietly. */
    isChangingPage: isTurning,
    goToPage(page: number) {
      list.current?.scrollToOffset({ offset: 0, animated: false });
      requestPage(page, requested.filter);
    },
    /** Shows the first page of what matches. `again` loads it even if nothing has changed. */
    applyFilter: (filter: Filter, forceReload?: boolean) => requestPage(1, filter, forceReload),
  };
}

export type NumberedPages<T, Filter> = ReturnType<typeof useNumberedPages<T, Filter>>;
