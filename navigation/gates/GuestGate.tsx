import type { ReactElement, ReactNode } from 'react';
import { useAuthStore } from '@/core/authStore';
import { toRouteTarget } from '@/core/navigationRef';
import { GUEST_ROUTES, GUEST_TABS } from './guestRules';
import { SignInRequired } from './SignInRequired';

interface LayoutProps {
  route: { name: string; params?: object };
  children: ReactElement;
}

interface GateProps {
  routeName: string;
  routeParams?: object;
  children: ReactNode;
}

export function GuestGate({ routeName, routeParams, children }: GateProps) {
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  if (isAuthenticated || GUEST_ROUTES.has(routeName)) return children;
  return <SignInRequired routeName={routeName} routeParams={routeParams} />;
}

export function GuestTabGate({ routeName, routeParams, children }: GateProps) {
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  if (isAuthenticated || GUEST_TABS.has(routeName)) return children;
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

/** Laid around every screen of the main stack. */
export const GuestAwareLayout = ({ route, children }: LayoutProps) => (
  <GuestGate routeName={route.name} routeParams={route.params}>
    {children}
  </GuestGate>
);

/** Laid around every tab. */
export const GuestAwareTabLayout = ({ route, children }: LayoutProps) => (
  <GuestTabGate routeName={route.name} routeParams={route.params}>
    {children}
  </GuestTabGate>
);
