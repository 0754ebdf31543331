/*
 * Serves quotes, new delivery requests, the lists for both sides and the status changes. The four
 * status changes share one route builder that reads its rules from a table, so who may act, and
 * from which status, is set there. Buyers are matched by their own user id, but sellers through
 * `actingUserId`, so that staff can deal with the dealership's requests. Each new request or
 * status change also notifies the other side.
 */
import { accountsIn } from '../accounts/records';
import { throwHttpError } from '../kit/httpError';
import { get, patch, post, type Router, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { object, optional, text } from '../kit/validation';
import {
  actingUserId,
  findListingOrRemoved,
  type Listing,
  requirePermission,
  requireVisibleListing,
} from '../listings/records';
import { dealOf } from '../sales/deals';
import { type DeliveryRequest, deliveryRequestsIn, newDeliveryRequest, priceDelivery } from './records';
import { declinedNotification, notifyDeliverySide } from './statusChanges';

/**
 * Replaces `buyerId` with a short `buyer` object. A buyer whose account is gone gets empty names,
 * but the listing has to be found, even if it was removed, because its fields are read directly.
 */
function requestView(state: ServerState, { buyerId, ...request }: DeliveryRequest) {
  const { id, title, images, price, slug } = findListingOrRemoved(state, request.listingId) as Listing;
  const { firstName = '', lastName = '' } = accountsIn(state).get(buyerId) ?? {};
  return {
    ...request,
    listing: { id, title, images, price, slug },
    buyer: { id: buyerId, firstName, lastName },
  };
}

type StatusChange = {
  by: 'buyer' | 'seller';
  from: DeliveryRequest['status'];
  to: DeliveryRequest['status'];
  /** Type and title of the notification to the other side. */
  type: string;
  title: string;
};

/**
 * PENDING can become ACCEPTED, DECLINED or CANCELLED, and ACCEPTED can become COMPLETED. No entry
 * starts from the other three, so these routes can't change them again. `satisfies` checks the
 * entries but keeps their names as the type for `statusChangeRoute`.
 */
const statusChanges = {
  accept: {
    by: 'seller',
    from: 'PENDING',
    to: 'ACCEPTED',
    type: 'DELIVERY_ACCEPTED',
    title: 'The seller will deliver',
  },
  decline: {
    by: 'seller',
    from: 'PENDING',
    to: 'DECLINED',
    ...declinedNotification,
  },
  cancel: {
    by: 'buyer',
    from: 'PENDING',
    to: 'CANCELLED',
    type: 'DELIVERY_CANCELLED',
    title: 'A delivery request was withdrawn',
  },
  complete: {
    by: 'buyer',
    from: 'ACCEPTED',
    to: 'COMPLETED',
    type: 'DELIVERY_COMPLETED',
    title: 'The buyer has received the vehicle',
  },
} as const satisfies Record<string, StatusChange>;

const statusChangeRoute = (name: keyof typeof statusChanges) =>
  patch(`/delivery-requests/:id/${name}`, requireUser, {}, ({ state, user, params }) => {
    const { by, from, to, type, title }: StatusChange = statusChanges[name];
    const request = deliveryRequestsIn(state).find(({ id }) => id === params.id);
    const listing = request && findListingOrRemoved(state, request.listingId);
    // A request that belongs to someone else gets the same 404 as an unknown one. Permission and
    // status are checked only after that.
    const isMine =
      by === 'buyer' ? request?.buyerId === user.id : listing?.sellerId === actingUserId(state, user);
    if (!request || !listing || !isMine)
      return throwHttpError(404, 'This delivery request could not be found.');
    if (by === 'seller') requirePermission(state, user, 'MANAGE_OFFERS');
    // This also stops repeats: after a first `accept` the status is ACCEPTED, no longer PENDING,
    // so a second one gets 409 and sends no notification.
    if (request.status !== from)
      throwHttpError(409, 'This delivery request has changed. Refresh to see the latest status.');
    Object.assign(request, { status: to, updatedAt: now() });
    notifyDeliverySide(state, by === 'buyer' ? 'seller' : 'buyer', request, listing, { type, title });
    return requestView(state, request);
  });

/**
 * Filtering keeps the order of the store, so both lists show the newest requests first.
 */
const findRequests = (state: ServerState, isMine: (request: DeliveryRequest) => boolean) =>
  deliveryRequestsIn(state)
    .filter(isMine)
    .map((request) => requestView(state, request));

export const deliveries: Router = {
  routes: [
    get(
      '/delivery-requests/quote',
      requireUser,
      { listingId: text({ min: 1 }), postcode: text({ min: 1 }) },
      ({ state, user, query }) =>
        priceDelivery(requireVisibleListing(state, user, query.listingId), query.postcode),
    ),

    get('/delivery-requests/my', requireUser, {}, ({ state, user }) =>
      findRequests(state, ({ buyerId }) => buyerId === user.id),
    ),

    get('/delivery-requests/received', requireUser, {}, ({ state, user }) => {
      requirePermission(state, user, 'MANAGE_OFFERS');
      // Removed listings count too, so the seller keeps seeing requests for vehicles that are no
      // longer listed.
      return findRequests(
        state,
        ({ listingId }) => findListingOrRemoved(state, listingId)?.sellerId === actingUserId(state, user),
      );
    }),

    post(
      '/delivery-requests',
      requireUser,
      {
        listingId: text({ min: 1 }),
        deliveryAddress: object({
          street: text({ min: 1, max: 200 }),
          city: text({ min: 1, max: 100 }),
          postcode: text({ min: 1, max: 12 }),
        }),
        deliveryNotes: optional(text({ max: 1000 })),
      },
      ({ state, user, body }) => {
        const listing = requireVisibleListing(state, user, body.listingId);
        // The checks for the seller and the deal use this id, while the request itself is stored
        // and looked up under `user.id`.
        const me = actingUserId(state, user);
        if (listing.sellerId === me) throwHttpError(403, 'This is your own vehicle.');
        const deal = dealOf(state, listing.id);
        // The buyer in the deal can still ask for delivery; only others are turned away.
        if (deal && deal.buyerId !== me) throwHttpError(409, 'This vehicle has found another buyer.');
        // Declined, cancelled and completed requests don't count, so the buyer can ask again after
        // one of these.
        const hasOpenRequest = deliveryRequestsIn(state).some(
          ({ buyerId, listingId, status }) =>
            buyerId === user.id &&
            listingId === listing.id &&
            (status === 'PENDING' || status === 'ACCEPTED'),
        );
        if (hasOpenRequest) throwHttpError(409, 'You have already asked for delivery of this vehicle.');
        // Throws if the seller doesn't deliver, the postcode is unknown or the address is out of
        // range, so nothing is stored and no one is notified.
        const request = newDeliveryRequest(listing, { buyerId: user.id, ...body });
        // Adding at the front keeps the store in its newest-first order, which the lists pass on
        // without sorting.
        deliveryRequestsIn(state).unshift(request);
        notifyDeliverySide(state, 'seller', request, listing, {
          type: 'DELIVERY_REQUESTED',
          title: 'A buyer has asked for delivery',
          message: `${listing.title} to ${body.deliveryAddress.city}, ${Math.round(request.distanceMiles)} miles`,
        });
        return requestView(state, request);
      },
    ),

    statusChangeRoute('accept'),
    statusChangeRoute('decline'),
    statusChangeRoute('cancel'),
    statusChangeRoute('complete'),
  ],
};
