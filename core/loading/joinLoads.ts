/*
 * Presents several loads as one: a flag is set if any load sets it, and the first error in
 * argument order wins.
 */
import type { UseLoadResult } from './useLoad';

type Part = Pick<UseLoadResult<unknown>, 'loading' | 'busy' | 'refreshing' | 'error' | 'reload' | 'refresh'>;

export const joinLoads = (...loads: readonly Part[]): Part => ({
  loading: loads.some(({ loading }) => loading),
  busy: loads.some(({ busy }) => busy),
  refreshing: loads.some(({ refreshing }) => refreshing),
  error: loads.find(({ error }) => error !== null)?.error ?? null,
  // `void` drops the array of results, to match `reload`'s type.
  reload: async () => void (await Promise.all(loads.map(({ reload }) => reload()))),
  refresh: async () => void (await Promise.all(loads.map(({ refresh }) => refresh()))),
});
