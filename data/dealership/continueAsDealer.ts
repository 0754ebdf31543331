import type { RouteTarget } from '@/core/navigationRef';
import { ApiError } from '@/core/requests/apiClient';
import { isDealerMember } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { createSessionGuard } from '@/core/session/sessionCleanup';
import { clearDealerAccessCache } from './dealerAccess';

/**
 * Takes over that the account is a dealership's now. The app begins anew with that, after the partner agreement where
 * it has yet to be signed, and goes on at the target.
 */
export async function continueAsDealer(target: RouteTarget): Promise<void> {
  const isSameSession = createSessionGuard();
  await useAuthStore.getState().initializeAuth();
  if (!isSameSession()) throw new ApiError('AUTH_REDIRECT');
  const session = useAuthStore.getState();
  // Without the new profile the app would go on with the old account type. Trying again does no harm. Whoever has joined
  // a team may keep the type that they had.
  if (!isDealerMember(session)) throw new Error('Your account could not be loaded. Please try again.');
  clearDealerAccessCache();
  session.setPostLoginRedirect(target);
}
