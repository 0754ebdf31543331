/*
 * Checks what becomes of sales, auctions, services and personal details when one party closes
 * their account. Every test runs against a marketplace of its own, so records may be rewritten in
 * `market.world` to set up a case without affecting the next test. Requests go through the API as
 * a named user, while results are read from the world, from notifications or from replies. Objects
 * found before the closure are checked after it, which works because the closure edits them in
 * place.
 */
import { auctionsIn, isRunning, listingOf } from '../auctions/records';
import { deliveriesIn } from '../deliveries/records';
import { leadsIn } from '../leads/records';
import { listingsIn } from '../listings/records';
import { type Marketplace, startMarketplace } from '../marketplace';
import { notificationsOf } from '../notifications/records';
import { isOpen, offersIn } from '../offers/records';
import { offeredListing } from '../offers/views';
import { serviceJobsIn } from '../services/jobs';
import { addLogin } from '../signIn/records';
import { callerAs, finishPaidWork, idOf, tokenOf } from '../testCaller';
import { connect, next } from '../testLive';
import { hasOpenBusiness, unfinishedSales } from './ownBusiness';

let market: Marketplace;
beforeEach(async () => {
  market = await startMarketplace();
});
afterEach(() => market.close());

/**
 * Turns a short name such as 'buyer' into an account id. Look ids up before that account closes,
 * since the closure blanks its address and deletes its login.
 */
const idFor = (name: string) => idOf(market, `${name}@velostra.test`);
const close = (name: string) =>
  callerAs(market, `${name}@velostra.test`)('/users/me', {
    method: 'DELETE',
    body: { confirmation: 'DELETE' },
  });
const newsOf = (id: string) => notificationsOf(market.world, id).map(({ title }) => title);

test('nobody leaves with a vehicle that others have paid a fee for', async () => {
  const refused = { status: 409, message: expect.stringMatching(/paid for isn’t finished/) };
  const [sale] = unfinishedSales(market.world, idFor('newseller'));
  expect(await close('newseller')).toMatchObject(refused);
  Object.assign(sale ?? {}, { collectedAt: new Date().toISOString() });
  expect(await close('newseller')).toMatchObject({ status: 200 });
});

test('a service that is paid for holds its customer and its provider, but no colleague', async () => {
  const { world } = market;
  const job = [...serviceJobsIn(world).values()].find(
    ({ accountId, payment }) => accountId === idFor('buyer') && payment?.status === 'PAID',
  );
  // The job now belongs to 'newdealer' and was ordered by 'staff'. Only `accountId` and
  // `providerId` hold an account back, hence 409 for the first two requests and 200 for the third.
  Object.assign(job ?? {}, { accountId: idFor('newdealer'), customerId: idFor('staff') });
  expect((await close('newdealer')).status).toBe(409);
  expect((await close('provider')).status).toBe(409);
  expect((await close('staff')).status).toBe(200);
});

test('what a colleague has ordered for the dealership goes on with its owner', async () => {
  const job = [...serviceJobsIn(market.world).values()].find(
    ({ accountId, status }) => accountId === idFor('dealer') && status === 'PAID',
  );
  Object.assign(job ?? {}, { customerId: idFor('staff') });
  const provider = callerAs(market, 'provider@velostra.test');
  // Asks as the provider on each call, so the second answer shows whom the provider reaches after
  // the staff member has left.
  const talkTo = async () =>
    (await provider(`/chat/service-jobs/${job?.id}`, { body: {} })).data.room.otherUser.id;
  expect(await talkTo()).toBe(idFor('staff'));
  expect((await close('staff')).status).toBe(200);
  expect(job).toMatchObject({ status: 'PAID', customerId: idFor('dealer') });
  expect(await talkTo()).toBe(idFor('dealer'));
});

