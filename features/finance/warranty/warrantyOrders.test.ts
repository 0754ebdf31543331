/*
 * Runs the warranty API functions against a development server that all tests here share, then
 * checks `orderStage` on its own with fixed times. The order tests cover the whole path from a
 * quote to its checkout, including the token in secure storage. Each of them creates its own
 * requester and so doesn't depend on another test's orders.
 */
import type { DevServer } from '@/dev-server/devServer';
import { warrantyOrdersIn } from '@/dev-server/warranties/records';
import { secureStorage } from '@/platform/secureStorage';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { orderStage } from './orderRules';
import type { WarrantyOrder } from './warrantyApi';
import * as api from './warrantyApi';
import type { WarrantyPayload } from './warrantyQuote';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

/**
 * This is already in the API's format, as `warrantyPayload` would return it, so no form is
 * involved.
 */
const quote: WarrantyPayload = {
  customer: {
    title: 'Mr',
    firstName: 'Idris',
    lastName: 'Cole',
    email: 'idris@mail.test',
    phone: '07700 900333',
    addressLine1: '8 Quay Street',
    addressLine2: '',
    town: 'Cardiff',
    county: '',
    postcode: 'CF10 1EA',
  },
  vehicle: {
    vrm: 'JE19KRW',
    make: 'Mazda',
    model: 'MX-5',
    mileage: 22_000,
    engineCc: 1496,
    fuelType: 'PETROL',
    firstRegistrationDate: '2019-05-02',
    manufactureDate: undefined,
    retailValuePence: 1_500_000,
    origin: 'UK',
    serviceHistory: 'FULL',
    lastServiceDate: undefined,
    lastServiceMileage: undefined,
    purchaseDate: '2026-12-01',
    requestedStartDate: '2099-01-01',
    knownFaults: 'NONE',
    faultDetails: '',
    detailsConfirmed: true,
  },
  selection: { vehicleCategory: 'CAR', months: 12, repairLimit: 2000, labourRate: 75, extras: [] },
  consent: true,
};

/**
 * Changes the record inside the server directly, moving its expiry to 1970. An unknown id changes
 * nothing.
 */
const expireOrder = (id: string) =>
  Object.assign(warrantyOrdersIn(devServer.state).get(id) ?? {}, { expiresAt: new Date(0).toISOString() });

test('sending a form again returns its order, or a new one if that has expired', async () => {
  // Keep one requester for the whole test: it remembers which request id belongs to the form.
  const requestQuote = api.createQuoteRequester();
  const first = await requestQuote(quote);
  expect(await requestQuote(quote)).toBe(first);
  expireOrder(first);
  const second = await requestQuote(quote);
  expect(second).not.toBe(first);
  // The base price for a car is 36,000 pence, and the £2,000 limit and £75 rate add nothing.
  expect(await api.getWarrantyOrder(second)).toMatchObject({ status: 'QUOTED', totalPence: 36_000 });
  // Changing a single answer makes it another form, so it gets another order even though the
  // second is still open.
  expect(await requestQuote({ ...quote, selection: { ...quote.selection, labourRate: 100 } })).not.toBe(
    second,
  );
});

test('a guest can only open and pay for an order on the device that created it', async () => {
  const id = await api.createQuoteRequester()(quote);
  expect((await api.getWarrantyOrder(id)).id).toBe(id);
  expect(await api.startWarrantyCheckout(id)).toContain('/checkout-pages/pay/');
  // Removing the token puts this device in the position of one that never created the order.
  await secureStorage.removeItem(api.tokenKey(id));
  await expect(api.getWarrantyOrder(id)).rejects.toThrow('could not be found');
  await expect(api.startWarrantyCheckout(id)).rejects.toThrow('could not be found');
});

// A quote is closed from the very millisecond it expires, 1000, while a pending checkout stays
// payable then. Unknown statuses count as ordered.
test.each([
  ['QUOTED', 1001, 'payable'],
  ['CHECKOUT_PENDING', 1001, 'payable'],
  ['QUOTED', 1000, 'closed'],
  ['CHECKOUT_PENDING', 1000, 'payable'],
  ['PAYMENT_FAILED', 1001, 'closed'],
  ['PAID', 999, 'ordered'],
  ['A_LATER_WORD', 999, 'ordered'],
])('an order with the status %s that expires at %s is %s at 1000', (status, expires, stage) => {
  const order = { status, expiresAt: new Date(expires).toISOString() } as WarrantyOrder;
  expect(orderStage(order, 1000)).toBe(stage);
});
