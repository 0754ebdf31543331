/*
 * Checks quotes and delivery requests through calls by buyers, sellers and staff, and how selling,
 * collecting or deleting a vehicle changes open requests. Before each test a server starts and one
 * of the dealer's listings gets fixed delivery terms, which the tests share through `listing`.
 * That variable holds the server's own record, so changes made to it here take effect in later
 * calls.
 */
import { type DevServer, startDevServer } from '../devServer';
import { type Listing, listingsIn } from '../listings/records';
import { salesIn } from '../sales/records';
import { accountIdOf, createApiClient } from '../testClient';
import { type DeliveryRequest, deliveryRequestsIn } from './records';

type Caller = ReturnType<typeof createApiClient>;

let devServer: DevServer;
let listing: Listing;
beforeEach(async () => {
  devServer = await startDevServer();
  const dealer = accountIdOf(devServer, 'dealer@velostra.test');
  // Listings that this buyer has already asked about are left out below, because a second open
  // request would be refused with 409.
  const { data } = await createApiClient(devServer, 'buyer@velostra.test')('/delivery-requests/my');
  const requestedListingIds = data.map(({ listingId }: { listingId: string }) => listingId);
  // A listing with a linked one is skipped, so a sale concerns just this listing until a test
  // links another itself. If nothing matches, `Object.assign` throws on undefined and the setup
  // fails at once.
  listing = [...listingsIn(devServer.state).values()].find(
    ({ id, sellerId, status, type, linkedListingId }) =>
      sellerId === dealer &&
      status === 'ACTIVE' &&
      type === 'CLASSIFIED' &&
      !linkedListingId &&
      !requestedListingIds.includes(id),
  ) as Listing;
  Object.assign(listing, { deliveryAvailable: true, deliveryMaxMiles: 50, deliveryPricePerMile: 2 });
});
afterEach(() => devServer.close());

/**
 * Postcodes contain a space, so they have to be encoded for the query string.
 */
const getQuote = (postcode: string) =>
  createApiClient(
    devServer,
    'buyer@velostra.test',
  )(`/delivery-requests/quote?listingId=${listing.id}&postcode=${encodeURIComponent(postcode)}`);

// The first postcode is in lower case to show that the lookup accepts it. A place out of range
// still gets a normal answer with `withinRadius` false, and only an unknown postcode is an error.
test.each([
  ['a place nearby', 'hg1 2ae', { status: 200, data: { withinRadius: true } }],
  ['a place that is too far away', 'TR18 2AA', { status: 200, data: { withinRadius: false } }],
  ['a postcode that does not exist', 'QQ1 1AA', { status: 400 }],
])('delivery quote for %s', async (_, postcode, expected) => {
  const response = await getQuote(postcode);
  expect(response).toMatchObject(expected);
  // The setup charges £2 per mile, so the cost must be twice the distance. `toBeCloseTo` allows
  // for floating-point error.
  if (response.data) expect(response.data.estimatedCostGbp).toBeCloseTo(response.data.distanceMiles * 2);
});

test('buyer and seller can only make their own status changes, in order', async () => {
  const buyer = createApiClient(devServer, 'buyer@velostra.test');
  const seller = createApiClient(devServer, 'dealer@velostra.test');
  const deliveryAddress = { street: '1 Low Road', city: 'Harrogate', postcode: 'HG1 2AE' };
  const requestDelivery = (call: typeof buyer) =>
    call('/delivery-requests', { body: { listingId: listing.id, deliveryAddress } });
  expect((await requestDelivery(seller)).status).toBe(403);
  const { id } = (await requestDelivery(buyer)).data;
  // The first request is still pending, so the same buyer can't open another for this listing.
  expect((await requestDelivery(buyer)).status).toBe(409);
  expect((await seller('/delivery-requests/received')).data[0]).toMatchObject({ id, status: 'PENDING' });

  const changeStatus = async (call: typeof buyer, name: string) =>
    (await call(`/delivery-requests/${id}/${name}`, { method: 'PATCH' })).status;
  // The order of these calls matters, as each one depends on the status that the previous ones
  // left. The seller's action gives the buyer a 404, as if there were no request, while the
  // buyer's own action at the wrong time gives 409.
  expect(await changeStatus(buyer, 'accept')).toBe(404);
  expect(await changeStatus(buyer, 'complete')).toBe(409);
  expect(await changeStatus(seller, 'accept')).toBe(200);
  const [notification] = (await buyer('/notifications?page=1&limit=1')).data;
  expect(notification).toMatchObject({ type: 'DELIVERY_ACCEPTED', link: expect.stringContaining('/buyer/') });
  // Once accepted, the request can't be cancelled by the buyer any more, only completed.
  expect(await changeStatus(buyer, 'cancel')).toBe(409);
  expect(await changeStatus(buyer, 'complete')).toBe(200);
});

test("staff without permission don't see requests from the dealership's customers", async () => {
  for (const path of ['/delivery-requests/received', '/sale-cancellations/mine']) {
    const [owner, staff] = await Promise.all(
      ['dealer', 'staff'].map((name) => createApiClient(devServer, `${name}@velostra.test`)(path)),
    );
    // If the owner had no requests either, an empty list for the staff member would prove nothing.
    expect(owner?.data.length).toBeGreaterThan(0);
    // Staff can see requests to cancel the dealership's own purchases.
    const sold = (staff?.data ?? []).filter((one: { viewer?: { isBuyer: boolean } }) => !one.viewer?.isBuyer);
    // Delivery requests have no `viewer`, so the filter keeps them, and any that the staff member
    // could see would fail the test.
    expect(sold).toEqual([]);
  }
});

