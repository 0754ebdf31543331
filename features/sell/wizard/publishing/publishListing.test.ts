/*
 * Runs the publishing flow of the sell wizard against a real dev server, with only photo picking,
 * uploads and the payment sheet mocked. Tests publish a wizard, then compare the returned outcome
 * with the records in the server's state. They break the flow on purpose, by making paths fail or
 * dropping responses, to show that a retry neither duplicates a listing nor charges twice. The
 * server and the signed-in seller are shared by all tests, so each wizard gets its own
 * registration, and faults and `fetch` are reset after each test.
 */
import { useAuthStore } from '@/core/session/authStore';
import { endAuctionWithResult } from '@/dev-server/auctions/ending';
import { type Auction, auctionOf } from '@/dev-server/auctions/records';
import type { DevServer } from '@/dev-server/devServer';
import { pictureSets, pictureUrl } from '@/dev-server/files/pictures';
import { type Listing, listingsIn, type Vehicle } from '@/dev-server/listings/records';
import { paymentsIn } from '@/dev-server/payments/records';
import { accountIdOf, createApiClient } from '@/dev-server/testClient';
import { lookUpVehicle } from '@/dev-server/vehicleRegister/records';
import { createSellLandingStore, toPrefill } from '@/features/sell/landing/sellLanding';
import { loadSellWizardDraftForUser, useSellWizardStore } from '@/features/sell/shared/sellDraftStore';
import { createRegistrationLookupStore } from '@/features/sell/wizard/details/registrationLookup';
import { loadListingForEdit } from '@/features/sell/wizard/editing/loadListingForEdit';
import { createSellForm } from '@/features/sell/wizard/form/formValues';
import { getPhotoUrl } from '@/features/sell/wizard/form/photos';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import { createListingPhotoStore } from '@/features/sell/wizard/media/listingPhotoStore';
import { handleUnlockHpi } from '@/features/sell/wizard/review/historyCheck';
import { createSellWizard, type SellWizard } from '@/features/sell/wizard/sellWizard';
import { createTestForm } from '@/features/sell/wizard/testForm';
import { pickPhotos } from '@/platform/photoPicker';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { createAuctionRetailStore } from './auctionRetailStore';
import { publishListing } from './publishListing';

jest.mock('@/platform/photoPicker');
// The tests pick photos that are already on the dev server.
jest.mock('@/data/uploads', () => ({
  // Both return their input, so a photo keeps its dev server URL from picking to the saved
  // listing.
  convertAndCompress: async (file: string) => file,
  uploadToStorage: async (file: string) => file,
}));
/**
 * Jest moves `jest.mock` calls above the imports and lets their factories refer only to outer
 * variables whose names start with `mock`.
 */
const mockPresentPaymentSheet = jest.fn();
/**
 * Its recorded argument is where `confirmPayment` finds the client secret. The empty result means
 * there was no error.
 */
const mockInitPaymentSheet = jest.fn(async (_sheet: { paymentIntentClientSecret: string }) => ({}));
jest.mock('@stripe/stripe-react-native', () => ({
  PaymentSheetError: { Canceled: 'Canceled' },
  // The arrow functions look up the mocks when called, not when the factory runs, because the
  // constants may not be initialised by then.
  initPaymentSheet: (sheet: never) => mockInitPaymentSheet(sheet),
  presentPaymentSheet: () => mockPresentPaymentSheet(),
  resetPaymentSheetCustomer: async () => null,
}));

const SELLER_EMAIL = 'seller@velostra.test';
let devServer: DevServer;
let photos: string[];

beforeAll(async () => {
  devServer = await startTestDevServer();
  photos = pictureSets
    .flatMap(({ files }) => files)
    .slice(0, 10)
    .map((file) => `${pictureUrl(devServer.state, file)}#vl-photo=contain,33.3,70,1.5,INTERIOR`);
  await useAuthStore.getState().login(SELLER_EMAIL, 'velostra');
});
afterAll(() => devServer.close());

/**
 * Keeps the real function, which `loseResponses` replaces on the global object.
 */
