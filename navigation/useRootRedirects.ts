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

/** After signing out a person starts again at the marketplace's first screen. */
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
    // After a forced sign-out the page stays open, and after a new password the way leads to the sign-in form.
    if (!hasSignedOut || isReset || hasRedirect || !hasSeenIntro) return;
    const timer = setTimeout(resetNavigation, 0);
    return () => clearTimeout(timer);
  }, [isAuthenticated, isRecovering, hasRedirect, hasSeenIntro]);
}

/** Whether the page lies there already, beneath the sign-in form say. */
function isOpen(target: RouteTarget): boolean {
  const mainState = navigationRef.getRootState()?.routes.find(({ name }) => name === 'Main')?.state;
  const page = mainState && findFocusedRoute(mainState);
  return page !== undefined && isSameTarget(toRouteTarget(page.name, page.params), target);
}

const isSameTarget = (one: RouteTarget, other: RouteTarget) => JSON.stringify(one) === JSON.stringify(other);

/** Opens what a person wanted to see before signing in, as soon as the marketplace is there. */
export function useRedirectAfterSignIn(isInMarketplace: boolean): void {
  const isReady = useAuthStore((state) => state.postLoginRedirect !== null) && isInMarketplace;

  useEffect(() => {
    if (!isReady) return;
    const { postLoginRedirect, consumePostLoginRedirect } = useAuthStore.getState();
    // Whoever goes on from there at once isn't taken back.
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
 * A reset link shows the sign-in stack alone. Once its form is left, the marketplace belongs beneath it again, so
 * that a guest can close it.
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
