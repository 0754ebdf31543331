/*
 * Tests payments from request to confirmation and refund, mostly over HTTP against a new dev
 * server for each test. The server's state can be read directly, so auctions and listings found at
 * the start of a test are live objects that show what later requests changed. Payments are made
 * either with `confirm`, which acts as the payment sheet, or with `submitCheckout`, which posts
 * the checkout page's form. To hold a payment at PENDING, a test first sets
 * `confirmPaymentsAfterMs` and later calls `confirmPayment` itself.
 */
import { auctionsIn } from '../auctions/records';
import { type DevServer, startDevServer } from '../devServer';
import { listingsIn } from '../listings/records';
import { accountIdOf, createApiClient, submitCheckout } from '../testClient';
import { addPayment, confirmPayment, type Payment, paymentById, refundListingPayment } from './records';

let devServer: DevServer;
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

/**
 * Sent without signing in: the client secret alone picks the payment.
 */
const confirm = (clientSecret: string, outcome: string) =>
  createApiClient(devServer)('/hosted/payments/confirm', { body: { clientSecret, outcome } });

test("the winner pays the buyer fee once, and only at the server's price", async () => {
  const auction = [...auctionsIn(devServer.state).values()].find(
    ({ winnerId, buyerFeePaid }) =>
      winnerId === accountIdOf(devServer, 'dealer@velostra.test') && !buyerFeePaid,
  );
  if (!auction) throw new Error('The sample data have no auction whose fee is due.');
  // The amount is in pounds, and the server compares it in pence: 125 becomes 12,500.
  const body = { listingId: auction.listingId, amount: 125, type: 'COMMISSION', currency: 'gbp' };
  expect((await createApiClient(devServer, 'buyer@velostra.test')('/payments/intent', { body })).status).toBe(
    403,
  );
  expect((await createApiClient(devServer, 'staff@velostra.test')('/payments/intent', { body })).status).toBe(
    403,
  );

  // The dealer passes the winner and permission checks, so the next request gets as far as the
  // price comparison, where 100 pence don't match 12,500.
  const call = createApiClient(devServer, 'dealer@velostra.test');
  expect(await call('/payments/intent', { body: { ...body, amount: 1 } })).toMatchObject({
    status: 409,
    message: 'This costs £125.00. Check the price and try again.',
  });
  const { transactionId, clientSecret } = (await call('/payments/intent', { body })).data;
  expect(paymentById(devServer.state, transactionId)?.amountPence).toBe(12_500);
  const reconcile = async () =>
    (await call('/payments/reconcile-auction-fee-intent', { body: { transactionId } })).data.applied;

  expect(await confirm(clientSecret, 'declined')).toMatchObject({
    status: 402,
    message: expect.stringContaining('declined'),
  });
  // A declined card leaves the payment FAILED, which still counts as open. That is why the same
  // client secret can be paid below.
  expect([await reconcile(), auction.buyerFeePaid]).toEqual([false, false]);
  // A second intent is allowed here because the first is FAILED, not PENDING. Once the first is
  // paid, `isDue` of the second turns false, and charging it gives 409.
  const second = (await call('/payments/intent', { body })).data;
  expect((await confirm(clientSecret, 'paid')).status).toBe(200);
  expect([await reconcile(), auction.buyerFeePaid]).toEqual([true, true]);
  expect((await confirm(second.clientSecret, 'paid')).status).toBe(409);
  expect((await call('/payments/intent', { body })).status).toBe(409);
});

test("a fee that was paid in time counts even if it is confirmed late, and can't be paid twice", async () => {
  const auction = [...auctionsIn(devServer.state).values()].find(
    ({ winnerId, buyerFeePaid }) =>
      winnerId === accountIdOf(devServer, 'rival@velostra.test') && !buyerFeePaid,
  );
  if (!auction) throw new Error('The sample data have no auction whose fee is due.');
  const call = createApiClient(devServer, 'rival@velostra.test');
  const body = { listingId: auction.listingId, amount: 125, type: 'COMMISSION', currency: 'gbp' };
  const createIntent = async () => (await call('/payments/intent', { body })).data;
  // Both intents must exist before the first is charged, because a new one is refused while a
  // payment is PENDING.
  const [first, second] = [await createIntent(), await createIntent()];
  const { transactionId } = first;
  const reconcile = async () =>
    (await call('/payments/reconcile-auction-fee-intent', { body: { transactionId } })).data.applied;

  // A minute is far longer than the test takes, so the first payment stays PENDING until
  // `confirmPayment` is called by hand.
  await createApiClient(devServer)('/dev/faults', { body: { confirmPaymentsAfterMs: 60_000 } });
  expect((await confirm(first.clientSecret, 'paid')).status).toBe(200);
  // Moves the deadline to the present, which already counts as overdue. The pending payment keeps
  // the request below from being refused as too late, so the user is told not to pay again
  // instead.
  auction.buyerFeeDeadlineAt = new Date().toISOString();
  expect(await reconcile()).toBe(false);
  expect((await confirm(second.clientSecret, 'paid')).status).toBe(409);
  expect(await call('/payments/intent', { body })).toMatchObject({
    status: 409,
    message: expect.stringMatching(/Do not pay again/),
  });
  // `onPaid` doesn't look at the deadline, so the fee counts although the deadline has passed by
  // now.
  confirmPayment(paymentById(devServer.state, transactionId) as Payment);
  expect([await reconcile(), auction.buyerFeePaid]).toEqual([true, true]);
});

