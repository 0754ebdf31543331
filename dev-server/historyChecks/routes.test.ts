/*
 * Follows a history check from checkout to report, through the API and through the stored records.
 * Each test gets its own server, because the tests change listings, payments and faults in place.
 * Listings are picked from the sample data by their properties, not by id, and fields that an
 * outcome depends on are then set by hand.
 */
import { type DevServer, startDevServer } from '../devServer';
import { type Listing, listingsIn } from '../listings/records';
import { confirmPayment, type Payment, paymentById } from '../payments/records';
import { accountIdOf, createAccessToken, createApiClient, submitCheckout } from '../testClient';
import { historyCheckOf } from './records';

let devServer: DevServer;
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

function find(matches: (listing: Listing) => boolean): Listing {
  const listing = [...listingsIn(devServer.state).values()].find(
    (one) => one.status === 'ACTIVE' && one.type === 'CLASSIFIED' && matches(one),
  );
  if (!listing) throw new Error('The sample data have no such listing.');
  return listing;
}
const buyer = () => createApiClient(devServer, 'buyer@velostra.test');
const summary = async ({ id }: Listing) => (await buyer()(`/hpi/listing/${id}/summary`)).data;
/**
 * Cars only, because the summaries for other vehicles carry no list of checks.
 */
const hasNoCheck = (listing: Listing) =>
  !historyCheckOf(devServer.state, listing) &&
  listing.vehicleType === 'CAR' &&
  listing.bodyType !== 'CARAVAN';
const startCheckout = ({ id }: Listing, email = 'buyer@velostra.test') =>
  createApiClient(devServer, email)('/payments/hpi-checkout', { body: { listingId: id } });

test('a history check can only be paid for once, and shows its results when it is ready', async () => {
  const car = find(hasNoCheck);
  // CAT_S makes isClear false for certain, whatever else the sample car has recorded.
  Object.assign(car, { writeOffCategory: 'CAT_S', hasOutstandingFinance: false, isImported: false });
  expect(await summary(car)).toBeNull();
  // Both checkouts open before either is paid, so neither is refused at the start. The second must
  // fail later, when it is submitted.
  const [first, second] = [
    (await startCheckout(car)).data,
    (await startCheckout(car, 'provider@velostra.test')).data,
  ];
  await submitCheckout(first.url, 'paid');
  expect(await summary(car)).toEqual({ status: 'PENDING', format: 'ADMIN', vrm: car.vrm });

  expect((await submitCheckout(second.url, 'paid')).status).toBe(402);
  expect(await startCheckout(car)).toMatchObject({
    status: 409,
    message: expect.stringMatching(/already has a history check/),
  });

  const check = historyCheckOf(devServer.state, car);
  // Ends the 20-second wait at once. It works because historyCheckOf returns the stored object for
  // a paid check, not a copy.
  if (check) check.readyAt = new Date().toISOString();
  expect(await summary(car)).toMatchObject({
    status: 'COMPLETED',
    format: 'ADMIN',
    isClear: false,
    hasPdf: true,
    report: {
      checks: { stolen: { passed: true }, writeOff: { passed: false, note: expect.stringMatching(/Cat S/) } },
    },
  });
});

test("a second check can't be bought while the payment for the first is being confirmed", async () => {
  const car = find(hasNoCheck);
  // A minute is longer than the test should take, so the payment stays unconfirmed throughout.
  devServer.faults.set({ confirmPaymentsAfterMs: 60_000 });
  await submitCheckout((await startCheckout(car)).data.url, 'paid');
  expect(await summary(car)).toBeNull();
  // A different account is refused too, because the pending payment is looked up by listing and
  // not by payer.
  expect(await startCheckout(car, 'provider@velostra.test')).toMatchObject({
    status: 409,
    message: expect.stringMatching(/being confirmed/),
  });
});

test('refunds a check if the vehicle was withdrawn before the payment was confirmed', async () => {
  const car = find(hasNoCheck);
  const { url } = (await startCheckout(car)).data;
  devServer.faults.set({ confirmPaymentsAfterMs: 60_000 });
  await submitCheckout(url, 'paid');
  car.status = 'WITHDRAWN';
  // The last part of the checkout URL is the payment's id.
  const payment = paymentById(devServer.state, url.split('/').at(-1)) as Payment;
  // Confirms by hand instead of waiting for the minute to pass, after the listing has been
  // withdrawn.
  confirmPayment(payment);
  expect([historyCheckOf(devServer.state, car), payment.status]).toEqual([undefined, 'REFUNDED']);
});

test("the seller can buy a check for a vehicle that isn't for sale, but buyers can't", async () => {
  const car = find(hasNoCheck);
  const { url } = (await startCheckout(car)).data;
  car.status = 'WITHDRAWN';
  expect((await submitCheckout(url, 'paid')).status).toBe(402);
  expect(historyCheckOf(devServer.state, car)).toBeUndefined();
  // Finds another car, since the first is no longer ACTIVE.
  const draft = find(hasNoCheck);
  Object.assign(draft, { sellerId: accountIdOf(devServer, 'seller@velostra.test'), status: 'DRAFT' });
  await submitCheckout((await startCheckout(draft, 'seller@velostra.test')).data.url, 'paid');
  expect(historyCheckOf(devServer.state, draft)).toBeDefined();
});

test('the larger packages include a check, except for caravans', async () => {
  const packaged = find(({ badgeTier, vehicleType }) => badgeTier === 'PREMIUM' && vehicleType === 'CAR');
  // Complete without any wait, because a package's check is dated from the listing's creation.
  expect(await summary(packaged)).toMatchObject({ status: 'COMPLETED' });
  const caravan = find(({ bodyType }) => bodyType === 'CARAVAN');
  // Gives the caravan a package that would otherwise include a check, so that its body type is
  // what rules it out.
  caravan.badgeTier = 'PREMIUM';
  expect(await summary(caravan)).toBeNull();
  expect(await startCheckout(caravan)).toMatchObject({
    status: 409,
    message: expect.stringMatching(/caravans/),
  });
});

test('only signed-in users can download a report, if there is one', async () => {
  const download = (listing: Listing, headers = {}) =>
    fetch(`${devServer.origin}/hpi/listing/${listing.id}/pdf`, { headers });
  const authorization = `Bearer ${createAccessToken(devServer, 'buyer@velostra.test')}`;
  // The sample motorcycle must have been listed within the last 30 days. An older one would get
  // the older format, which has no PDF, and the download would answer 404.
  const motorcycle = find(({ vehicleType }) => vehicleType === 'MOTORCYCLE');
  motorcycle.badgeTier = 'STANDARD';
  expect((await download(motorcycle)).status).toBe(401);
  const response = await download(motorcycle, { authorization });
  expect(response.headers.get('content-type')).toBe('application/pdf');
  expect(await response.text()).toMatch(/^%PDF-1\.4[\s\S]*Vehicle history report[\s\S]*%%EOF\n$/);
  expect((await download(find(hasNoCheck), { authorization })).status).toBe(404);
});
