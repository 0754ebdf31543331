import { CommonActions, createNavigationContainerRef } from '@react-navigation/native';

/** A screen of the main stack, or `Tabs` with the wanted tab and its params in `params`. */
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

/** For code outside the screens: notification taps, links, the drawer, a forced sign-out. */
export const navigationRef = createNavigationContainerRef<Record<string, object | undefined>>();

/** The target that leads back to a route, which may be a tab. */
export function toRouteTarget(name: string, params?: object): RouteTarget {
  return TAB_ROUTES.includes(name)
    ? { name: 'Tabs', params: { screen: name, params } }
    : { name: name as RouteTarget['name'], params };
}

/** Routes outside the main stack: nothing leads back to them after a sign-in. */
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

/** The target that leads back to the screen on show, or null when there is none. */
export function getCurrentTarget(): RouteTarget | null {
  try {
    const route = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
    return route && !OUTER_ROUTES.includes(route.name) ? toRouteTarget(route.name, route.params) : null;
  } catch {
    return null;
  }
}

/** The root of the navigation, if it has a main stack: before the intro, and behind a gate, there is none. */
function getReadyRootState() {
  const root = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  return root?.routeNames.includes('Main') ? root : undefined;
}

/** For `useSyncExternalStore`: tells whenever another page shows. */
export const subscribeToNavigation = (listener: () => void) => navigationRef.addListener('state', listener);

export const hasMainStack = (): boolean => getReadyRootState() !== undefined;

/** Puts every open page away, and begins again at the marketplace's first one. */
export function resetNavigation(): void {
  if (hasMainStack()) navigationRef.resetRoot({ index: 0, routes: [{ name: 'Main' }] });
}

/** Opens a target from outside the main stack. */
export function navigateToTarget({ name, params }: RouteTarget): void {
  const root = getReadyRootState();
  if (!root) return;
  const mainRoute = root.routes.findLast((route) => route.name === 'Main');
  const stackKey = mainRoute?.state?.key;
  // The open stack is told itself: handed down as params, a new screen would at first find no way back.
  if (stackKey) {
    navigationRef.dispatch({ ...CommonActions.navigate(name, params), target: stackKey });
    if (mainRoute !== root.routes[root.index]) navigationRef.navigate('Main');
  } else navigationRef.navigate('Main', { screen: name, params, initial: false });
}
