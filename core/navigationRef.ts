import { CommonActions, createNavigationContainerRef } from '@react-navigation/native';

/** A screen of the main stack, or `Tabs` with the wanted tab and its params in `params`. */
export interface RouteTarget {
  name: string;
  params?: object;
}

export const TAB_ROUTES: readonly string[] = [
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
  return TAB_ROUTES.includes(name) ? { name: 'Tabs', params: { screen: name, params } } : { name, params };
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
export function currentTarget(): RouteTarget | null {
  try {
    const route = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
    return route && !OUTER_ROUTES.includes(route.name) ? toRouteTarget(route.name, route.params) : null;
  } catch {
    return null;
  }
}

/** Opens a target from outside the main stack. */
export function openTarget({ name, params }: RouteTarget): void {
  if (!navigationRef.isReady()) return;
  const root = navigationRef.getRootState();
  // Before the intro, and while a gate stands in the way, there is no main stack.
  if (!root?.routeNames.includes('Main')) return;
  const open = root.routes[root.index];
  const stack = open?.name === 'Main' ? open.state?.key : undefined;
  // The open stack is told itself: handed down as params, a new screen would at first find no way back.
  if (stack) navigationRef.dispatch({ ...CommonActions.navigate(name, params), target: stack });
  else navigationRef.navigate('Main', { screen: name, params, initial: false });
}
