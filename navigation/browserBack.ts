import type { NavigationAction, NavigationState, PartialState, Router } from '@react-navigation/native';

type AnyState = NavigationState | PartialState<NavigationState>;

const findMainRoute = (state: AnyState | undefined) => state?.routes.find(({ name }) => name === 'Main');

/**
 * When the user goes back or forward in a browser, React Navigation may restore an earlier navigation state with a
 * `RESET` action. After one step back, this could reopen a screen that has since been replaced below the current one,
 * such as a submitted form. In that case, this router only closes the current screen. If there is no state to restore,
 * or if it belongs to another session, this router opens the tabs.
 */
export const withBrowserBack = <State extends NavigationState, Action extends NavigationAction>(
  router: Router<State, Action>,
): Pick<Router<State, Action>, 'getStateForAction'> => ({
  getStateForAction(state, action, options) {
    const main = findMainRoute(state);
    if (action.type !== 'RESET' || !main) return router.getStateForAction(state, action, options);
    const restoredMain = findMainRoute(action.payload as AnyState | undefined);
    // `state` may be missing until the nested navigator has rendered.
    const openRoutes = main.state?.routes ?? [];
    const restoredRoutes = restoredMain?.state?.routes ?? [];
    const routesBelowTop = openRoutes.slice(0, -1);
    // States from links and from the app's own resets have no keys.
    const isFromOtherSession =
      !action.payload || (restoredMain?.key !== undefined && restoredMain.key !== main.key);
    const isOneStepBack =
      restoredRoutes.length > 0 &&
      restoredRoutes.length === routesBelowTop.length &&
      restoredRoutes[0]?.key === openRoutes[0]?.key;
    const hasChanged =
      isOneStepBack && restoredRoutes.some(({ key }, index) => key !== routesBelowTop[index]?.key);
    if (!isFromOtherSession && !hasChanged) {
      // The router rejects a state from before the sign-in, because its route names differ. Open the tabs then, unless
      // the restored screen is the current one: a slow browser may report the app's own navigation late.
      const next = router.getStateForAction(state, action, options);
      if (next || restoredRoutes.at(-1)?.key === openRoutes.at(-1)?.key) return next;
    }
    const routes = hasChanged ? routesBelowTop : openRoutes.slice(0, 1);
    // Return a new state even if no screen closes, so that React Navigation updates the browser's history entry.
    const nextMainState = main.state && { ...main.state, index: routes.length - 1, routes };
    return { ...state, index: 0, routes: [{ ...main, state: nextMainState }] } as State;
  },
});