/**
 * Finds a listing of the seller's that can be boosted. Every call of `startBoostCheckout` asks for
 * a new payment, so a test can have two open checkouts for one car.
 */
function prepareBoost() {
  const seller = accountIdOf(devServer, 'seller@velostra.test');
  const listing = [...listingsIn(devServer.state).values()].find(
    ({ sellerId, type, status, isFeatured, linkedListingId }) =>
      sellerId === seller && type === 'CLASSIFIED' && status === 'ACTIVE' && !isFeatured && !linkedListingId,
  );
  const call = createApiClient(devServer, 'seller@velostra.test');
  return { listing, startBoostCheckout: () => call(`/featured-boost/${listing?.id}`, { method: 'POST' }) };
}

test("a boost can't be paid twice while its payment is being confirmed", async () => {
  const { startBoostCheckout } = prepareBoost();
  const [first, second] = [(await startBoostCheckout()).data, (await startBoostCheckout()).data];
  devServer.faults.set({ confirmPaymentsAfterMs: 60_000 });
  await submitCheckout(first.checkoutUrl, 'paid');
  expect(await startBoostCheckout()).toMatchObject({
    status: 409,
    message: expect.stringMatching(/Do not pay again/),
  });
  // The checkout page shows the refusal as text, so this reads the body rather than an error from
  // the API.
  expect(await (await submitCheckout(second.checkoutUrl, 'paid')).text()).toContain(
    'You have not been charged',
  );
});

test('refunds a boost if the car was sold before the payment was confirmed', async () => {
  const { listing, startBoostCheckout } = prepareBoost();
  const { checkoutUrl } = (await startBoostCheckout()).data;
  devServer.faults.set({ confirmPaymentsAfterMs: 60_000 });
  await submitCheckout(checkoutUrl, 'paid');
  const sold = { method: 'PATCH', body: { soldPrice: 5000 } };
  await createApiClient(devServer, 'seller@velostra.test')(`/listings/${listing?.id}/sold`, sold);
  // The last part of the checkout URL is the payment's id.
  const payment = paymentById(devServer.state, checkoutUrl.split('/').at(-1)) as Payment;
  // The car is SOLD by now, so `onPaid` refunds instead of boosting. `confirmPayment` sets
  // COMPLETED before it calls `onPaid`, so REFUNDED is the status that remains.
  confirmPayment(payment);
  expect([listing?.status, listing?.isFeatured, payment.status]).toEqual(['SOLD', false, 'REFUNDED']);
});

test('the checkout page can accept a card, decline it, or be cancelled', async () => {
  const { listing, startBoostCheckout } = prepareBoost();
  const { checkoutUrl } = (await startBoostCheckout()).data;

  expect(await (await fetch(checkoutUrl)).text()).toContain('Pay £25.00');
  // Cancelling leaves the payment open, so the same URL can then be declined and finally paid.
  expect((await submitCheckout(checkoutUrl, 'cancelled')).url).toBe(`${devServer.origin}/checkout/cancel`);
  const refused = await submitCheckout(checkoutUrl, 'declined');
  expect([refused.status, await refused.text()]).toEqual([402, expect.stringContaining('was declined')]);
  expect(listing?.isFeatured).toBe(false);
  const paid = await submitCheckout(checkoutUrl, 'paid');
  expect(paid.url).toBe(`${devServer.origin}/checkout/success`);
  expect(await paid.text()).toContain('parent.postMessage({ address: location.href }');
  expect(listing?.isFeatured).toBe(true);
});

// No listing with the id `car` is needed, because the refund only compares ids. `addPayment` makes
// both payments COMPLETED by default, and the latest is the one added last, here the rival's.
test('for a car that was sold twice, refunds the latest buyer fee', () => {
  const [first, second] = ['dealer', 'rival'].map((name) =>
    addPayment(devServer.state, {
      payerId: accountIdOf(devServer, `${name}@velostra.test`),
      type: 'COMMISSION',
      amountPence: 12_500,
      description: 'Auction buyer fee',
      listingId: 'car',
    }),
  );
  refundListingPayment(devServer.state, 'COMMISSION', 'car');
  expect([first?.status, second?.status]).toEqual(['COMPLETED', 'REFUNDED']);
});
