/*
 * Runs the seller's screens against a real development server in the same process, so the tests
 * can check both what is shown and what the server has stored. Only navigation, dialogs, the
 * payment sheet and the web frame are mocked. All tests share one server and one session: changes
 * to its records and the signed-in account carry over to the tests below, so their order matters.
 * Most tests first make a suitable car the newest and then work on the first row.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { navigateToTarget } from '@/core/navigationRef';
import { normalizeVrm } from '@/data/listings/vehicleName';
import { auctionOf } from '@/dev-server/auctions/records';
import type { DevServer } from '@/dev-server/devServer';
import { type Listing, listingsIn } from '@/dev-server/listings/records';
import { salesIn } from '@/dev-server/sales/records';
import { accountIdOf, createApiClient, submitCheckout as pay } from '@/dev-server/testClient';
import { loadSellWizardDraftForUser, useSellWizardStore } from '@/features/sell/shared/sellDraftStore';
import { alert, confirm } from '@/platform/dialog';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import '@/ui/BottomSheetContent';
import { useAuthStore } from '@/core/session/authStore';
import { MyCarsScreen } from './MyCarsScreen';
import { SellerDashboardScreen } from './SellerDashboardScreen';
import { SellerListingsScreen } from './SellerListingsScreen';

/**
 * The `mock` prefix is required: Jest moves `jest.mock` calls above the imports and lets their
 * factories refer only to outside variables with such names.
 */
const mockNavigation = { navigate: jest.fn(), isFocused: () => true, getState: () => ({ type: 'tab' }) };
/**
 * One object that is changed in place, so a test can set `params` before it renders a screen.
 */
const mockRoute: { params?: object } = {};
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // Makes the screens count as focused, as there is no navigator around them to say so.
  useIsFocused: () => true,
  useNavigation: () => mockNavigation,
  useRoute: () => mockRoute,
}));
jest.mock('@/core/navigationRef', () => ({
  ...jest.requireActual('@/core/navigationRef'),
  navigateToTarget: jest.fn(),
}));
jest.mock('@/platform/dialog');
/**
 * Stands for the seller's answer on the payment sheet. The factory below reads it only when a
 * payment is made, because it isn't initialized yet when the factory runs.
 */
const mockPay = jest.fn();
jest.mock('@/platform/paymentSheet', () => ({
  preparePaymentSheet: async (payment: { clientSecret: string }) => () => mockPay(payment.clientSecret),
}));
/**
 * Holds the props of the last rendered web frame, so a test can read the checkout's address and
 * report a change of address as the real frame would.
 */
let mockCheckout: { source: { uri: string }; onUrlChange(url: string): void };
jest.mock('@/platform/WebFrame', () => ({
  WebFrame(frame: typeof mockCheckout) {
    mockCheckout = frame;
    return null;
  },
}));

const SELLER_EMAIL = 'seller@velostra.test';
let devServer: DevServer;

// The server must be running before the login, which sends its request there.
beforeAll(async () => {
  devServer = await startTestDevServer();
  await useAuthStore.getState().login(SELLER_EMAIL, 'velostra');
});
afterAll(() => devServer.close());
// Clearing removes the recorded calls but keeps mock implementations. The parameters are reset so
// that one test's focus action doesn't open in the next.
beforeEach(() => {
  jest.clearAllMocks();
  mockRoute.params = undefined;
});
// Runs after failed tests too, so a delay or a failing path doesn't reach the next test.
afterEach(() => devServer.faults.set());

/** Makes one of the seller's retail cars the newest, so that it is the first in the list. */
function findNewestCar(status: Listing['status']): Listing {
  // These are the server's own records, not copies: changing one changes what the server answers,
  // and reading one later shows what a request has done.
  const ownListings = [...listingsIn(devServer.state).values()].filter(
    ({ sellerId }) => sellerId === accountIdOf(devServer, SELLER_EMAIL),
  );
  // Cars that are linked to another listing are passed over, so the auction test can create that
  // link itself.
  const car = ownListings.find(
    (listing) => listing.type === 'CLASSIFIED' && listing.status === status && !listing.linkedListingId,
  );
  // Fails here with a clear reason, instead of later with a puzzling error about undefined.
  if (!car) throw new Error(`The sample data have no retail car that is ${status}.`);
  car.createdAt = new Date().toISOString();
  return car;
}

