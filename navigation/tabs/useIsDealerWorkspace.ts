import type { AuthState } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';

/** Whether the user is a dealer and hasn't switched to the personal view. */
export const isDealerWorkspace = ({ role, accountRole }: Pick<AuthState, 'role' | 'accountRole'>): boolean =>
  role === 'dealer' && accountRole === 'dealer';

export const useIsDealerWorkspace = (): boolean => useAuthStore(isDealerWorkspace);
