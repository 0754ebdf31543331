import { getCurrentTarget, navigationRef } from '@/core/navigationRef';
import { getCurrentUserId } from '@/core/session/authStore';
import { openSignIn } from './openSignIn';

/**
 * For an action that needs an account, on a page that guests may read: whether somebody is signed in. A guest is taken
 * to the sign-in screen, and from there back to the page.
 */
export function requireAccount(): boolean {
  if (getCurrentUserId()) return true;
  openSignIn(navigationRef, 'Login', getCurrentTarget() ?? undefined);
  return false;
}
