import type { RouteTarget } from '@/core/navigationRef';
import { ApiError } from '@/core/requests/apiClient';
import { isDealerMember } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { createSessionGuard } from '@/core/session/sessionCleanup';
import { clearDealerAccessCache } from './dealerAccess';

/**
 * Reloads the account of a user who has just become a dealer or joined a dealership's team, and opens the target. A
 * partner agreement that isn't signed yet is shown first.
 */
export async function continueAsDealer(target: RouteTarget): Promise<void> {
  const isSameSession = createSessionGuard();
  await useAuthStore.getState().initializeAuth();
  if (!isSameSession()) throw new ApiError('AUTH_REDIRECT');
  const session = useAuthStore.getState();
  // `initializeAuth` doesn't throw if the account can't be reloaded. The store may then still have the old one.
  if (!isDealerMember(session)) throw new Error('Your account could not be loaded. Please try again.');
  clearDealerAccessCache();
  session.setPostLoginRedirect(target);
}
