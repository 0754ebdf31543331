import type { RouteTarget } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { clearDealerAccessCache } from './dealerAccess';

/**
 * Takes over that the account is a dealership's now. The app begins anew with that, after the partner agreement where
 * it has yet to be signed, and goes on at the target.
 */
export async function goOnAsDealer(target: RouteTarget): Promise<void> {
  await useAuthStore.getState().initializeAuth();
  const { accountRole, setPostLoginRedirect } = useAuthStore.getState();
  // Without the new profile the app would go on with the old account type. Trying again does no harm.
  if (accountRole !== 'dealer') throw new Error('Your account could not be loaded. Please try again.');
  clearDealerAccessCache();
  setPostLoginRedirect(target);
}
