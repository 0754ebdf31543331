/*
 * Adds sample delivery requests to the state: some for the dealer account's vehicles, some made by
 * the buyer account, and two for classified listings of the seller account. It picks the listings
 * first, then turns the picks into requests and sorts the stored list. Accounts, traders and
 * listings must be in the state beforehand, because this code looks them up by email, position or
 * status.
 */
import { accountByEmail } from '../accounts/records';
import { tradersIn } from '../accounts/sampleTraders';
import type { ServerState } from '../kit/serverState';
import { daysAgo } from '../kit/time';
import { type Listing, listingsIn } from '../listings/records';
import { type DeliveryRequest, deliveryRequestsIn, newDeliveryRequest, priceDelivery } from './records';

const home = { street: '12 Cold Bath Road', city: 'Harrogate', postcode: 'HG2 0NA' };

export function seedDeliveries(state: ServerState): void {
  const buyerId = accountByEmail(state, 'buyer@velostra.test').id;
  const dealerId = accountByEmail(state, 'dealer@velostra.test').id;
  const { people } = tradersIn(state);
  // The postcode must lie within the listing's own delivery radius, so changing the home address
  // can change which listings get a request.
  const findDeliverableListings = (postcode: string, isSeller: (id: string) => boolean) =>
    [...listingsIn(state).values()].filter(
      (listing) =>
        listing.status === 'ACTIVE' &&
        listing.deliveryAvailable &&
        isSeller(listing.sellerId) &&
        priceDelivery(listing, postcode).withinRadius,
    );
  // Gives an array with one request, or an empty array without a listing, so that spreading it
  // into `push` skips a missing listing.
  const createRequest = (
    listing: Listing | undefined,
    values: Parameters<typeof newDeliveryRequest>[1],
    days: number,
  ): DeliveryRequest[] =>
    listing ? [newDeliveryRequest(listing, { ...values, createdAt: daysAgo(days) })] : [];

  const own = findDeliverableListings(home.postcode, (id) => id === dealerId);
  const others = findDeliverableListings(home.postcode, (id) => id !== dealerId);
  const toHome = { buyerId, deliveryAddress: home };
  const york = { street: '4 Bishopthorpe Road', city: 'York', postcode: 'YO23 1JJ' };
  const ilkley = { street: '31 Skipton Road', city: 'Ilkley', postcode: 'LS29 9EP' };
  const sellerId = accountByEmail(state, 'seller@velostra.test').id;
  // Takes the first two matches in store order; their distances are not compared.
  const [near, far] = [...listingsIn(state).values()].filter(
    (listing) =>
      listing.sellerId === sellerId && listing.type === 'CLASSIFIED' && listing.status === 'ACTIVE',
  );
  // The listings get their delivery terms before requests are created from them. If there are
  // fewer than two matches, the values go to a throwaway object.
  for (const listing of [near, far]) {
    Object.assign(listing ?? {}, {
      deliveryAvailable: true,
      deliveryMaxMiles: 150,
      deliveryPricePerMile: 1.2,
    });
  }
  const perth = { street: '22 Rose Terrace', city: 'Perth', postcode: 'PH1 5HA' };
  const kendal = { street: '7 Stricklandgate', city: 'Kendal', postcode: 'LA9 4ND' };
  deliveryRequestsIn(state).push(
    ...createRequest(
      near,
      { buyerId: people[4]?.id ?? '', deliveryAddress: perth, deliveryNotes: 'Any evening after six.' },
      0.4,
    ),
    ...createRequest(far, { buyerId: people[17]?.id ?? '', deliveryAddress: kendal }, 1.3),
    ...createRequest(
      own[0],
      { ...toHome, deliveryNotes: 'There is room for a transporter outside the school.' },
      0.2,
    ),
    ...createRequest(own[1], { buyerId: people[14]?.id ?? '', deliveryAddress: york }, 0.7),
    ...createRequest(others[0], { ...toHome, status: 'ACCEPTED' }, 3),
    ...createRequest(
      own[2],
      { buyerId: people[0]?.id ?? '', deliveryAddress: ilkley, status: 'COMPLETED' },
      19,
    ),
    ...createRequest(others[1], { ...toHome, status: 'DECLINED' }, 26),
  );
  // Compares `b` with `a`, so the latest time comes first: 0.2 days ago goes before 26 days ago.
  deliveryRequestsIn(state).sort((a, b) => b.createdAt.localeCompare(a.createdAt));
}
