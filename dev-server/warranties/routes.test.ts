/*
 * Exercises the warranty routes from quote to payment and expiry through API clients that act as a
 * guest or as a signed-in account. All the tests share one dev server, so orders made by one test
 * are still there in the next, and fresh credentials keep them apart. Where a request can't bring
 * about a situation, such as a quote running out, the test changes the order in the server's state
 * directly.
 */
import { randomBytes, randomUUID } from 'node:crypto';
import { type DevServer, startDevServer } from '../devServer';
import { ukDay } from '../kit/time';
import { isPublic, type Listing, listingsIn } from '../listings/records';
import { confirmPayment, type Payment } from '../payments/records';
import { createApiClient, submitCheckout } from '../testClient';
import { NO_TOKEN, warrantyOrdersIn } from './records';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startDevServer();
});
afterAll(() => devServer.close());

const headers = { 'x-csrf-token': 'velostra-cover' };
const guest = () => createApiClient(devServer);
const buyer = () => createApiClient(devServer, 'buyer@velostra.test');
/**
 * The server takes the order's id from `requestId`, so the caller knows the id before it sends
 * anything. 32 random bytes give 64 lower-case hex digits, the exact form that the route accepts
 * as a token.
 */
const createCredentials = () => ({ requestId: randomUUID(), accessToken: randomBytes(32).toString('hex') });

/**
 * Builds a new object on every call, so a test can change a field without affecting the others.
 * The start date has to be today or later, which is why it is worked out at the time of the call
 * and not written as a fixed date.
 */
const createQuoteRequest = () => ({
  customer: {
    title: 'Ms',
    firstName: 'Hannah',
    lastName: 'Whitmore',
    email: 'hannah@mail.test',
    phone: '07700 900214',
    addressLine1: '2 Cold Bath Road',
    addressLine2: '',
    town: 'Harrogate',
    county: '',
    postcode: 'HG2 0NA',
  },
  vehicle: {
    vrm: 'TK20UVX',
    make: 'Skoda',
    model: 'Karoq',
    mileage: 31_000,
    engineCc: 1498,
    fuelType: 'PETROL',
    firstRegistrationDate: '2020-06-12',
    retailValuePence: 1_649_500,
    origin: 'UK',
    serviceHistory: 'FULL',
    purchaseDate: '2026-12-01',
    requestedStartDate: ukDay(Date.now()),
    knownFaults: 'NONE',
    faultDetails: '',
    detailsConfirmed: true,
  },
  selection: {
    vehicleCategory: 'SUV',
    months: 12,
    repairLimit: 1000,
    labourRate: 100,
    extras: ['AIRBAGS', 'AIRBAGS'],
  },
  consent: true,
});

/**
 * The credentials are spread last, so they win over fields of the same name in the body.
 */
const requestQuote = (credentials: object, body: object = createQuoteRequest(), call = guest()) =>
  call('/warranties/quotes', { body: { ...body, ...credentials }, headers });

const getOrder = ({ requestId, accessToken }: ReturnType<typeof createCredentials>) =>
  guest()(`/warranties/orders/${requestId}`, { headers: { 'x-warranty-token': accessToken } });

test('the server calculates the price, and sending a request twice creates one order', async () => {
  const credentials = createCredentials();
  const expected = { id: credentials.requestId };
  expect((await requestQuote(credentials)).data).toEqual(expected);
  // The body is built afresh here but has the same content, so the server recognises a retry and
  // answers with the same id.
  expect((await requestQuote(credentials)).data).toEqual(expected);
  // The total is 65,750 pence. The request contains no price, so the figure can only come from the
  // server's own calculation.
  expect((await getOrder(credentials)).data).toMatchObject({
    status: 'QUOTED',
    totalPence: 44_500 - 3000 + 22_250 + 2000,
  });
  const other = createQuoteRequest();
  other.customer.phone = '07700 900215';
  // The token is right but the phone number differs from the stored request, so this counts as a
  // conflict and not as a retry.
  expect((await requestQuote(credentials, other)).status).toBe(409);
  // With a different token the order is reported as not found, before its details are compared.
  // The caller doesn't learn that the id is taken.
  expect((await requestQuote({ ...createCredentials(), requestId: credentials.requestId })).status).toBe(404);
  // `NO_TOKEN` has 64 hex digits and so passes the format check. The handler has to refuse it by
  // value.
  expect((await requestQuote({ ...createCredentials(), accessToken: NO_TOKEN })).status).toBe(400);
  // The body is valid, so the 403 comes from the missing `x-csrf-token` header alone.
  expect(
    (await guest()('/warranties/quotes', { body: { ...createQuoteRequest(), ...createCredentials() } }))
      .status,
  ).toBe(403);
});

test("the price of a vehicle at auction isn't used as its value", async () => {
  const listings = [...listingsIn(devServer.state).values()].filter(isPublic);
  const getPrices = async (type: Listing['type']) => {
    // A price above zero is needed, or the comparisons below would prove little.
    const { id, price } = listings.find((one) => one.type === type && one.price > 0) as Listing;
    const { data } = await createApiClient(devServer, 'rival@velostra.test')(`/warranties/listing/${id}`);
    return { price, read: data.price };
  };
  expect((await getPrices('AUCTION')).read).toBeNull();
  const retail = await getPrices('CLASSIFIED');
  expect(retail.read).toBe(retail.price);
});

