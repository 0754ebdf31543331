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

interface Source<T> {
  key: string;
  /** Whether the previous key's data stays on screen until this key has loaded. */
  keepPreviousData?: boolean;
  /** Gets what is known already, unless a person wants a fresh start. */
  load: (known?: T) => Promise<T>;
  /** Shown when a failure brings no words of its own. */
  failure?: string;
}

interface Change<T> {
  /** What it was made for. It waits there while something else is looked at. */
  key: string;
  update: (data: T) => T;
  /** Loads up to this number began before the server knew of the change. */
  unknownTo: number;
}

export interface Loader<T> extends StoreApi<LoaderState<T>> {
  /** Takes over what the screen wants to load now. */
  setSource: (source: Source<T>) => void;
  reload: () => Promise<void>;
  refresh: () => Promise<void>;
  /** Loads again after whatever is loading now, and once for all who ask meanwhile. */
  renew: () => Promise<void>;
  /** Nobody looks any more: what is on its way changes nothing. */
  stop: () => void;
  /** Adds to what is there, after whatever is loading now. */
  extend: (more: (known: T) => Promise<T>) => Promise<void>;
  change: (update: (data: T) => T, action?: () => Promise<unknown>) => Promise<void>;
}

/** Loading as far as it has nothing to do with React: which reply counts, and what stands meanwhile. */
export function createLoader<T>(): Loader<T> {
  const store = createStore<LoaderState<T>>(() => ({ error: null }));
  let source: Source<T>;
  let newest = 0;
  let loaded: { key: string; data: T } | undefined;
  let changes: Change<T>[] = [];
  let next: (() => Promise<void>) | undefined;
  /** The newest run. Whoever waits for one that it has overtaken waits for this. */
  let latest = Promise.resolve();

  const known = () => (loaded?.key === source.key ? loaded.data : undefined);

  function show(change: Partial<LoaderState<T>> = {}) {
    const made = changes.filter(({ key }) => key === loaded?.key);
    const data = loaded && made.reduce((result, { update }) => update(result), loaded.data);
    store.setState({ ...change, data, dataKey: loaded?.key });
  }

  function succeed(data: T, reason: Reason, number: number) {
    loaded = { key: source.key, data: replaceEqualDeep(known(), data) };
    if (reason !== 'more') changes = changes.filter(({ unknownTo }) => number <= unknownTo);
    show({ running: undefined, error: null, failed: undefined });
  }

  function fail(error: unknown, reason: Reason) {
    show({ running: undefined, error: getErrorMessage(error, source.failure), failed: reason });
  }

  function run(reason: Reason, load: () => Promise<T>): Promise<void> {
    latest = begin(reason, load);
    return latest;
  }

  async function begin(reason: Reason, load: () => Promise<T>): Promise<void> {
    newest += 1;
    const number = newest;
    store.setState({ running: reason, ...(reason !== 'reload' && { error: null, failed: undefined }) });
    const finish = (end: () => void) => {
      if (number === newest) end();
    };
    await promiseTry(load).then(
      // Taken as data, an empty reply would leave the skeleton standing for ever.
      (data) => finish(() => (data === undefined ? fail(null, reason) : succeed(data, reason, number))),
      (error) => finish(() => fail(error, reason)),
    );
    if (number !== newest) return latest;
    if (!next) return;
    const waiting = next;
    next = undefined;
    await waiting();
  }

  const reload = () => run('reload', () => source.load(known()));

  /** Whatever is loading now comes first. */
  async function inTurn(work: () => Promise<void>): Promise<void> {
    if (store.getState().running) next = work;
    else await work();
  }

  const extend = (more: (known: T) => Promise<T>) =>
    inTurn(async () => {
      const data = known();
      if (data !== undefined) await run('more', () => more(data));
    });

  async function change(update: (data: T) => T, action: () => unknown = () => {}): Promise<void> {
    // Users change what they see.
    const { key } = (source.keepPreviousData && loaded) || source;
    const made = { key, update, unknownTo: Number.POSITIVE_INFINITY };
    changes.push(made);
    show();
    await promiseTry(action).catch((error) => {
      changes = changes.filter((other) => other !== made);
      show();
      return Promise.reject(error);
    });
    made.unknownTo = newest;
  }

  return {
    ...store,
    setSource(wanted) {
      const isOther = source && wanted.key !== source.key;
      source = wanted;
      if (isOther) store.setState({ error: null, failed: undefined });
    },
    reload,
    refresh: () => run('refresh', () => source.load()),
    renew: () => inTurn(reload),
    stop() {
      newest += 1;
      next = undefined;
      latest = Promise.resolve();
      if (store.getState().running) store.setState({ running: undefined });
    },
    extend,
    change,
  };
}
