/*
 * Tests account closure through the HTTP API of a dev server that is started afresh for every test
 * and shut down after it. A typical test looks up an account by a short name, adjusts records
 * directly in `devServer.state` where it needs a particular case, sends the DELETE request as that
 * user and then checks the state, the notifications or later API replies. Unfinished work that has
 * been paid for makes the server refuse with 409, so many tests call `finishPaidWork` before they
 * close an account.
 */
import { auctionsIn, isScheduledOrActive, listingOf } from '../auctions/records';
import { deliveryRequestsIn } from '../deliveries/records';
import { type DevServer, startDevServer } from '../devServer';
import { leadsIn } from '../leads/records';
import { listingsIn } from '../listings/records';
import { notificationsOf } from '../notifications/records';
import { isOfferOpen, offersIn } from '../offers/records';
import { offeredListing } from '../offers/views';
import { getUpToDateJobs } from '../services/jobs';
import { addLogin } from '../signIn/records';
import { accountIdOf, createAccessToken, createApiClient, finishPaidWork } from '../testClient';
import { connectSocket, nextEvent } from '../testSocket';
import { hasOngoingDeals, unfinishedAuctionSales } from './ongoingDeals';

/**
 * Replaced before every test, so the helpers below must read it when they are called. A copy taken
 * while this module loads would be undefined.
 */
let devServer: DevServer;
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

const idFor = (name: string) => accountIdOf(devServer, `${name}@velostra.test`);
const close = (name: string) =>
  createApiClient(devServer, `${name}@velostra.test`)('/users/me', {
    method: 'DELETE',
    body: { confirmation: 'DELETE' },
  });
const notificationTitlesOf = (id: string) => notificationsOf(devServer.state, id).map(({ title }) => title);

test("an account can't be closed while a sale with a paid fee is unfinished", async () => {
  const refused = { status: 409, message: expect.stringMatching(/paid for isn’t finished/) };
  const [sale] = unfinishedAuctionSales(devServer.state, idFor('newseller'));
  expect(await close('newseller')).toMatchObject(refused);
  // The collection time is all that changes between the two attempts, so it must have been this
  // sale that blocked the first one.
  Object.assign(sale ?? {}, { collectedAt: new Date().toISOString() });
  expect(await close('newseller')).toMatchObject({ status: 200 });
});

test("a paid service keeps its customer and its provider from closing their accounts, but not the customer's staff", async () => {
  const { state } = devServer;
  const job = [...getUpToDateJobs(state).values()].find(
    ({ accountId, payment }) => accountId === idFor('buyer') && payment?.status === 'PAID',
  );
  // Puts two different people on one job. The closure check for paid jobs looks at `accountId` and
  // `providerId`, so 'newdealer' and 'provider' are refused, while 'staff', who is only the
  // `customerId`, may leave.
  Object.assign(job ?? {}, { accountId: idFor('newdealer'), customerId: idFor('staff') });
  expect((await close('newdealer')).status).toBe(409);
  expect((await close('provider')).status).toBe(409);
  expect((await close('staff')).status).toBe(200);
});

test("when a staff member leaves, the dealership's owner takes over the services that they ordered", async () => {
  const job = [...getUpToDateJobs(devServer.state).values()].find(
    ({ accountId, status }) => accountId === idFor('dealer') && status === 'PAID',
  );
  Object.assign(job ?? {}, { customerId: idFor('staff') });
  const provider = createApiClient(devServer, 'provider@velostra.test');
  const getChatPartnerId = async () =>
    (await provider(`/chat/service-jobs/${job?.id}`, { body: {} })).data.room.otherUser.id;
  expect(await getChatPartnerId()).toBe(idFor('staff'));
  expect((await close('staff')).status).toBe(200);
  // `leaveServices` changes the status of OPEN and ACCEPTED jobs only, so a paid one carries on.
  // Just the person it is for changes, and the chat room follows.
  expect(job).toMatchObject({ status: 'PAID', customerId: idFor('dealer') });
  expect(await getChatPartnerId()).toBe(idFor('dealer'));
});

