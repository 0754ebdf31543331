import type { AuthState } from '@/core/authState';
import { useAuthStore } from '@/core/authStore';

/** A dealer who hasn't switched to the buyer's view has tabs of their own. */
export const isDealerWorkspace = ({ role, accountRole }: Pick<AuthState, 'role' | 'accountRole'>): boolean =>
  role === 'dealer' && accountRole === 'dealer';

export const useDealerWorkspace = (): boolean => useAuthStore(isDealerWorkspace);
