/*
 * Runs the seller's auctions screen against a real dev server, from the handover photo and changed
 * terms to new, cancelled and closed auctions. Each test looks up a fitting auction in the
 * server's state, works the screen through its labels, and then checks the same record for what
 * the requests have done. The server and its data live for the whole file, so a changed auction
 * stays changed for the tests after it, unless they put it back. Dialogs, photos, payment and
 * navigation are mocked, since they need a device or a navigator.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { accountByEmail } from '@/dev-server/accounts/records';
import { type Auction, auctionsIn, listingOf } from '@/dev-server/auctions/records';
import type { DevServer } from '@/dev-server/devServer';
import { listingsIn } from '@/dev-server/listings/records';
import { accountIdOf } from '@/dev-server/testClient';
import { alert, confirm } from '@/platform/dialog';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import '@/ui/BottomSheetContent';
import { useAuthStore } from '@/core/session/authStore';
import { loadSellWizardDraftForUser, useSellWizardStore } from '@/features/sell/shared/sellDraftStore';
import { SellerAuctionsScreen } from './SellerAuctionsScreen';

const mockNavigation = {
  navigate: jest.fn(),
  setParams: jest.fn(),
  isFocused: () => true,
  getState: () => ({ type: 'tab' }),
};
/**
 * The screen gets this one object from `useRoute`, so a test sets `params` on it before it
 * renders. Jest moves `jest.mock` above the imports and lets its factories use outer variables
 * only if their names begin with `mock`.
 */
const mockRoute: { params?: object } = {};
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useNavigation: () => mockNavigation,
  useRoute: () => mockRoute,
}));
jest.mock('@/navigation/layouts/Page', () => ({ Page: ({ children }: { children: unknown }) => children }));
jest.mock('@/platform/dialog');
// The outer function prepares the sheet and the inner one shows it. Each payment in this file
// therefore ends as cancelled by the user.
jest.mock('@/platform/paymentSheet', () => ({ preparePaymentSheet: async () => async () => 'cancelled' }));
const mockPick = jest.fn();
// The inner arrow function looks up `mockPick` at the time of the call; the factory itself may run
// before that constant has a value.
jest.mock('@/platform/photoPicker', () => ({ pickPhotos: () => mockPick() }));
jest.mock('@/data/uploads', () => ({ convertAndCompress: async (uri: string) => uri }));
// Sends the first bytes of a JPEG, since the picked photo doesn't exist.
jest.mock('@/platform/localFile', () => ({
  appendFileToForm: async (form: FormData, field: string, { name, type }: { name: string; type: string }) =>
    form.append(field, new Blob([Uint8Array.from([0xff, 0xd8, 0xff])], { type }), name),
}));

const seller = 'seller@velostra.test';
let devServer: DevServer;

beforeAll(async () => {
  devServer = await startTestDevServer();
  await useAuthStore.getState().login(seller, 'velostra');
});
afterAll(() => devServer.close());
// Puts back the real `fetch` after the tests that spy on it.
afterEach(() => jest.restoreAllMocks());
beforeEach(() => {
  jest.clearAllMocks();
  // `clearAllMocks` forgets the calls but keeps the implementations, so a test that left `confirm`
  // answering no would affect the next. From here on a dialog is confirmed unless a test says
  // otherwise.
  jest.mocked(confirm).mockResolvedValue(true);
  mockRoute.params = undefined;
});

/**
 * Returns the server's own record and not a copy: tests change it to set up a case, and read from
 * it what a request has changed. The first match wins. As earlier tests alter the data, a
 * condition has to name each property that its test depends on.
 */
function findOwnAuction(matches: (auction: Auction) => boolean): Auction {
  const sellerId = accountIdOf(devServer, seller);
  const found = [...auctionsIn(devServer.state).values()].find(
    (auction) => listingOf(devServer.state, auction).sellerId === sellerId && matches(auction),
  );
  if (!found) throw new Error('The sample data have no such auction.');
  return found;
}

const press = async (name: string | RegExp) => fireEvent.press(await screen.findByRole('button', { name }));
const type = async (label: string, text: string) =>
  fireEvent.changeText(await screen.findByLabelText(label), text);