test.each(['seller', 'buyer', 'dealer', 'rival', 'provider'])(
  'closing the account of %s ends their auctions, offers and services',
  async (name) => {
    const { state } = devServer;
    const id = idFor(name);
    finishPaidWork(devServer);
    expect((await close(name)).status).toBe(200);

    const auctions = [...auctionsIn(state).values()];
    const involvesUser = (sellerId?: string, other?: string | null) => sellerId === id || other === id;
    // Gathers whatever would keep somebody waiting for the closed account. One record may pass
    // several filters, which does no harm because the list has to be empty, and a failure prints
    // the records left over.
    const waiting = [
      ...auctions.filter((one) => isScheduledOrActive(one) && listingOf(state, one).sellerId === id),
      ...auctions.filter(
        (one) => isScheduledOrActive(one) && one.bids.some(({ bidderId }) => bidderId === id),
      ),
      ...auctions.filter(({ buyItNowPendingBuyerId }) => buyItNowPendingBuyerId === id),
      ...auctions.filter(({ bids, provisionalOfferBidId: offered }) =>
        bids.some((bid) => bid.id === offered && bid.bidderId === id),
      ),
      ...auctions.filter(
        (one) =>
          one.winnerId && !one.buyerFeePaid && involvesUser(listingOf(state, one).sellerId, one.winnerId),
      ),
      ...offersIn(state).filter(
        (offer) => isOfferOpen(offer) && involvesUser(offeredListing(state, offer)?.sellerId, offer.buyerId),
      ),
      ...[...getUpToDateJobs(state).values()].filter(
        ({ status, customerId, providerId, quotes }) =>
          ['OPEN', 'ACCEPTED'].includes(status) &&
          (involvesUser(customerId, providerId) ||
            quotes.some((quote) => quote.providerId === id && quote.status === 'ACTIVE')),
      ),
    ];
    expect(waiting).toEqual([]);
    expect(hasOngoingDeals(state, id)).toBe(false);
  },
);

test('notifies the other users in a sale or auction when someone closes their account', async () => {
  const { state } = devServer;
  const [buyer, dealer] = [idFor('buyer'), idFor('dealer')];
  const running = [...auctionsIn(state).values()].find(
    (one) =>
      one.status === 'ACTIVE' &&
      listingOf(state, one).sellerId === idFor('seller') &&
      one.bids.some(({ bidderId }) => bidderId === dealer),
  );
  const socket = connectSocket(devServer, '/auctions', createAccessToken(devServer, 'dealer@velostra.test'));
  // Both listeners are set up before the action that triggers their event, which could otherwise
  // be missed. Waiting for the viewers event makes sure that the dealer has joined the auction
  // before the seller leaves.
  const joined = nextEvent(socket, 'auction:viewers');
  socket.emit('auction:join', running?.id);
  await joined;
  const ended = nextEvent(socket, 'auction:ended');
  finishPaidWork(devServer);
  await close('seller');

  expect(await ended).toMatchObject({ auctionId: expect.any(String), winnerId: null });
  // Three separate effects of the closure reach the dealer here: a cancelled purchase, a declined
  // offer and a cancelled auction. Other notifications and their order don't matter to
  // `arrayContaining`.
  expect(notificationTitlesOf(dealer)).toEqual(
    expect.arrayContaining([
      'Your purchase is cancelled',
      'Your offer was declined',
      'An auction you’re following was cancelled',
    ]),
  );
  expect(notificationTitlesOf(buyer)).toContain('Your sale is cancelled');
});

test('tells a buyer who may have paid for a car that its seller has left', async () => {
  const { state } = devServer;
  finishPaidWork(devServer);
  const offer = offersIn(state).find(
    (one) => one.status === 'ACCEPTED' && listingsIn(state).get(one.listingId)?.status === 'OFFER_ACCEPTED',
  );
  const listing = listingsIn(state).get(offer?.listingId ?? '');
  Object.assign(offer ?? {}, { buyerId: idFor('buyer') });
  Object.assign(listing ?? {}, { sellerId: idFor('seller') });
  const path = `/listings/${listing?.id}/complete-purchase`;
  // Completing the purchase records a sale that has no collection time yet. In this state
  // `leaveOffers` warns the other party instead of cancelling the deal, so both records keep their
  // status.
  await createApiClient(devServer, 'buyer@velostra.test')(path, { method: 'POST' });
  await close('seller');
  expect(notificationTitlesOf(idFor('buyer'))).toContain('The other party in your sale has left Velostra');
  expect([offer?.status, listing?.status]).toEqual(['ACCEPTED', 'SOLD']);
});

