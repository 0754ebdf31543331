/*
 * Runs the buyer fee payment against a local dev server, with just the payment sheet and the
 * confirm dialog mocked. Each test takes an unpaid auction, sets server faults or a sheet result,
 * and calls `pay` repeatedly, as a user would by pressing the button again. The record of a
 * started payment persists between those calls, and decides whether the next one checks the status
 * or opens the sheet. The number of `mockSheet` calls shows that nobody is charged twice.
 */
import { useAuthStore } from '@/core/session/authStore';
import { type Auction, auctionsIn, listingOf } from '@/dev-server/auctions/records';
import type { DevServer } from '@/dev-server/devServer';
import { confirmPayment, type Payment, paymentBySecret } from '@/dev-server/payments/records';
import { newCancellation, saleCancellationsIn } from '@/dev-server/sales/cancellations';
import { accountIdOf, createApiClient } from '@/dev-server/testClient';
import { confirm } from '@/platform/dialog';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import * as fees from './feePayment';

jest.mock('@/platform/dialog');
/** Simulates what the user does in the payment sheet. */
const mockSheet = jest.fn();
// Jest moves this call above the imports. The name `mockSheet` needs its prefix for that, and it's
// read only when the sheet opens, after its initialization.
jest.mock('@/platform/paymentSheet', () => ({
  preparePaymentSheet: async (payment: { clientSecret: string }) => () => mockSheet(payment.clientSecret),
}));

let devServer: DevServer;

