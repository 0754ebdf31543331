/*
 * Tells a signed-in user what they may do in their dealership, or answers 403 if `dealerAccess`
 * returns null.
 */
import { throwHttpError } from '../kit/httpError';
import { get, type Router, requireUser } from '../kit/routes';
import { dealerAccess } from './records';

export const dealers: Router = {
  routes: [
    get(
      '/dealers/access',
      requireUser,
      {},
      ({ state, user }) =>
        dealerAccess(state, user) ?? throwHttpError(403, 'This needs a Partner Account with a dealership.'),
    ),
  ],
};
