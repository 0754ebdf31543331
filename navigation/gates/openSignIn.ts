import type { NavigationProp } from '@react-navigation/native';
import type { RouteTarget } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';

/** Opens the sign-in stack. `redirect` is where the person goes from there; without it an earlier one is dropped. */
export function openSignIn(
  navigation: Pick<NavigationProp<ReactNavigation.RootParamList>, 'navigate'>,
  screen: 'Login' | 'Signup' = 'Login',
  redirect?: RouteTarget,
): void {
  useAuthStore.getState().setPostLoginRedirect(redirect ?? null);
  navigation.navigate('Auth', { screen });
}
