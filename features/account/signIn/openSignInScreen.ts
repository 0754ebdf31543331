import { navigationRef } from '@/core/navigationRef';

const getRootRouteNames = () => navigationRef.getRootState()?.routeNames ?? [];

/** Opens the sign-in screen after a sign-out. The root offers it once it has heard of that. */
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
