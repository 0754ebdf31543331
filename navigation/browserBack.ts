import type { NavigationAction, NavigationState, PartialState, Router } from '@react-navigation/native';

type AnyState = NavigationState | PartialState<NavigationState>;

const findMainRoute = (state: AnyState | undefined) => state?.routes.find(({ name }) => name === 'Main');

/**
 * A browser remembers the pages as they lay when each was opened. Its Back button would bring back one that has left
 * from beneath another since, such as a form that was sent: so it takes the uppermost page away, and nothing else. And
 * it would bring back the pages of whoever was signed in before: so it leads to the tabs, as it does after a reload, when
 * all is forgotten.
 */
export const withBrowserBack = <State extends NavigationState, Action extends NavigationAction>(
  router: Router<State, Action>,
): Pick<Router<State, Action>, 'getStateForAction'> => ({
  getStateForAction(state, action, options) {
    const main = findMainRoute(state);
    if (action.type !== 'RESET' || !main) return router.getStateForAction(state, action, options);
    const restoredMain = findMainRoute(action.payload as AnyState | undefined);
    // After a fresh start, nothing is known of it yet.
    const openRoutes = main.state?.routes ?? [];
    const restoredRoutes = restoredMain?.state?.routes ?? [];
    const routesBelowTop = openRoutes.slice(0, -1);
    // What a link opens, or the app itself, has no key yet.
    const isFromOtherSession =
      !action.payload || (restoredMain?.key !== undefined && restoredMain.key !== main.key);
    const isOneStepBack =
      restoredRoutes.length > 0 &&
      restoredRoutes.length === routesBelowTop.length &&
      restoredRoutes[0]?.key === openRoutes[0]?.key;
    const hasChanged =
      isOneStepBack && restoredRoutes.some(({ key }, index) => key !== routesBelowTop[index]?.key);
    if (!isFromOtherSession && !hasChanged) {
      // The router itself refuses what lay there before somebody signed in. Where that is the page on show, a slow browser
      // only follows the app's own step.
      const next = router.getStateForAction(state, action, options);
      if (next || restoredRoutes.at(-1)?.key === openRoutes.at(-1)?.key) return next;
    }
    const routes = hasChanged ? routesBelowTop : openRoutes.slice(0, 1);
    // A new state, even where nothing is taken away: the browser is to remember this page from now on.
    const nextMainState = main.state && { ...main.state, index: routes.length - 1, routes };
    return { ...state, index: 0, routes: [{ ...main, state: nextMainState }] } as State;
  },
});
