import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import type { DevServer } from '@/dev-server/devServer';
import { historyCheckOf } from '@/dev-server/historyChecks/records';
import { type Listing, listingsIn } from '@/dev-server/listings/records';
import { submitCheckout } from '@/dev-server/testClient';
import { openDocument } from '@/platform/openDocument';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { type HistoryCheck, useHistoryCheck } from './useHistoryCheck';

const mockNavigation = { isFocused: () => true };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useNavigation: () => mockNavigation,
}));
jest.mock('@/platform/openDocument');

let devServer: DevServer;

/** Timeouts are 15 times shorter in this file. */
const { setTimeout: realSetTimeout } = globalThis;
beforeAll(async () => {
  devServer = await startTestDevServer();
  globalThis.setTimeout = ((callback: () => void, delay = 0) =>
    realSetTimeout(callback, delay / 15)) as typeof setTimeout;
  await act(() => useAuthStore.getState().login('buyer@velostra.test', 'velostra'));
});
afterAll(() => {
  globalThis.setTimeout = realSetTimeout;
  return devServer.close();
});
beforeEach(() => devServer.faults.set());

const usedIds = new Set<string>();
function findUncheckedCar(): Listing {
  const car = [...listingsIn(devServer.state).values()].find(
    (listing) =>
      !usedIds.has(listing.id) &&
      listing.status === 'ACTIVE' &&
      listing.vehicleType === 'CAR' &&
      !historyCheckOf(devServer.state, listing),
  );
  usedIds.add(car?.id ?? '');
  return car as Listing;
}

type Page = { current: HistoryCheck };

async function open(car: Listing): Promise<Page> {
  const page = renderHook(() => useHistoryCheck({ id: car.id, vrm: car.vrm })).result;
  await waitFor(() => expect(page.current.stage).not.toBe('unknown'));
  return page;
}

/** Starts a purchase, and returns the URL of the checkout page. */
async function openCheckout(page: Page): Promise<string> {
  act(() => page.current.handleHpiCheck());
  await waitFor(() => expect(page.current.checkoutUrl).not.toBeNull());
  return page.current.checkoutUrl as string;
}

const waitUntilSettled = (page: Page) =>
  waitFor(() => expect(page.current.isBuying).toBe(false), { timeout: 4000 });

test('buys a history check, shows the report and opens its PDF', async () => {
  const car = findUncheckedCar();
  const page = await open(car);
  await submitCheckout(await openCheckout(page), 'paid');
  await act(() => page.current.handleHpiCheckoutSuccess());
  expect(page.current).toMatchObject({ stage: 'preparing', checkoutUrl: null, report: { visible: true } });

  Object.assign(historyCheckOf(devServer.state, car) ?? {}, { readyAt: new Date().toISOString() });
  await act(() => page.current.reload());
  expect(page.current.stage).toMatch(/clear|adverse/);

  devServer.faults.set({ failPaths: '/pdf' });
  act(() => page.current.handleOpenHpiPdf());
  await waitFor(() => expect(page.current.message).toBe('Could not download the report PDF.'));
  devServer.faults.set();
  act(() => page.current.handleOpenHpiPdf());
  await waitFor(() => expect(openDocument).toHaveBeenCalled());
  const [name, content] = jest.mocked(openDocument).mock.lastCall ?? [];
  expect(name).toBe(`Velostra_Vehicle_History_Report_${car.vrm.replace(' ', '')}.pdf`);
  expect(Buffer.from(content as ArrayBuffer).toString()).toMatch(/^%PDF/);
});

test('never asks for a second payment while the first one is being confirmed, even on a new page', async () => {
  const car = findUncheckedCar();
  const page = await open(car);
  devServer.faults.set({ confirmPaymentsAfterMs: 60_000 });
  await submitCheckout(await openCheckout(page), 'paid');
  await act(() => page.current.handleHpiCheckoutSuccess());
  expect(page.current).toMatchObject({
    stage: 'confirming',
    message: expect.stringMatching(/still generating/),
  });

  // From now on, any request for a payment would fail.
  devServer.faults.set({ failPaths: 'POST /payments' });
  for (const current of [page, await open(car)]) {
    await waitFor(() => expect(current.current.stage).toBe('confirming'));
    act(() => current.current.handleHpiCheck());
    await waitUntilSettled(current);
    expect(current.current).toMatchObject({
      checkoutUrl: null,
      message: expect.stringMatching(/still generating/),
    });
  }
});

test('returns to the same checkout if the app missed a payment, so that the user can’t pay twice', async () => {
  const page = await open(findUncheckedCar());
  const checkout = await openCheckout(page);
  devServer.faults.set({ confirmPaymentsAfterMs: 60_000 });
  await submitCheckout(checkout, 'paid');
  act(() => page.current.closeCheckout());
  expect(await openCheckout(page)).toBe(checkout);
  expect((await fetch(checkout)).url).toMatch(/checkout\/success$/);
});

test('opens another checkout if the registration has changed', async () => {
  const car = findUncheckedCar();
  const checkout = await openCheckout(await open(car));
  expect(await openCheckout(await open({ ...car, vrm: 'AB12 CDE' }))).not.toBe(checkout);
});

test('ignores a report for a previous registration, also while a new check is being paid', async () => {
  const previousVrmReport = { status: 'COMPLETED', format: 'LEGACY', isClear: true, vrm: 'AB12 CDE' };
  const { fetch } = globalThis;
  globalThis.fetch = async (input, init) =>
    /\/summary$/.test(String(input))
      ? Response.json({ success: true, data: previousVrmReport })
      : fetch(input, init);
  const page = await open(findUncheckedCar());
  expect(page.current.stage).toBe('none');
  const checkout = await openCheckout(page);
  await submitCheckout(checkout, 'paid');
  act(() => page.current.closeCheckout());
  expect(await openCheckout(page)).toBe(checkout);
  globalThis.fetch = fetch;
});

test('starts no payment if an existing check can’t be looked up', async () => {
  const page = await open(findUncheckedCar());
  devServer.faults.set({ failPaths: '/summary' });
  act(() => page.current.handleHpiCheck());
  await waitFor(() => expect(page.current.message).toMatch(/No payment was started/));
  expect(page.current.checkoutUrl).toBeNull();
});

test('shows a report that has become available instead of selling one', async () => {
  const car = findUncheckedCar();
  const page = await open(car);
  car.badgeTier = 'PREMIUM';
  act(() => page.current.handleHpiCheck());
  await waitFor(() => expect(page.current.report.visible).toBe(true));
  expect(page.current.stage).toMatch(/clear|adverse/);
});