test.each(['seller', 'buyer', 'dealer', 'rival', 'provider'])(
  'nobody waits for %s, who has left',
  async (name) => {
    const { world } = market;
    const id = idFor(name);
    // Unfinished paid work would make the server refuse, and then there would be no closure to
    // check.
    finishPaidWork(market);
    expect((await close(name)).status).toBe(200);

    const auctions = [...auctionsIn(world).values()];
    // True if the user is on either side. An offer's listing may be missing, and an auction or job
    // may have no second party yet, so both arguments can be empty.
    const isOwn = (sellerId?: string, other?: string | null) => sellerId === id || other === id;
    const waiting = [
      ...auctions.filter((one) => isRunning(one) && listingOf(world, one).sellerId === id),
      ...auctions.filter((one) => isRunning(one) && one.bids.some(({ bidderId }) => bidderId === id)),
      ...auctions.filter(({ buyItNowPendingBuyerId }) => buyItNowPendingBuyerId === id),
      ...auctions.filter(({ bids, provisionalOfferBidId: offered }) =>
        bids.some((bid) => bid.id === offered && bid.bidderId === id),
      ),
      ...auctions.filter(
        (one) => one.winnerId && !one.buyerFeePaid && isOwn(listingOf(world, one).sellerId, one.winnerId),
      ),
      ...offersIn(world).filter(
        (offer) => isOpen(offer) && isOwn(offeredListing(world, offer)?.sellerId, offer.buyerId),
      ),
      ...[...serviceJobsIn(world).values()].filter(
        ({ status, customerId, providerId, quotes }) =>
          ['OPEN', 'ACCEPTED'].includes(status) &&
          (isOwn(customerId, providerId) ||
            quotes.some((quote) => quote.providerId === id && quote.status === 'ACTIVE')),
      ),
    ];
    expect(waiting).toEqual([]);
    expect(hasOpenBusiness(world, id)).toBe(false);
  },
);

test('the other side of a sale or an auction hears that somebody has left', async () => {
  const { world } = market;
  const [buyer, dealer] = [idFor('buyer'), idFor('dealer')];
  const running = [...auctionsIn(world).values()].find(
    (one) =>
      one.status === 'ACTIVE' &&
      listingOf(world, one).sellerId === idFor('seller') &&
      one.bids.some(({ bidderId }) => bidderId === dealer),
  );
  const socket = connect(market, '/auctions', tokenOf(market, 'dealer@velostra.test'));
  const joined = next(socket, 'auction:viewers');
  socket.emit('auction:join', running?.id);
  await joined;
  // Registered before the seller leaves, since the event may be sent while the closing request is
  // still being handled.
  const ended = next(socket, 'auction:ended');
  finishPaidWork(market);
  await close('seller');

  // The auction had a bid from the dealer, yet it ends without a winner: it was called off, not
  // decided.
  expect(await ended).toMatchObject({ auctionId: expect.any(String), winnerId: null });
  expect(newsOf(dealer)).toEqual(
    expect.arrayContaining([
      'Your purchase is cancelled',
      'Your offer was declined',
      'An auction you follow is cancelled',
    ]),
  );
  expect(newsOf(buyer)).toContain('Your sale is cancelled');
});

test('whoever may have paid for a car hears that its seller has left', async () => {
  const { world } = market;
  finishPaidWork(market);
  const offer = offersIn(world).find(
    (one) => one.status === 'ACCEPTED' && listingsIn(world).get(one.listingId)?.status === 'OFFER_ACCEPTED',
  );
  const listing = listingsIn(world).get(offer?.listingId ?? '');
  // Whoever the accepted offer belonged to, it now joins 'buyer' and 'seller', which lets the
  // buyer complete the purchase in the next request.
  Object.assign(offer ?? {}, { buyerId: idFor('buyer') });
  Object.assign(listing ?? {}, { sellerId: idFor('seller') });
  const path = `/listings/${listing?.id}/complete-purchase`;
  await callerAs(market, 'buyer@velostra.test')(path, { method: 'POST' });
  await close('seller');
  expect(newsOf(idFor('buyer'))).toContain('The other side of your sale has left Velostra');
  expect([offer?.status, listing?.status]).toEqual(['ACCEPTED', 'SOLD']);
});

