import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { errorText } from './errorText';
import { useReconnect } from './useReconnect';

interface LoadOptions {
  /** What is loaded: the filters, the record, the user. Another key starts afresh. */
  key?: string;
  /** Whether there is anything to load yet. */
  enabled?: boolean;
  /** "mount" loads once for each key, "focus" (the default) again whenever the screen is shown. */
  on?: 'focus' | 'mount';
  /** Shown when a failure brings no words of its own. */
  failure?: string;
}

export interface Loaded<T> {
  data: T | undefined;
  /** Nothing to show yet. */
  loading: boolean;
  /** The person asked for a fresh copy, and it is on its way. */
  refreshing: boolean;
  /** Why the newest load failed. Older data stays beside it. */
  error: string | null;
  /** Loads again quietly, after an action or a live event. */
  reload: () => Promise<void>;
  /** Loads again for a pull or a press on "Try again". */
  refresh: () => Promise<void>;
  /** Shows an outcome before the server has confirmed it. */
  setData: (update: (data: T | undefined) => T | undefined) => void;
}

interface State<T> {
  key: string;
  data?: T;
  error: string | null;
  refreshing: boolean;
}

/**
 * Loads what a screen shows. Only the newest load writes, and none does after the key has changed or the screen
 * has gone out of sight: coming back loads again. A failed load is repeated when the marketplace can be reached again.
 */
export function useLoad<T>(load: () => Promise<T>, options: LoadOptions = {}): Loaded<T> {
  const { key = '', enabled = true, on = 'focus', failure } = options;
  const isFocused = useIsFocused();
  const isShown = enabled && (isFocused || on === 'mount');
  const [held, setState] = useState<State<T>>({ key, error: null, refreshing: false });
  const state: State<T> = held.key === key ? held : { key, error: null, refreshing: false };

  const current = useRef({ load, key, number: 0 });
  useEffect(() => {
    current.current.load = load;
  });

  async function run(refreshing: boolean) {
    const wanted = current.current;
    wanted.number += 1;
    const { number } = wanted;
    setState((old) => ({
      key: wanted.key,
      data: old.key === wanted.key ? old.data : undefined,
      error: refreshing ? null : old.key === wanted.key ? old.error : null,
      refreshing,
    }));
    const isNewest = () => current.current.number === number;
    try {
      const data = await wanted.load();
      if (isNewest()) setState({ key: wanted.key, data, error: null, refreshing: false });
    } catch (error) {
      if (isNewest()) setState((old) => ({ ...old, error: errorText(error, failure), refreshing: false }));
    }
  }

  useEffect(() => {
    current.current.key = key;
    if (isShown) void run(false);
    return () => {
      current.current.number += 1;
      setState((old) => (old.refreshing ? { ...old, refreshing: false } : old));
    };
  }, [key, isShown]);
  useReconnect(isShown && state.error !== null, () => void run(false));

  return {
    data: state.data,
    loading: state.data === undefined && state.error === null,
    refreshing: state.refreshing,
    error: state.error,
    reload: () => run(false),
    refresh: () => run(true),
    setData: (update) => setState((old) => ({ ...old, data: update(old.data) })),
  };
}
