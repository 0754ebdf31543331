import { accountsIn } from '../accounts/records';
import { optional, record, text } from '../kit/fields';
import { refuse } from '../kit/refusals';
import { type Area, get, patch, post, signedIn } from '../kit/routes';
import { now } from '../kit/time';
import type { World } from '../kit/world';
import { actingId, type Listing, needPermission, recordedListing, shownListing } from '../listings/records';
import { dealOf } from '../sales/deals';
import { declined, tell } from './answers';
import { type DeliveryRequest, deliveriesIn, newDelivery, priceDelivery } from './records';

function requestView(world: World, { buyerId, ...request }: DeliveryRequest) {
  const { id, title, images, price, slug } = recordedListing(world, request.listingId) as Listing;
  const { firstName = '', lastName = '' } = accountsIn(world).get(buyerId) ?? {};
  return {
    ...request,
    listing: { id, title, images, price, slug },
    buyer: { id: buyerId, firstName, lastName },
  };
}

type Move = {
  by: 'buyer' | 'seller';
  from: DeliveryRequest['status'];
  to: DeliveryRequest['status'];
  /** How the other side hears of it. */
  type: string;
  title: string;
};

const moves = {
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
    ...declined,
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
} as const satisfies Record<string, Move>;

const route = (name: keyof typeof moves) =>
  patch(`/delivery-requests/:id/${name}`, signedIn, {}, ({ world, user, params }) => {
    const { by, from, to, type, title }: Move = moves[name];
    const request = deliveriesIn(world).find(({ id }) => id === params.id);
    const listing = request && recordedListing(world, request.listingId);
    const mine = by === 'buyer' ? request?.buyerId === user.id : listing?.sellerId === actingId(world, user);
    if (!request || !listing || !mine) return refuse(404, 'This delivery request could not be found.');
    if (by === 'seller') needPermission(world, user, 'MANAGE_OFFERS');
    if (request.status !== from)
      refuse(409, 'This delivery request has changed. Refresh to see how it stands.');
    Object.assign(request, { status: to, updatedAt: now() });
    tell(world, by === 'buyer' ? 'seller' : 'buyer', request, listing, { type, title });
    return requestView(world, request);
  });

const requestsOf = (world: World, isMine: (request: DeliveryRequest) => boolean) =>
  deliveriesIn(world)
    .filter(isMine)
    .map((request) => requestView(world, request));

/** Buyers who ask the seller of a retail listing to bring the vehicle. */
export const deliveries: Area = {
  routes: [
    get(
      '/delivery-requests/quote',
      signedIn,
      { listingId: text({ min: 1 }), postcode: text({ min: 1 }) },
      ({ world, user, query }) => priceDelivery(shownListing(world, user, query.listingId), query.postcode),
    ),

    get('/delivery-requests/my', signedIn, {}, ({ world, user }) =>
      requestsOf(world, ({ buyerId }) => buyerId === user.id),
    ),

    get('/delivery-requests/received', signedIn, {}, ({ world, user }) => {
      needPermission(world, user, 'MANAGE_OFFERS');
      return requestsOf(
        world,
        ({ listingId }) => recordedListing(world, listingId)?.sellerId === actingId(world, user),
      );
    }),

    post(
      '/delivery-requests',
      signedIn,
      {
        listingId: text({ min: 1 }),
        deliveryAddress: record({
          street: text({ min: 1, max: 200 }),
          city: text({ min: 1, max: 100 }),
          postcode: text({ min: 1, max: 12 }),
        }),
        deliveryNotes: optional(text({ max: 1000 })),
      },
      ({ world, user, body }) => {
        const listing = shownListing(world, user, body.listingId);
        const me = actingId(world, user);
        if (listing.sellerId === me) refuse(403, 'This is your own vehicle.');
        const deal = dealOf(world, listing.id);
        if (deal && deal.buyerId !== me) refuse(409, 'This vehicle has found another buyer.');
        const open = deliveriesIn(world).some(
          ({ buyerId, listingId, status }) =>
            buyerId === user.id &&
            listingId === listing.id &&
            (status === 'PENDING' || status === 'ACCEPTED'),
        );
        if (open) refuse(409, 'You have already asked for delivery of this vehicle.');
        const request = newDelivery(listing, { buyerId: user.id, ...body });
        deliveriesIn(world).unshift(request);
        tell(world, 'seller', request, listing, {
          type: 'DELIVERY_REQUESTED',
          title: 'A buyer asks for delivery',
          message: `${listing.title} to ${body.deliveryAddress.city}, ${Math.round(request.distanceMiles)} miles`,
        });
        return requestView(world, request);
      },
    ),

    route('accept'),
    route('decline'),
    route('cancel'),
    route('complete'),
  ],
};
