import { useAuthStore } from '@/core/session/authStore';
import { type Auction, auctionsIn } from '@/dev-server/auctions/records';
import type { DevServer } from '@/dev-server/devServer';
import { confirmPayment, type Payment, paymentBySecret } from '@/dev-server/payments/records';
import { accountIdOf, createApiClient } from '@/dev-server/testClient';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import * as fees from './feePayment';

/** What the person does in the card provider's sheet. */
const mockSheet = jest.fn();
jest.mock('@/platform/paymentSheet', () => ({
  preparePaymentSheet: async (payment: { clientSecret: string }) => () => mockSheet(payment.clientSecret),
}));

let devServer: DevServer;

beforeAll(async () => {
  devServer = await startTestDevServer();
});
beforeEach(async () => {
  mockSheet.mockReset().mockImplementation(async (clientSecret: string) => {
    await createApiClient(devServer)('/hosted/payments/confirm', { body: { clientSecret, outcome: 'paid' } });
    return 'paid';
  });
  await useAuthStore.getState().login('dealer@velostra.test', 'velostra');
});
afterEach(() => {
  devServer.faults.set();
  devServer.reset();
});
afterAll(() => devServer.close());

const texts = {
  stillPending: 'Still pending.',
  unreachable: { title: 'Unreachable', message: 'Don’t pay again.' },
};

/** Each call gives another auction whose fee the dealership owes. */
const usedIds = new Set<string>();
function getWonAuction(): Auction {
  const winner = accountIdOf(devServer, 'dealer@velostra.test');
  const auction = [...auctionsIn(devServer.state).values()].find(
    (one) => !usedIds.has(one.id) && one.status === 'ENDED' && one.winnerId,
  ) as Auction;
  usedIds.add(auction.id);
  const buyerFeeDeadlineAt = new Date(Date.now() + 60_000).toISOString();
  return Object.assign(auction, { winnerId: winner, buyerFeePaid: false, buyerFeeDeadlineAt });
}

const lotOf = ({ id, listingId }: Auction) => ({ auctionId: id, listingId });
const pay = (auction: Auction, isPageOpen = true) =>
  fees.payBuyerFee(lotOf(auction), texts, () => isPageOpen);

test('a fee is paid once, however slow its confirmation is, and can be confirmed after its deadline', async () => {
  const auction = getWonAuction();
  devServer.faults.set({ confirmPaymentsAfterMs: 3_600_000 });
  expect(await pay(auction)).toMatchObject({ title: 'Payment submitted — confirmation pending' });
  auction.buyerFeeDeadlineAt = new Date().toISOString();

  // Whatever the marketplace would sell, the app asks for nothing more.
  devServer.faults.set({ failPaths: 'POST /payments/intent' });
  expect(await fees.loadFeeProgress(lotOf(auction))).toBe('paid');
  expect(await pay(auction)).toEqual({ title: 'Payment confirmation pending', message: 'Still pending.' });
  devServer.faults.set({ failPaths: 'reconcile' });
  expect(await pay(auction)).toBe(texts.unreachable);

  devServer.faults.set();
  confirmPayment(paymentBySecret(devServer.state, mockSheet.mock.lastCall[0]) as Payment);
  expect(await pay(auction)).toBe('paid');
  expect(await fees.loadFeeProgress(lotOf(auction))).toBeNull();
  expect(mockSheet).toHaveBeenCalledTimes(1);
});

/** The money is taken, but the sheet says that something went wrong. */
function loseSheetResult() {
  const payInSheet = mockSheet.getMockImplementation();
  mockSheet.mockImplementationOnce(async (secret) => {
    await payInSheet?.(secret);
    throw new Error('The connection was lost.');
  });
}

test('a payment whose news was lost counts at once', async () => {
  loseSheetResult();
  expect(await pay(getWonAuction())).toBe('paid');
});

test('a fee that a colleague has paid meanwhile counts as paid', async () => {
  expect(await pay(Object.assign(getWonAuction(), { buyerFeePaid: true }))).toBe('paid');
  expect(mockSheet).not.toHaveBeenCalled();
});

test('a payment whose news was lost is found before another one begins', async () => {
  const auction = getWonAuction();
  loseSheetResult();
  devServer.faults.set({ failPaths: 'reconcile' });
  expect(await pay(auction)).toMatchObject({ title: 'Payment not confirmed' });
  await expect(pay(auction)).rejects.toMatchObject({ status: 500 });
  devServer.faults.set();
  expect(await pay(auction)).toBe('paid');
  expect(mockSheet).toHaveBeenCalledTimes(1);
});

test('while a payment whose news was lost is being confirmed, no other can be made', async () => {
  const auction = getWonAuction();
  loseSheetResult();
  devServer.faults.set({ confirmPaymentsAfterMs: 3_600_000 });
  await pay(auction);
  expect(await pay(auction)).toEqual({ title: 'Payment confirmation pending', message: 'Still pending.' });
  expect(await fees.loadFeeProgress(lotOf(auction))).toBe('started');

  confirmPayment(paymentBySecret(devServer.state, mockSheet.mock.lastCall?.[0]) as Payment);
  expect(await pay(auction)).toBe('paid');
  expect(mockSheet).toHaveBeenCalledTimes(1);
});

test('whoever closes the sheet, or leaves before it opens, has paid nothing and can begin again', async () => {
  const auction = getWonAuction();
  mockSheet.mockResolvedValueOnce('cancelled');
  expect(await pay(auction)).toMatchObject({ title: 'Payment cancelled' });
  expect(await pay(auction, false)).toBeNull();
  expect(mockSheet).toHaveBeenCalledTimes(1);
  expect(await pay(auction)).toBe('paid');
  expect(auction.buyerFeePaid).toBe(true);
});

test('a refused card doesn’t stand in the way of the next, whatever the marketplace says of it meanwhile', async () => {
  const auction = getWonAuction();
  mockSheet.mockRejectedValueOnce(new Error('Your card was declined.'));
  expect(await pay(auction)).toEqual({ title: 'Payment failed', message: 'Your card was declined.' });
  devServer.faults.set({ failPaths: 'POST /payments/intent', status: 409 });
  expect(await pay(auction)).toMatchObject({ title: 'Payment confirmation pending' });
  devServer.faults.set({ failPaths: 'reconcile', status: 404 });
  expect(await pay(auction)).toMatchObject({ title: 'Payment submitted — confirmation pending' });
  expect(auction.buyerFeePaid).toBe(true);
});

test('without a known auction, a payment isn’t waited for', async () => {
  const { listingId } = getWonAuction();
  devServer.faults.set({ confirmPaymentsAfterMs: 60_000 });
  const lot = { listingId, auctionId: '' };
  expect(await fees.payBuyerFee(lot, texts, () => true)).toBe('paid');
  expect(await fees.loadFeeProgress(lot)).toBe('paid');
});
