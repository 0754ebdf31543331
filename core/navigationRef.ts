import { CommonActions, createNavigationContainerRef } from '@react-navigation/native';

/** A screen of the main stack. For a tab, `name` is "Tabs" and `params` is `{ screen, params }`. */
export interface RouteTarget {
  name: keyof ReactNavigation.RootParamList;
  params?: object;
}

const TAB_ROUTES: readonly string[] = [
  'Home',
  'Search',
  'Live',
  'Saved',
  'Profile',
  'DealerHome',
  'DealerStock',
  'DealerCustomers',
  'DealerBuyBid',
];

export const navigationRef = createNavigationContainerRef<Record<string, object | undefined>>();

export function toRouteTarget(name: string, params?: object): RouteTarget {
  return TAB_ROUTES.includes(name)
    ? { name: 'Tabs', params: { screen: name, params } }
    : { name: name as RouteTarget['name'], params };
}

/** Routes that the main stack doesn't have. */
const OUTER_ROUTES = [
  'Main',
  'Auth',
  'Login',
  'Signup',
  'Onboarding',
  'ForgotPassword',
  'ResetPassword',
  'VerifyEmail',
  'PartnerAgreement',
  'PostSignupOnboarding',
];

/** Returns the current screen, or null if the main stack has no such screen or navigation isn't ready. */
export function getCurrentTarget(): RouteTarget | null {
  try {
    const route = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
    return route && !OUTER_ROUTES.includes(route.name) ? toRouteTarget(route.name, route.params) : null;
  } catch {
    return null;
  }
}

/** Returns undefined while there is no main stack, for example during the intro. */
function getReadyRootState() {
  const root = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  return root?.routeNames.includes('Main') ? root : undefined;
}

/** For `useSyncExternalStore`. */
export const subscribeToNavigation = (listener: () => void) => navigationRef.addListener('state', listener);

export const hasMainStack = (): boolean => getReadyRootState() !== undefined;

export function resetNavigation(): void {
  if (hasMainStack()) navigationRef.resetRoot({ index: 0, routes: [{ name: 'Main' }] });
}

/** Opens a screen of the main stack. Does nothing while there is no main stack. */
export function navigateToTarget({ name, params }: RouteTarget): void {
  const root = getReadyRootState();
  if (!root) return;
  const mainRoute = root.routes.findLast((route) => route.name === 'Main');
  const stackKey = mainRoute?.state?.key;
  // Navigate in the open stack directly. If the target were passed as params of `Main`, the new screen would at first
  // have no back button.
  if (stackKey) {
    navigationRef.dispatch({ ...CommonActions.navigate(name, params), target: stackKey });
    if (mainRoute !== root.routes[root.index]) navigationRef.navigate('Main');
  } else navigationRef.navigate('Main', { screen: name, params, initial: false });
}