beforeAll(async () => {
  devServer = await startTestDevServer();
});
beforeEach(async () => {
  // By default, the user pays successfully. The reset also removes one-time results that an
  // earlier test left unused.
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

/**
 * Saved payments are keyed by auction id, so sharing an auction could let one test find another's
 * payment.
 */
const usedIds = new Set<string>();
/** Returns a different auction with an unpaid fee at each call. */
function getWonAuction(): Auction {
  const winner = accountIdOf(devServer, 'dealer@velostra.test');
  const auction = [...auctionsIn(devServer.state).values()].find(
    (one) => !usedIds.has(one.id) && one.status === 'ENDED' && one.winnerId,
  ) as Auction;
  usedIds.add(auction.id);
  const buyerFeeDeadlineAt = new Date(Date.now() + 60_000).toISOString();
  // Changes the server's own record, which is why tests can later read `buyerFeePaid` from the
  // returned object.
  return Object.assign(auction, { winnerId: winner, buyerFeePaid: false, buyerFeeDeadlineAt });
}

const lotOf = ({ id, listingId }: Auction) => ({ auctionId: id, listingId });
/**
 * `isPageOpen` is `false` for a user who has left the page before the sheet opens.
 */
const pay = (auction: Auction, isPageOpen = true) =>
  fees.payBuyerFee(lotOf(auction), texts, () => isPageOpen);

test('a fee is only paid once, even if its confirmation arrives after the deadline', async () => {
  const auction = getWonAuction();
  devServer.faults.set({ confirmPaymentsAfterMs: 3_600_000 });
  expect(await pay(auction)).toMatchObject({ title: 'Payment submitted — confirmation pending' });
  // From here on, the deadline has passed.
  auction.buyerFeeDeadlineAt = new Date().toISOString();

  // The app must not request another payment.
  devServer.faults.set({ failPaths: 'POST /payments/intent' });
  expect(await fees.loadFeeProgress(lotOf(auction))).toBe('paid');
  expect(await pay(auction)).toEqual({ title: 'Payment confirmation pending', message: 'Still pending.' });
  devServer.faults.set({ failPaths: 'reconcile' });
  expect(await pay(auction)).toBe(texts.unreachable);

  devServer.faults.set();
  // Confirms the payment directly on the server, using the client secret that the sheet received.
  confirmPayment(paymentBySecret(devServer.state, mockSheet.mock.lastCall[0]) as Payment);
  expect(await pay(auction)).toBe('paid');
  expect(await fees.loadFeeProgress(lotOf(auction))).toBeNull();
  expect(mockSheet).toHaveBeenCalledTimes(1);
});

/** Lets the payment succeed, but reports an error to the app. */
function loseSheetResult() {
  const payInSheet = mockSheet.getMockImplementation();
  // Applies to the next sheet only; later ones behave as before.
  mockSheet.mockImplementationOnce(async (secret) => {
    await payInSheet?.(secret);
    throw new Error('The connection was lost.');
  });
}

test('a successful payment counts even if the payment sheet reports an error', async () => {
  loseSheetResult();
  expect(await pay(getWonAuction())).toBe('paid');
});

test('the fee counts as paid if a colleague has paid it meanwhile', async () => {
  // No payment was started on this device, so "paid" must come from looking up the auction after
  // the server refuses a new payment.
  expect(await pay(Object.assign(getWonAuction(), { buyerFeePaid: true }))).toBe('paid');
  expect(mockSheet).not.toHaveBeenCalled();
});

test('checks a payment with an unknown result before it starts another one', async () => {
  const auction = getWonAuction();
  loseSheetResult();
  devServer.faults.set({ failPaths: 'reconcile' });
  expect(await pay(auction)).toMatchObject({ title: 'Payment not confirmed' });
  // The earlier payment can't be checked, so `payBuyerFee` throws before it could open a second
  // sheet.
  await expect(pay(auction)).rejects.toMatchObject({ status: 500 });
  devServer.faults.set();
  expect(await pay(auction)).toBe('paid');
  expect(mockSheet).toHaveBeenCalledTimes(1);
});

test('doesn’t start another payment while one with an unknown result is being confirmed', async () => {
  const auction = getWonAuction();
  loseSheetResult();
  devServer.faults.set({ confirmPaymentsAfterMs: 3_600_000 });
  await pay(auction);
  // The check finds the payment unconfirmed, and the server refuses a new one. As the deadline is
  // still ahead and a payment was started here, the user is asked to wait.
  expect(await pay(auction)).toEqual({ title: 'Payment confirmation pending', message: 'Still pending.' });
  expect(await fees.loadFeeProgress(lotOf(auction))).toBe('started');

  confirmPayment(paymentBySecret(devServer.state, mockSheet.mock.lastCall?.[0]) as Payment);
  expect(await pay(auction)).toBe('paid');
  expect(mockSheet).toHaveBeenCalledTimes(1);
});

test('the user can pay after closing the payment sheet, or after leaving the page before it opened', async () => {
  const auction = getWonAuction();
  // Cancelling clears the saved payment, so the next attempt starts afresh.
  mockSheet.mockResolvedValueOnce('cancelled');
  expect(await pay(auction)).toMatchObject({ title: 'Payment cancelled' });
  expect(await pay(auction, false)).toBeNull();
  expect(mockSheet).toHaveBeenCalledTimes(1);
  expect(await pay(auction)).toBe('paid');
  expect(auction.buyerFeePaid).toBe(true);
});

test('asks before it takes the fee for a sale that may be cancelled', async () => {
  const auction = getWonAuction();
  const { listingId, winnerId: buyerId } = auction;
  const { sellerId } = listingOf(devServer.state, auction);
  const request = { requestedByRole: 'BUYER', reason: 'BUYER_CHANGED_MIND', details: '' } as const;
  saleCancellationsIn(devServer.state).push(newCancellation({ listingId, sellerId, buyerId, ...request }));
  // The user first declines the warning, then accepts it.
  jest.mocked(confirm).mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  expect(await pay(auction)).toBeNull();
  expect(mockSheet).not.toHaveBeenCalled();
  expect(await pay(auction)).toBe('paid');
  expect(auction.buyerFeePaid).toBe(true);
});

test('another card can be used after a declined one, even if the server reports errors in between', async () => {
  const auction = getWonAuction();
  mockSheet.mockRejectedValueOnce(new Error('Your card was declined.'));
  expect(await pay(auction)).toEqual({ title: 'Payment failed', message: 'Your card was declined.' });
  // The declined payment is still saved, so a 409 before the deadline is taken for a payment under
  // confirmation.
  devServer.faults.set({ failPaths: 'POST /payments/intent', status: 409 });
  expect(await pay(auction)).toMatchObject({ title: 'Payment confirmation pending' });
  // A 404 for the earlier payment counts as "not paid", so a new sheet opens. The same error after
  // paying yields just the pending notice, although the server has the fee.
  devServer.faults.set({ failPaths: 'reconcile', status: 404 });
  expect(await pay(auction)).toMatchObject({ title: 'Payment submitted — confirmation pending' });
  expect(auction.buyerFeePaid).toBe(true);
});

test('without an auction id, a payment counts before the server has confirmed it', async () => {
  const { listingId } = getWonAuction();
  devServer.faults.set({ confirmPaymentsAfterMs: 60_000 });
  // The payment is now saved under the listing id. It stays saved as "paid", because `payBuyerFee`
  // returns without asking the server to confirm it.
  const lot = { listingId, auctionId: '' };
  expect(await fees.payBuyerFee(lot, texts, () => true)).toBe('paid');
  expect(await fees.loadFeeProgress(lot)).toBe('paid');
});
