import { navigationRef, type RouteTarget, toRouteTarget } from './navigationRef';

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

/** The way back to the screen on show, or null when there is none. */
export function openScreen(): RouteTarget | null {
  try {
    const route = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
    return route && !OUTER_ROUTES.includes(route.name) ? toRouteTarget(route.name, route.params) : null;
  } catch {
    return null;
  }
}
