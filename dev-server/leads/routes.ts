/*
 * Serves the leads of a dealership: a paged list, adding a lead by hand and changing one field of
 * an existing lead. The handlers get the seller from `actingUserId`, and the helpers compare team
 * members, listings and leads with that seller. Requests pass the validators first, then the
 * checks that need the state, and after that a lead is written. Replies go through `leadView`,
 * which joins the stored lead with the current listing and team member.
 */
import { type Account, accountsIn } from '../accounts/records';
import { dealershipOf } from '../dealerships/records';
import { requireFound, throwHttpError } from '../kit/httpError';
import { get, pagedReply, patch, post, type Router, requireDealer } from '../kit/routes';
import { defineStore, type ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import {
  nullable,
  oneOf,
  optional,
  pagingFields,
  text,
  type Validators,
  type ValidValues,
} from '../kit/validation';
import { actingUserId, listingsIn } from '../listings/records';
import { addLead, type Lead, leadSources, leadStatuses, leadsOf, toLeadVehicle } from './records';

/** Within this time, the same request counts as a retry after a lost response. */
const REPEAT_MS = 5 * 60_000;

const recentLeadsIn = defineStore(() => new Map<string, { lead: Lead; at: number }>());

/** Returns undefined for users outside the dealership, including former members. */
function findTeamMember(state: ServerState, sellerId: string, id: string | null): Account | undefined {
  // A null id is looked up as an empty text, but the `id !== null` check below still makes the
  // result undefined.
  const dealership = dealershipOf(state, id ?? '');
  return id !== null && dealership?.ownerId === sellerId ? accountsIn(state).get(id) : undefined;
}

function requireTeamMember(state: ServerState, sellerId: string, id: string | null | undefined): void {
  // Lets undefined (assignment not mentioned) and null (nobody assigned) pass, as neither names a
  // person to check.
  if (id && !findTeamMember(state, sellerId, id)) throwHttpError(400, 'This person is not in your team.');
}

/**
 * Leaves out `sellerId` and replaces `vehicle` with `listing`. The assignment fields come after
 * the spread, so a lead of a former member shows as unassigned although the stored id stays.
 */
function leadView(state: ServerState, { sellerId, vehicle, ...lead }: Lead) {
  // The current listing wins over the vehicle stored in the lead, so a changed price shows up
  // here. The stored vehicle is used once the listing is gone.
  const { title, images, price } = listingsIn(state).get(vehicle?.id ?? '') ?? vehicle ?? {};
  const member = findTeamMember(state, sellerId, lead.assignedToId);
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
/**
 * In a change, null clears the follow-up or the assignment, while a field that is left out stays
 * as it is.
 */
const leadChangeFields = {
  status: optional(oneOf(leadStatuses)),
  notes: optional(notes),
  nextFollowUpAt: optional(
    nullable(
      text({ pattern: /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3}Z$/, message: 'Choose a day and a time.' }),
    ),
  ),
  assignedToId: optional(nullable(text({ min: 1 }))),
} satisfies Validators;

const newLeadFields = {
  buyerName: text({ min: 1, max: 200 }),
  buyerEmail: optional(text({ max: 254 })),
  buyerPhone: optional(text({ max: 50 })),
  notes: optional(notes),
  source: oneOf(leadSources),
  assignedToId: optional(text({ min: 1 })),
  listingId: optional(text({ min: 1 })),
} satisfies Validators;

function createLead(
  state: ServerState,
  sellerId: string,
  { listingId, ...values }: ValidValues<typeof newLeadFields>,
): Lead {
  requireTeamMember(state, sellerId, values.assignedToId);
  const listing = listingId === undefined ? undefined : listingsIn(state).get(listingId);
  // An unknown id leaves `listing` undefined, so it gets the same reply as a vehicle of another
  // seller.
  if (listingId !== undefined && listing?.sellerId !== sellerId) {
    throwHttpError(400, 'This vehicle is not in your stock.');
  }
  return addLead(state, { ...values, sellerId, vehicle: listing ? toLeadVehicle(listing) : null });
}

export const dealerLeads: Router = {
  routes: [
    get('/dealers/leads', requireDealer('MANAGE_CRM'), pagingFields, ({ state, user, query }) =>
      pagedReply(
        leadsOf(state, actingUserId(state, user))
          .sort((a, b) => b.lastActivityAt.localeCompare(a.lastActivityAt))
          .map((lead) => leadView(state, lead)),
        query,
      ),
    ),

    post('/dealers/leads', requireDealer('MANAGE_CRM'), newLeadFields, ({ state, user, body }) => {
      const recentLeads = recentLeadsIn(state);
      // Contains the user, so two colleagues who send the same values create two leads. The time
      // isn't renewed by a retry: after a request at 10:00, one at 10:04 returns the same lead and
      // one at 10:06 adds another.
      const key = `${user.id} ${JSON.stringify(body)}`;
      const existing = recentLeads.get(key);
      if (existing && Date.now() - existing.at < REPEAT_MS) return leadView(state, existing.lead);
      const lead = createLead(state, actingUserId(state, user), body);
      recentLeads.set(key, { lead, at: Date.now() });
      return leadView(state, lead);
    }),

    patch(
      '/dealers/leads/:id',
      requireDealer('MANAGE_CRM'),
      leadChangeFields,
      ({ state, user, params, body }) => {
        const sellerId = actingUserId(state, user);
        // Searches just the leads of this seller, so the id of another dealership's lead counts as
        // not found.
        const lead = requireFound(
          leadsOf(state, sellerId).find(({ id }) => id === params.id),
          'This customer',
        );
        if (Object.keys(body).length !== 1) throwHttpError(400, 'Change one thing at a time.');
        requireTeamMember(state, sellerId, body.assignedToId);
        // Nothing is saved afterwards, so this relies on `leadsOf` returning the stored objects.
        // `lastActivityAt` doesn't change, so the lead keeps its place in the list.
        Object.assign(lead, body, { updatedAt: now() });
        return leadView(state, lead);
      },
    ),
  ],
};
