import type { NavigationAction, NavigationState, PartialState, Router } from '@react-navigation/native';

type AnyState = NavigationState | PartialState<NavigationState>;

const mainOf = (state: AnyState | undefined) => state?.routes.find(({ name }) => name === 'Main');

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
    const main = mainOf(state);
    if (action.type !== 'RESET' || !main) return router.getStateForAction(state, action, options);
    const remembered = mainOf(action.payload as AnyState | undefined);
    // After a fresh start, nothing is known of it yet.
    const open = main.state?.routes ?? [];
    const before = remembered?.state?.routes ?? [];
    const left = open.slice(0, -1);
    // What a link opens, or the app itself, has no key yet.
    const isLost = !action.payload || (remembered?.key !== undefined && remembered.key !== main.key);
    const isOneBack = before.length > 0 && before.length === left.length && before[0]?.key === open[0]?.key;
    const hasChanged = isOneBack && before.some(({ key }, index) => key !== left[index]?.key);
    if (!isLost && !hasChanged) {
      // The router itself refuses what lay there before somebody signed in. Where that is the page on show, a slow browser
      // only follows the app's own step.
      const next = router.getStateForAction(state, action, options);
      if (next || before.at(-1)?.key === open.at(-1)?.key) return next;
    }
    const routes = hasChanged ? left : open.slice(0, 1);
    // A new state, even where nothing is taken away: the browser is to remember this page from now on.
    const shown = main.state && { ...main.state, index: routes.length - 1, routes };
    return { ...state, index: 0, routes: [{ ...main, state: shown }] } as State;
  },
});