const { fetch } = globalThis;
afterEach(() => {
  globalThis.fetch = fetch;
  devServer.faults.set();
  // This clears recorded calls but not implementations. A `mockImplementation` from one test
  // therefore stays until another replaces it, while a `Once` variant is used before it.
  jest.clearAllMocks();
});

/** Makes each wizard's default registration unique. */
let plateNumber = 100;
/**
 * The first wizard gets K101TST. The answers are spread last, so a test can pass its own
 * registration, or an empty one.
 */
const createTestWizard = (answers?: Partial<SellForm>) => {
  plateNumber += 1;
  return createSellWizard(createTestForm(photos, { vrm: `K${plateNumber}TST`, ...answers }));
};
/**
 * Matches by the registration now in the form, ignoring the space in the stored one, so changing
 * `vrm` changes what is found. With an empty `vrm` it returns every listing without a
 * registration. The results are the server's live records, not copies.
 */
const findListings = (wizard: SellWizard): Listing[] =>
  [...listingsIn(devServer.state).values()].filter(
    ({ vrm }) => vrm.replace(' ', '') === wizard.getForm().vrm,
  );

/** Sends all requests, but drops the first `times` responses to matching ones. */
function loseResponses(pattern: RegExp, times = 1) {
  let remaining = times;
  globalThis.fetch = async (input, init) => {
    // The request is sent before the response is dropped, so the server has already acted on it.
    // That is the case a retry must handle: the client sees an error although the change was made.
    const response = await fetch(input, init);
    // The pattern is tested against the method and URL together, such as "POST …/listings". Once
    // the count reaches 0, all responses pass.
    if (remaining === 0 || !pattern.test(`${init?.method} ${input}`)) return response;
    remaining -= 1;
    throw new TypeError('Network request failed');
  };
}

/**
 * Plays the part of the customer in the payment sheet. It pays for the most recently initialised
 * sheet, so `initPaymentSheet` must have been called before, and returns a result in the shape of
 * `presentPaymentSheet`.
 */
async function confirmPayment(outcome: 'paid' | 'declined') {
  const clientSecret = mockInitPaymentSheet.mock.lastCall?.[0].paymentIntentClientSecret;
  const response = await createApiClient(devServer)('/hosted/payments/confirm', {
    body: { clientSecret, outcome },
  });
  return response.status === 200 ? {} : { error: { code: 'Failed', message: response.message } };
}

test('saves all answers, and an edit of the price changes only the price', async () => {
  const wizard = createTestWizard();
  mockPresentPaymentSheet.mockImplementationOnce(() => confirmPayment('paid'));
  expect(await publishListing(wizard)).toMatchObject({ title: 'Submitted for review', isDone: true });
  const [listing] = findListings(wizard);
  const edited = await loadListingForEdit(listing?.id ?? '');

  const typedForm = wizard.getForm();
  // The loaded form has these numbers as plain digits, without the formatting they may have been
  // typed with.
  const parsedNumbers = {
    mileage: '45210',
    engineSize: '1968',
    price: '12500',
    priceMin: '11750',
    deliveryPricePerMile: '1.5',
  };
  const [damage] = typedForm.damageRecords;
  // The declaration isn't carried over to an edit. The damage record may have gained fields on the
  // server, so only the typed ones are compared.
  expect(edited.form).toEqual({
    ...typedForm,
    ...parsedNumbers,
    declAcknowledged: false,
    damageRecords: [expect.objectContaining(damage)],
  });

  // The listing is a live record that later edits change in place, so the comparison needs a deep
  // copy.
  const before = structuredClone(listing);
  const editingWizard = createSellWizard(edited.form, { edited });
  // Publishing without any change must leave the record exactly as it was.
  expect(await publishListing(editingWizard)).toMatchObject({ title: 'Updated!' });
  expect(findListings(wizard)).toEqual([before]);
  editingWizard.change({ price: '11,900' });
  await publishListing(editingWizard);
  // Comparing the whole record shows that "11,900" was saved as 11900 and that no other field was
  // touched.
  expect(findListings(wizard)).toEqual([{ ...before, price: 11_900 }]);
});

