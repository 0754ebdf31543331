import type { NavigationAction, NavigationState, Router } from '@react-navigation/native';

/**
 * Opening the screen at the foot of a stack goes back to it instead of laying a second copy on top. Where the stack
 * was entered further up, the foot takes the place of what is there.
 *
 * All other screens open above what is there, and only the one on show takes on new params, unless its `getId` tells
 * them apart. The navigator itself doesn't get the ids: it would bring a page from beneath to the front, and phones
 * can't change the order of pages.
 */
export const withStackRoot =
  (rootName: string) =>
  <State extends NavigationState, Action extends NavigationAction>(
    router: Router<State, Action>,
  ): Pick<Router<State, Action>, 'getStateForAction'> => ({
    getStateForAction(state, action, { routeGetIdList, ...otherOptions }) {
      const options = { ...otherOptions, routeGetIdList: {} };
      const { type, payload } = action;
      if (type !== 'NAVIGATE' || !payload || !('name' in payload)) {
        return router.getStateForAction(state, action, options);
      }
      const { name, params } = payload as { name: string; params?: object };
      if (name !== rootName) {
        const currentRoute = state.routes[state.index];
        const getId = routeGetIdList[name];
        const isOtherRecord = currentRoute?.name === name && getId?.(currentRoute) !== getId?.({ params });
        return router.getStateForAction(state, isOtherRecord ? { ...action, type: 'PUSH' } : action, options);
      }
      const popAction = { ...action, payload: { ...payload, pop: true } };
      const next = router.getStateForAction(state, popAction, options);
      const hadRoot = state.routes.some((route) => route.name === rootName);
      return next && !hadRoot ? ({ ...next, index: 0, routes: next.routes.slice(-1) } as typeof next) : next;
    },
  });
