import { navigationRef } from '@/core/navigationRef';

const rootRoutes = () => navigationRef.getRootState()?.routeNames ?? [];

/** Opens the sign-in screen after a sign-out. The root offers it once it has heard of that. */
export function openSignInScreen(): void {
  const before = rootRoutes();
  if (before.includes('Auth')) {
    navigationRef.navigate('Auth', { screen: 'Login' });
    return;
  }
  const stop = navigationRef.addListener('state', () => {
    const now = rootRoutes();
    if (now.join() === before.join()) return;
    stop();
    if (now.includes('Auth')) navigationRef.navigate('Auth', { screen: 'Login' });
  });
}
