import { navigationRef } from '@/core/navigationRef';

const getRootRouteNames = () => navigationRef.getRootState()?.routeNames ?? [];

/** If the root navigator has no `Auth` route yet, waits until its routes change. */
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
