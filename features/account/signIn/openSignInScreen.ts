import { navigationRef } from '@/core/navigationRef';

const getRootRouteNames = () => navigationRef.getRootState()?.routeNames ?? [];

/** After a sign-out, the root navigator may not have its `Auth` route yet. This waits for it. */
export function openSignInScreen(): void {
  const before = getRootRouteNames();
  if (before.includes('Auth')) {
    navigationRef.navigate('Auth', { screen: 'Login' });
    return;
  }
  const unsubscribe = navigationRef.addListener('state', () => {
    const now = getRootRouteNames();
    if (now.join() === before.join()) return;
    unsubscribe();
    if (now.includes('Auth')) navigationRef.navigate('Auth', { screen: 'Login' });
  });
}