const manage = (auction: Auction) => press(`Manage ${listingOf(devServer.state, auction).title}`);

/** Creates an unfinished selling form for a listing. Returns a function that reads its draft. */
async function createUnfinishedDraft(listingId: string) {
  await loadSellWizardDraftForUser(accountIdOf(devServer, seller));
  const saved = { vrm: 'AB12CDE', since: 1, listingId };
  // Set after the seller's draft has been loaded. The function returned below reads the store anew
  // on each call, so that `waitFor` can see the draft change.
  useSellWizardStore.setState({ draft: { vrm: 'AB12CDE', reservePrice: '11000', saved } });
  return () => useSellWizardStore.getState().draft;
}

test('a failed upload of the handover photo is also reported on another tab, and can be repeated', async () => {
  // The vehicle's payment has arrived, but no handover proof was sent or rejected and the buyer
  // hasn't refused, so the upload button is offered.
  const sale = findOwnAuction(
    ({ sellerFundsConfirmedAt, handoverSubmittedAt, handoverRejectedAt, buyerRefusedAt }) =>
      Boolean(sellerFundsConfirmedAt) && !handoverSubmittedAt && !handoverRejectedAt && !buyerRefusedAt,
  );
  render(<SellerAuctionsScreen />);
  const show = async (tab: RegExp) => fireEvent.press(await screen.findByRole('tab', { name: tab }));
  await show(/^ENDED \(/);
  mockPick.mockResolvedValue(['file:///photo.jpg']);
  // Fails requests whose path contains this text until `set()` is called without arguments.
  devServer.faults.set({ failPaths: 'handover-proof' });
  await press('Upload Handover Proof');
  await show(/^LIVE \(/);
  await waitFor(() =>
    expect(alert).toHaveBeenCalledWith(expect.objectContaining({ title: 'Upload failed' })),
  );
  devServer.faults.set();
  await show(/^ENDED \(/);
  await press('Upload Handover Proof');
  // `getAllByText` throws if it finds nothing, so another sale must already show this text. The
  // upload has to add exactly one more.
  const waiting = screen.getAllByText('Awaiting admin approval').length;
  await waitFor(() => expect(screen.getAllByText('Awaiting admin approval')).toHaveLength(waiting + 1));
  expect(sale.handoverSubmittedAt).not.toBeNull();
  expect(alert).toHaveBeenCalledWith(expect.objectContaining({ title: 'Handover proof uploaded' }));
});

test('the reserve can be changed before the start, up to the Buy It Now price', async () => {
  const planned = findOwnAuction(({ status }) => status === 'SCHEDULED');
  // Sets the limit for the two attempts below: £20,500 is above £20,000 and is refused in the
  // form, while £19,500 is accepted.
  planned.buyItNowPrice = 20_000;
  const draft = await createUnfinishedDraft(planned.listingId);
  render(<SellerAuctionsScreen />);
  await manage(planned);
  await press('Edit Auction');
  await type('RESERVE PRICE', '20,500');
  await press('Save Changes');
  await screen.findByText('Buy It Now price must be equal to or higher than the reserve price.');
  await type('RESERVE PRICE', '£19,500');
  devServer.faults.set({ failPaths: `PATCH /auctions/${planned.id}` });
  await press('Save Changes');
  const failure = await screen.findByText('The dev server was asked to fail here.');
  devServer.faults.set();
  // Typing in any field, even one that had no fault, has to remove the message of the failed
  // request.
  await type('MIN. INCREMENT', '200');
  expect(failure).not.toBeOnTheScreen();
  await press('Save Changes');
  await screen.findByText('£19,500');
  expect(planned).toMatchObject({ reservePrice: 19_500, minIncrement: 200 });
  expect(screen.queryByText('Edit Auction Details')).toBeNull();
  // The unfinished selling form must not restore the previous reserve.
  await waitFor(() => expect(draft()).toEqual({ owner: planned.listingId }));
});

test('shows new terms after a lost response, and reports the error even if the form is closed', async () => {
  const planned = findOwnAuction(({ status }) => status === 'SCHEDULED');
  const title = listingOf(devServer.state, planned).title;
  render(<SellerAuctionsScreen />);
  const { fetch } = globalThis;
  let responseDelay = Promise.resolve();
  let endResponseDelay = () => {};
  // The server receives and carries out the PATCH, but its answer is held back and then replaced
  // by a network error. The screen can't tell this from a request that never arrived, so it has to
  // load the auctions again to show the true terms.
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    const response = await fetch(url, init);
    if (init?.method !== 'PATCH') return response;
    await responseDelay;
    throw new TypeError('Network request failed');
  });
  async function save(reserve: number) {
    // A new promise for each save, made before the button is pressed, so that the mock waits for
    // this one and not for the one already resolved.
    responseDelay = new Promise((resolve) => {
      endResponseDelay = resolve;
    });
    await manage(planned);
    await press('Edit Auction');
    await type('RESERVE PRICE', String(reserve));
    // `press` returns the promise of `onPress`, so awaiting it would also wait for the response.
    fireEvent.press(screen.getByRole('button', { name: 'Save Changes' }));
    // The server has the new reserve by now, while the screen still waits for the answer.
    await waitFor(() => expect(planned.reservePrice).toBe(reserve));
  }

  await save(18_150);
  endResponseDelay();
  await screen.findByText(/^Can’t reach Velostra/);
  // With the form open the error appears inside it, so no dialog may repeat it.
  expect(alert).not.toHaveBeenCalled();
  screen.getByText('£18,150');
  fireEvent.press(screen.getByRole('tab', { name: /^LIVE \(/ }));
  fireEvent.press(screen.getByRole('tab', { name: /^ALL \(/ }));
  // The form outlives a change of tabs with what was typed, so the seller can try again.
  expect(screen.getByLabelText('RESERVE PRICE').props.value).toBe('18150');
  await press('Discard');

  await save(18_250);
  // This time the form is out of sight before the error arrives. A message inside it would go
  // unseen, so a dialog has to name the vehicle.
  fireEvent.press(screen.getByRole('tab', { name: /^LIVE \(/ }));
  endResponseDelay();
  const message = expect.stringMatching(/^Can’t reach Velostra/);
  await waitFor(() => expect(alert).toHaveBeenCalledWith({ title, message }));
  fireEvent.press(screen.getByRole('tab', { name: /^ALL \(/ }));
  await screen.findByText('£18,250');
});

test('an auction whose listing isn’t submitted shows no start time', async () => {
  const listing = listingOf(
    devServer.state,
    findOwnAuction(({ status }) => status === 'SCHEDULED'),
  );
  listing.status = 'DRAFT';
  render(<SellerAuctionsScreen />);
  await screen.findByText('Not submitted: see My Listings');
  expect(screen.queryByText(/^Starts /)).toBeNull();
  // Put back because later tests look for a scheduled auction and expect its listing to be
  // submitted.
  listing.status = 'ACTIVE';
});

test('choosing another vehicle clears the typed terms', async () => {
  render(<SellerAuctionsScreen />);
  // Reads the fields as typed, so "9,900" keeps its comma.
  const terms = () =>
    ['RESERVE PRICE (£) *', 'BUY IT NOW PRICE (£)'].map((label) => screen.getByLabelText(label).props.value);
  // The pattern doesn't match the cards behind the sheet, whose labels continue after the price.
  const choose = (car: string) => press(new RegExp(`^${car}[^,]*, £[\\d,]+$`));
  await press('CREATE AUCTION');
  await choose('Toyota Hilux');
  screen.getByText(/it will be declined when you create this one/);
  await type('RESERVE PRICE (£) *', '8000');
  await type('BUY IT NOW PRICE (£)', '9,900');
  await press('Go back');
  // Going back and choosing the same vehicle keeps the terms; a different one starts with empty
  // fields, since a reserve meant for the Toyota would be wrong for the Ford.
  await choose('Toyota Hilux');
  expect(terms()).toEqual(['8000', '9,900']);
  await press('Go back');
  await choose('Ford Focus');
  expect(terms()).toEqual(['', '']);
  expect(screen.queryByText(/it will be declined when you create this one/)).toBeNull();
});

test('creates an auction with the typed reserve, and clears the unfinished selling form', async () => {
  const { listingId } = findOwnAuction((one) => listingOf(devServer.state, one).make === 'Toyota');
  const draft = await createUnfinishedDraft(listingId);
  // Opens the form with this vehicle already chosen, so the test needn't pick it from the list.
  mockRoute.params = { preselectListingId: listingId };
  render(<SellerAuctionsScreen />);
  await type('RESERVE PRICE (£) *', '15000');
  await press('Schedule Auction');
  const auctions = () => [...auctionsIn(devServer.state).values()];
  const created = { listingId, reservePrice: 15_000, status: 'SCHEDULED' };
  await waitFor(() => expect(auctions()).toContainEqual(expect.objectContaining(created)));
  // The draft still held a reserve of its own for this vehicle. Just its owner may remain once the
  // auction exists.
  await waitFor(() => expect(draft()).toEqual({ owner: listingId }));
});

test('a scheduled auction is only cancelled after a confirmation', async () => {
  const planned = findOwnAuction(({ status }) => status === 'SCHEDULED');
  const card = `Manage ${listingOf(devServer.state, planned).title}`;
  // Answers the first dialog with no. The second press gets the yes set in `beforeEach`.
  jest.mocked(confirm).mockResolvedValueOnce(false);
  render(<SellerAuctionsScreen />);
  await manage(planned);
  await press('Cancel Auction');
  await waitFor(() => expect(confirm).toHaveBeenCalled());
  // If a request had been sent, "Working" would be shown until the response.
  await waitFor(() => expect(screen.queryByLabelText('Working')).toBeNull());
  expect(planned).toMatchObject({ status: 'SCHEDULED' });
  await manage(planned);
  await press('Cancel Auction');
  await waitFor(() => expect(planned).toMatchObject({ status: 'CANCELLED' }));
  await waitFor(() => expect(screen.queryByRole('button', { name: card })).toBeNull());
});

test('the buyer’s payment is only marked as received after a confirmation', async () => {
  const sale = findOwnAuction(
    ({ buyerFeePaid, sellerFundsConfirmedAt, buyerRefusedAt }) =>
      buyerFeePaid && !sellerFundsConfirmedAt && !buyerRefusedAt,
  );
  jest.mocked(confirm).mockResolvedValueOnce(false);
  render(<SellerAuctionsScreen />);
  await press('Confirm Vehicle Funds Received');
  // `press` has already waited for the handler, so the record can be checked at once. After the
  // refusal it must be untouched; the second press is confirmed by default and fills in the time.
  expect(sale.sellerFundsConfirmedAt).toBeNull();
  await press('Confirm Vehicle Funds Received');
  expect(sale.sellerFundsConfirmedAt).not.toBeNull();
});

test('closing the bids warns of a Buy It Now request, even of one that has just arrived', async () => {
  // Without a request at the start, the first dialog has nothing to warn of.
  const live = findOwnAuction((one) => one.status === 'ACTIVE' && !one.buyItNowPendingBuyerId);
  const request = {
    buyItNowPendingBuyerId: accountIdOf(devServer, 'dealer@velostra.test'),
    buyItNowPrice: 5900,
  };
  // The first dialog is where the request arrives: the mock writes it into the auction and, as
  // `Object.assign` returns its target, the comparison gives true, which means yes. The screen
  // must then notice the request and ask a second time, now naming £5,900. That dialog is answered
  // with no, so the auction stays active.
  jest
    .mocked(confirm)
    .mockImplementationOnce(async () => Object.assign(live, request) === live)
    .mockResolvedValue(false);
  render(<SellerAuctionsScreen />);
  await manage(live);
  await press('Close Bids');
  const message = expect.stringMatching(/Buy It Now request at £5,900\.$/);
  await waitFor(() => expect(confirm).toHaveBeenCalledWith(expect.objectContaining({ message })));
  expect(live.status).toBe('ACTIVE');
});

test('a bonus is only shown as processing if the seller has a payout account or bank details', async () => {
  const sale = findOwnAuction(({ winnerId, buyerFeePaid }) => Boolean(winnerId) && !buyerFeePaid);
  // Sets up a completed sale directly: the fee is paid and the bonus released, so what is shown
  // depends on the payout details alone.
  Object.assign(sale, { buyerFeePaid: true, sellerBonusReleased: true });
  const account = accountByEmail(devServer.state, seller);
  account.payouts.onboardingComplete = false;
  const { unmount } = render(<SellerAuctionsScreen />);
  await screen.findAllByText(/^Payout method not set up/);
  expect(screen.queryByText(/£100 bonus processing$/)).toBeNull();
  // Rendered anew below, so that the screen loads the account with its changed details.
  unmount();

  // Onboarding is still incomplete here, which shows that bank details are enough by themselves.
  account.bankAccountNumber = '12345678';
  render(<SellerAuctionsScreen />);
  await screen.findByText(/£100 bonus processing$/);
  expect(screen.queryByText(/^Payout method not set up/)).toBeNull();
});

test('saves a tag that was typed but not added', async () => {
  const live = findOwnAuction(({ status }) => status === 'ACTIVE');
  live.customTags = ['One owner'];
  render(<SellerAuctionsScreen />);
  await manage(live);
  await press('Set Digest');
  // No button to add the tag is pressed: saving has to pick it up from the field, without the
  // spaces around it, and append it to the existing one.
  await type('New tag', ' Two keys ');
  await press('Rate 4 stars');
  await press('Save Digest');
  await waitFor(() => expect(live.customTags).toEqual(['One owner', 'Two keys']));
  expect(live.sellerSelfRating).toBe(4);
});

test('a vehicle in an auction can also be listed on Retail, as a draft until the fee is paid', async () => {
  // A vehicle that already has a linked listing couldn't show that this test created one.
  const live = findOwnAuction(
    (auction) => auction.status === 'ACTIVE' && !listingOf(devServer.state, auction).linkedListingId,
  );
  const lot = listingOf(devServer.state, live);
  // "9k" isn't a readable amount, so the prefilled price has to be refused before anything is
  // created. The corrected "£9,500" is stored as 9500.
  mockRoute.params = { alsoRetailListingId: lot.id, alsoRetailPrice: '9k', alsoRetailTier: 'GOLD' };
  render(<SellerAuctionsScreen />);
  await press('Create & Pay');
  await screen.findByText('Enter a valid asking price.');
  await type('ASKING PRICE (£) *', '£9,500');
  await press('Create & Pay');
  await waitFor(() =>
    expect(alert).toHaveBeenCalledWith(expect.objectContaining({ title: 'Payment cancelled' })),
  );
  // The payment was cancelled, so the new listing exists but stays a draft, with the basic tier
  // although GOLD was asked for. It is found through the link now set on the auctioned vehicle.
  expect(listingsIn(devServer.state).get(lot.linkedListingId ?? '')).toMatchObject({
    status: 'DRAFT',
    price: 9500,
    badgeTier: 'BASIC',
  });
  expect(live.status).toBe('ACTIVE');
});

test('reloads the auctions before it reports that the bids are closed', async () => {
  const live = findOwnAuction(({ status }) => status === 'ACTIVE');
  render(<SellerAuctionsScreen />);
  await manage(live);
  const { fetch } = globalThis;
  const steps: string[] = [];
  // Installed after the list has loaded, so `steps` begins with the requests that follow. An
  // address is added once its response is there, which makes the order one of finished requests.
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    const response = await fetch(url, init);
    steps.push(String(url));
    return response;
  });
  jest.mocked(alert).mockImplementationOnce(async ({ title }) => void steps.push(title));
  await press('Close Bids');
  await waitFor(() => expect(steps).toContain('Auction Closed'));
  // The dialog's title goes into the same list as the addresses. "…/auctions/my/list" followed by
  // "Auction Closed" passes; a dialog shown while the list is still loading would come before that
  // address and fail.
  expect(steps[steps.indexOf('Auction Closed') - 1]).toContain('/auctions/my/list');
});
