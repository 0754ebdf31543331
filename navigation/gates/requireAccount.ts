import { currentTarget, navigationRef } from '@/core/navigationRef';
import { currentUserId } from '@/core/session/authStore';
import { openSignIn } from './openSignIn';

/**
 * For an action that needs an account, on a page that guests may read: whether somebody is signed in. A guest is taken
 * to the sign-in screen, and from there back to the page.
 */
export function requireAccount(): boolean {
  if (currentUserId()) return true;
  openSignIn(navigationRef, 'Login', currentTarget() ?? undefined);
  return false;
}
