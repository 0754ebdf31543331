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
  none: Filter,
  options: LoadOptions,
) {
  const [asked, setAsked] = useState({ page: 1, filter: none });
  const key = JSON.stringify(asked);
  const load = useLoad(() => loadPage(asked.page, asked.filter), { ...options, key, keepPreviousData: true });
  const { data } = load;
  const list = useRef<FlatList<T>>(null);
  const isTurning = load.busy && !load.error && (load.isPreviousData || !data);

  function ask(page: number, filter: Filter, again = false) {
    const next = { page, filter };
    if (JSON.stringify(next) !== key) setAsked(next);
    // What didn't come is asked for once more.
    else if (again || load.error) void load.refresh();
  }

  return {
    load,
    /** The same for a list that shows placeholders while it turns, in place of the former rows. */
    loadWithPlaceholders: { ...load, loading: load.loading || (isTurning && !load.refreshing) },
    /** For the list that shows them: each page begins at its top. */
    list,
    items: data?.items ?? [],
    total: data?.total,
    page: data?.page ?? 1,
    pages: data?.pages ?? 1,
    filter: asked.filter,
    /** Another page or filter is on its way. Once it has failed, it is asked for quietly. */
    isTurning,
    goToPage(page: number) {
      list.current?.scrollToOffset({ offset: 0, animated: false });
      ask(page, asked.filter);
    },
    /** Shows the first page of what matches. `again` loads it even if nothing has changed. */
    applyFilter: (filter: Filter, again?: boolean) => ask(1, filter, again),
  };
}

export type NumberedPages<T, Filter> = ReturnType<typeof useNumberedPages<T, Filter>>;
