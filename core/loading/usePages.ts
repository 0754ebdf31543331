import { useStore } from 'zustand';
import type { PageOf } from '@/core/requests/request';
import { type Loaded, type LoadOptions, readLoader, useLoader } from './useLoad';

interface Grown<T> {
  items: T[];
  /** The number of the last page that is there. */
  page: number;
  hasMore: boolean;
  total?: number;
}

export interface Pages<T> extends Omit<Loaded<T[]>, 'data'> {
  items: T[];
  /** How many there are in all, where the server says so. */
  total: number | undefined;
  hasMore: boolean;
  /** Loads the next page, when the end of the list comes near. */
  loadMore: () => void;
  loadingMore: boolean;
  /** Why the next page didn't come. Those before it stay. */
  moreError: string | null;
}

function append<T extends { id: string }>(before: T[], { items, hasMore, total }: PageOf<T>, page: number) {
  // A record that came in meanwhile moves the last one of a page onto the next.
  const known = new Set(before.map(({ id }) => id));
  return { items: [...before, ...items.filter(({ id }) => !known.has(id))], hasMore, total, page };
}

/**
 * Loads a list that grows while it is scrolled. `useLoad` says what its options mean; a quiet reload brings as many pages
 * as are there already.
 */
export function usePages<T extends { id: string }>(
  loadPage: (page: number) => Promise<PageOf<T>>,
  options: LoadOptions = {},
): Pages<T> {
  const loader = useLoader<Grown<T>>(async (known) => {
    let grown: Grown<T> = append([], await loadPage(1), 1);
    while (known && grown.hasMore && grown.page < known.page) {
      const page = grown.page + 1;
      grown = append(grown.items, await loadPage(page), page);
    }
    return grown;
  }, options);
  const state = useStore(loader);
  const { data, change, ...load } = readLoader(loader, state, options);

  return {
    ...load,
    items: data?.items ?? [],
    total: data?.total,
    hasMore: data?.hasMore ?? false,
    loadMore: () =>
      void loader.extend(async (known) =>
        known.hasMore ? append(known.items, await loadPage(known.page + 1), known.page + 1) : known,
      ),
    loadingMore: state.running === 'more',
    moreError: state.failed === 'more' ? state.error : null,
    change: (update, action) => change((grown) => ({ ...grown, items: update(grown.items) }), action),
  };
}
