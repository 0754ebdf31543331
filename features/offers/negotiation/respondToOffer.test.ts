/*
 * Plays both sides of a negotiation through `respondToOffer` and a dev server that runs for the
 * whole file. Two helpers replace `globalThis.fetch` until the next PATCH request: one drops its
 * response, the other lets someone act just before it is sent. The app's session belongs to
 * whoever logged in last, so the tests log in again before they change sides. Requests by the
 * other person go through `createApiClient` and leave that session alone.
 */
import { useAuthStore } from '@/core/session/authStore';
import type { Offer } from '@/data/offers/offer';
import * as api from '@/data/offers/offerApi';
import type { DevServer } from '@/dev-server/devServer';
import { listingsIn } from '@/dev-server/listings/records';
import { offersIn } from '@/dev-server/offers/records';
import { accountIdOf, createApiClient } from '@/dev-server/testClient';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { respondToOffer } from './respondToOffer';

let devServer: DevServer;

const login = (name: string) => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra');
/**
 * The cast hides a possible `undefined`: an offer that is missing from the list shows up only when
 * a later line uses it.
 */
const findOffer = (offers: Offer[], id: string) => offers.find((offer) => offer.id === id) as Offer;

beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

/**
 * The stubs call this saved function, and `afterEach` restores it, so a test that fails before its
 * PATCH request doesn't leave a stub to the next test.
 */
const { fetch } = globalThis;
afterEach(() => {
  globalThis.fetch = fetch;
});

/** The server receives the next PATCH request, but its response is lost. */
function loseNextResponse() {
  globalThis.fetch = async (...request) => {
    // Waiting for the real response first means that the server has dealt with the request by the
    // time the error is thrown.
    const response = await fetch(...request);
    if (request[1]?.method !== 'PATCH') return response;
    // Only one PATCH request fails. Without this line, every later one in the same test would lose
    // its response too.
    globalThis.fetch = fetch;
    throw new TypeError('Network request failed');
  };
}

/** Calls `act` after the offers have been loaded again, and before the next PATCH request is sent. */
function actBeforeNextPatch(act: () => Promise<unknown>) {
  globalThis.fetch = async (...request) => {
    if (request[1]?.method === 'PATCH') {
      // Restored first, because `act` sends PATCH requests of its own and must not set off this
      // stub again.
      globalThis.fetch = fetch;
      await act();
    }
    return fetch(...request);
  };
}

function findCarForSale() {
  const seller = accountIdOf(devServer, 'seller@velostra.test');
  const buyer = accountIdOf(devServer, 'buyer@velostra.test');
  // Offers stay in the server's state between tests. Leaving out cars with an offer from this
  // buyer gives each test a negotiation that starts from nothing.
  const car = [...listingsIn(devServer.state).values()].find(
    ({ id, sellerId, type, status, price, linkedListingId }) =>
      sellerId === seller &&
      type === 'CLASSIFIED' &&
      !linkedListingId &&
      status === 'ACTIVE' &&
      price > 0 &&
      !offersIn(devServer.state).some((offer) => offer.listingId === id && offer.buyerId === buyer),
  );
  if (!car) throw new Error('The sample seller has no car for sale.');
  // Written straight to the server's record, so the later amounts have a known relation to the
  // price: 9000 is 90% of it, and 500 is 5%.
  car.price = 10_000;
  return car;
}