/**
 * Anchored at both ends, so that only complete status labels match and not longer texts that
 * contain one. The first match belongs to the newest car.
 */
const statusLabels = /^(• LIVE|DRAFT|UNDER REVIEW|OFFER ACCEPTED|SOLD|WITHDRAWN|REJECTED)$/;
const waitForFirstStatus = (state: string) =>
  waitFor(() => expect(screen.getAllByText(statusLabels)[0]).toHaveTextContent(state));

const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));

/**
 * Opens the menu of one car by its title, then picks an entry. Both steps wait for their button to
 * appear.
 */
async function chooseAction(car: Listing, action: string) {
  await press(`Actions for ${car.title}`);
  await press(action);
}

test('withdraws and relists a car, and deletes it after confirmation', async () => {
  const car = findNewestCar('ACTIVE');
  render(<SellerListingsScreen />);
  await waitForFirstStatus('• LIVE');
  // With replies held back for a minute, WITHDRAWN can only come from the app itself, which shows
  // that the screen changes before the server answers.
  devServer.faults.set({ delayMs: 60_000 });
  await chooseAction(car, 'Withdraw');
  await waitForFirstStatus('WITHDRAWN');
  devServer.faults.set();
  await waitFor(() => expect(car.status).toBe('WITHDRAWN'));
  await chooseAction(car, 'Relist');
  await waitFor(() => expect(car.status).toBe('ACTIVE'));

  // The first answer declines, so the car must still be there. The second one accepts, and then
  // both the record and the row disappear.
  jest.mocked(confirm).mockResolvedValueOnce(false);
  await chooseAction(car, 'Delete');
  await waitFor(() => expect(confirm).toHaveBeenCalledTimes(1));
  expect(listingsIn(devServer.state).has(car.id)).toBe(true);
  jest.mocked(confirm).mockResolvedValueOnce(true);
  await chooseAction(car, 'Delete');
  await waitFor(() => expect(listingsIn(devServer.state).has(car.id)).toBe(false));
  await waitFor(() => expect(screen.queryByRole('button', { name: `Actions for ${car.title}` })).toBeNull());
});

test('reverts a change that the server refuses, and shows the server’s message', async () => {
  const car = findNewestCar('ACTIVE');
  render(<SellerListingsScreen />);
  await waitForFirstStatus('• LIVE');
  // The car has just been sold on another device.
  car.status = 'SOLD';
  // The screen still shows the car as live, so it offers the action that the server will now
  // refuse.
  await chooseAction(car, 'Withdraw');
  const errorAlert = { title: 'Error', message: 'Only a live listing can be withdrawn.' };
  await waitFor(() => expect(alert).toHaveBeenCalledWith(errorAlert));
  await waitForFirstStatus('SOLD');
  // Restores the record, as later tests need a live retail car.
  car.status = 'ACTIVE';
});

test('publishes a draft after its fee is paid, and clears the sell wizard’s draft', async () => {
  // Confirms the payment with the server before reporting success, so the server already knows of
  // it when the app goes on to publish.
  mockPay.mockImplementation(async (clientSecret: string) => {
    await createApiClient(devServer)('/hosted/payments/confirm', { body: { clientSecret, outcome: 'paid' } });
    return 'paid';
  });
  const car = findNewestCar('DRAFT');
  await loadSellWizardDraftForUser(accountIdOf(devServer, SELLER_EMAIL));
  const { vrm, make } = car;
  // Ties the wizard's draft to this car through its listing id and normalized registration, so
  // that publishing the car concerns the draft as well.
  useSellWizardStore.setState({ draft: { vrm, make, saved: { vrm: normalizeVrm(vrm), listingId: car.id } } });
  render(<SellerListingsScreen />);
  await chooseAction(car, 'Publish');
  await waitForFirstStatus('UNDER REVIEW');
  expect(mockPay).toHaveBeenCalledTimes(1);
  expect(car.status).toBe('PENDING_REVIEW');
  expect(alert).toHaveBeenCalledWith(expect.objectContaining({ title: 'Submitted for review' }));
  expect(useSellWizardStore.getState().draft).toEqual({ owner: car.id });
});

