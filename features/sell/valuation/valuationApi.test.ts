/*
 * Checks how a valuation request is written as a query and which responses count as a valuation.
 * The response tests replace the global `fetch`, and the timeout test also fakes the timers, so
 * `afterEach` restores both to keep the tests independent.
 */
import { getVehicleValuation, valuationQuery } from './valuationApi';

const vehicle = { make: 'Land Rover', model: 'Defender', year: 2019, mileage: 45_000 };

test('leaves out empty values, but not `false`', () => {
  expect(
    valuationQuery({
      ...vehicle,
      variant: '',
      doors: 0,
      features: [],
      ulezCompliant: false,
      isImported: false,
      registration: 'KY19ZRD',
    }),
  ).toBe(
    'make=Land+Rover&model=Defender&year=2019&mileage=45000&ulezCompliant=false&isImported=false&registration=KY19ZRD',
  );
});

const { fetch } = globalThis;
afterEach(() => {
  globalThis.fetch = fetch;
  jest.useRealTimers();
});

const quote = (marketValue: unknown) => ({ success: true, data: { auction: { marketValue } } });

// The market value may be a number or numeric text, but must be above zero, and both the HTTP
// status and the `success` flag must agree.
test.each([
  [200, quote(9000), true],
  [200, quote('9000'), true],
  [200, quote(0), false],
  [200, quote('soon'), false],
  [200, { ...quote(9000), success: false }, false],
  [200, { success: true, data: {} }, false],
  [200, null, false],
  [500, quote(9000), false],
])('a response with status %d and body %j is a valuation: %s', async (status, body, isQuote) => {
  const fetchMock = jest.fn(
    async (..._: Parameters<typeof fetch>) => new Response(JSON.stringify(body), { status }),
  );
  globalThis.fetch = fetchMock;
  const request = getVehicleValuation(vehicle);
  if (isQuote) expect(await request).toEqual(body && 'data' in body && body.data);
  else await expect(request).rejects.toThrow('VALUATION_UNAVAILABLE');
  // No Authorization header is sent.
  expect(fetchMock.mock.lastCall?.[1]?.headers).toEqual({ 'Content-Type': 'application/json' });
});

test('fails with VALUATION_TIMEOUT after 65 seconds', async () => {
  jest.useFakeTimers();
  // This request never settles, so only the timeout can end it.
  globalThis.fetch = () => new Promise(() => {});
  // The expectation is attached before the clock moves, so the rejection already has a handler
  // when it happens.
  const request = expect(getVehicleValuation(vehicle)).rejects.toThrow('VALUATION_TIMEOUT');
  jest.advanceTimersByTime(65_000);
  await request;
});
