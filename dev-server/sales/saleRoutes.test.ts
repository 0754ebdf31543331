/*
 * Tests how sales are recorded, completed, collected and cancelled, by sending requests to a
 * running dev server. Each test gets its own server and picks cars from the sample data by owner,
 * type and status. Requests go through `as`, but setup often changes `devServer.state` directly,
 * which reaches states that would otherwise need many requests. A table covers the rejected sales,
 * and the tests after it follow whole sales from both the buyer's and the seller's side.
 */
import { auctionsIn, listingOf } from '../auctions/records';
import { type DevServer, startDevServer } from '../devServer';
import { createLinkedListing, type Listing, listingsIn } from '../listings/records';
import { newOffer, type Offer, offersIn } from '../offers/records';
import { jobsIn, newServiceJob } from '../services/records';
import { accountIdOf, createApiClient } from '../testClient';
import { type Sale, salesIn } from './records';

let devServer: DevServer;
// The tests change listings, offers and sales in place, so they can't share a server.
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

const as = (name: string) => createApiClient(devServer, `${name}@velostra.test`);
const id = (name: string) => accountIdOf(devServer, `${name}@velostra.test`);
/**
 * Returns the first match as the stored object, not a copy, so a test can change it and can also
 * see what the server did to it. Throwing here makes a gap in the sample data fail with a clear
 * message.
 */
function find(matches: (listing: Listing) => boolean): Listing {
  const listing = [...listingsIn(devServer.state).values()].find(matches);
  if (!listing) throw new Error('The sample data have no such listing.');
  return listing;
}
/**
 * Matches on the current status, so a second call in the same test may find a different car once
 * the first one is sold. Tests keep the car in a variable for that reason.
 */
const retailOf = (name: string, status: Listing['status'] = 'ACTIVE') =>
  find((one) => one.sellerId === id(name) && one.type === 'CLASSIFIED' && one.status === status);
const saleCount = () => salesIn(devServer.state).size;

/**
 * The default body has no `buyerId`, so it describes a sale to someone without an accepted offer.
 */
const markAsSold = (name: string, listing: Listing, body: object = { soldPrice: 9000 }) =>
  as(name)(`/listings/${listing.id}/sold`, { method: 'PATCH', body });
const complete = (name: string, listing: Listing) =>
  as(name)(`/listings/${listing.id}/complete-purchase`, { method: 'POST' });

/** Adds an accepted offer from the buyer. */
function acceptOffer(listing: Listing, finalAmount = 8800): Offer {
  // The two amounts differ so that a test can tell which one was used: 8800 must win over 8000.
  const terms = { amount: 8000, finalAmount, status: 'ACCEPTED' as const };
  const offer = newOffer({ listingId: listing.id, buyerId: id('buyer'), ...terms });
  // `complete-purchase` accepts only a listing with this status, so adding the offer alone
  // wouldn't be enough.
  listing.status = 'OFFER_ACCEPTED';
  offersIn(devServer.state).unshift(offer);
  return offer;
}

/**
 * Each request is wrapped in a function because this table is built when the file loads, before
 * `beforeEach` has started a server.
 */
const rejectedSales: [
  what: string,
  status: number,
  message: RegExp,
  sendRequest: () => ReturnType<typeof markAsSold>,
][] = [
  ['another seller’s car', 403, /Only the seller/, () => markAsSold('dealer', retailOf('seller'))],
  ['a draft', 409, /for sale/, () => markAsSold('seller', retailOf('seller', 'DRAFT'))],
  ['a sold car', 409, /already recorded/, () => markAsSold('seller', retailOf('seller', 'SOLD'))],
  [
    'a car in an auction',
    409,
    /by auction/,
    () =>
      markAsSold(
        'seller',
        find((one) => one.sellerId === id('seller') && one.type === 'AUCTION'),
      ),
  ],
  [
    'a car on Retail that dealers are bidding on',
    409,
    /bidding/,
    () =>
      markAsSold(
        'dealer',
        find((one) => one.type === 'CLASSIFIED' && !!one.linkedListingId && one.sellerId === id('dealer')),
      ),
  ],
  [
    'a car with an unknown buyer postcode',
    400,
    /postcode/,
    () => markAsSold('seller', retailOf('seller'), { soldPrice: 1, buyerPostcode: 'QQ1' }),
  ],
  [
    'a car whose accepted offer was cancelled',
    409,
    /Check your offers first/,
    () => markAsSold('seller', retailOf('seller'), { soldPrice: 9000, buyerId: id('buyer') }),
  ],
  [
    'a car to someone else after an offer was accepted',
    409,
    /Check your offers first/,
    () => {
      // `markAsSold` sends no `buyerId` here, which conflicts with the offer that was just
      // accepted.
      const car = retailOf('seller');
      acceptOffer(car);
      return markAsSold('seller', car);
    },
  ],
  [
    'a car to a buyer without an accepted offer',
    404,
    /no accepted offer/,
    () => complete('buyer', retailOf('seller')),
  ],
];