// Each row looks up a registration by another route, the landing page or the form's own lookup,
// and returns the resulting form. Both must lead to the same facts in the listing.
test.each<[string, string, (vrm: string) => Promise<SellForm>]>([
  [
    'LD21KXW',
    'before the form was opened',
    async (vrm) => {
      const landing = createSellLandingStore();
      landing.edit('vrm', vrm);
      await landing.findRegistration();
      return createSellForm({ prefill: toPrefill(landing.getState()) });
    },
  ],
  [
    'AB12CDE',
    'in the form',
    async (vrm) => {
      const wizard = createSellWizard({ ...createSellForm(), vrm });
      await wizard.getStore(createRegistrationLookupStore).lookUp();
      return wizard.getForm();
    },
  ],
])('a listing has the data of its registration %s, looked up %s', async (plate, _, lookUp) => {
  const { vrm, make, model, year, color } = await lookUp(plate);
  const wizard = createTestWizard({ vrm, make, model, year, color });
  // A cancelled payment is enough here, because the listing is already saved by the time the sheet
  // opens.
  mockPresentPaymentSheet.mockResolvedValueOnce({ error: { code: 'Canceled', message: 'Closed' } });
  await publishListing(wizard);
  const registered = lookUpVehicle(devServer.state, plate) as Vehicle;
  const facts = { make: registered.make, model: registered.model, year: registered.year };
  expect(findListings(wizard)).toMatchObject([{ ...facts, color: registered.color }]);
});

test('the photo that shows the front of the vehicle becomes the cover', async () => {
  // The photos are picked with the side view first. The expected order swaps only the first two,
  // so the rest must keep their places.
  const [front = '', side = '', ...others] = photos.map(getPhotoUrl);
  const wizard = createTestWizard({ images: [] });
  jest.mocked(pickPhotos).mockResolvedValueOnce([side, front, ...others]);
  await wizard.getStore(createListingPhotoStore).handlePickPhoto();
  mockPresentPaymentSheet.mockResolvedValueOnce({ error: { code: 'Canceled', message: 'Closed' } });
  await publishListing(wizard);
  const [listing] = findListings(wizard);
  expect(listing?.images.map(getPhotoUrl)).toEqual([front, side, ...others]);
});

// The server saves 5150 but the response is lost, so the form was loaded with 12500 while the
// record says 5150. Going back to 12500 looks like no change when compared with the loaded form,
// yet it has to be sent.
test('sends the original price again if a changed price may have been saved', async () => {
  const wizard = createTestWizard();
  mockPresentPaymentSheet.mockImplementationOnce(() => confirmPayment('paid'));
  await publishListing(wizard);
  const [listing] = findListings(wizard) as [Listing];
  const edited = await loadListingForEdit(listing.id);
  const editingWizard = createSellWizard(edited.form, { edited });
  loseResponses(/PATCH/);
  editingWizard.change({ price: '5150' });
  expect(await publishListing(editingWizard)).toMatchObject({ title: 'Connection problem' });
  // Shows that the first edit did reach the server, despite the connection error.
  expect(listing.price).toBe(5150);
  editingWizard.change({ price: edited.form.price });
  expect(await publishListing(editingWizard)).toMatchObject({ title: 'Updated!' });
  expect(listing.price).toBe(12_500);
});

test('editing an unpublished listing reminds the seller to publish it, and clears the sell wizard’s draft', async () => {
  const wizard = createTestWizard();
  mockPresentPaymentSheet.mockResolvedValueOnce({ error: { code: 'Canceled', message: 'Closed' } });
  await publishListing(wizard);
  const [listing] = findListings(wizard) as [Listing];
  // Loads the draft store for this account before a draft is put into it.
  await loadSellWizardDraftForUser(accountIdOf(devServer, SELLER_EMAIL));
  // Recreates the state after an interrupted publish: a draft with the answers and the wizard's
  // record of what was saved.
  useSellWizardStore.setState({ draft: { ...wizard.getForm(), saved: wizard.getState().saved } });

  const edited = await loadListingForEdit(listing.id);
  const editingWizard = createSellWizard(edited.form, { edited });
  editingWizard.change({ price: '9999' });
  expect(await publishListing(editingWizard)).toMatchObject({
    message: expect.stringMatching(/publish it from My Listings/),
  });
  // Only the owner is left, so none of the old answers can return in the sell wizard.
  expect(useSellWizardStore.getState().draft).toEqual({ owner: listing.id });
});

