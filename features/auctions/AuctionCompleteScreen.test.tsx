/*
 * Renders the screen against a running test server, with navigation, dialogs and the payment sheet
 * replaced. The tests change the server's auction records directly and then check what the screen
 * makes of them after loading. Server and session are shared by all tests here, so
 * `openWonAuction` first puts the auction back into an unpaid state.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import { updateAuctionStatuses } from '@/dev-server/auctions/ending';
import { auctionsIn, listingOf } from '@/dev-server/auctions/records';
import type { DevServer } from '@/dev-server/devServer';
import { confirmPayment, type Payment, paymentBySecret } from '@/dev-server/payments/records';
import { reviewsIn } from '@/dev-server/sellers/reviews';
import { accountIdOf, createApiClient } from '@/dev-server/testClient';
import { alert } from '@/platform/dialog';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { AuctionCompleteScreen } from './AuctionCompleteScreen';

const mockNavigation = { isFocused: () => true, getState: () => undefined };
/**
 * `openWonAuction` fills in the params before rendering, and `useRoute` reads this object at each
 * call.
 */
const mockRoute = { params: {} };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useNavigation: () => mockNavigation,
  useRoute: () => mockRoute,
}));
jest.mock('@/platform/dialog');
// Jest moves these mocks above the imports and lets their factories refer to outer variables only
// if the names start with `mock`. The sheet is replaced by a function that pays at once.
jest.mock('@/platform/paymentSheet', () => ({
  preparePaymentSheet: async (payment: { clientSecret: string }) => () => mockPay(payment.clientSecret),
}));

let devServer: DevServer;
/**
 * Kept so that a test can confirm the payment itself, at a moment of its choosing.
 */
let payment: Payment | undefined;
/**
 * Stands in for the user completing the sheet: it reports the payment to the server as paid, then
 * looks up the server's record of it.
 */
async function mockPay(clientSecret: string) {
  await createApiClient(devServer)('/hosted/payments/confirm', { body: { clientSecret, outcome: 'paid' } });
  payment = paymentBySecret(devServer.state, clientSecret);
  return 'paid';
}
let signIn: (name: string) => Promise<unknown>;
beforeAll(async () => {
  devServer = await startTestDevServer();
  signIn = (name) => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra');
  await signIn('dealer');
});
afterAll(() => devServer.close());

const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));

/** Opens the screen for an auction that the dealership has won but not paid for. */
function openWonAuction() {
  const auction = [...auctionsIn(devServer.state).values()].find(
    ({ winnerId }) => winnerId === accountIdOf(devServer, 'dealer@velostra.test'),
  );
  if (!auction) throw new Error('The sample data have no auction that the dealership has won.');
  const buyerFeeDeadlineAt = new Date(Date.now() + 3_600_000).toISOString();
  // The record is changed in place, so the server answers with these values. An earlier test may
  // have paid the fee or let the deadline pass.
  Object.assign(auction, { buyerFeePaid: false, buyerRefusedAt: null, buyerFeeDeadlineAt });
  const { id: listingId, title: listingTitle } = listingOf(devServer.state, auction);
  // The screen must ignore `buyerFee` and show the real fee.
  mockRoute.params = { auctionId: auction.id, listingId, listingTitle, hammerPrice: 9000, buyerFee: 1 };
  render(<AuctionCompleteScreen />);
  return auction;
}

test('the winner can confirm a payment after the deadline, and then rate the seller', async () => {
  const auction = openWonAuction();
  // With confirmation delayed by an hour, the payment stays pending until the test confirms it.
  devServer.faults.set({ confirmPaymentsAfterMs: 3_600_000 });
  // The deadline is moved to the present while the dialog is open, so it passes with the payment
  // made but not confirmed.
  jest.mocked(alert).mockImplementationOnce(async () => {
    auction.buyerFeeDeadlineAt = new Date().toISOString();
  });
  await press('COMPLETE PAYMENT · £125');
  // The countdown has run out, yet the page must stay, because a payment is awaiting confirmation.
  await waitFor(() => expect(screen.getByRole('timer')).toHaveTextContent('00:00:00'));
  // This changes the server's record alone. The screen learns of it through the button pressed
  // next.
  confirmPayment(payment as Payment);
  await press('CONFIRM PAYMENT STATUS');

  await press('Rate 4 stars');
  // Nine characters with the spaces and seven without, so too short either way.
  fireEvent.changeText(screen.getByLabelText('Comment'), ' Too few ');
  await press('SUBMIT REVIEW');
  expect(screen.getByRole('alert')).toHaveTextContent(/at least 10 characters/);
  fireEvent.changeText(screen.getByLabelText('Comment'), 'Keys and papers were ready.');
  await press('SUBMIT REVIEW');
  await screen.findByText('Review submitted — thank you!');
  expect(reviewsIn(devServer.state)[0]).toMatchObject({
    listingId: auction.listingId,
    rating: 4,
    comment: 'Keys and papers were ready.',
  });
});

test.each([
  ['has missed the deadline', { buyerFeeDeadlineAt: new Date().toISOString() }],
  ['has refused the car', { buyerFeePaid: true, buyerRefusedAt: new Date().toISOString() }],
])('a winner who %s has nothing to pay', async (_, changes) => {
  const auction = openWonAuction();
  // Waiting for the button proves that the win was payable before the change.
  await screen.findByRole('button', { name: 'COMPLETE PAYMENT · £125' });
  Object.assign(auction, changes);
  updateAuctionStatuses(devServer.state);
  // A fresh mount loads the fee status again, instead of waiting for the screen to poll.
  screen.unmount();
  render(<AuctionCompleteScreen />);
  await screen.findByText('No win to pay for');
  expect(screen.queryByText('YOU WON THE AUCTION')).toBeNull();
});

// Both names act for the dealership that won. Paying is open to both, but a cancellation needs the
// right to manage offers.
test.each([
  ['dealer', true],
  ['bookkeeper', false],
])('%s can pay, and can request a cancellation: %s', async (name, isOffered) => {
  await signIn(name);
  openWonAuction();
  await screen.findByRole('button', { name: 'COMPLETE PAYMENT · £125' });
  expect(screen.queryByRole('button', { name: /Request cancellation/ }) !== null).toBe(isOffered);
});
