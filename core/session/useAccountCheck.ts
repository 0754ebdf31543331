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
