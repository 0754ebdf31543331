/*
 * Exposes the team functions as routes to list, invite, remove and accept. The first three look up
 * the dealership from the caller's account, so a request never names one. Accepting asks only for
 * a user, because the caller isn't in the team yet.
 */
import type { Account } from '../accounts/records';
import { requireFound } from '../kit/httpError';
import { del, get, post, type Router, requireDealer, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { isLocalUrl } from '../kit/urls';
import { email, oneOf, text } from '../kit/validation';
import { dealerAccess, dealershipOf, staffRoles } from './records';
import { acceptInvite, getPendingInvites, membersOf, removeMember, sendInvite } from './staff';

/**
 * Works for the owner and for staff, since both use these routes.
 */
const requireOwnDealership = (state: ServerState, user: Account) =>
  requireFound(dealershipOf(state, user.id), 'Your dealership');

export const dealerStaff: Router = {
  routes: [
    // Users with MANAGE_CRM can assign customers to colleagues, so they need this list.
    get('/dealers/staff', requireDealer('MANAGE_CRM'), {}, ({ state, user }) => {
      const dealership = requireOwnDealership(state, user);
      // The route's guard also admits users who can't manage the team. They get an empty list of
      // invitations instead of an error.
      const isManager = dealerAccess(state, user)?.permissions.includes('MANAGE_TEAM');
      return {
        active: membersOf(state, dealership).map(({ id, role, user: member }) => {
          const { firstName, lastName } = member;
          // Picks the fields one by one, so the rest of the account record stays out of the
          // response.
          return { id, role, user: { id: member.id, firstName, lastName, email: member.email } };
        }),
        pending: isManager
          ? getPendingInvites(state, dealership.ownerId).map(({ id, email: invitedEmail, role }) => ({
              id,
              email: invitedEmail,
              role,
            }))
          : [],
      };
    }),

    post(
      '/dealers/staff',
      requireDealer('MANAGE_TEAM'),
      { email: email(), role: oneOf(staffRoles) },
      ({ state, user, body, request }) => {
        const { origin = '' } = request.headers;
        const returnTo = isLocalUrl(origin) ? `${origin}/` : 'velostra://';
        const {
          id,
          email: invitedEmail,
          role,
        } = sendInvite(state, requireOwnDealership(state, user), { ...body, returnTo });
        // The token isn't part of the response; the invited person gets it by email.
        return { id, email: invitedEmail, role };
      },
    ),

    del('/dealers/staff/:id', requireDealer('MANAGE_TEAM'), {}, ({ state, user, params }) =>
      removeMember(state, requireOwnDealership(state, user), params.id, user),
    ),

    post(
      '/dealers/invites/accept',
      requireUser,
      { token: text({ min: 1, max: 4000 }) },
      ({ state, user, body }) => {
        const company = acceptInvite(state, user, body.token);
        // A dealership may have no company name, and then the message is left out.
        return { message: company ? `You’ve joined ${company}.` : undefined };
      },
    ),
  ],
};
