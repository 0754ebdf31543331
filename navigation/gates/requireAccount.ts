import { getCurrentTarget, navigationRef } from '@/core/navigationRef';
import { getCurrentUserId } from '@/core/session/authStore';
import { openSignIn } from './openSignIn';

/** Returns whether a user is signed in. If not, opens the sign-in screen, with the current screen as `redirect`. */
export function requireAccount(): boolean {
  if (getCurrentUserId()) return true;
  openSignIn(navigationRef, 'Login', getCurrentTarget() ?? undefined);
  return false;
}
