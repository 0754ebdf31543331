import { useEffect } from 'react';
import { useLoad } from '@/core/useLoad';

/**
 * Loads at each visit of a category, and says so each time: what is shown may be out of date. `isHere` is false while
 * another screen covers the page.
 */
export function useVisitLoad<T>(load: () => Promise<T>, isHere = true) {
  const { data, error, loading, refreshing, refresh } = useLoad(load, { enabled: false });
  useEffect(() => {
    if (isHere) void refresh();
  }, [isHere]);
  return { data, hasFailed: error !== null, loading: loading || refreshing, refresh };
}