test('removes the personal details of a closed account from leads, deliveries and services', async () => {
  const { state } = devServer;
  const id = idFor('buyer');
  finishPaidWork(devServer);
  const leads = [...leadsIn(state).values()].filter(({ buyerId }) => buyerId === id);
  const deliveries = deliveryRequestsIn(state).filter(({ buyerId }) => buyerId === id);
  const jobs = [...getUpToDateJobs(state).values()].filter(({ accountId }) => accountId === id);
  // Gives every job an address, so the check below can't pass merely because the field was empty
  // all along.
  for (const job of jobs) job.pickupAddress = '1 Low Road';
  await close('buyer');
  const personalDetails = [
    ...leads.flatMap(({ buyerName, buyerEmail, buyerPhone }) => [buyerName, buyerEmail, buyerPhone]),
    ...deliveries.flatMap(({ deliveryAddress, deliveryNotes }) => [
      ...Object.values(deliveryAddress),
      deliveryNotes,
    ]),
    ...jobs.flatMap((job) => [job.pickupAddress, job.deliveryAddress, job.serviceAddress]),
  ];
  // As sets, the values may occur any number of times, but all three must occur: 'Former member'
  // comes from leads, null from leads and jobs, '' from deliveries. The test therefore also fails
  // if the buyer had no lead or no delivery request.
  expect(new Set(personalDetails)).toEqual(new Set(['Former member', null, '']));
});

describe('a finished sale whose seller has closed their account', () => {
  const soldListing = () => {
    finishPaidWork(devServer);
    return [...listingsIn(devServer.state).values()].find(
      ({ status, sellerId, type }) =>
        status === 'SOLD' && sellerId === idFor('seller') && type === 'CLASSIFIED',
    );
  };
  const requestCancellation = async (name: string, listingId?: string) =>
    (
      await createApiClient(devServer, `${name}@velostra.test`)('/sale-cancellations', {
        body: { listingId, reason: 'MUTUAL_AGREEMENT' },
      })
    ).data;

  test("can still be cancelled, with an administrator's decision", async () => {
    const sold = soldListing();
    await close('seller');
    expect(await requestCancellation('buyer', sold?.id)).toMatchObject({ status: 'PENDING_ADMIN' });
  });

  test("doesn't put the vehicle up for sale again when it is cancelled", async () => {
    const sold = soldListing();
    const { id } = await requestCancellation('seller', sold?.id);
    await close('seller');
    const body = { decision: 'ACCEPT' };
    await createApiClient(devServer, 'buyer@velostra.test')(`/sale-cancellations/${id}/respond`, { body });
    // `withdrawListings` leaves listings alone while they are SOLD, so for such a listing a
    // cancellation that succeeds later must itself set WITHDRAWN.
    expect(sold?.status).toBe('WITHDRAWN');
  });
});

test('a new account with the same confirmed email address gets the warranties of the closed one', async () => {
  const orders = async () =>
    (await createApiClient(devServer, 'buyer@velostra.test')('/warranties/mine')).data;
  const bought = await orders();
  // Makes sure that there is something to inherit: two empty lists would also be equal at the end.
  expect(bought).toContainEqual(expect.objectContaining({ status: 'ISSUED' }));
  finishPaidWork(devServer);
  await close('buyer');
  const login = addLogin(devServer.state, { email: 'buyer@velostra.test' });
  // The same address isn't enough. The orders show up only once the new login has confirmed it.
  expect(await orders()).toEqual([]);
  login.emailConfirmedAt = new Date().toISOString();
  expect(await orders()).toEqual(bought);
});

test('staff become private users again when their dealership closes', async () => {
  finishPaidWork(devServer);
  await close('dealer');
  // The staff member's own account stays open; only the membership ends with the dealership.
  const { data } = await createApiClient(devServer, 'staff@velostra.test')('/users/me');
  expect(data).toMatchObject({ role: 'BUYER', dealerStaffMemberships: [], dealerProfile: null });
});
