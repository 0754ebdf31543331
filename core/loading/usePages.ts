import { useStore } from 'zustand';
import { type LoadOptions, toUseLoadResult, type UseLoadResult, useLoader } from './useLoad';

/** One page of a list. Pages are requested by number or by cursor. */
interface Page<T> {
  items: T[];
  hasMore?: boolean;
  nextCursor?: string | null;
  total?: number;
}

type LoadPage<T> = (page: number, cursor?: string) => Promise<Page<T>>;

interface LoadedPages<T> {
  items: T[];
  /** `page` is the number of the last loaded page, `cursor` the start of the next one. */
  page: number;
  cursor?: string;
  hasMore: boolean;
  total?: number;
}

export interface Pages<T> extends Omit<UseLoadResult<T[]>, 'data'> {
  items: T[];
  /** The number of records on all pages, if the API returns it. */
  total: number | undefined;
  hasMore: boolean;
  loadMore: () => void;
  loadingMore: boolean;
  /** The error message of the last `loadMore`. `items` keeps the loaded pages. */
  loadMoreError: string | null;
}

const noPages = { items: [], page: 0, hasMore: true };

/** Adds the next page. Records that are returned again keep their place, but take the new data. */
async function loadNextPage<T extends { id: string }>(
  previous: LoadedPages<T>,
  loadPage: LoadPage<T>,
): Promise<LoadedPages<T>> {
  const page = previous.page + 1;
  const { items, nextCursor, hasMore = Boolean(nextCursor), total } = await loadPage(page, previous.cursor);
  const records = new Map([...previous.items, ...items].map((item) => [item.id, item]));
  const next = {
    items: [...records.values()],
    page,
    cursor: nextCursor ?? undefined,
    // Stop at an empty page or a repeated cursor. Otherwise, `loadNextPage` might call itself forever.
    hasMore: hasMore && items.length > 0 && (!nextCursor || nextCursor !== previous.cursor),
    total,
  };
  // New records may have shifted the list on the server, so that this page only had records that are already loaded.
  // Load another page now, because `FlatList` may not call `onEndReached` again for a list that hasn't grown.
  return next.hasMore && next.items.length === previous.items.length ? loadNextPage(next, loadPage) : next;
}

/**
 * Loads a list page by page. `reload` loads all pages that were loaded before, `refresh` only the first. For a list
 * with cursors: `usePages((_, cursor) => getMyServiceJobsPage(cursor))`.
 */
export function usePages<T extends { id: string }>(
  loadPage: LoadPage<T>,
  options: LoadOptions = {},
): Pages<T> {
  const loader = useLoader<LoadedPages<T>>(async (currentPages) => {
    let loadedPages: LoadedPages<T> = await loadNextPage(noPages, loadPage);
    while (currentPages && loadedPages.hasMore && loadedPages.page < currentPages.page)
      loadedPages = await loadNextPage(loadedPages, loadPage);
    return loadedPages;
  }, options);
  const state = useStore(loader);
  const { data, updateOptimistically, ...load } = toUseLoadResult(loader, state, options);

  return {
    ...load,
    items: data?.items ?? [],
    total: data?.total,
    hasMore: data?.hasMore ?? false,
    loadMore: () =>
      void loader.loadMore(async (currentPages) =>
        currentPages.hasMore ? loadNextPage(currentPages, loadPage) : currentPages,
      ),
    loadingMore: state.running === 'more',
    loadMoreError: state.failed === 'more' ? state.error : null,
    updateOptimistically: (update, action) =>
      updateOptimistically((loadedPages) => ({ ...loadedPages, items: update(loadedPages.items) }), action),
  };
}
