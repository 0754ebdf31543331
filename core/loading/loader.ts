import { createStore, type StoreApi } from 'zustand/vanilla';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { promiseTry } from './promiseTry';
import { replaceEqualDeep } from './replaceEqualDeep';

/**
 * "reload" keeps the last error until it has finished. "refresh" and "more" clear the error at once. "more" loads
 * another page of a list.
 */
type Reason = 'reload' | 'refresh' | 'more';

interface LoaderState<T> {
  /** The latest data with optimistic updates applied. `dataKey` is the key that it was loaded for. */
  data?: T;
  dataKey?: string;
  running?: Reason;
  /** The error message of a failed load. `failed` is the kind of load that caused it. */
  error: string | null;
  failed?: Reason;
}

interface LoaderOptions<T> {
  key: string;
  /** Whether the previous key's data stays on screen until this key has loaded. */
  keepPreviousData?: boolean;
  /** Receives the current data, unless `refresh` has started the load. */
  load: (currentData?: T) => Promise<T>;
  fallbackMessage?: string;
}

interface OptimisticUpdate<T> {
  /** The update only applies to data of this key. */
  key: string;
  update: (data: T) => T;
  /** Loads up to this number started before the action succeeded, so their data may lack the change. */
  lastStaleLoad: number;
}

export interface Loader<T> extends StoreApi<LoaderState<T>> {
  setOptions: (options: LoaderOptions<T>) => void;
  reload: () => Promise<void>;
  refresh: () => Promise<void>;
  /** Reloads after the current load has finished. Several calls during one load lead to a single reload. */
  reloadAfterCurrent: () => Promise<void>;
  /** Discards running and queued loads. */
  stop: () => void;
  /** Loads another page after the current load has finished. */
  loadMore: (loadNext: (currentData: T) => Promise<T>) => Promise<void>;
  updateOptimistically: (update: (data: T) => T, action?: () => Promise<unknown>) => Promise<void>;
}

/** Holds the state of `useLoader`, and ignores outdated responses. */
export function createLoader<T>(): Loader<T> {
  const store = createStore<LoaderState<T>>(() => ({ error: null }));
  let options: LoaderOptions<T>;
  let latestLoadNumber = 0;
  let loaded: { key: string; data: T } | undefined;
  let optimisticUpdates: OptimisticUpdate<T>[] = [];
  let queuedWork: (() => Promise<void>) | undefined;
  /** Callers of a superseded load also wait for this one. */
  let latestLoad = Promise.resolve();

  const getCurrentData = () => (loaded?.key === options.key ? loaded.data : undefined);

  function updateState(change: Partial<LoaderState<T>> = {}) {
    const pendingUpdates = optimisticUpdates.filter(({ key }) => key === loaded?.key);
    const data = loaded && pendingUpdates.reduce((result, { update }) => update(result), loaded.data);
    store.setState({ ...change, data, dataKey: loaded?.key });
  }

  function handleSuccess(data: T, reason: Reason, loadNumber: number) {
    loaded = { key: options.key, data: replaceEqualDeep(getCurrentData(), data) };
    if (reason !== 'more')
      optimisticUpdates = optimisticUpdates.filter(({ lastStaleLoad }) => loadNumber <= lastStaleLoad);
    updateState({ running: undefined, error: null, failed: undefined });
  }

  function handleError(error: unknown, reason: Reason) {
    updateState({
      running: undefined,
      error: getErrorMessage(error, options.fallbackMessage),
      failed: reason,
    });
  }

  function startLoad(reason: Reason, load: () => Promise<T>): Promise<void> {
    latestLoad = runLoad(reason, load);
    return latestLoad;
  }

  async function runLoad(reason: Reason, load: () => Promise<T>): Promise<void> {
    latestLoadNumber += 1;
    const loadNumber = latestLoadNumber;
    store.setState({ running: reason, ...(reason !== 'reload' && { error: null, failed: undefined }) });
    const runIfLatest = (handleOutcome: () => void) => {
      if (loadNumber === latestLoadNumber) handleOutcome();
    };
    await promiseTry(load).then(
      // Treat an empty response as an error: `undefined` data means "not loaded yet", so the skeleton would stay.
      (data) =>
        runIfLatest(() =>
          data === undefined ? handleError(null, reason) : handleSuccess(data, reason, loadNumber),
        ),
      (error) => runIfLatest(() => handleError(error, reason)),
    );
    if (loadNumber !== latestLoadNumber) return latestLoad;
    if (!queuedWork) return;
    const work = queuedWork;
    queuedWork = undefined;
    await work();
  }

  const reload = () => startLoad('reload', () => options.load(getCurrentData()));

  async function runAfterCurrentLoad(work: () => Promise<void>): Promise<void> {
    if (store.getState().running) queuedWork = work;
    else await work();
  }

  const extend = (loadNext: (currentData: T) => Promise<T>) =>
    runAfterCurrentLoad(async () => {
      const data = getCurrentData();
      if (data !== undefined) await startLoad('more', () => loadNext(data));
    });

  async function change(update: (data: T) => T, action: () => unknown = () => {}): Promise<void> {
    // With `keepPreviousData`, the visible data may belong to the previous key.
    const { key } = (options.keepPreviousData && loaded) || options;
    const optimisticUpdate = { key, update, lastStaleLoad: Number.POSITIVE_INFINITY };
    optimisticUpdates.push(optimisticUpdate);
    updateState();
    await promiseTry(action).catch((error) => {
      optimisticUpdates = optimisticUpdates.filter((other) => other !== optimisticUpdate);
      updateState();
      return Promise.reject(error);
    });
    optimisticUpdate.lastStaleLoad = latestLoadNumber;
  }

  return {
    ...store,
    setOptions(nextOptions) {
      const isOtherKey = options && nextOptions.key !== options.key;
      options = nextOptions;
      if (isOtherKey) store.setState({ error: null, failed: undefined });
    },
    reload,
    refresh: () => startLoad('refresh', () => options.load()),
    reloadAfterCurrent: () => runAfterCurrentLoad(reload),
    stop() {
      latestLoadNumber += 1;
      queuedWork = undefined;
      latestLoad = Promise.resolve();
      if (store.getState().running) store.setState({ running: undefined });
    },
    loadMore: extend,
    updateOptimistically: change,
  };
}
