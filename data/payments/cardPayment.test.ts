/*
 * Runs a card payment from the request to the server’s record of it, with a local dev server and a
 * fake Stripe SDK. `payByCard` creates the payment and sets up the fake sheet. `payWith` then
 * plays the user, taking the client secret from that setup and confirming the payment on the
 * server. The steps share one auction and build on each other, from signed out to paid.
 */
import { useAuthStore } from '@/core/session/authStore';
import { auctionsIn } from '@/dev-server/auctions/records';
import type { DevServer } from '@/dev-server/devServer';
import { loginByEmail } from '@/dev-server/signIn/records';
import { createApiClient } from '@/dev-server/testClient';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { payByCard } from './cardPayment';
import { reconcileAuctionFeeIntent } from './paymentsApi';

const mockInitPaymentSheet = jest.fn(async (_sheet) => ({}));
const mockPresentPaymentSheet = jest.fn();
jest.mock('@stripe/stripe-react-native', () => ({
  PaymentSheetError: { Canceled: 'Canceled' },
  // The wrappers look up the mocks when called. The factory runs during the imports, before those
  // constants have a value.
  initPaymentSheet: (sheet: never) => mockInitPaymentSheet(sheet),
  presentPaymentSheet: () => mockPresentPaymentSheet(),
  resetPaymentSheetCustomer: async () => null,
}));

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

async function payWith(outcome: 'paid' | 'declined') {
  const clientSecret = mockInitPaymentSheet.mock.lastCall?.[0].paymentIntentClientSecret;
  const response = await createApiClient(devServer)('/hosted/payments/confirm', {
    body: { clientSecret, outcome },
  });
  // An empty object is how the payment sheet reports success; a refusal becomes an `error` with
  // the server’s message.
  return response.status === 200 ? {} : { error: { code: 'Failed', message: response.message } };
}

test('the winner of an auction pays the buyer fee in the payment sheet', async () => {
  const winner = loginByEmail(devServer.state, 'dealer@velostra.test')?.id;
  // This is the server’s own record, so `buyerFeePaid` can be checked on it after each attempt.
  const auction = [...auctionsIn(devServer.state).values()].find(
    ({ winnerId, buyerFeePaid }) => winnerId === winner && !buyerFeePaid,
  );
  const payFee = () =>
    payByCard({ listingId: auction?.listingId ?? '', amount: 125, type: 'COMMISSION', currency: 'gbp' });
  // Has to come before the login below, as it needs the signed-out state.
  await expect(payFee()).rejects.toThrow('NO_SESSION');

  await useAuthStore.getState().login('dealer@velostra.test', 'velostra');
  mockPresentPaymentSheet.mockResolvedValueOnce({ error: { code: 'Canceled', message: 'Closed' } });
  expect(await payFee()).toBeNull();
  mockPresentPaymentSheet.mockImplementationOnce(() => payWith('declined'));
  await expect(payFee()).rejects.toThrow('Your card was declined.');
  expect(auction?.buyerFeePaid).toBe(false);

  mockPresentPaymentSheet.mockImplementationOnce(() => payWith('paid'));
  expect(await reconcileAuctionFeeIntent((await payFee()) ?? '')).toEqual({ applied: true });
  // The payment sheet expects translucent colours as #AARRGGBB.
  expect(mockInitPaymentSheet.mock.lastCall?.[0].appearance.colors).toMatchObject({
    primary: '#C91620',
    componentBorder: '#140F172A',
  });
});