test('rejects a response if the other side changes the price at the same time', async () => {
  const car = findCarForSale();
  await login('buyer');
  const offer = await api.sendOffer(car.id, { amount: 9000, message: '' }, null);
  // The outer call only prepares the request. It is sent when the returned function is called,
  // either by the stub or directly, as in the second exchange below.
  const patchAs = (name: string, action: string, body: object) => () =>
    createApiClient(devServer, `${name}@velostra.test`)(`/offers/${offer.id}/${action}`, {
      method: 'PATCH',
      body,
    });

  await login('seller');
  const receivedOffer = findOffer(await api.getReceivedOffers(), offer.id);
  // The price drops from 9000 to 7100 between the second load and the PATCH request, so the
  // comparison in `respondToOffer` can't notice it. The refusal has to come from the request
  // itself.
  actBeforeNextPatch(patchAs('buyer', 'amend', { amount: 7100 }));
  await expect(respondToOffer('SELLER', receivedOffer, { status: 'ACCEPTED' })).rejects.toThrow(
    /has changed/,
  );
  const amended = findOffer(await api.getReceivedOffers(), offer.id);
  expect(amended).toMatchObject({ status: 'PENDING', amount: 7100 });
  await respondToOffer('SELLER', amended, { status: 'COUNTERED', counterAmount: 9400 });

  await login('buyer');
  const countered = findOffer(await api.getMadeOffers(), offer.id);
  // The buyer counters with 9000 and the seller answers with 9900. The state and the last side to
  // move are then the same as before, and only the price tells the two situations apart.
  actBeforeNextPatch(async () => {
    await patchAs('buyer', 'respond-counter', { status: 'COUNTERED', counterAmount: 9000 })();
    await patchAs('seller', 'respond', { status: 'COUNTERED', counterAmount: 9900 })();
  });
  await expect(respondToOffer('BUYER', countered, { status: 'ACCEPTED' })).rejects.toThrow(/has changed/);
  // The seller's 9900 still stands and `finalAmount` is empty, so the buyer's acceptance of 9400
  // had no effect.
  expect(findOffer(await api.getMadeOffers(), offer.id)).toMatchObject({
    status: 'COUNTERED',
    sellerCounterAmount: 9900,
    finalAmount: null,
  });
});

test('rejects responses to an outdated price, and finds those whose confirmation was lost', async () => {
  const car = findCarForSale();

  await login('buyer');
  const offer = await api.sendOffer(car.id, { amount: 9000, message: '' }, null);
  await login('seller');
  const shown = findOffer(await api.getReceivedOffers(), offer.id);

  // No stub is needed here: the amendment is complete before the seller responds, and the load at
  // the start of `respondToOffer` finds it.
  await createApiClient(devServer, 'buyer@velostra.test')(`/offers/${offer.id}/amend`, {
    method: 'PATCH',
    body: { amount: 7500 },
  });
  await expect(respondToOffer('SELLER', shown, { status: 'ACCEPTED' })).rejects.toThrow(/changed to pending/);
  const amended = findOffer(await api.getReceivedOffers(), offer.id);
  expect(amended).toMatchObject({ status: 'PENDING', amount: 7500 });

  // The seller's counter is saved, but the PATCH request ends in an error. `respondToOffer` then
  // succeeds only because the offers, loaded once more, show a counter of 9500 by the seller.
  loseNextResponse();
  const countered = await respondToOffer('SELLER', amended, { status: 'COUNTERED', counterAmount: 9500 });
  expect(countered).toMatchObject({ sellerCounterAmount: 9500, counterAttemptsSeller: 1 });

  await login('buyer');
  const currentOffer = findOffer(await api.getMadeOffers(), offer.id);
  // Changing the copy to 9400 imitates a buyer whose page is out of date; the server's offer keeps
  // 9500.
  await expect(
    respondToOffer('BUYER', { ...currentOffer, sellerCounterAmount: 9400 }, { status: 'ACCEPTED' }),
  ).rejects.toThrow(/seller’s counter changed/);
  await expect(
    respondToOffer('BUYER', currentOffer, { status: 'COUNTERED', counterAmount: 500 }),
  ).rejects.toThrow(/70%/);
  // An acceptance is recognised only if the agreed price equals the price shown, here 9500 for
  // both.
  loseNextResponse();
  expect(await respondToOffer('BUYER', currentOffer, { status: 'ACCEPTED' })).toMatchObject({
    status: 'ACCEPTED',
    finalAmount: 9500,
  });
});