test('only the seller and their staff can edit a listing, until it is sold', async () => {
  // Loads a listing of the given seller as whichever account is signed in at that moment.
  const getBlockedReason = async (sellerEmail: string, status: Listing['status']) => {
    const sellerId = accountIdOf(devServer, sellerEmail);
    const listing = [...listingsIn(devServer.state).values()].find(
      (one) => one.sellerId === sellerId && one.status === status,
    );
    return (await loadListingForEdit(listing?.id ?? '')).blockedReason;
  };
  expect(await getBlockedReason(SELLER_EMAIL, 'ACTIVE')).toBeNull();
  expect(await getBlockedReason(SELLER_EMAIL, 'SOLD')).toMatch(/is sold/);
  expect(await getBlockedReason('dealer@velostra.test', 'ACTIVE')).toMatch(/else/);

  await useAuthStore.getState().login('staff@velostra.test', 'velostra');
  const blockedReasonForStaff = await getBlockedReason('dealer@velostra.test', 'ACTIVE');
  // The seller is signed in again before the check, so a failing expectation can't leave the staff
  // account signed in for later tests.
  await useAuthStore.getState().login(SELLER_EMAIL, 'velostra');
  expect(blockedReasonForStaff).toBeNull();
});

test('an edit can clear fields and turn off switches', async () => {
  const wizard = createTestWizard();
  mockPresentPaymentSheet.mockImplementationOnce(() => confirmPayment('paid'));
  await publishListing(wizard);
  const edited = await loadListingForEdit(findListings(wizard)[0]?.id ?? '');
  const editingWizard = createSellWizard(edited.form, { edited });
  // Empty text, empty lists and switches set to false all have to be sent as changes. If they were
  // treated as "not answered", the old values would survive the edit.
  const clearedAnswers = {
    vin: '',
    bhp: '',
    features: [],
    videoUrls: [],
    priceMin: '',
    bannerLabel: '',
    isImported: false,
    isDepartedSale: false,
    deliveryAvailable: false,
    damageRecords: [],
  };
  editingWizard.change(clearedAnswers);
  expect(await publishListing(editingWizard)).toMatchObject({ title: 'Updated!' });
  // The listing is loaded afresh, so this checks what was stored and not what the editing wizard
  // still holds.
  const { form } = await loadListingForEdit(edited.listing.id);
  // The last two fields weren't cleared by the edit. They come back empty because the switches
  // they depend on are off.
  expect(form).toMatchObject({ ...clearedAnswers, departedRelSelect: '', deliveryMaxMiles: '' });
});

test('the damage report can’t change after a bid, and the seller is told why', async () => {
  // Needs one of the seller's active listings that has both damage and a bid, since either one
  // missing would make the test meaningless.
  const lot = [...listingsIn(devServer.state).values()].find(
    ({ id, sellerId, status, damage }) =>
      sellerId === accountIdOf(devServer, SELLER_EMAIL) &&
      status === 'ACTIVE' &&
      damage.length > 0 &&
      auctionOf(devServer.state, id)?.bids.length,
  ) as Listing;
  const edited = await loadListingForEdit(lot.id);
  expect(edited.listing.auction).toMatchObject({ hasBids: true });
  const editingWizard = createSellWizard(edited.form, { edited });
  // Changes one field that may still be edited and one that may not, in the same publish.
  editingWizard.change({ description: 'A stone has hit the windscreen.', damageRecords: [] });
  expect(await publishListing(editingWizard)).toMatchObject({
    title: 'Updated — damage details not saved',
    message: expect.stringMatching(/^Your listing has been updated.* Someone has bid on this vehicle/),
  });
  // The description is saved even though the damage is refused, so a blocked part doesn't undo the
  // rest.
  expect(lot.description).toBe('A stone has hit the windscreen.');
  expect(lot.damage.length).toBeGreaterThan(0);
});

