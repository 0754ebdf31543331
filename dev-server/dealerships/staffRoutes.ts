import type { Account } from '../accounts/records';
import { isLocalAddress } from '../kit/addresses';
import { email, oneOf, text } from '../kit/fields';
import { found } from '../kit/refusals';
import { type Area, dealer, del, get, post, signedIn } from '../kit/routes';
import type { World } from '../kit/world';
import { dealerAccess, dealershipOf, staffRoles } from './records';
import { acceptInvite, invite, membersOf, openInvites, removeMember } from './staff';

const ownTeam = (world: World, user: Account) => found(dealershipOf(world, user.id), 'Your dealership');

/** Who works in a dealership, and how they join it. */
export const dealerStaff: Area = {
  routes: [
    // Customers are shared out among the team by everybody who looks after them.
    get('/dealers/staff', dealer('MANAGE_CRM'), {}, ({ world, user }) => {
      const dealership = ownTeam(world, user);
      const isManager = dealerAccess(world, user)?.permissions.includes('MANAGE_TEAM');
      return {
        active: membersOf(world, dealership).map(({ id, role, user: member }) => {
          const { firstName, lastName } = member;
          return { id, role, user: { id: member.id, firstName, lastName, email: member.email } };
        }),
        pending: isManager
          ? openInvites(world, dealership.ownerId).map(({ id, email: address, role }) => ({
              id,
              email: address,
              role,
            }))
          : [],
      };
    }),

    post(
      '/dealers/staff',
      dealer('MANAGE_TEAM'),
      { email: email(), role: oneOf(staffRoles) },
      ({ world, user, body, request }) => {
        const { origin = '' } = request.headers;
        const returnTo = isLocalAddress(origin) ? `${origin}/` : 'velostra://';
        const { id, email: address, role } = invite(world, ownTeam(world, user), { ...body, returnTo });
        return { id, email: address, role };
      },
    ),

    del('/dealers/staff/:id', dealer('MANAGE_TEAM'), {}, ({ world, user, params }) =>
      removeMember(world, ownTeam(world, user), params.id, user),
    ),

    post(
      '/dealers/invites/accept',
      signedIn,
      { token: text({ min: 1, max: 4000 }) },
      ({ world, user, body }) => {
        const company = acceptInvite(world, user, body.token);
        return { message: company ? `You’ve joined ${company}.` : undefined };
      },
    ),
  ],
};