test('only the owner, or someone with the token, can open an order', async () => {
  const credentials = createCredentials();
  // The order's email address is Hannah's, but the buyer is signed in, so the order gets the
  // buyer's account id. From then on that id decides who the owner is, and the email address is
  // ignored.
  await requestQuote(credentials, createQuoteRequest(), buyer());
  const path = `/warranties/orders/${credentials.requestId}`;
  const readWith = async (token?: string, call = guest()) =>
    (await call(path, { headers: token ? { 'x-warranty-token': token } : undefined })).status;
  expect(await readWith(credentials.accessToken)).toBe(200);
  // Without the header, the token falls back to `NO_TOKEN`, so access rests on the buyer's account
  // alone.
  expect(await readWith(undefined, buyer())).toBe(200);
  expect(await readWith()).toBe(404);
  expect(await readWith(NO_TOKEN)).toBe(404);
  // The format of the header isn't checked when reading an order. Any text is hashed to 32 bytes
  // first, so the comparison gets two buffers of equal length and ends in a 404 instead of
  // throwing.
  expect(await readWith('no token at all')).toBe(404);
  expect(
    await readWith(createCredentials().accessToken, createApiClient(devServer, 'seller@velostra.test')),
  ).toBe(404);

  // The checkout body must contain a well-formed token, so an owner who has none sends `NO_TOKEN`
  // and is recognised by the account.
  const pay = (accessToken: string, call = guest()) =>
    call(`${path}/checkout`, { body: { accessToken }, headers });
  expect((await pay(NO_TOKEN)).status).toBe(404);
  expect((await pay(NO_TOKEN, buyer())).status).toBe(200);
});

test('a guest finds the order again by signing in with the same email address', async () => {
  const credentials = createCredentials();
  const order = createQuoteRequest();
  // The capitals differ from the address that the seller signs in with, so this also proves that
  // the match ignores case.
  order.customer.email = 'Seller@Velostra.test';
  await requestQuote(credentials, order);
  const path = `/warranties/orders/${credentials.requestId}`;
  const { accessToken } = credentials;
  await submitCheckout(
    (await guest()(`${path}/checkout`, { body: { accessToken }, headers })).data.url,
    'paid',
  );
  // The order has no owner id, so the email about the payment is what tells the guest the order's
  // reference.
  expect(devServer.outbox.latest(order.customer.email)?.text.join()).toContain(credentials.requestId);

  // Checks both ways to an order, the list of the account's own orders and the direct path.
  // Neither call sends the token.
  const opens = async (call: ReturnType<typeof guest>) => [
    (await call('/warranties/mine')).data.some(({ id }: { id: string }) => id === credentials.requestId),
    (await call(path)).status,
  ];
  expect(await opens(createApiClient(devServer, 'seller@velostra.test'))).toEqual([true, 200]);
  expect(await opens(buyer())).toEqual([false, 404]);
});

test("a warranty can't be paid twice, even while the payment is being confirmed", async () => {
  const credentials = createCredentials();
  await requestQuote(credentials, createQuoteRequest(), buyer());
  const pay = () =>
    guest()(`/warranties/orders/${credentials.requestId}/checkout`, {
      body: { accessToken: credentials.accessToken },
      headers,
    });
  const status = async () =>
    (await buyer()('/warranties/mine')).data.find(({ id }: { id: string }) => id === credentials.requestId)
      .status;

  const { url } = (await pay()).data;
  await submitCheckout(url, 'declined');
  // A declined attempt leaves the payment open, so the checkout gives out the same URL again
  // instead of requesting a second payment.
  expect((await pay()).data.url).toBe(url);
  // Ten minutes is far longer than the test runs, so the payment stays unconfirmed until
  // `confirmPayment` is called below.
  devServer.faults.set({ confirmPaymentsAfterMs: 600_000 });
  await submitCheckout(url, 'paid');
  // The order's own status changes only when the payment is confirmed, so the block on paying
  // again has to come from the payment's status.
  expect(await status()).toBe('CHECKOUT_PENDING');
  expect(await pay()).toMatchObject({ status: 409, message: expect.stringContaining('Do not pay again') });
  confirmPayment(warrantyOrdersIn(devServer.state).get(credentials.requestId)?.payment as Payment);
  expect(await status()).toBe('PAID');
  expect((await pay()).status).toBe(409);
  expect(devServer.outbox.latest('hannah@mail.test')?.subject).toContain('Skoda Karoq');
});

test("an expired quote can't be paid, even on a checkout page that was opened before", async () => {
  const credentials = createCredentials();
  await requestQuote(credentials);
  const checkout = `/warranties/orders/${credentials.requestId}/checkout`;
  const sent = { body: { accessToken: credentials.accessToken }, headers };
  const { url } = (await guest()(checkout, sent)).data;
  const order = warrantyOrdersIn(devServer.state).get(credentials.requestId);
  // The map holds the order itself, so this change takes effect at once. One millisecond in the
  // past is enough to make the quote expire.
  if (order) order.expiresAt = new Date(Date.now() - 1).toISOString();
  // The payment asks the order whether it is still due. An expired order no longer counts as
  // `CHECKOUT_PENDING`, so the old page can't take the money.
  expect((await submitCheckout(url, 'paid')).status).toBe(402);
  expect((await guest()(checkout, sent)).status).toBe(409);
  expect((await getOrder(credentials)).data.status).toBe('EXPIRED');
});
