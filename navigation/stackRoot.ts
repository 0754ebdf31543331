import type { NavigationAction, NavigationState, Router } from '@react-navigation/native';

/**
 * Opening the root screen of a stack goes back to the existing one, instead of adding a second copy. If the stack
 * doesn't contain its root screen, the new one replaces all open screens.
 *
 * Unless `pop` is set, any other screen opens on top. If it is already the current one, only its params change, unless
 * its `getId` returns another id for them. React Navigation itself doesn't get these ids: it would move an existing
 * screen to the top, and native stacks can't reorder their screens.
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