test('others keep neither the name nor the address of somebody who has left', async () => {
  const { world } = market;
  const id = idFor('buyer');
  finishPaidWork(market);
  const leads = [...leadsIn(world).values()].filter(({ buyerId }) => buyerId === id);
  const deliveries = deliveriesIn(world).filter(({ buyerId }) => buyerId === id);
  const jobs = [...serviceJobsIn(world).values()].filter(({ accountId }) => accountId === id);
  for (const job of jobs) job.pickupAddress = '1 Low Road';
  await close('buyer');
  const kept = [
    ...leads.flatMap(({ buyerName, buyerEmail, buyerPhone }) => [buyerName, buyerEmail, buyerPhone]),
    ...deliveries.flatMap(({ deliveryAddress, deliveryNotes }) => [
      ...Object.values(deliveryAddress),
      deliveryNotes,
    ]),
    ...jobs.flatMap((job) => [job.pickupAddress, job.deliveryAddress, job.serviceAddress]),
  ];
  // Leads give 'Former member' and null, deliveries '' and jobs null. Any other value, such as the
  // '1 Low Road' set above, would make the sets differ.
  expect(new Set(kept)).toEqual(new Set(['Former member', null, '']));
});

describe('a sale that stands when its seller leaves', () => {
  // Call it before `close('seller')`: it finishes the paid work that could make the server refuse,
  // and it looks the seller up by an address that the closure removes.
  const soldListing = () => {
    finishPaidWork(market);
    return [...listingsIn(market.world).values()].find(
      ({ status, sellerId, type }) =>
        status === 'SOLD' && sellerId === idFor('seller') && type === 'CLASSIFIED',
    );
  };
  const ask = async (name: string, listingId?: string) =>
    (
      await callerAs(market, `${name}@velostra.test`)('/sale-cancellations', {
        body: { listingId, reason: 'MUTUAL_AGREEMENT' },
      })
    ).data;

  test('can still be cancelled: the team answers for them', async () => {
    const sold = soldListing();
    await close('seller');
    // The seller can no longer respond, so the request skips them and goes straight to an
    // administrator.
    expect(await ask('buyer', sold?.id)).toMatchObject({ status: 'PENDING_ADMIN' });
  });

  test('leaves nothing on offer when it is cancelled later', async () => {
    const sold = soldListing();
    // The seller asks and the buyer is the side that answers, so `leaveCancellations` leaves this
    // request alone and the buyer can still accept it.
    const { id } = await ask('seller', sold?.id);
    await close('seller');
    const body = { decision: 'ACCEPT' };
    await callerAs(market, 'buyer@velostra.test')(`/sale-cancellations/${id}/respond`, { body });
    expect(sold?.status).toBe('WITHDRAWN');
  });
});

test('a warranty outlasts the account, for whoever confirms the same address', async () => {
  const orders = async () => (await callerAs(market, 'buyer@velostra.test')('/warranties/mine')).data;
  const bought = await orders();
  expect(bought).toContainEqual(expect.objectContaining({ status: 'ISSUED' }));
  finishPaidWork(market);
  await close('buyer');
  const login = addLogin(market.world, { email: 'buyer@velostra.test' });
  expect(await orders()).toEqual([]);
  // Confirmation is what hands the orders over: before it the list is empty, after it equal to the
  // old one.
  login.emailConfirmedAt = new Date().toISOString();
  expect(await orders()).toEqual(bought);
});

test('when a dealership closes, its people are what they were before', async () => {
  finishPaidWork(market);
  await close('dealer');
  const { data } = await callerAs(market, 'staff@velostra.test')('/users/me');
  // The owner's departure ends the memberships of the whole team, though the colleague's own
  // account stays open.
  expect(data).toMatchObject({ role: 'BUYER', dealerStaffMemberships: [], dealerProfile: null });
});
