import type { ReactNode } from 'react';
import { toRouteTarget } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { SignInRequired } from './SignInRequired';

interface GateProps {
  /** Whether the route opens without an account. */
  guest?: true;
  routeName: string;
  routeParams?: object;
  children: ReactNode;
}

/** Laid around every screen of the main stack. */
export function GuestGate({ guest, routeName, routeParams, children }: GateProps) {
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  if (isAuthenticated || guest) return children;
  const { name, params } = toRouteTarget(routeName, routeParams);
  return <SignInRequired routeName={name} routeParams={params} />;
}

/** Laid around every tab. */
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
