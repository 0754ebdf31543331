/*
 * Tests offers through the API, from making one to the agreement, and their effect on auctions and
 * changed listings. Each test gets a new server and a classified car priced at £10,000, on which
 * the amounts are based. Requests are sent as named sample users. Where a state is hard to reach
 * by requests, such as an expired deadline, the tests change the stored records directly, which
 * works because the server runs in the same process.
 */
import { type Auction, auctionOf, type Bid, listingOf } from '../auctions/records';
import { type DevServer, startDevServer } from '../devServer';
import { type Listing, listingsIn } from '../listings/records';
import { accountIdOf, createAccessToken, createApiClient } from '../testClient';
import { connectSocket, nextEvent } from '../testSocket';
import {
  averageResponseHours,
  getLatestPrice,
  getMinOffer,
  type Offer,
  offersIn,
  updateOffer,
} from './records';

let devServer: DevServer;
let car: Listing;
beforeEach(async () => {
  devServer = await startDevServer();
  car = find(
    ({ sellerId, type, status }) => isSellerId(sellerId) && type === 'CLASSIFIED' && status === 'ACTIVE',
  );
  // Offers for this car must lie between £7,000 and £10,000.
  car.price = 10_000;
});
afterEach(() => devServer.close());

/**
 * Looks the account up on each call, because every test has a new server.
 */
const isSellerId = (id: string) => id === accountIdOf(devServer, 'seller@velostra.test');
function find(matches: (listing: Listing) => boolean): Listing {
  const listing = [...listingsIn(devServer.state).values()].find(matches);
  // Fails with a clear message if the sample data change, rather than later with an undefined
  // listing.
  if (!listing) throw new Error('The sample data have no such listing.');
  return listing;
}
const as = (name: string) => createApiClient(devServer, `${name}@velostra.test`);
/**
 * The default is evaluated on each call, so it is the car of the current test.
 */
const offer = (name: string, amount: number, listing = car, more = {}) =>
  as(name)('/offers', { body: { listingId: listing.id, amount, ...more } });

// In pence, 995 is 99,500. Times 7 and divided by 1000 that is 696.5, rounded down to 696.
test.each([
  [700, 490],
  [995, 696],
  [14_999.99, 10_499],
])('offers for £%d start at £%d', (price, min) => expect(getMinOffer(price)).toBe(min));

/**
 * The last column holds functions because the table is built before any server or car exists. Each
 * request, and each search for a listing, must wait until its test runs.
 */
const rejectedOffers: [
  what: string,
  status: number,
  message: RegExp,
  sendOffer: () => ReturnType<typeof offer>,
][] = [
  ['the user’s own car', 403, /your own/, () => offer('seller', 9000)],
  [
    'a car whose seller has no account',
    409,
    /nobody would receive/,
    () =>
      offer(
        'buyer',
        9000,
        find(({ sellerId, status }) => !sellerId && status === 'ACTIVE'),
      ),
  ],
  ['less than 70%', 400, /start at £7,000/, () => offer('buyer', 6999)],
  ['more than the price', 400, /at most .*£10,000/, () => offer('buyer', 10_001)],
  [
    'a sold car',
    409,
    /no longer for sale/,
    () =>
      offer(
        'buyer',
        9000,
        find(({ status }) => status === 'SOLD'),
      ),
  ],
  [
    'a car with an accepted offer',
    409,
    /accepted another/,
    () =>
      offer(
        'provider',
        9000,
        find(({ status }) => status === 'OFFER_ACCEPTED'),
      ),
  ],
  [
    'an auction',
    409,
    /Place a bid/,
    () =>
      offer(
        'buyer',
        9000,
        find(({ type, status }) => type === 'AUCTION' && status === 'ACTIVE'),
      ),
  ],
  [
    'a car without a price',
    409,
    /not named/,
    () =>
      offer(
        'buyer',
        900,
        find(({ price }) => price === 0),
      ),
  ],
  ['the dealership by staff without permission', 403, /role/, () => offer('staff', 9000)],
  [
    'a car with a message that is too long',
    400,
    /2000/,
    () => offer('buyer', 9000, car, { message: 'a'.repeat(2001) }),
  ],
];

test.each(rejectedOffers)('rejects an offer for %s', async (_, status, message, sendOffer) => {
  // Several reasons share the status 409 or 403, so only the message shows that the intended rule
  // refused the offer.
  expect(await sendOffer()).toMatchObject({ status, message: expect.stringMatching(message) });
});