test.each([
  ['the creation', /POST .*\/listings$/],
  ['the submission', /\/publish$/],
  ['the payment', /\/hosted\/payments\/confirm/],
])('a lost response to %s leads to one listing and one charge', async (_, request) => {
  const wizard = createTestWizard();
  // Not limited to one call, so a second charge would succeed and be caught by the call count
  // below.
  mockPresentPaymentSheet.mockImplementation(() => confirmPayment('paid'));
  loseResponses(request);
  expect(await publishListing(wizard)).toMatchObject({ title: 'Submitted for review' });
  // Matching against an array with one element also checks that there is exactly one listing.
  expect(findListings(wizard)).toMatchObject([{ status: 'PENDING_REVIEW', badgeTier: 'STANDARD' }]);
  expect(mockPresentPaymentSheet).toHaveBeenCalledTimes(1);
});

test('publishing again after an error updates the same listing', async () => {
  const wizard = createTestWizard({ badgeTier: 'BASIC' });
  // Only the damage requests fail, so the listing itself is created and the first publish ends
  // with a draft.
  devServer.faults.set({ failPaths: '/damage/' });
  expect(await publishListing(wizard)).toMatchObject({ title: 'Draft saved - damage details need retry' });
  devServer.faults.set();
  // Changes answers between attempts, so the retry must update the saved draft and not just
  // continue with it.
  wizard.change({ badgeTier: 'PREMIUM', bhp: '', price: '9000' });
  mockPresentPaymentSheet.mockResolvedValueOnce({ error: { code: 'Canceled', message: 'Closed' } });
  expect(await publishListing(wizard)).toMatchObject({ title: 'Payment cancelled' });
  mockPresentPaymentSheet.mockImplementationOnce(() => confirmPayment('declined'));
  expect(await publishListing(wizard)).toMatchObject({
    title: 'Payment Failed',
    message: 'Your card was declined. Try another card or contact your bank.',
  });
  // Still one listing after three attempts, with the latest answers. The emptied `bhp` is stored
  // as null.
  expect(findListings(wizard)).toMatchObject([
    { status: 'DRAFT', badgeTier: 'PREMIUM', bhp: null, price: 9000 },
  ]);

  mockPresentPaymentSheet.mockImplementationOnce(() => confirmPayment('paid'));
  expect(await publishListing(wizard)).toMatchObject({ title: 'Submitted for review' });
  // The damage that failed on the first attempt has been saved by a later one.
  expect(findListings(wizard)).toMatchObject([{ status: 'PENDING_REVIEW', damage: [{ part: 'bonnet' }] }]);
});

test('doesn’t charge the fee again while its payment is being confirmed', async () => {
  const wizard = createTestWizard();
  // Payments take a minute to be confirmed, so this one is still pending during the next attempts.
  devServer.faults.set({ confirmPaymentsAfterMs: 60_000 });
  mockPresentPaymentSheet.mockImplementation(() => confirmPayment('paid'));
  const pendingOutcome = {
    title: 'Payment confirmation pending',
    message: expect.stringMatching(/not pay again/),
  };
  expect(await publishListing(wizard)).toMatchObject(pendingOutcome);
  expect(await publishListing(wizard)).toMatchObject(pendingOutcome);
  // The server may not know of the payment yet.
  paymentsIn(devServer.state).clear();
  // Even without a payment record on the server, the wizard must remember that the seller has paid
  // and not open the sheet again.
  expect(await publishListing(wizard)).toMatchObject(pendingOutcome);
  // A refusal is different from a pending payment: the message now says that the payment was
  // received but the listing wasn't submitted.
  devServer.faults.set({ failPaths: '/publish$', status: 409 });
  expect(await publishListing(wizard)).toMatchObject({
    title: 'Payment received — listing not submitted',
    message: expect.stringMatching(/not be charged twice/),
  });
  // Four attempts to publish, one payment sheet.
  expect(mockPresentPaymentSheet).toHaveBeenCalledTimes(1);
});

