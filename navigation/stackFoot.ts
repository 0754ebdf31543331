import type { NavigationAction, NavigationState, Router } from '@react-navigation/native';

/**
 * Opening the screen at the foot of a stack goes back to it instead of laying a second copy on top. Where the stack
 * was entered further up, the foot takes the place of what is there.
 */
export const withFoot =
  (foot: string) =>
  <State extends NavigationState, Action extends NavigationAction>(
    router: Router<State, Action>,
  ): Pick<Router<State, Action>, 'getStateForAction'> => ({
    getStateForAction(state, action, options) {
      const { type, payload } = action;
      if (type !== 'NAVIGATE' || !payload || !('name' in payload) || payload.name !== foot) {
        return router.getStateForAction(state, action, options);
      }
      const returning = { ...action, payload: { ...payload, pop: true } };
      const next = router.getStateForAction(state, returning, options);
      const wasThere = state.routes.some(({ name }) => name === foot);
      return next && !wasThere ? ({ ...next, index: 0, routes: next.routes.slice(-1) } as typeof next) : next;
    },
  });