test('selling a vehicle declines the delivery requests of other buyers', async () => {
  const deliveryAddress = { street: '1 Low Road', city: 'Harrogate', postcode: 'HG1 2AE' };
  const body = { listingId: listing.id, deliveryAddress };
  const [buyer, rival, seller] = ['buyer', 'provider', 'dealer'].map((name) =>
    createApiClient(devServer, `${name}@velostra.test`),
  ) as [Caller, Caller, Caller];
  // Both requests have to come before the offer is accepted. After that, the server would refuse
  // the one from the other buyer.
  for (const call of [buyer, rival]) expect((await call('/delivery-requests', { body })).status).toBe(200);
  const offer = (await buyer('/offers', { body: { listingId: listing.id, amount: listing.price } })).data;
  await seller(`/offers/${offer.id}/respond`, { method: 'PATCH', body: { status: 'ACCEPTED' } });
  // Naming the buyer ties the sale to an account, so the server can tell this buyer's request from
  // the others.
  const sale = { soldPrice: listing.price, buyerId: accountIdOf(devServer, 'buyer@velostra.test') };
  await seller(`/listings/${listing.id}/sold`, { method: 'PATCH', body: sale });

  const statusFor = async (call: Caller) =>
    (await call('/delivery-requests/my')).data.find(
      ({ listingId }: { listingId: string }) => listingId === listing.id,
    ).status;
  // The sale leaves the buyer's own request as it was, since the vehicle still has to reach them.
  expect([await statusFor(buyer), await statusFor(rival)]).toEqual(['PENDING', 'DECLINED']);
  expect((await rival('/notifications?page=1&limit=1')).data[0]).toMatchObject({
    type: 'DELIVERY_DECLINED',
    message: `The ${listing.title} is going to another buyer.`,
  });

  // Collecting the vehicle ends the buyer's delivery requests for both of its listings.
  const [purchase] = (await buyer('/listings/my-purchase-sales')).data;
  // New requests go to the front of the store, so this finds the one that the buyer has just made.
  const request = deliveryRequestsIn(devServer.state).find(
    ({ buyerId }) => buyerId === sale.buyerId,
  ) as DeliveryRequest;
  // The chosen listing has no linked one, so the test makes up the link: it takes the id of some
  // other listing, copies the request for it and writes the id into the sale's snapshot.
  const linkedListingId = [...listingsIn(devServer.state).keys()].find((id) => id !== listing.id) ?? '';
  const otherRequest = { ...request, id: 'also', listingId: linkedListingId };
  deliveryRequestsIn(devServer.state).push(otherRequest);
  Object.assign(salesIn(devServer.state).get(purchase.id)?.listingSnapshot ?? {}, { linkedListingId });
  await buyer(`/listings/purchase-sales/${purchase.id}/confirm-collection`, { method: 'POST' });
  // `otherRequest` is the object in the store itself, so its status shows the change without
  // another call.
  expect([await statusFor(buyer), otherRequest.status]).toEqual(['CANCELLED', 'CANCELLED']);
});

// The last column is the reply when the buyer then completes the delivery. Without a sale,
// deleting the listing declines the request, so completing it gives 409. After a sale the request
// stays accepted and can be completed, although the listing is gone.
test.each([
  ['no one has bought', 'DECLINED', 409],
  ['someone without an account has bought', 'ACCEPTED', 200],
])('after deleting the listing of a car that %s, an accepted delivery is %s', async (who, status, reply) => {
  const [buyer, seller] = ['buyer', 'dealer'].map((name) =>
    createApiClient(devServer, `${name}@velostra.test`),
  ) as [Caller, Caller];
  const deliveryAddress = { street: '1 Low Road', city: 'Harrogate', postcode: 'HG1 2AE' };
  const { id } = (await buyer('/delivery-requests', { body: { listingId: listing.id, deliveryAddress } }))
    .data;
  await seller(`/delivery-requests/${id}/accept`, { method: 'PATCH' });
  // Leaving out `buyerId` records a sale to someone without an account.
  if (who.startsWith('someone')) {
    await seller(`/listings/${listing.id}/sold`, { method: 'PATCH', body: { soldPrice: 5000 } });
  }
  expect((await seller(`/listings/${listing.id}`, { method: 'DELETE' })).status).toBe(200);
  // Both sides must still find the request in their lists after the listing has been deleted.
  for (const [reader, list] of [
    [buyer, 'my'],
    [seller, 'received'],
  ] as const) {
    expect((await reader(`/delivery-requests/${list}`)).data).toContainEqual(
      expect.objectContaining({ id, status }),
    );
  }
  expect((await buyer(`/delivery-requests/${id}/complete`, { method: 'PATCH' })).status).toBe(reply);
});

test('a vehicle with an accepted offer can only be delivered to that buyer', async () => {
  // Takes an accepted offer from the data that the server starts with, so this test doesn't use
  // the shared `listing`.
  const offer = (await createApiClient(devServer, 'buyer@velostra.test')('/offers/my')).data.find(
    ({ status }: { status: string }) => status === 'ACCEPTED',
  );
  const deliveryAddress = { street: '1 Low Road', city: 'Harrogate', postcode: 'HG1 2AE' };
  const requestDelivery = async (email: string) =>
    (
      await createApiClient(devServer, email)('/delivery-requests', {
        body: { listingId: offer.listingId, deliveryAddress },
      })
    ).status;
  expect(await requestDelivery('provider@velostra.test')).toBe(409);
  expect(await requestDelivery('buyer@velostra.test')).toBe(200);
});
