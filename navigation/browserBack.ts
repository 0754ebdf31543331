import type { NavigationAction, NavigationState, PartialState, Router } from '@react-navigation/native';

type AnyState = NavigationState | PartialState<NavigationState>;

const mainOf = (state: AnyState | undefined) => state?.routes.find(({ name }) => name === 'Main')?.state;

/**
 * A browser remembers the pages as they lay when each was opened. Its Back button would bring back one that has left
 * from beneath another since, such as a form that was sent. So it takes the uppermost page away, and nothing else.
 */
export const withBrowserBack = <State extends NavigationState, Action extends NavigationAction>(
  router: Router<State, Action>,
): Pick<Router<State, Action>, 'getStateForAction'> => ({
  getStateForAction(state, action, options) {
    const open = mainOf(state)?.routes ?? [];
    const remembered =
      action.type === 'RESET' ? (mainOf(action.payload as AnyState | undefined)?.routes ?? []) : [];
    const left = open.slice(0, -1);
    const isOneBack =
      remembered.length > 0 && remembered.length === left.length && remembered[0]?.key === open[0]?.key;
    if (!isOneBack || remembered.every(({ key }, place) => key === left[place]?.key)) {
      return router.getStateForAction(state, action, options);
    }
    const routes = state.routes.map((route) =>
      route.name === 'Main'
        ? { ...route, state: { ...route.state, index: left.length - 1, routes: left } }
        : route,
    );
    return { ...state, routes } as State;
  },
});