test('says “Payment confirmation pending” if the responses after the payment are lost', async () => {
  const wizard = createTestWizard();
  // The loss starts inside the payment sheet, so any publish request sent before the payment still
  // gets its response. Two are then dropped, so one automatic retry isn't enough to recover.
  mockPresentPaymentSheet.mockImplementationOnce(async () => {
    const outcome = await confirmPayment('paid');
    loseResponses(/\/publish$/, 2);
    return outcome;
  });
  expect(await publishListing(wizard)).toMatchObject({
    title: 'Payment confirmation pending',
    message: expect.stringMatching(/Do not pay again/),
    isDone: true,
  });
  // The next attempt gets its response and finishes without another payment.
  expect(await publishListing(wizard)).toMatchObject({ title: 'Submitted for review' });
  expect(mockPresentPaymentSheet).toHaveBeenCalledTimes(1);
});

test('an outdated form doesn’t overwrite a published listing', async () => {
  const wizard = createTestWizard();
  mockPresentPaymentSheet.mockResolvedValueOnce({ error: { code: 'Canceled', message: 'Closed' } });
  await publishListing(wizard);
  const [listing] = findListings(wizard) as [Listing];
  // `Object.assign` changes the server's live record, as if the listing had been approved and
  // edited elsewhere. The spread then copies it, so a later overwrite would show up as a
  // difference.
  const edited = { ...Object.assign(listing, { status: 'ACTIVE', price: 9999 }) };
  const expectedOutcome = { title: 'Nothing was changed', message: expect.stringMatching(/My Listings/) };
  expect(await publishListing(wizard)).toMatchObject({ ...expectedOutcome, isDone: true });
  // Unlocking the history check from the same outdated form must be refused with the same outcome.
  expect(await handleUnlockHpi(wizard, true)).toEqual(expectedOutcome);
  expect(findListings(wizard)).toEqual([edited]);
  // The single call is from the first, cancelled attempt. The refused ones never got as far as the
  // payment.
  expect(mockPresentPaymentSheet).toHaveBeenCalledTimes(1);

  // A rejected listing can be submitted again, and then the form does win: the price returns from
  // 9999 to 12500.
  listing.status = 'REJECTED';
  mockPresentPaymentSheet.mockImplementationOnce(() => confirmPayment('paid'));
  expect(await publishListing(wizard)).toMatchObject({ title: 'Submitted for review' });
  expect(listing.price).toBe(12_500);
});

test('finds a caravan’s listing by its original title after a lost response', async () => {
  // Without a registration, the title is what tells this seller's caravans apart.
  const caravan: Partial<SellForm> = { vrm: '', bodyType: 'CARAVAN', badgeTier: 'BASIC', damageRecords: [] };
  const wizard = createTestWizard({ ...caravan, title: 'First caravan ' });
  loseResponses(/POST .*\/listings$/);
  // The listing is created but its response is lost, and the seller's listings can't be fetched
  // either. The wizard therefore ends without knowing the listing's ID.
  devServer.faults.set({ failPaths: '/listings/my' });
  expect(await publishListing(wizard)).toMatchObject({ title: 'Connection problem' });
  devServer.faults.set();
  mockPresentPaymentSheet.mockResolvedValue({ error: { code: 'Canceled', message: 'Closed' } });
  // A second caravan without a registration makes sure that the retry doesn't simply take any
  // listing with an empty one.
  await publishListing(createTestWizard({ ...caravan, title: 'Other caravan' }));

  // The server still has the title that was sent first, so the search must use that one and not
  // the corrected title. Otherwise a third caravan would be created.
  wizard.change({ title: 'First caravan, corrected' });
  expect(await publishListing(wizard)).toMatchObject({ title: 'Payment cancelled' });
  const titles = findListings(wizard).map(({ title }) => title);
  // The empty registration also matches other listings, so the titles are filtered down to those
  // of this test.
  expect(titles.filter((title) => /^(First|Other) caravan/.test(title)).sort()).toEqual([
    'First caravan, corrected',
    'Other caravan',
  ]);
});