test('a boosted car is featured after the payment', async () => {
  // Starts from a known state. `Object.assign` changes the server's record and returns that same
  // object, so the later check sees the server's update.
  const car = Object.assign(findNewestCar('ACTIVE'), { isFeatured: false });
  render(<SellerListingsScreen />);
  await chooseAction(car, 'Boost listing');
  await screen.findByText('Featured Boost Checkout');
  // Pays at the address that the frame was given, and gets back the address to which the checkout
  // would lead.
  const { url } = await pay(mockCheckout.source.uri, 'paid');
  expect(car.isFeatured).toBe(true);
  // Called outside an event of the testing library, so `act` is needed to apply the state changes
  // before the next query.
  act(() => mockCheckout.onUrlChange(url));
  await screen.findByText(/^Boosted for/);
});

test('puts a retail car up for auction as well, with a valid starting bid', async () => {
  const car = findNewestCar('ACTIVE');
  render(<SellerListingsScreen />);
  await chooseAction(car, 'Also Put in Auction');
  // The highest starting bid, 70% of the price, rounded to whole pence: a price of 10,000 gives
  // 700,000 / 100 = 7,000. One pound more must be refused.
  const max = Math.round(car.price * 70) / 100;
  fireEvent.changeText(await screen.findByLabelText('RESERVE PRICE (£) *'), String(car.price));
  fireEvent.changeText(screen.getByLabelText('STARTING BID (£) *'), String(max + 1));
  await press('Create Auction');
  await screen.findByText(/^Starting bid must be at least 30% below/);
  fireEvent.changeText(screen.getByLabelText('STARTING BID (£) *'), '1000');
  await press('Create Auction');
  await waitFor(() =>
    expect(alert).toHaveBeenCalledWith(expect.objectContaining({ title: 'Auction Submitted for Review' })),
  );
  // The auction is a listing of its own, which the retail car refers to by `linkedListingId`.
  const lot = listingsIn(devServer.state).get(car.linkedListingId ?? '') as Listing;
  expect(auctionOf(devServer.state, lot.id)).toMatchObject({ status: 'SCHEDULED', startingBid: 1000 });
});

test('records a sale for the typed price, but opens an accepted offer instead', async () => {
  const carWithAcceptedOffer = findNewestCar('OFFER_ACCEPTED');
  // Opens the screen as a link with a focus action would, without a press on the car's menu.
  mockRoute.params = { focusListingId: carWithAcceptedOffer.id, focusAction: 'mark_sold' };
  const { unmount } = render(<SellerListingsScreen />);
  await waitFor(() =>
    expect(navigateToTarget).toHaveBeenCalledWith({
      name: 'SellerOffers',
      params: { focusListingId: carWithAcceptedOffer.id },
    }),
  );
  expect(screen.queryByText('Confirm Sale')).toBeNull();
  // Removes the first screen, so that the queries below can only find the second one.
  unmount();

  const car = findNewestCar('ACTIVE');
  mockRoute.params = { focusListingId: car.id, focusAction: 'mark_sold' };
  render(<SellerListingsScreen />);
  const price = await screen.findByLabelText('Sale price (£)');
  // First an entry that isn't a number. Then a pound sign and a thousands separator must be
  // accepted, so that "£9,250.50" is stored as 9250.5. No buyer is chosen, hence the null.
  fireEvent.changeText(price, '9k');
  await press('Confirm Sale');
  await screen.findByText('Please enter a valid sold price.');
  fireEvent.changeText(price, '£9,250.50');
  await press('Confirm Sale');
  await screen.findByText('Marked as sold');
  const sale = [...salesIn(devServer.state).values()].find(({ listingId }) => listingId === car.id);
  expect(sale).toMatchObject({ price: 9250.5, buyerId: null });
});

