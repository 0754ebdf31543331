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
const newPair = () => ({ requestId: randomUUID(), accessToken: randomBytes(32).toString('hex') });

const asked = () => ({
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

const quote = (pair: object, body: object = asked(), call = guest()) =>
  call('/warranties/quotes', { body: { ...body, ...pair }, headers });

const read = ({ requestId, accessToken }: ReturnType<typeof newPair>) =>
  guest()(`/warranties/orders/${requestId}`, { headers: { 'x-warranty-token': accessToken } });

test('the marketplace prices the cover, and makes one order of a request that is sent twice', async () => {
  const pair = newPair();
  const made = { id: pair.requestId };
  expect((await quote(pair)).data).toEqual(made);
  expect((await quote(pair)).data).toEqual(made);
  expect((await read(pair)).data).toMatchObject({
    status: 'QUOTED',
    totalPence: 44_500 - 3000 + 22_250 + 2000,
  });
  const other = asked();
  other.customer.phone = '07700 900215';
  expect((await quote(pair, other)).status).toBe(409);
  expect((await quote({ ...newPair(), requestId: pair.requestId })).status).toBe(404);
  expect((await quote({ ...newPair(), accessToken: NO_TOKEN })).status).toBe(400);
  expect((await guest()('/warranties/quotes', { body: { ...asked(), ...newPair() } })).status).toBe(403);
});

test('the seller’s valuation of a vehicle in an auction isn’t filled in as its value', async () => {
  const listings = [...listingsIn(devServer.state).values()].filter(isPublic);
  const priceRead = async (type: Listing['type']) => {
    const { id, price } = listings.find((one) => one.type === type && one.price > 0) as Listing;
    const { data } = await createApiClient(devServer, 'rival@velostra.test')(`/warranties/listing/${id}`);
    return { price, read: data.price };
  };
  expect((await priceRead('AUCTION')).read).toBeNull();
  const retail = await priceRead('CLASSIFIED');
  expect(retail.read).toBe(retail.price);
});

test('an order opens for its token or its owner, and for nobody else', async () => {
  const pair = newPair();
  await quote(pair, asked(), buyer());
  const path = `/warranties/orders/${pair.requestId}`;
  const readWith = async (token?: string, call = guest()) =>
    (await call(path, { headers: token ? { 'x-warranty-token': token } : undefined })).status;
  expect(await readWith(pair.accessToken)).toBe(200);
  expect(await readWith(undefined, buyer())).toBe(200);
  expect(await readWith()).toBe(404);
  expect(await readWith(NO_TOKEN)).toBe(404);
  expect(await readWith('no token at all')).toBe(404);
  expect(await readWith(newPair().accessToken, createApiClient(devServer, 'seller@velostra.test'))).toBe(404);

  const pay = (accessToken: string, call = guest()) =>
    call(`${path}/checkout`, { body: { accessToken }, headers });
  expect((await pay(NO_TOKEN)).status).toBe(404);
  expect((await pay(NO_TOKEN, buyer())).status).toBe(200);
});

test('a guest finds the order again by signing in with its e-mail address', async () => {
  const pair = newPair();
  const order = asked();
  order.customer.email = 'Seller@Velostra.test';
  await quote(pair, order);
  const path = `/warranties/orders/${pair.requestId}`;
  const { accessToken } = pair;
  await submitCheckout(
    (await guest()(`${path}/checkout`, { body: { accessToken }, headers })).data.url,
    'paid',
  );
  expect(devServer.outbox.latest(order.customer.email)?.text.join()).toContain(pair.requestId);

  const opens = async (call: ReturnType<typeof guest>) => [
    (await call('/warranties/mine')).data.some(({ id }: { id: string }) => id === pair.requestId),
    (await call(path)).status,
  ];
  expect(await opens(createApiClient(devServer, 'seller@velostra.test'))).toEqual([true, 200]);
  expect(await opens(buyer())).toEqual([false, 404]);
});

test('a warranty is paid once, also while the payment is being confirmed', async () => {
  const pair = newPair();
  await quote(pair, asked(), buyer());
  const pay = () =>
    guest()(`/warranties/orders/${pair.requestId}/checkout`, {
      body: { accessToken: pair.accessToken },
      headers,
    });
  const status = async () =>
    (await buyer()('/warranties/mine')).data.find(({ id }: { id: string }) => id === pair.requestId).status;

  const { url } = (await pay()).data;
  await submitCheckout(url, 'declined');
  expect((await pay()).data.url).toBe(url);
  devServer.faults.set({ confirmPaymentsAfterMs: 600_000 });
  await submitCheckout(url, 'paid');
  expect(await status()).toBe('CHECKOUT_PENDING');
  expect(await pay()).toMatchObject({ status: 409, message: expect.stringContaining('Do not pay again') });
  confirmPayment(warrantyOrdersIn(devServer.state).get(pair.requestId)?.payment as Payment);
  expect(await status()).toBe('PAID');
  expect((await pay()).status).toBe(409);
  expect(devServer.outbox.latest('hannah@mail.test')?.subject).toContain('Skoda Karoq');
});

test('a quote that has run out can’t be paid, on a page that is open already either', async () => {
  const pair = newPair();
  await quote(pair);
  const checkout = `/warranties/orders/${pair.requestId}/checkout`;
  const sent = { body: { accessToken: pair.accessToken }, headers };
  const { url } = (await guest()(checkout, sent)).data;
  const order = warrantyOrdersIn(devServer.state).get(pair.requestId);
  if (order) order.expiresAt = new Date(Date.now() - 1).toISOString();
  expect((await submitCheckout(url, 'paid')).status).toBe(402);
  expect((await guest()(checkout, sent)).status).toBe(409);
  expect((await read(pair)).data.status).toBe('EXPIRED');
});