test('another registration gets its own listing', async () => {
  const wizard = createTestWizard();
  mockPresentPaymentSheet.mockResolvedValue({ error: { code: 'Canceled', message: 'Closed' } });
  await publishListing(wizard);
  // Must be read before `vrm` changes, because `findListings` uses the form's current
  // registration.
  const [first] = findListings(wizard);
  wizard.change({ vrm: 'K999ZZZ', make: 'Ford' });
  await publishListing(wizard);
  expect(findListings(wizard)).toMatchObject([{ make: 'Ford' }]);
  // The first listing keeps its make, so the second publish didn't write to it.
  expect(first).toMatchObject({ make: 'Volkswagen' });
});

test('schedules an auction with the latest terms', async () => {
  const wizard = createTestWizard({
    listingType: 'AUCTION',
    badgeTier: 'FREE',
    startingBid: '8750',
    reservePrice: '11,000',
  });
  // Combines two failures: the response to the creation is lost, and submitting fails after the
  // auction has been saved.
  loseResponses(/POST .*\/listings$/);
  devServer.faults.set({ failPaths: '/publish$' });
  expect(await publishListing(wizard)).toMatchObject({
    title: 'Auction saved, not yet submitted',
    navigateTo: { name: 'SellerListings' },
  });
  devServer.faults.set();
  // The auction already exists with a reserve of 11000, so the retry has to bring its terms up to
  // date.
  wizard.change({ reservePrice: '11500', buyItNowPrice: '13000' });
  expect(await publishListing(wizard)).toMatchObject({ title: 'Auction Scheduled!', isDone: true });
  const [listing] = findListings(wizard);
  expect(listing).toMatchObject({ type: 'AUCTION', status: 'PENDING_REVIEW' });
  // The reserve is the new 11500, not the 11000 saved at first, and the starting bid of 8750 is
  // unchanged.
  expect(auctionOf(devServer.state, listing?.id ?? '')).toMatchObject({
    status: 'SCHEDULED',
    reservePrice: 11_500,
    startingBid: 8750,
    minIncrement: 100,
    buyItNowPrice: 13_000,
  });
});

const createAuctionWizard = () =>
  createTestWizard({ listingType: 'AUCTION', badgeTier: 'FREE', startingBid: '8750', reservePrice: '9000' });

/** Creates a listing and its auction, but fails before they are published. */
async function createUnpublishedAuction() {
  const wizard = createAuctionWizard();
  devServer.faults.set({ failPaths: '/publish$' });
  await publishListing(wizard);
  devServer.faults.set();
  // The auction is the server's live record, so a test can change its status or bids directly.
  return { wizard, auction: auctionOf(devServer.state, findListings(wizard)[0]?.id ?? '') as Auction };
}

test.each(['CANCELLED', 'ENDED'] as const)(
  'schedules a new auction if the previous one is %s',
  async (status) => {
    const { wizard, auction } = await createUnpublishedAuction();
    // An auction in either state can't be resumed, so publishing has to schedule another one for
    // the same listing.
    auction.status = status;
    expect(await publishListing(wizard)).toMatchObject({ title: 'Auction Scheduled!' });
  },
);

