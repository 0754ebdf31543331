/*
 * Runs `answerOffer` against a dev server that both tests share. The helpers swap
 * `globalThis.fetch` so that a lost reply, or a move by the other person, falls exactly at the
 * next PATCH request. `login` decides for whom `api` and `answerOffer` act, while
 * `createApiClient` is given an account of its own and can act for the other person without a new
 * login. Each test sends an offer as the buyer, then takes turns between the two sides and checks
 * the price that ends up in the offer.
 */
import { useAuthStore } from '@/core/session/authStore';
import type { Offer } from '@/data/offers/offer';
import * as api from '@/data/offers/offerApi';
import type { DevServer } from '@/dev-server/devServer';
import { listingsIn } from '@/dev-server/listings/records';
import { offersIn } from '@/dev-server/offers/records';
import { accountIdOf, createApiClient } from '@/dev-server/testClient';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { answerOffer } from './answerOffer';

let devServer: DevServer;

const login = (name: string) => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra');
const find = (offers: Offer[], id: string) => offers.find((offer) => offer.id === id) as Offer;

beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

/**
 * Kept while the module loads, so that the stubs below have a function to pass requests on to.
 * Inside a stub, `globalThis.fetch` would be the stub itself.
 */
const { fetch } = globalThis;
afterEach(() => {
  globalThis.fetch = fetch;
});

/** The next change arrives, but its answer doesn't. */
function loseAnswer() {
  globalThis.fetch = async (...request) => {
    // The request goes out first, so the server handles it and only the reply is thrown away.
    const response = await fetch(...request);
    // Reads pass through and leave the stub in place, because `answerOffer` loads the offers
    // before it sends its PATCH.
    if (request[1]?.method !== 'PATCH') return response;
    globalThis.fetch = fetch;
    throw new TypeError('Network request failed');
  };
}

/** The other person acts after the offers have been read again, and before the answer to them arrives. */
function meanwhile(act: () => Promise<unknown>) {
  globalThis.fetch = async (...request) => {
    if (request[1]?.method === 'PATCH') {
      // Put back before `act` runs, so that a PATCH sent by `act` through the global `fetch` can't
      // start `act` again.
      globalThis.fetch = fetch;
      await act();
    }
    return fetch(...request);
  };
}

function carForSale() {
  const seller = accountIdOf(devServer, 'seller@velostra.test');
  const buyer = accountIdOf(devServer, 'buyer@velostra.test');
  // A car with an offer from this buyer is skipped, so the second test can't pick up the
  // negotiation that the first one leaves behind.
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
  // A round price makes the limits easy to check: 70% of it is 7000, so 7100 and 7500 are above
  // that and 500 is far below.
  car.price = 10_000;
  return car;
}

test('two people who act at the same moment are bound to no price that only one of them knows', async () => {
  const car = carForSale();
  await login('buyer');
  const made = await api.sendOffer(car.id, { amount: 9000, message: '' }, null);
  // Gives back a function instead of sending at once, so that `meanwhile` decides when the request
  // leaves.
  const patchAs = (name: string, action: string, body: object) => () =>
    createApiClient(devServer, `${name}@velostra.test`)(`/offers/${made.id}/${action}`, {
      method: 'PATCH',
      body,
    });

  await login('seller');
  const offered = find(await api.getReceivedOffers(), made.id);
  // The read inside `answerOffer` still finds 9000, so its own check passes. The amendment to 7100
  // comes after it, and only the PATCH can turn the acceptance down.
  meanwhile(patchAs('buyer', 'amend', { amount: 7100 }));
  await expect(answerOffer('SELLER', offered, { status: 'ACCEPTED' })).rejects.toThrow(/has changed/);
  const amended = find(await api.getReceivedOffers(), made.id);
  expect(amended).toMatchObject({ status: 'PENDING', amount: 7100 });
  await answerOffer('SELLER', amended, { status: 'COUNTERED', counterAmount: 9400 });

  await login('buyer');
  const countered = find(await api.getMadeOffers(), made.id);
  // After these two moves the offer is COUNTERED by the seller again, just as the buyer saw it.
  // Only the amount differs, 9900 instead of 9400, so a check of the state alone would miss the
  // change.
  meanwhile(async () => {
    await patchAs('buyer', 'respond-counter', { status: 'COUNTERED', counterAmount: 9000 })();
    await patchAs('seller', 'respond', { status: 'COUNTERED', counterAmount: 9900 })();
  });
  await expect(answerOffer('BUYER', countered, { status: 'ACCEPTED' })).rejects.toThrow(/has changed/);
  expect(find(await api.getMadeOffers(), made.id)).toMatchObject({
    status: 'COUNTERED',
    sellerCounterAmount: 9900,
    finalAmount: null,
  });
});

test('nobody is bound to a price that was not on their screen', async () => {
  const car = carForSale();

  await login('buyer');
  const made = await api.sendOffer(car.id, { amount: 9000, message: '' }, null);
  await login('seller');
  const shown = find(await api.getReceivedOffers(), made.id);

  // This change comes before `answerOffer` is called, so its first read already finds 7500 where
  // the seller saw 9000.
  await createApiClient(devServer, 'buyer@velostra.test')(`/offers/${made.id}/amend`, {
    method: 'PATCH',
    body: { amount: 7500 },
  });
  await expect(answerOffer('SELLER', shown, { status: 'ACCEPTED' })).rejects.toThrow(/changed to pending/);
  const amended = find(await api.getReceivedOffers(), made.id);
  expect(amended).toMatchObject({ status: 'PENDING', amount: 7500 });

  // The counter is stored but its reply is lost, so `answerOffer` has to find it by reading the
  // offers again. One attempt in the result shows that it was counted once.
  loseAnswer();
  const countered = await answerOffer('SELLER', amended, { status: 'COUNTERED', counterAmount: 9500 });
  expect(countered).toMatchObject({ sellerCounterAmount: 9500, counterAttemptsSeller: 1 });

  await login('buyer');
  const answered = find(await api.getMadeOffers(), made.id);
  // The copy with 9400 stands for an outdated screen, while the server holds 9500.
  await expect(
    answerOffer('BUYER', { ...answered, sellerCounterAmount: 9400 }, { status: 'ACCEPTED' }),
  ).rejects.toThrow(/seller’s counter changed/);
  await expect(answerOffer('BUYER', answered, { status: 'COUNTERED', counterAmount: 500 })).rejects.toThrow(
    /70%/,
  );
  loseAnswer();
  expect(await answerOffer('BUYER', answered, { status: 'ACCEPTED' })).toMatchObject({
    status: 'ACCEPTED',
    finalAmount: 9500,
  });
});
