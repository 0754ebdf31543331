import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useOnReconnect } from '@/core/requests/useOnReconnect';
import { useInterval } from '@/core/useInterval';
import { createLoader, type Loader } from './loader';

export interface LoadOptions {
  /** Identifies what is loaded, for example a record's id or the filters. A new key loads again. */
  key?: string;
  /** Whether the previous key's data stays visible until the new key has loaded, even after an error. */
  keepPreviousData?: boolean;
  enabled?: boolean;
  /** "focus" (the default) loads each time the screen gains focus, "mount" when the component mounts. */
  on?: 'focus' | 'mount';
  /** The interval for automatic reloads in milliseconds. */
  every?: number;
  fallbackMessage?: string;
}

export interface UseLoadResult<T> {
  data: T | undefined;
  /** Whether `data` belongs to the previous key, because of `keepPreviousData`. */
  isPreviousData: boolean;
  /** Whether there is neither data nor an error yet. */
  loading: boolean;
  /** Whether any load is running. */
  busy: boolean;
  /** Whether a load started by `refresh` is running. */
  refreshing: boolean;
  /** The error message of a failed load, except for `loadMore`. There may also be `data` from an earlier load. */
  error: string | null;
  /** Reloads in the background, for example after a live event. Keeps `error` until the reload has finished. */
  reload: () => Promise<void>;
  /** Reloads visibly, for example when the user pulls down or presses "Try again". Clears `error` at once. */
  refresh: () => Promise<void>;
  /** Changes the data before `action` has succeeded. If `action` fails, undoes the change and throws the error. */
  updateOptimistically: (update: (data: T) => T, action?: () => Promise<unknown>) => Promise<void>;
}

/**
 * Creates a loader and starts its loads. Unless `on` is "mount", ignores responses that arrive after the user has left
 * the screen.
 */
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
 * Loads data, by default each time the screen gains focus. Ignores outdated responses, and reloads after an error when
 * the server can be reached again.
 */
export function useLoad<T>(load: () => Promise<T>, options: LoadOptions = {}): UseLoadResult<T> {
  const loader = useLoader<T>(load, options);
  return toUseLoadResult(loader, useStore(loader), options);
}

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