test('schedules no new auction while the highest bid is still an open offer, but allows retail', async () => {
  const { wizard, auction } = await createUnpublishedAuction();
  const bidderId = accountIdOf(devServer, 'dealer@velostra.test');
  // 8800 is above the starting bid of 8750 but below the reserve of 9000, so the auction ends
  // without a sale and the bid becomes an offer that awaits a reply.
  auction.bids.push({ id: 'bid', amount: 8800, bidderId, timestamp: new Date().toISOString() });
  endAuctionWithResult(devServer.state, auction, null);
  expect(await publishListing(wizard)).toMatchObject({ title: 'Nothing was changed' });
  wizard.change({ listingType: 'CLASSIFIED', badgeTier: 'BASIC' });
  mockPresentPaymentSheet.mockResolvedValueOnce({ error: { code: 'Canceled', message: 'Closed' } });
  expect(await publishListing(wizard)).toMatchObject({ title: 'Payment cancelled' });
  // Switching to retail leaves the open offer in place.
  expect(auctionOf(devServer.state, auction.listingId)).toMatchObject({ provisionalOfferBidId: 'bid' });
});

/** Answers the question of `AuctionRetailSheet` as soon as it opens. */
function chooseWhenAsked(choice: 'KEEP_BOTH' | 'CONVERT' | null, retailWizard: SellWizard) {
  const retailStore = retailWizard.getStore(createAuctionRetailStore);
  // Must be called before publishing, since it reacts to the store's next change and doesn't look
  // at a question that is already open.
  const unsubscribe = retailStore.subscribe(({ question: openQuestion }) => {
    if (!openQuestion) return;
    // Unsubscribing first limits each call to one answer. Otherwise this listener would also
    // answer later questions on the same wizard, ahead of the choice meant for them.
    unsubscribe();
    retailStore.resolveAuctionRetailChoice(choice);
  });
}

test('listing an auction’s vehicle for retail follows the seller’s choice', async () => {
  const auctionWizard = createAuctionWizard();
  await publishListing(auctionWizard);
  // A separate wizard with the same registration, which is how the auction's vehicle comes to be
  // listed again.
  const retailWizard = createSellWizard(createTestForm(photos, { vrm: auctionWizard.getForm().vrm }));

  chooseWhenAsked(null, retailWizard);
  // Declining gives an empty outcome, so there is no message to show.
  expect(await publishListing(retailWizard)).toEqual({});
  chooseWhenAsked('KEEP_BOTH', retailWizard);
  expect(await publishListing(retailWizard)).toMatchObject({
    navigateTo: {
      name: 'SellerAuctions',
      params: { alsoRetailPrice: '£12,500', alsoRetailTier: 'STANDARD' },
    },
  });
  chooseWhenAsked('CONVERT', retailWizard);
  // The auction is converted but the response is lost, so publishing has to recover and carry on
  // to the payment.
  loseResponses(/convert-to-retail$/);
  mockPresentPaymentSheet.mockImplementationOnce(() => confirmPayment('paid'));
  expect(await publishListing(retailWizard)).toMatchObject({ title: 'Submitted for review' });
  // One listing in total: the conversion reused the auction's listing, and the two earlier answers
  // added none.
  expect(findListings(retailWizard)).toMatchObject([{ type: 'CLASSIFIED', status: 'PENDING_REVIEW' }]);
});

test('converting an auction to retail clears the fields that are now empty', async () => {
  const auctionWizard = createAuctionWizard();
  await publishListing(auctionWizard);
  // Confirms that both switches are on beforehand, so finding them off later proves that the
  // conversion cleared them.
  expect(findListings(auctionWizard)).toMatchObject([{ deliveryAvailable: true, isDepartedSale: true }]);
  const clearedAnswers = { deliveryAvailable: false, isDepartedSale: false };
  const { vrm } = auctionWizard.getForm();
  const retailWizard = createSellWizard(createTestForm(photos, { vrm, ...clearedAnswers, bannerLabel: '' }));
  chooseWhenAsked('CONVERT', retailWizard);
  mockPresentPaymentSheet.mockResolvedValueOnce({ error: { code: 'Canceled', message: 'Closed' } });
  expect(await publishListing(retailWizard)).toMatchObject({ title: 'Payment cancelled' });
  // The auction's listing is now the retail draft. Its switches are off, and the emptied banner
  // label is stored as null instead of keeping its old value.
  expect(findListings(auctionWizard)).toMatchObject([
    { ...clearedAnswers, type: 'CLASSIFIED', bannerLabel: null },
  ]);
});
