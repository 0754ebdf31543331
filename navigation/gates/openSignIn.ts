import type { NavigationProp } from '@react-navigation/native';
import type { RouteTarget } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';

/** `redirect` is the screen to open after signing in. Without it, an earlier redirect is cleared. */
export function openSignIn(
  navigation: Pick<NavigationProp<ReactNavigation.RootParamList>, 'navigate'>,
  screen: 'Login' | 'Signup' = 'Login',
  redirect?: RouteTarget,
): void {
  useAuthStore.getState().setPostLoginRedirect(redirect ?? null);
  navigation.navigate('Auth', { screen });
}
