/*
 * Lets signed-in users and guest routes through, and shows other visitors a sign-in page that
 * remembers the requested route.
 */
import type { ReactNode } from 'react';
import { toRouteTarget } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { SignInRequired } from './SignInRequired';

interface GateProps {
  /** Whether guests can open the route. */
  guest?: true;
  /**
   * The route as the navigator knows it. `toRouteTarget` converts it, with its params, into the
   * redirect target.
   */
  routeName: string;
  routeParams?: object;
  children: ReactNode;
}

export function GuestGate({ guest, routeName, routeParams, children }: GateProps) {
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  if (isAuthenticated || guest) return children;
  const { name, params } = toRouteTarget(routeName, routeParams);
  return <SignInRequired routeName={name} routeParams={params} />;
}

/**
 * Differs from `GuestGate` in what it shows: no back button, and a title for the tab. The title
 * checks the original `routeName`, not the converted `name`, so `Saved` must match the navigator's
 * name.
 */
export function GuestTabGate({ guest, routeName, routeParams, children }: GateProps) {
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  if (isAuthenticated || guest) return children;
  const { name, params } = toRouteTarget(routeName, routeParams);
  return (
    <SignInRequired
      routeName={name}
      routeParams={params}
      showBack={false}
      title={routeName === 'Saved' ? 'Sign in to see your saved cars' : 'Sign in to your dashboard'}
    />
  );
}
