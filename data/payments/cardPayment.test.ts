import { useAuthStore } from '@/core/session/authStore';
import { auctionsIn } from '@/dev-server/auctions/records';
import type { Marketplace } from '@/dev-server/marketplace';
import { loginByEmail } from '@/dev-server/signIn/records';
import { callerAs } from '@/dev-server/testCaller';
import { connectToMarketplace } from '@/scripts/jest/connect';
import { payByCard } from './cardPayment';
import { reconcileAuctionFeeIntent } from './paymentsApi';

const mockPrepare = jest.fn(async (_sheet) => ({}));
const mockPresent = jest.fn();
jest.mock('@stripe/stripe-react-native', () => ({
  PaymentSheetError: { Canceled: 'Canceled' },
  initPaymentSheet: (sheet: never) => mockPrepare(sheet),
  presentPaymentSheet: () => mockPresent(),
  resetPaymentSheetCustomer: async () => null,
}));

let marketplace: Marketplace;
beforeAll(async () => {
  marketplace = await connectToMarketplace();
});
afterAll(() => marketplace.close());

/** Pays in the open sheet with a good card or a refused one. */
async function payWith(outcome: 'paid' | 'declined') {
  const clientSecret = mockPrepare.mock.lastCall?.[0].paymentIntentClientSecret;
  const reply = await callerAs(marketplace)('/hosted/payments/confirm', { body: { clientSecret, outcome } });
  return reply.status === 200 ? {} : { error: { code: 'Failed', message: reply.message } };
}

test('the winner of an auction pays its buyer fee in the sheet', async () => {
  const winner = loginByEmail(marketplace.world, 'dealer@velostra.test')?.id;
  const auction = [...auctionsIn(marketplace.world).values()].find(
    ({ winnerId, buyerFeePaid }) => winnerId === winner && !buyerFeePaid,
  );
  const payFee = () =>
    payByCard({ listingId: auction?.listingId ?? '', amount: 125, type: 'COMMISSION', currency: 'gbp' });
  await expect(payFee()).rejects.toThrow('NO_SESSION');

  await useAuthStore.getState().login('dealer@velostra.test', 'velostra');
  mockPresent.mockResolvedValueOnce({ error: { code: 'Canceled', message: 'Closed' } });
  expect(await payFee()).toBeNull();
  mockPresent.mockImplementationOnce(() => payWith('declined'));
  await expect(payFee()).rejects.toThrow('Your card was declined.');
  expect(auction?.buyerFeePaid).toBe(false);

  mockPresent.mockImplementationOnce(() => payWith('paid'));
  expect(await reconcileAuctionFeeIntent((await payFee()) ?? '')).toEqual({ applied: true });
  // The provider writes a colour's opacity first.
  expect(mockPrepare.mock.lastCall?.[0].appearance.colors).toMatchObject({
    primary: '#C91620',
    componentBorder: '#140F172A',
  });
});
