import { useAuthStore } from '@/core/authStore';

/** A dealer who hasn't switched to the buyer's view has tabs of their own. */
export const useDealerWorkspace = (): boolean =>
  useAuthStore(({ role, accountRole }) => role === 'dealer' && accountRole === 'dealer');
