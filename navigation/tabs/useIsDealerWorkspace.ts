import type { AuthState } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';

/** A dealer who hasn't switched to the buyer's view has tabs of their own. */
export const isDealerWorkspace = ({ role, accountRole }: Pick<AuthState, 'role' | 'accountRole'>): boolean =>
  role === 'dealer' && accountRole === 'dealer';

export const useIsDealerWorkspace = (): boolean => useAuthStore(isDealerWorkspace);