// Several cases share status 409, so the message shows which rule rejected the sale. The count
// shows that nothing was stored before the rejection.
test.each(rejectedSales)('rejects the sale of %s', async (_, status, message, sendRequest) => {
  const before = saleCount();
  expect(await sendRequest()).toMatchObject({ status, message: expect.stringMatching(message) });
  expect(saleCount()).toBe(before);
});

test('records a sale to a buyer without an account, and declines other offers', async () => {
  const car = retailOf('seller');
  // Gives the sale another buyer's open offer to decline. It must be sent while the car is still
  // for sale.
  const otherOffer = (await as('provider')('/offers', { body: { listingId: car.id, amount: car.price } }))
    .data;
  // The spaces around the name and the lower-case postcode are deliberate: the name must be stored
  // trimmed, and the postcode must still be found.
  const body = { soldPrice: 9100, buyerName: ' Una Reid ', buyerPostcode: 'ls1 4ap' };
  expect((await markAsSold('seller', car, body)).status).toBe(200);
  const { data } = await as('seller')('/listings/earnings?scope=personal');
  expect(data.sales[0]).toMatchObject({ soldPrice: 9100, buyerName: 'Una Reid', listing: { vrm: car.vrm } });
  // A name alone doesn't link the sale to an account, so there's no buyer to show.
  expect(data.sales[0].buyer).toBeUndefined();
  expect(car.status).toBe('SOLD');
  expect((await as('provider')(`/offers/my/${car.id}`)).data).toMatchObject({
    id: otherOffer.id,
    status: 'REJECTED',
  });
});

// Both rows accept an offer of 8800 and then record 8650. The private seller's sale keeps 8800,
// and the dealership's sale takes 8650.
test.each([
  ['seller', 'a private seller can’t change the agreed price', 8800],
  ['dealer', 'a dealership can change the agreed price', 8650],
])('%s: %s', async (seller, _, price) => {
  const car = retailOf(seller);
  acceptOffer(car);
  expect((await markAsSold(seller, car, { soldPrice: 8650, buyerId: id('buyer') })).data.soldPrice).toBe(
    price,
  );
  // The recorded price must be the same in the buyer's purchases, in their offer and in the
  // notification.
  const { data: purchases } = await as('buyer')('/listings/my-purchase-sales');
  expect(purchases).toContainEqual(expect.objectContaining({ title: car.title, price }));
  expect((await as('buyer')(`/offers/my/${car.id}`)).data.finalAmount).toBe(price);
  const [notification] = (await as('buyer')('/notifications?page=1&limit=1')).data;
  expect(notification).toMatchObject({
    type: 'DEAL_CLOSED',
    message: expect.stringContaining(`£${price.toLocaleString('en-GB')}`),
  });
  // The buyer can't record the sale again.
  expect(await complete('buyer', car)).toMatchObject({
    status: 409,
    message: expect.stringContaining('already recorded'),
  });
});

test('a buyer can complete a purchase and confirm its collection, each only once', async () => {
  const car = retailOf('seller');
  acceptOffer(car);
  // Taken before the first request, so the later check proves that two completions and a refused
  // seller request add just one sale.
  const before = saleCount();
  const { data: sale } = await complete('buyer', car);
  expect(sale.soldPrice).toBe(8800);
  // The buyer made this sale, so repeating the request returns it instead of failing.
  expect((await complete('buyer', car)).data.id).toBe(sale.id);
  expect(await markAsSold('seller', car)).toMatchObject({ status: 409 });
  expect(saleCount()).toBe(before + 1);

  const confirm = (name: string) =>
    as(name)(`/listings/purchase-sales/${sale.id}/confirm-collection`, { method: 'POST' });
  // Another user gets 404, as if the sale didn't exist.
  expect((await confirm('provider')).status).toBe(404);
  const { data: first } = await confirm('buyer');
  expect(first).toMatchObject({ purchaseStatus: 'CHECKS_COMPLETE', canConfirmCollection: false });
  // The repeat must keep the first collection time.
  expect((await confirm('buyer')).data.buyerCollectedAt).toBe(first.buyerCollectedAt);
  const { data: notifications } = await as('seller')('/notifications?page=1&limit=5');
  const saleNotifications = notifications.filter(
    ({ type, entityId }: Record<string, string>) => type === 'DEAL_CLOSED' && entityId === car.id,
  );
  // One notification is for the completed sale and one for the collection. The repeated requests
  // must not add more.
  expect(saleNotifications).toHaveLength(2);
});

