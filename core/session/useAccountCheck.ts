import { useIsFocused } from '@react-navigation/native';
import { useLoad } from '@/core/loading/useLoad';
import { useOnReconnect } from '@/core/requests/useOnReconnect';
import { useAuthStore } from './authStore';

interface AccountCheck<T> {
  /** Undefined while there is no result, for example during a recheck. */
  result: T | undefined;
  recheck: () => Promise<void>;
}

/** Runs `check` each time the screen is shown, and when the server can be reached again. */
export function useAccountCheck<T>(
  check: () => Promise<T>,
  { key = '', enabled = true }: { key?: string; enabled?: boolean } = {},
): AccountCheck<T> {
  const userId = useAuthStore(({ user }) => user?.id);
  const { data, busy, reload } = useLoad(check, { key: `${userId} ${key}`, enabled });
  useOnReconnect(useIsFocused() && enabled, reload);
  return { result: enabled && !busy ? data : undefined, recheck: reload };
}

type Outcomes<T> = { [Name in keyof T]?: Awaited<T[Name]> };

/** Waits for all checks. `results` lacks those that have failed. */
export async function settleAll<T extends Record<string, unknown>>(
  checks: T,
): Promise<{ results: Outcomes<T>; failed: boolean }> {
  const results: Outcomes<T> = {};
  const outcomes = await Promise.allSettled(
    Object.entries(checks).map(async ([name, check]) => {
      results[name as keyof T] = (await check) as Awaited<T[keyof T]>;
    }),
  );
  return { results, failed: outcomes.some(({ status }) => status === 'rejected') };
}
