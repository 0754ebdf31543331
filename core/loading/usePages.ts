import { useStore } from 'zustand';
import { type LoadOptions, toUseLoadResult, type UseLoadResult, useLoader } from './useLoad';

/** A part of a list whose pages are numbered, or lead from one to the next by a cursor. */
interface Page<T> {
  items: T[];
  hasMore?: boolean;
  nextCursor?: string | null;
  total?: number;
}

type LoadPage<T> = (page: number, cursor?: string) => Promise<Page<T>>;

interface LoadedPages<T> {
  items: T[];
  /** The number of the last page that is there, and where the next one begins. */
  page: number;
  cursor?: string;
  hasMore: boolean;
  total?: number;
}

export interface Pages<T> extends Omit<UseLoadResult<T[]>, 'data'> {
  items: T[];
  /** How many there are in all, where the server says so. */
  total: number | undefined;
  hasMore: boolean;
  /** Loads the next page, when the end of the list comes near. */
  loadMore: () => void;
  loadingMore: boolean;
  /** Why the next page didn't come. Those before it stay. */
  loadMoreError: string | null;
}

const noPages = { items: [], page: 0, hasMore: true };

/** The list with its next page. A record that comes again keeps its place and takes the newer data. */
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
    // A page that leads nowhere would be asked for again and again.
    hasMore: hasMore && items.length > 0 && (!nextCursor || nextCursor !== previous.cursor),
    total,
  };
  // What came in meanwhile may have moved a whole page that is there already onto this one. A list that doesn't become
  // longer would never ask again.
  return next.hasMore && next.items.length === previous.items.length ? loadNextPage(next, loadPage) : next;
}

/**
 * Loads a list that grows while it is scrolled. `useLoad` says what its options mean; a quiet reload brings as many pages
 * as are there already. For a list with cursors: `usePages((_, cursor) => getJobsPage(cursor))`.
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