test('a sale at auction counts once the seller confirms the payment, and is cancelled if the buyer refuses the car', async () => {
  // Needs an active auction of this seller that already has a bid, because the test accepts a bid
  // without placing one.
  const auction = [...auctionsIn(devServer.state).values()].find(
    (one) =>
      one.status === 'ACTIVE' &&
      one.bids.length > 0 &&
      listingOf(devServer.state, one).sellerId === id('seller'),
  );
  if (!auction?.bids[0]) throw new Error('The sample data have no such auction.');
  const countSales = async () => (await as('seller')('/listings/earnings?scope=personal')).data.totalSales;
  const before = await countSales();
  const lot = listingOf(devServer.state, auction);
  // Puts the same car on Retail too, so that the end of the test can check that a refusal returns
  // both listings to draft.
  const onRetail = createLinkedListing(lot, { type: 'CLASSIFIED' });
  listingsIn(devServer.state).set(onRetail.id, onRetail);
  // Makes the dealer the bidder, so the dealer becomes the buyer when the bid is accepted.
  auction.bids[0].bidderId = id('dealer');
  const { listingId } = auction;
  await as('seller')(`/auctions/${auction.id}/accept-bid`, { body: { bidId: auction.bids[0].id } });

  // The unknown id `nothing` must be left out of the result without causing an error.
  const { data: found } = await as('dealer')(
    `/dealers/purchases/listing-lookup?listingIds=${listingId},nothing`,
  );
  expect(found).toEqual([{ listingId, id: expect.any(String) }]);
  const path = `/dealers/purchases/${found[0].id}`;
  expect((await as('dealer')(path)).data.buyerFee).toEqual({ required: true, settled: false });
  const locked = (await as('dealer')(`${path}/seller`)).data;
  expect([locked.contactUnlocked, locked.sellerPhone, locked.sellerEmail]).toEqual([
    false,
    undefined,
    undefined,
  ]);
  // Accepting a bid creates a purchase for the dealer, but doesn't yet count in the seller's
  // earnings.
  expect(await countSales()).toBe(before);

  const fee = { listingId, amount: 125, type: 'COMMISSION', currency: 'gbp' };
  const { clientSecret } = (await as('dealer')('/payments/intent', { body: fee })).data;
  await createApiClient(devServer)('/hosted/payments/confirm', { body: { clientSecret, outcome: 'paid' } });
  // The paid fee isn't enough either. The total goes up only after the seller confirms the funds
  // below.
  expect(await countSales()).toBe(before);
  await as('seller')(`/auctions/${auction.id}/seller-funds-confirmation`, { body: { confirmed: true } });
  expect(await countSales()).toBe(before + 1);
  expect((await as('dealer')(`${path}/seller`)).data.sellerEmail).toBe('seller@velostra.test');

  const reason = 'The gearbox leaks.';
  const refuse = () => as('dealer')(`/auctions/${auction.id}/refuse-after-inspection`, { body: { reason } });
  // There's no completed inspection yet, so the refusal is rejected.
  expect((await refuse()).status).toBe(409);
  // Stored directly instead of being booked and carried out. The auction id ties its result to
  // this sale.
  const inspection = newServiceJob({
    customerId: id('dealer'),
    serviceType: 'INSPECTION',
    title: 'Inspection',
    status: 'COMPLETED',
    sourceAuctionId: auction.id,
    inspectionOutcome: 'FAULTS_FOUND',
  });
  jobsIn(devServer.state).set(inspection.id, inspection);
  // The stored sale itself, which lets the test undo the collection further down.
  const sale = salesIn(devServer.state).get(found[0].id) as Sale;
  await as('dealer')(`/listings/purchase-sales/${sale.id}/confirm-collection`, { method: 'POST' });
  const newest = async () => (await as('seller')('/notifications?page=1&limit=1')).data[0];
  expect(await newest()).toMatchObject({ title: 'Your vehicle was collected', screen: 'SellerAuctions' });
  // The inspection did find faults, but a collected car can no longer be refused.
  expect(await refuse()).toMatchObject({ status: 409, message: expect.stringMatching(/handed over/) });
  // Clears the collection in the state so that the same sale can go on to a successful refusal.
  sale.collectedAt = null;
  const { data: outcome } = await refuse();
  expect(outcome).toEqual({ refused: true, refundedAmount: 125 });
  // A retry after a lost response gets the previous outcome.
  expect((await refuse()).data).toEqual(outcome);
  expect([lot.status, onRetail.status]).toEqual(['DRAFT', 'DRAFT']);
  // The buyer and the seller must both see the same approved cancellation, including the refund.
  for (const name of ['dealer', 'seller']) {
    const { data } = await as(name)('/sale-cancellations/mine');
    expect(data[0]).toMatchObject({
      status: 'APPROVED',
      reason: 'VEHICLE_FAULT',
      details: '',
      buyerFeeRefunded: true,
      listing: { title: lot.title, vrm: lot.vrm },
    });
  }
  expect(await newest()).toMatchObject({
    title: 'The buyer has refused your vehicle',
    screen: 'SellerAuctions',
  });
  // The cancelled sale leaves the seller's total, and the dealer can no longer open the purchase.
  expect(await countSales()).toBe(before);
  expect((await as('dealer')(path)).status).toBe(404);
  // The refund is a payment of its own, listed before the original fee, which stays in the history
  // as refunded.
  const [refund, paid] = (await as('dealer')('/payments/history')).data;
  expect([refund, paid]).toMatchObject([
    { type: 'REFUND', status: 'COMPLETED', amount: 125, listingId },
    { type: 'COMMISSION', status: 'REFUNDED', amount: 125, listingId },
  ]);
});