test('notifies the seller of an offer, and lets the buyer change it', async () => {
  const socket = connectSocket(
    devServer,
    '/notifications',
    createAccessToken(devServer, 'seller@velostra.test'),
  );
  await nextEvent(socket, 'connect');
  // Starts listening before the offer is made, so the event can't be missed. It is awaited further
  // down.
  const notification = nextEvent(socket, 'notification:new');
  const { data: made } = await offer('buyer', 9000, car, { message: 'a'.repeat(2000) });
  expect(await notification).toMatchObject({
    type: 'OFFER_RECEIVED',
    message: expect.stringContaining('£9,000'),
  });
  expect(await offer('buyer', 9100)).toMatchObject({
    status: 409,
    message: expect.stringMatching(/already have an open offer/),
  });

  const amend = (body: object, name = 'buyer') =>
    as(name)(`/offers/${made.id}/amend`, { method: 'PATCH', body });
  // A message left out of a change keeps the old one, while an empty message removes it and is
  // returned as null.
  const range = { amount: 9300, amountMin: 9300, amountMax: 9300, message: '' };
  // Another user gets the same answer as for an offer that doesn't exist.
  expect(await amend({ amount: 9200 }, 'provider')).toMatchObject({ status: 404 });
  expect((await amend({ amount: 9200 })).data).toMatchObject({ amount: 9200, message: made.message });
  expect((await amend(range)).data).toMatchObject({ amount: 9300, message: null });
  expect((await as('buyer')(`/offers/my/${car.id}`)).data).toMatchObject({ id: made.id, amount: 9300 });
  const { data: received } = await as('seller')('/offers/received');
  // The seller sees the buyer's first name but no email address while the offer is open. The next
  // test finds the address after acceptance.
  expect(received[0]).toMatchObject({
    id: made.id,
    buyer: { firstName: 'Hannah', email: null },
    listing: { id: car.id },
  });
});

test('buyer and seller take turns until they agree, and other offers are declined', async () => {
  // A competing offer for the same car, which must be declined once the other one is accepted.
  const { data: rival } = await offer('provider', 8000);
  const { data: made } = await offer('buyer', 8500);
  const respond = (name: string, body: object) =>
    as(name)(`/offers/${made.id}/${name === 'seller' ? 'respond' : 'respond-counter'}`, {
      method: 'PATCH',
      body,
    });

  // The buyer made the last move, so only the seller can respond now.
  expect((await respond('buyer', { status: 'ACCEPTED' })).status).toBe(409);
  expect((await respond('seller', { status: 'COUNTERED', counterAmount: 9500 })).data).toMatchObject({
    status: 'COUNTERED',
    lastCounteredBy: 'SELLER',
    sellerCounterAmount: 9500,
    counterAttemptsSeller: 1,
  });
  // The turn has passed to the buyer, so the seller can't accept either.
  expect((await respond('seller', { status: 'ACCEPTED' })).status).toBe(409);
  // Repeating the seller's price isn't a counter-offer, as the buyer could simply accept it.
  expect((await respond('buyer', { status: 'COUNTERED', counterAmount: 9500 })).status).toBe(400);
  // Returns how many offers wait for the buyer and how many for the seller, as their dashboards
  // show it.
  const waiting = async () => {
    const [{ data: bought }, { data: sold }] = await Promise.all([
      as('buyer')('/dashboard/unified'),
      as('seller')('/dashboard/unified'),
    ]);
    return [bought.buyer.counteredOffersPending, sold.seller.incomingOffers];
  };
  const [forBuyer, forSeller] = await waiting();
  expect((await respond('buyer', { status: 'COUNTERED', counterAmount: 9000 })).status).toBe(200);
  // The counter-offer moves one offer from the buyer's count to the seller's.
  expect(await waiting()).toEqual([forBuyer - 1, forSeller + 1]);
  // The seller can't respond while the car is withdrawn.
  car.status = 'WITHDRAWN';
  // The competing offer is for the same car and can drop out as well, so the count may fall below
  // its earlier value.
  expect((await waiting())[1]).toBeLessThanOrEqual(forSeller);
  car.status = 'ACTIVE';
  const { data: accepted } = await respond('seller', { status: 'ACCEPTED' });
  // The agreed price is the buyer's last counter-offer of 9000, not the original 8500.
  expect(accepted).toMatchObject({ status: 'ACCEPTED', finalAmount: 9000, listingId: car.id });
  // The reply to the acceptance leaves out the listing and the buyer. The seller gets the buyer's
  // address from the list of received offers.
  expect([accepted.listing, accepted.buyer]).toEqual([undefined, undefined]);
  expect((await as('seller')('/offers/received')).data).toContainEqual(
    expect.objectContaining({
      id: made.id,
      buyer: expect.objectContaining({ email: 'buyer@velostra.test' }),
    }),
  );
  expect(car.status).toBe('OFFER_ACCEPTED');
  expect((await as('provider')(`/offers/my/${car.id}`)).data).toMatchObject({
    id: rival.id,
    status: 'REJECTED',
  });
});