test('doesn’t mark a car as sold if an offer was accepted in the meantime', async () => {
  const car = findNewestCar('WITHDRAWN');
  car.status = 'ACTIVE';
  mockRoute.params = { focusListingId: car.id, focusAction: 'mark_sold' };
  render(<SellerListingsScreen />);
  // The form has to be open before the offer is made and accepted, so that the screen works with
  // an outdated status when the sale is confirmed.
  await screen.findByLabelText('Sale price (£)');
  const { data: offer } = await createApiClient(devServer, 'buyer@velostra.test')('/offers', {
    body: { listingId: car.id, amount: Math.floor(car.price) },
  });
  await createApiClient(devServer, SELLER_EMAIL)(`/offers/${offer.id}/respond`, {
    method: 'PATCH',
    body: { status: 'ACCEPTED' },
  });
  await press('Confirm Sale');
  await screen.findByText(/^An offer for this vehicle was accepted or cancelled/);
  // The refusal must also bring the row up to date, and no sale may have been stored.
  await waitForFirstStatus('OFFER ACCEPTED');
  expect([...salesIn(devServer.state).values()].some(({ listingId }) => listingId === car.id)).toBe(false);
});

test('shows the full reason for a rejection', async () => {
  const car = findNewestCar('REJECTED');
  // Nine repetitions make a text far longer than a row would normally hold. It is trimmed because
  // the query trims the displayed text before comparing, so a trailing space would never match.
  car.rejectionReason = 'The plate can’t be read in the third photo. '.repeat(9).trim();
  render(<SellerListingsScreen />);
  // Without `numberOfLines`, the text isn't cut off.
  expect((await screen.findByText(car.rejectionReason)).props.numberOfLines).toBeUndefined();
});

test('opens the import of a CSV file', async () => {
  render(<SellerListingsScreen />);
  await press('Bulk import');
  await screen.findByRole('button', { name: 'Pick CSV File' });
});

test('My Cars shows listings and auctions with their own buttons', async () => {
  render(<MyCarsScreen />);
  await screen.findAllByRole('button', { name: 'Edit listing' });
  fireEvent.press(screen.getByRole('tab', { name: 'Auctions' }));
  await screen.findAllByRole('button', { name: 'Manage auction' });
  expect(screen.queryByRole('button', { name: 'Edit listing' })).toBeNull();
});

test('staff without the permission can only view the listings', async () => {
  // The seller isn't signed in again afterwards, so tests that need that account belong above this
  // one or must log in themselves.
  await useAuthStore.getState().login('staff@velostra.test', 'velostra');
  render(<SellerListingsScreen />);
  // Waits for the loaded list first. Before that, the buttons would be absent for everyone and the
  // next check would prove nothing.
  await screen.findByRole('tab', { name: /^ALL \(/ });
  expect(screen.queryByRole('button', { name: /^(Add listing|Bulk import|Actions for .*)$/ })).toBeNull();
});

test('the dashboard doesn’t ask sellers for their first listing if their sales can’t be loaded', async () => {
  await useAuthStore.getState().login('newseller@velostra.test', 'velostra');
  // Without the statistics, the number of sold cars is unknown, so an empty list doesn't mean that
  // the seller is new.
  devServer.faults.set({ failPaths: '/listings/stats' });
  render(<SellerDashboardScreen />);
  await screen.findByText('Some of your dashboard could not be loaded.');
  // The skeletons must be gone before the last check, as the invitation couldn't appear while the
  // listings are still loading.
  await waitFor(() => expect(screen.queryByLabelText('Loading')).toBeNull());
  expect(screen.queryByText('No listings yet')).toBeNull();
});
