import { createStore, type StoreApi } from 'zustand/vanilla';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { promiseTry } from './promiseTry';
import { replaceEqualDeep } from './replaceEqualDeep';

/** What set a load off: the app itself, a person who waits for it, or the end of a list that grows. */
type Reason = 'reload' | 'refresh' | 'more';

interface LoaderState<T> {
  /** What the newest load gave, with the changes made since, and the key for which it was. */
  data?: T;
  dataKey?: string;
  running?: Reason;
  /** Why the newest load failed, and which kind of load that was. */
  error: string | null;
  failed?: Reason;
}

interface LoaderOptions<T> {
  key: string;
  /** Whether the previous key's data stays on screen until this key has loaded. */
  keepPreviousData?: boolean;
  /** Gets what is known already, unless a person wants a fresh start. */
  load: (currentData?: T) => Promise<T>;
  /** Shown when a failure brings no words of its own. */
  fallbackMessage?: string;
}

interface OptimisticUpdate<T> {
  /** What it was made for. It waits there while something else is looked at. */
  key: string;
  update: (data: T) => T;
  /** Loads up to this number began before the server knew of the change. */
  lastStaleLoad: number;
}

export interface Loader<T> extends StoreApi<LoaderState<T>> {
  /** Takes over what the screen wants to load now. */
  setOptions: (options: LoaderOptions<T>) => void;
  reload: () => Promise<void>;
  refresh: () => Promise<void>;
  /** Loads again after whatever is loading now, and once for all who ask meanwhile. */
  reloadAfterCurrent: () => Promise<void>;
  /** Nobody looks any more: what is on its way changes nothing. */
  stop: () => void;
  /** Adds to what is there, after whatever is loading now. */
  loadMore: (loadNext: (currentData: T) => Promise<T>) => Promise<void>;
  updateOptimistically: (update: (data: T) => T, action?: () => Promise<unknown>) => Promise<void>;
}

/** Loading as far as it has nothing to do with React: which reply counts, and what stands meanwhile. */
export function createLoader<T>(): Loader<T> {
  const store = createStore<LoaderState<T>>(() => ({ error: null }));
  let options: LoaderOptions<T>;
  let latestLoadNumber = 0;
  let loaded: { key: string; data: T } | undefined;
  let optimisticUpdates: OptimisticUpdate<T>[] = [];
  let queuedWork: (() => Promise<void>) | undefined;
  /** The newest run. Whoever waits for one that it has overtaken waits for this. */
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
      // Taken as data, an empty reply would leave the skeleton standing for ever.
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

  /** Whatever is loading now comes first. */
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
    // Users change what they see.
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
