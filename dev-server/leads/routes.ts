import { type Account, accountsIn } from '../accounts/records';
import { dealershipOf } from '../dealerships/records';
import { type Fields, oneOf, optional, orNull, paging, text, type Values } from '../kit/fields';
import { found, refuse } from '../kit/refusals';
import { type Area, dealer, get, paged, patch, post } from '../kit/routes';
import { now } from '../kit/time';
import { keeps, type World } from '../kit/world';
import { actingId, listingsIn } from '../listings/records';
import { keepLead, type Lead, leadSources, leadStatuses, leadsOf, vehicleOf } from './records';

/** Who sends the same again so soon has not seen the first answer. */
const REPEAT_MS = 5 * 60_000;

const addedIn = keeps(() => new Map<string, { lead: Lead; at: number }>());

/** The member of the dealership, if they still belong to it. */
function memberOf(world: World, sellerId: string, id: string | null): Account | undefined {
  const dealership = dealershipOf(world, id ?? '');
  return id !== null && dealership?.ownerId === sellerId ? accountsIn(world).get(id) : undefined;
}

function needMember(world: World, sellerId: string, id: string | null | undefined): void {
  if (id && !memberOf(world, sellerId, id)) refuse(400, 'This person is not in your team.');
}

function leadView(world: World, { sellerId, vehicle, ...lead }: Lead) {
  const { title, images, price } = listingsIn(world).get(vehicle?.id ?? '') ?? vehicle ?? {};
  const member = memberOf(world, sellerId, lead.assignedToId);
  return {
    ...lead,
    listingId: vehicle?.id ?? null,
    listing: vehicle && { id: vehicle.id, title, images, price },
    assignedToId: member?.id ?? null,
    assignedTo: member
      ? { id: member.id, firstName: member.firstName, lastName: member.lastName, email: member.email }
      : null,
  };
}

const notes = text({ max: 5000 });
const changes = {
  status: optional(oneOf(leadStatuses)),
  notes: optional(notes),
  nextFollowUpAt: optional(
    orNull(text({ matches: /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3}Z$/, says: 'Choose a day and a time.' })),
  ),
  assignedToId: optional(orNull(text({ min: 1 }))),
} satisfies Fields;

const newcomer = {
  buyerName: text({ min: 1, max: 200 }),
  buyerEmail: optional(text({ max: 254 })),
  buyerPhone: optional(text({ max: 50 })),
  notes: optional(notes),
  source: oneOf(leadSources),
  assignedToId: optional(text({ min: 1 })),
  listingId: optional(text({ min: 1 })),
} satisfies Fields;

function add(world: World, sellerId: string, { listingId, ...given }: Values<typeof newcomer>): Lead {
  needMember(world, sellerId, given.assignedToId);
  const listing = listingId === undefined ? undefined : listingsIn(world).get(listingId);
  if (listingId !== undefined && listing?.sellerId !== sellerId) {
    refuse(400, 'This vehicle is not in your stock.');
  }
  return keepLead(world, { ...given, sellerId, vehicle: listing ? vehicleOf(listing) : null });
}

/** A dealership's customers, from their first question to the sale. */
export const dealerLeads: Area = {
  routes: [
    get('/dealers/leads', dealer('MANAGE_CRM'), paging, ({ world, user, query }) =>
      paged(
        leadsOf(world, actingId(world, user))
          .sort((a, b) => b.lastActivityAt.localeCompare(a.lastActivityAt))
          .map((lead) => leadView(world, lead)),
        query,
      ),
    ),

    post('/dealers/leads', dealer('MANAGE_CRM'), newcomer, ({ world, user, body }) => {
      const added = addedIn(world);
      const key = `${user.id} ${JSON.stringify(body)}`;
      const known = added.get(key);
      if (known && Date.now() - known.at < REPEAT_MS) return leadView(world, known.lead);
      const lead = add(world, actingId(world, user), body);
      added.set(key, { lead, at: Date.now() });
      return leadView(world, lead);
    }),

    patch('/dealers/leads/:id', dealer('MANAGE_CRM'), changes, ({ world, user, params, body }) => {
      const sellerId = actingId(world, user);
      const lead = found(
        leadsOf(world, sellerId).find(({ id }) => id === params.id),
        'This customer',
      );
      if (Object.keys(body).length !== 1) refuse(400, 'Change one thing at a time.');
      needMember(world, sellerId, body.assignedToId);
      Object.assign(lead, body, { updatedAt: now() });
      return leadView(world, lead);
    }),
  ],
};
