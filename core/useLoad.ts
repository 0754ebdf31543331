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
  /** Shows an outcome before the server has confirmed it. */
  setData: (update: (data: T | undefined) => T | undefined) => void;
}

interface State<T> {
  key: string;
  data?: T;
  error: string | null;
  /** What is on its way: a load for somebody who waits for it, or a quiet one. */
  running?: 'refresh' | 'reload';
}

/**
 * Loads what a screen shows. Only the newest load writes, and none does after the key has changed or the screen
 * has gone out of sight: coming back loads again. A failed load is repeated when the marketplace can be reached again.
 */
export function useLoad<T>(load: () => Promise<T>, options: LoadOptions = {}): Loaded<T> {
  const { key = '', enabled = true, on = 'focus', failure } = options;
  const isFocused = useIsFocused();
  const isShown = enabled && (isFocused || on === 'mount');
  const [held, setState] = useState<State<T>>({ key, error: null });
  const state: State<T> = held.key === key ? held : { key, error: null };

  const current = useRef({ load, key, number: 0 });
  useEffect(() => {
    current.current.load = load;
  });

  async function run(running: State<T>['running']) {
    const wanted = current.current;
    wanted.number += 1;
    const { key: wantedKey, number } = wanted;
    setState((old) => {
      const known = old.key === wantedKey ? old : { key: wantedKey, error: null };
      return { ...known, running, error: running === 'refresh' ? null : known.error };
    });
    const isNewest = () => current.current.number === number;
    try {
      const data = await wanted.load();
      // Taken as data, an empty reply would leave the skeleton standing for ever.
      if (data === undefined) throw new Error('INVALID_API_RESPONSE');
      if (isNewest()) setState({ key: wantedKey, data, error: null });
    } catch (error) {
      if (isNewest()) setState((old) => ({ ...old, error: errorText(error, failure), running: undefined }));
    }
  }

  useEffect(() => {
    current.current.key = key;
    if (isShown) void run('reload');
    return () => {
      current.current.number += 1;
      setState((old) => (old.running ? { ...old, running: undefined } : old));
    };
  }, [key, isShown]);
  useReconnect(isShown && state.error !== null, () => void run('reload'));

  return {
    data: state.data,
    loading: state.data === undefined && state.error === null,
    busy: state.running !== undefined,
    refreshing: state.running === 'refresh',
    error: state.error,
    reload: () => run('reload'),
    refresh: () => run('refresh'),
    setData: (update) => setState((old) => ({ ...old, data: update(old.data) })),
  };
}
