import { findFocusedRoute } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import {
  navigateToTarget,
  navigationRef,
  type RouteTarget,
  resetNavigation,
  toRouteTarget,
} from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';

const REDIRECT_DELAY_MS = 300;

export function useRedirectAfterSignOut(): void {
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  const isRecovering = useAuthStore((state) => state.isRecovering);
  const hasSeenIntro = useAuthStore((state) => state.hasSeenIntro);
  const hasRedirect = useAuthStore((state) => state.postLoginRedirect !== null);
  const previous = useRef({ isAuthenticated, isRecovering });

  useEffect(() => {
    const hasSignedOut = previous.current.isAuthenticated && !isAuthenticated;
    const isReset = previous.current.isRecovering || isRecovering;
    previous.current = { isAuthenticated, isRecovering };
    // Don't reset the screens if a forced sign-out has set a redirect, or when a password reset link opens its form.
    if (!hasSignedOut || isReset || hasRedirect || !hasSeenIntro) return;
    const timer = setTimeout(resetNavigation, 0);
    return () => clearTimeout(timer);
  }, [isAuthenticated, isRecovering, hasRedirect, hasSeenIntro]);
}

/** Whether the target is already open, for example below the sign-in form. */
function isOpen(target: RouteTarget): boolean {
  const mainState = navigationRef.getRootState()?.routes.find(({ name }) => name === 'Main')?.state;
  const page = mainState && findFocusedRoute(mainState);
  return page !== undefined && isSameTarget(toRouteTarget(page.name, page.params), target);
}

const isSameTarget = (one: RouteTarget, other: RouteTarget) => JSON.stringify(one) === JSON.stringify(other);

/** Opens the screen in `postLoginRedirect` once the user is signed in and the main stack exists. */
export function useRedirectAfterSignIn(hasMainStack: boolean): void {
  const isReady = useAuthStore((state) => state.postLoginRedirect !== null) && hasMainStack;

  useEffect(() => {
    if (!isReady) return;
    const { postLoginRedirect, consumePostLoginRedirect } = useAuthStore.getState();
    // If the target is already open, clear the redirect now: after the delay, the user may be on another screen.
    if (postLoginRedirect && isOpen(postLoginRedirect)) {
      consumePostLoginRedirect();
      return;
    }
    const timer = setTimeout(() => {
      const target = consumePostLoginRedirect();
      if (target) navigateToTarget(target);
    }, REDIRECT_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isReady]);
}

/**
 * A password reset link opens the sign-in stack without the main stack. When a guest leaves the reset form, this hook
 * adds the main stack below, so that the guest can close the sign-in form.
 */
export function useAddMainAfterPasswordReset(isGuest: boolean): void {
  useEffect(() => {
    if (!isGuest) return;
    const addMainIfMissing = () => {
      const first = navigationRef.getRootState()?.routes[0]?.name;
      const current = navigationRef.getCurrentRoute()?.name;
      if (first !== 'Auth' || current === 'ResetPassword') return;
      navigationRef.resetRoot({
        index: 1,
        routes: [{ name: 'Main' }, { name: 'Auth', params: { screen: current } }],
      });
    };
    addMainIfMissing();
    return navigationRef.addListener('state', addMainIfMissing);
  }, [isGuest]);
}
