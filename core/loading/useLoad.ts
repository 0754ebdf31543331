import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useOnReconnect } from '@/core/requests/useOnReconnect';
import { useInterval } from '@/core/useInterval';
import { createLoader, type Loader } from './loader';

export interface LoadOptions {
  /** What is loaded: the filters, the record, the user. Another key starts afresh. */
  key?: string;
  /** Keeps what the former key gave until the new one has loaded, also while that fails. */
  keepPreviousData?: boolean;
  /** Whether there is anything to load yet. */
  enabled?: boolean;
  /** "mount" loads once for each key, "focus" (the default) again whenever the screen is shown. */
  on?: 'focus' | 'mount';
  /** Loads again quietly each time so many milliseconds have passed, while the screen is shown. */
  every?: number;
  /** Shown when a failure brings no words of its own. */
  fallbackMessage?: string;
}

export interface UseLoadResult<T> {
  data: T | undefined;
  /** The data is of a former key, and kept until the new one has loaded. */
  isPreviousData: boolean;
  /** Nothing to show yet. */
  loading: boolean;
  /** A load is on its way, whatever it was that began it. */
  busy: boolean;
  /** The person asked for a fresh copy, and it is on its way. */
  refreshing: boolean;
  /** Why the newest load failed. Older data stays beside it. */
  error: string | null;
  /** Loads again quietly, after an action or a live event. */
  reload: () => Promise<void>;
  /** Loads again for a pull or a press on "Try again". */
  refresh: () => Promise<void>;
  /**
   * Shows an outcome at once. A load that began earlier doesn't undo it; a refused `action` does, and its error comes
   * back to the caller, usually `useAction`.
   */
  updateOptimistically: (update: (data: T) => T, action?: () => Promise<unknown>) => Promise<void>;
}

/** A loader that follows its screen: it loads when the screen is shown, and rests when it isn't. */
export function useLoader<T>(load: (currentData?: T) => Promise<T>, options: LoadOptions): Loader<T> {
  const { key = '', keepPreviousData, enabled = true, on = 'focus', every, fallbackMessage } = options;
  const isFocused = useIsFocused();
  const isActive = enabled && (isFocused || on === 'mount');
  const [loader] = useState(() => createLoader<T>());

  useEffect(() => loader.setOptions({ key, keepPreviousData, load, fallbackMessage }));
  useEffect(() => {
    if (!isActive) return;
    void loader.reload();
    return loader.stop;
  }, [loader, key, isActive]);
  useInterval(isActive ? every : undefined, () => {
    if (!loader.getState().running) void loader.reload();
  });
  const hasFailed = useStore(loader, ({ error }) => error !== null);
  useOnReconnect(isActive && hasFailed, () => void loader.reload());
  return loader;
}

/**
 * Loads what a screen shows. Only the newest load writes, and none does after the key has changed or the screen
 * has gone out of sight: coming back loads again. A failed load is repeated when the marketplace can be reached again.
 */
export function useLoad<T>(load: () => Promise<T>, options: LoadOptions = {}): UseLoadResult<T> {
  const loader = useLoader<T>(load, options);
  return toUseLoadResult(loader, useStore(loader), options);
}

/** What a screen sees of a loader. */
export function toUseLoadResult<T>(
  { reload, refresh, updateOptimistically }: Loader<T>,
  { data: loadedData, dataKey, running, error, failed }: ReturnType<Loader<T>['getState']>,
  { key = '', keepPreviousData = false }: LoadOptions,
): UseLoadResult<T> {
  const data = keepPreviousData || dataKey === key ? loadedData : undefined;
  return {
    data,
    isPreviousData: data !== undefined && dataKey !== key,
    loading: data === undefined && error === null,
    busy: running !== undefined,
    refreshing: running === 'refresh',
    error: failed === 'more' ? null : error,
    reload,
    refresh,
    updateOptimistically,
  };
}