test('the buyer can make a new offer after a counter-offer has expired', async () => {
  const { data: made } = await offer('buyer', 8500);
  const body = { status: 'COUNTERED', counterAmount: 9500 };
  await as('seller')(`/offers/${made.id}/respond`, { method: 'PATCH', body });
  const storedOffer = offersIn(devServer.state).find(({ id }) => id === made.id);
  // Moves the deadline into the past instead of waiting 48 hours. This is the stored object, so
  // the server sees the change.
  if (storedOffer) storedOffer.counterExpiresAt = new Date(Date.now() - 1).toISOString();
  // If the first offer still counted as open, this one would be refused with 409.
  expect((await offer('buyer', 8600)).data.status).toBe('PENDING');
  expect(storedOffer?.status).toBe('CANCELLED');
});

describe('a car on Retail that is also at auction', () => {
  const accept = { method: 'PATCH', body: { status: 'ACCEPTED' } };
  let retailListing: Listing;
  let auction: Auction;
  beforeEach(() => {
    const auctionFor = ({ linkedListingId }: Listing) => auctionOf(devServer.state, linkedListingId ?? '');
    // Needs a classified listing whose linked auction already has bids.
    retailListing = find((one) => one.type === 'CLASSIFIED' && !!auctionFor(one)?.bids.length);
    auction = auctionFor(retailListing) as Auction;
    // The car has two listings, one for each way of selling. Both must belong to the seller, in
    // whose name the tests act, and both must be active.
    for (const listing of [retailListing, listingOf(devServer.state, auction)]) {
      Object.assign(listing, { sellerId: accountIdOf(devServer, 'seller@velostra.test'), status: 'ACTIVE' });
    }
    auction.status = 'ACTIVE';
  });

  test("can't be sold while dealers are bidding on it", async () => {
    const { data: made } = await offer('buyer', retailListing.price - 100, retailListing);
    const respondPath = `/offers/${made.id}/respond`;
    expect(await as('seller')(respondPath, accept)).toMatchObject({
      status: 409,
      message: expect.stringMatching(/\. Close its auction/),
    });
    // A counter-offer gives the buyer the turn. Accepting it meets the same obstacle, but the
    // message differs, as only the seller can close the auction.
    const counter = { status: 'COUNTERED', counterAmount: retailListing.price };
    await as('seller')(respondPath, { method: 'PATCH', body: counter });
    expect(await as('buyer')(`${respondPath}-counter`, accept)).toMatchObject({
      status: 409,
      message: expect.stringMatching(/The seller must close/),
    });
  });

  // The wording of the first column also selects the steps through `startsWith` and `endsWith`, so
  // rewording a row can change what it tests.
  test.each([
    ['whose bid is below the reserve', /declined your offer/],
    ['whose bid was below the reserve before the car was auctioned again', /declined your offer/],
    ['whose bid was below the reserve before the car got another auction', /declined your offer/],
    ['who has requested Buy It Now', /found another buyer\. No fee is due/],
  ])("can't be sold to a dealer %s after an offer was accepted", async (bidder, message) => {
    const seller = as('seller');
    const rival = accountIdOf(devServer, 'rival@velostra.test');
    const [highest] = auction.bids as [Bid];
    // Makes a known user the highest bidder, so that the test can read the notifications sent to
    // them.
    highest.bidderId = rival;
    const { listingId, startTime, startingBid, minIncrement } = auction;
    const terms = { startTime, startingBid, minIncrement, reservePrice: retailListing.price };
    const startAuction = () => seller('/auctions', { body: { listingId, ...terms } });
    if (bidder.startsWith('whose')) {
      // A reserve £1 above the highest bid means that closing the auction doesn't sell the car.
      auction.reservePrice = highest.amount + 1;
      await seller(`/auctions/${auction.id}/close`, { method: 'POST' });
      if (bidder.endsWith('again')) await startAuction();
      if (bidder.endsWith('another auction'))
        await seller(`/listings/${retailListing.id}/also-auction`, { body: terms });
    } else {
      const buyItNowResponseDeadline = auction.endTime;
      // This dealer hasn't bid but waits for the seller to confirm a purchase. The bids are
      // removed so that the request is all that is left.
      Object.assign(auction, { bids: [], buyItNowPrice: 9000, buyItNowResponseDeadline });
      auction.buyItNowPendingBuyerId = rival;
    }
    const { data: made } = await offer('buyer', retailListing.price, retailListing);
    expect((await seller(`/offers/${made.id}/respond`, accept)).status).toBe(200);
    const bid = { body: { bidId: highest.id } };
    // Once the offer is accepted, each way to a dealer must be shut: a new auction, accepting the
    // earlier bid and confirming Buy It Now.
    expect((await startAuction()).status).toBe(409);
    expect((await seller(`/auctions/${auction.id}/accept-bid`, bid)).status).toBe(409);
    expect((await seller(`/auctions/${auction.id}/bin-confirm`, { method: 'POST' })).status).toBe(409);
    // The newest notification must tell the dealer that the car is gone, with a text that fits how
    // they tried to buy it.
    const [notification] = (await as('rival')('/notifications?page=1&limit=1')).data;
    expect(notification).toMatchObject({ auctionId: auction.id, message: expect.stringMatching(message) });
  });
});

