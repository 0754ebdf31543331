import { refuse } from '../kit/refusals';
import { type Area, get, signedIn } from '../kit/routes';
import { dealerAccess } from './records';

/** Dealerships and the people who work there. */
export const dealers: Area = {
  routes: [
    get(
      '/dealers/access',
      signedIn,
      {},
      ({ world, user }) =>
        dealerAccess(world, user) ?? refuse(403, 'This needs a Partner Account with a dealership.'),
    ),
  ],
};