const scuff = { id: 'a', part: 'door', type: 'SCUFF', size: 'MINOR', imageUrl: null };
// The second column lists the latest prices of the offers that survive, newest first. Worse facts
// about the car cancel all three, even if its price rises too. A price cut to 8500 cancels only
// the one above it, and an offer of exactly 8500 stays. A new title, a higher price or a note that
// there are no faults cancels none.
test.each<[change: string, openPrices: number[], path: 'listings' | 'damage', changes: object]>([
  ['a higher mileage', [], 'listings', { mileage: 145_177, price: 12_000 }],
  ['a write-off', [], 'listings', { writeOffCategory: 'Cat S' }],
  ['a fault', [], 'listings', { mechanicalIssues: 'The clutch slips.' }],
  ['damage', [], 'damage', { detections: [{ ...scuff, coords: { x: 50, y: 50, view: 'SIDE' } }] }],
  ['a lower price', [8500, 8000], 'listings', { price: 8500 }],
  ['a higher price', [10_500, 8500, 8000], 'listings', { price: 11_000 }],
  ['another title', [10_500, 8500, 8000], 'listings', { title: 'Mini', mechanicalIssues: 'No known faults' }],
])('when the listing changes to %s, these offers stay open: %j', async (_, openPrices, path, changes) => {
  // Fixed starting values make sure that each row is a real change, and one in the intended
  // direction.
  Object.assign(car, { mileage: 45_177, writeOffCategory: 'NONE', mechanicalIssues: null, damage: [] });
  // Empties the stored list, so that only the three offers below are compared.
  offersIn(devServer.state).length = 0;
  await offer('buyer', 8000);
  await offer('newseller', 8500);
  const { data: countered } = await offer('provider', 7500);
  // This offer began at 7500 but now stands at 10,500. It shows that the latest price is compared
  // with a lowered one, not the original amount.
  const counter = { status: 'COUNTERED', counterAmount: 10_500 };
  await as('seller')(`/offers/${countered.id}/respond`, { method: 'PATCH', body: counter });

  // Damage is saved through a route of its own, with another method.
  const [url, method] =
    path === 'damage' ? [`/damage/${car.id}/save`, 'POST'] : [`/listings/${car.id}`, 'PATCH'];
  expect((await as('seller')(url, { method, body: changes })).status).toBe(200);
  const open = offersIn(devServer.state).filter(({ status }) => status !== 'CANCELLED');
  expect(open.map(getLatestPrice)).toEqual(openPrices);
  const [notification] = (await as('provider')('/notifications?page=1&limit=1')).data;
  // If the offer survived, the seller's counter-offer is still the last thing the buyer heard of.
  // Otherwise the cancellation is.
  expect(notification.title).toBe(
    openPrices.includes(10_500) ? 'You have a counter-offer' : 'Your offer was cancelled',
  );
});

test("a seller's response time doesn't change when the offer is cancelled later", async () => {
  const { data: made } = await offer('buyer', 9000);
  const storedOffer = offersIn(devServer.state).find(({ id }) => id === made.id) as Offer;
  // Makes the offer two hours old, so that accepting it now gives a response time of 2 hours.
  storedOffer.createdAt = new Date(Date.now() - 2 * 3_600_000).toISOString();
  const body = { status: 'ACCEPTED' };
  await as('seller')(`/offers/${made.id}/respond`, { method: 'PATCH', body });
  updateOffer(storedOffer, { status: 'CANCELLED' });
  // A response time taken from `updatedAt` would now be about 506 hours, three weeks and two
  // hours, instead of 2.
  storedOffer.updatedAt = new Date(Date.now() + 3 * 7 * 86_400_000).toISOString();
  expect(averageResponseHours([storedOffer])).toBe(2);
});
