import { useAuthStore } from '@/core/session/authStore';
import { loadSellWizardDraftForUser, useSellWizardStore } from '@/data/sellDraftStore';
import { endAuctionWithResult } from '@/dev-server/auctions/ending';
import { type Auction, auctionOf } from '@/dev-server/auctions/records';
import type { DevServer } from '@/dev-server/devServer';
import { pictureSets, pictureUrl } from '@/dev-server/files/pictures';
import { type Listing, listingsIn, type Vehicle } from '@/dev-server/listings/records';
import { accountIdOf, createApiClient } from '@/dev-server/testClient';
import { lookUpVehicle } from '@/dev-server/vehicleRegister/records';
import { createSellLanding, prefillOf } from '@/features/sell/landing/sellLanding';
import { createRegistrationLookupStore } from '@/features/sell/wizard/details/registrationLookup';
import { loadListingForEdit } from '@/features/sell/wizard/editing/loadListingForEdit';
import { createSellForm } from '@/features/sell/wizard/form/formValues';
import { photoSource } from '@/features/sell/wizard/form/photos';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import { createListingPhotoStore } from '@/features/sell/wizard/media/listingPhotoStore';
import { handleUnlockHpi } from '@/features/sell/wizard/review/historyCheck';
import { sampleForm } from '@/features/sell/wizard/sampleForm';
import { createSellWizard, type SellWizard } from '@/features/sell/wizard/sellWizard';
import { pickPhotos } from '@/platform/photoPicker';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { createAuctionRetailStore } from './auctionRetailStore';
import { publishListing } from './publishListing';

jest.mock('@/platform/photoPicker');
// The picked photos are files of the server already.
jest.mock('@/data/uploads', () => ({
  convertAndCompress: async (file: string) => file,
  uploadToStorage: async (file: string) => file,
}));
const mockPresent = jest.fn();
const mockPrepare = jest.fn(async (_sheet: { paymentIntentClientSecret: string }) => ({}));
jest.mock('@stripe/stripe-react-native', () => ({
  PaymentSheetError: { Canceled: 'Canceled' },
  initPaymentSheet: (sheet: never) => mockPrepare(sheet),
  presentPaymentSheet: () => mockPresent(),
  resetPaymentSheetCustomer: async () => null,
}));

const seller = 'seller@velostra.test';
let devServer: DevServer;
let photos: string[];

beforeAll(async () => {
  devServer = await startTestDevServer();
  photos = pictureSets
    .flatMap(({ files }) => files)
    .slice(0, 10)
    .map((file) => `${pictureUrl(devServer.state, file)}#vl-photo=contain,33.3,70,1.5,INTERIOR`);
  await useAuthStore.getState().login(seller, 'velostra');
});
afterAll(() => devServer.close());

const { fetch } = globalThis;
afterEach(() => {
  globalThis.fetch = fetch;
  devServer.faults.set();
  jest.clearAllMocks();
});

/** Each test sells another car. */
let plate = 100;
const newWizard = (answers?: Partial<SellForm>) => {
  plate += 1;
  return createSellWizard(sampleForm(photos, { vrm: `K${plate}TST`, ...answers }));
};
const listingsOf = (wizard: SellWizard): Listing[] =>
  [...listingsIn(devServer.state).values()].filter(
    ({ vrm }) => vrm.replace(' ', '') === wizard.getForm().vrm,
  );

/** Sends requests on, and loses the answer to those that match. */
function loseAnswers(pattern: RegExp, times = 1) {
  let left = times;
  globalThis.fetch = async (input, init) => {
    const response = await fetch(input, init);
    if (left === 0 || !pattern.test(`${init?.method} ${input}`)) return response;
    left -= 1;
    throw new TypeError('Network request failed');
  };
}

async function payWith(outcome: 'paid' | 'declined') {
  const clientSecret = mockPrepare.mock.lastCall?.[0].paymentIntentClientSecret;
  const response = await createApiClient(devServer)('/hosted/payments/confirm', {
    body: { clientSecret, outcome },
  });
  return response.status === 200 ? {} : { error: { code: 'Failed', message: response.message } };
}

test('a listing is what was typed, and an edit of the price changes only the price', async () => {
  const wizard = newWizard();
  mockPresent.mockImplementationOnce(() => payWith('paid'));
  expect(await publishListing(wizard)).toMatchObject({ title: 'Submitted for review', isDone: true });
  const [listing] = listingsOf(wizard);
  const edited = await loadListingForEdit(listing?.id ?? '');

  const typed = wizard.getForm();
  const figures = {
    mileage: '45210',
    engineSize: '1968',
    price: '12500',
    priceMin: '11750',
    deliveryPricePerMile: '1.5',
  };
  const [damage] = typed.damageRecords;
  expect(edited.form).toEqual({
    ...typed,
    ...figures,
    declAcknowledged: false,
    damageRecords: [expect.objectContaining(damage)],
  });

  const before = structuredClone(listing);
  const editor = createSellWizard(edited.form, { edited });
  expect(await publishListing(editor)).toMatchObject({ title: 'Updated!' });
  expect(listingsOf(wizard)).toEqual([before]);
  editor.change({ price: '11,900' });
  await publishListing(editor);
  expect(listingsOf(wizard)).toEqual([{ ...before, price: 11_900 }]);
});

test.each<[string, string, (vrm: string) => Promise<SellForm>]>([
  [
    'LD21KXW',
    'before the form was opened',
    async (vrm) => {
      const landing = createSellLanding();
      landing.edit('vrm', vrm);
      await landing.findRegistration();
      return createSellForm({ prefill: prefillOf(landing.getState()) });
    },
  ],
  [
    'AB12CDE',
    'in the form',
    async (vrm) => {
      const wizard = createSellWizard({ ...createSellForm(), vrm });
      await wizard.part(createRegistrationLookupStore).lookUp();
      return wizard.getForm();
    },
  ],
])('a listing has the facts of its registration %s, looked up %s', async (plate, _, lookUp) => {
  const { vrm, make, model, year, color } = await lookUp(plate);
  const wizard = newWizard({ vrm, make, model, year, color });
  mockPresent.mockResolvedValueOnce({ error: { code: 'Canceled', message: 'Closed' } });
  await publishListing(wizard);
  const registered = lookUpVehicle(devServer.state, plate) as Vehicle;
  const facts = { make: registered.make, model: registered.model, year: registered.year };
  expect(listingsOf(wizard)).toMatchObject([{ ...facts, color: registered.color }]);
});

test('the photo that shows the front of the vehicle becomes the cover', async () => {
  const [front = '', side = '', ...others] = photos.map(photoSource);
  const wizard = newWizard({ images: [] });
  jest.mocked(pickPhotos).mockResolvedValueOnce([side, front, ...others]);
  await wizard.part(createListingPhotoStore).handlePickPhoto();
  mockPresent.mockResolvedValueOnce({ error: { code: 'Canceled', message: 'Closed' } });
  await publishListing(wizard);
  const [listing] = listingsOf(wizard);
  expect(listing?.images.map(photoSource)).toEqual([front, side, ...others]);
});

test('a price that may have been saved is put back, though the form began with it', async () => {
  const wizard = newWizard();
  mockPresent.mockImplementationOnce(() => payWith('paid'));
  await publishListing(wizard);
  const [listing] = listingsOf(wizard) as [Listing];
  const edited = await loadListingForEdit(listing.id);
  const editor = createSellWizard(edited.form, { edited });
  loseAnswers(/PATCH/);
  editor.change({ price: '5150' });
  expect(await publishListing(editor)).toMatchObject({ title: 'No answer' });
  expect(listing.price).toBe(5150);
  editor.change({ price: edited.form.price });
  expect(await publishListing(editor)).toMatchObject({ title: 'Updated!' });
  expect(listing.price).toBe(12_500);
});

test('a draft that was changed is still to be published, and no former form goes on with it', async () => {
  const wizard = newWizard();
  mockPresent.mockResolvedValueOnce({ error: { code: 'Canceled', message: 'Closed' } });
  await publishListing(wizard);
  const [listing] = listingsOf(wizard) as [Listing];
  await loadSellWizardDraftForUser(accountIdOf(devServer, seller));
  useSellWizardStore.setState({ draft: { ...wizard.getForm(), saved: wizard.getState().saved } });

  const edited = await loadListingForEdit(listing.id);
  const editor = createSellWizard(edited.form, { edited });
  editor.change({ price: '9999' });
  expect(await publishListing(editor)).toMatchObject({
    message: expect.stringMatching(/publish it from My Listings/),
  });
  expect(useSellWizardStore.getState().draft).toEqual({ owner: listing.id });
});

test('a listing that is sold, or somebody else’s, isn’t opened for changes', async () => {
  const me = accountIdOf(devServer, seller);
  const obstacleTo = async (isIt: (listing: Listing) => boolean) =>
    (await loadListingForEdit([...listingsIn(devServer.state).values()].find(isIt)?.id ?? '')).obstacle;
  const isOwn = ({ sellerId }: Listing) => sellerId === me;
  expect(await obstacleTo((listing) => isOwn(listing) && listing.status === 'ACTIVE')).toBeNull();
  expect(await obstacleTo((listing) => isOwn(listing) && listing.status === 'SOLD')).toMatch(/is sold/);
  expect(await obstacleTo((listing) => !isOwn(listing) && listing.status === 'ACTIVE')).toMatch(/else/);
});

test('what an edit empties or switches off is empty afterwards', async () => {
  const wizard = newWizard();
  mockPresent.mockImplementationOnce(() => payWith('paid'));
  await publishListing(wizard);
  const edited = await loadListingForEdit(listingsOf(wizard)[0]?.id ?? '');
  const editor = createSellWizard(edited.form, { edited });
  const emptied = {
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
  editor.change(emptied);
  expect(await publishListing(editor)).toMatchObject({ title: 'Updated!' });
  const { form } = await loadListingForEdit(edited.listing.id);
  expect(form).toMatchObject({ ...emptied, departedRelSelect: '', deliveryMaxMiles: '' });
});

test('a car on which somebody has bid keeps its damage report, and the seller reads why', async () => {
  const lot = [...listingsIn(devServer.state).values()].find(
    ({ id, sellerId, status, damage }) =>
      sellerId === accountIdOf(devServer, seller) &&
      status === 'ACTIVE' &&
      damage.length > 0 &&
      auctionOf(devServer.state, id)?.bids.length,
  ) as Listing;
  const edited = await loadListingForEdit(lot.id);
  expect(edited.listing.auction).toMatchObject({ hasBids: true });
  const editor = createSellWizard(edited.form, { edited });
  editor.change({ description: 'A stone has hit the windscreen.', damageRecords: [] });
  expect(await publishListing(editor)).toMatchObject({
    title: 'Updated — damage details not saved',
    message: expect.stringMatching(/^Your listing has been updated.* Somebody has bid for this vehicle/),
  });
  expect(lot.description).toBe('A stone has hit the windscreen.');
  expect(lot.damage.length).toBeGreaterThan(0);
});

test.each([
  ['the creation', /POST .*\/listings$/],
  ['the submission', /\/publish$/],
  ['the payment', /\/hosted\/payments\/confirm/],
])('a lost answer to %s ends in one listing and one charge', async (_, request) => {
  const wizard = newWizard();
  mockPresent.mockImplementation(() => payWith('paid'));
  loseAnswers(request);
  expect(await publishListing(wizard)).toMatchObject({ title: 'Submitted for review' });
  expect(listingsOf(wizard)).toMatchObject([{ status: 'PENDING_REVIEW', badgeTier: 'STANDARD' }]);
  expect(mockPresent).toHaveBeenCalledTimes(1);
});

test('a publish that stops half-way goes on with the same listing, as it then stands in the form', async () => {
  const wizard = newWizard({ badgeTier: 'BASIC' });
  devServer.faults.set({ failPaths: '/damage/' });
  expect(await publishListing(wizard)).toMatchObject({ title: 'Draft saved - damage details need retry' });
  devServer.faults.set();
  wizard.change({ badgeTier: 'PREMIUM', bhp: '', price: '9000' });
  mockPresent.mockResolvedValueOnce({ error: { code: 'Canceled', message: 'Closed' } });
  expect(await publishListing(wizard)).toMatchObject({ title: 'Payment cancelled' });
  mockPresent.mockImplementationOnce(() => payWith('declined'));
  expect(await publishListing(wizard)).toMatchObject({
    title: 'Payment Failed',
    message: 'Your card was declined. Try another card or contact your bank.',
  });
  expect(listingsOf(wizard)).toMatchObject([
    { status: 'DRAFT', badgeTier: 'PREMIUM', bhp: null, price: 9000 },
  ]);

  mockPresent.mockImplementationOnce(() => payWith('paid'));
  expect(await publishListing(wizard)).toMatchObject({ title: 'Submitted for review' });
  expect(listingsOf(wizard)).toMatchObject([{ status: 'PENDING_REVIEW', damage: [{ part: 'bonnet' }] }]);
});

test('a fee that the marketplace has yet to hear of isn’t asked for twice', async () => {
  const wizard = newWizard();
  devServer.faults.set({ confirmPaymentsAfterMs: 60_000 });
  mockPresent.mockImplementation(() => payWith('paid'));
  const pending = { title: 'Payment confirmation pending', message: expect.stringMatching(/not pay again/) };
  expect(await publishListing(wizard)).toMatchObject(pending);
  expect(await publishListing(wizard)).toMatchObject(pending);
  expect(mockPresent).toHaveBeenCalledTimes(1);
});

test('when nobody knows whether a paid listing has arrived, nobody says that it hasn’t', async () => {
  const wizard = newWizard();
  mockPresent.mockImplementationOnce(async () => {
    const outcome = await payWith('paid');
    loseAnswers(/\/publish$/, 2);
    return outcome;
  });
  expect(await publishListing(wizard)).toMatchObject({
    title: 'Payment confirmation pending',
    message: expect.stringMatching(/Do not pay again/),
    isDone: true,
  });
  expect(await publishListing(wizard)).toMatchObject({ title: 'Submitted for review' });
  expect(mockPresent).toHaveBeenCalledTimes(1);
});

test('a form that was left behind writes nothing over what has been listed since', async () => {
  const wizard = newWizard();
  mockPresent.mockResolvedValueOnce({ error: { code: 'Canceled', message: 'Closed' } });
  await publishListing(wizard);
  const [listing] = listingsOf(wizard) as [Listing];
  const edited = { ...Object.assign(listing, { status: 'ACTIVE', price: 9999 }) };
  const refusal = { title: 'Nothing was changed', message: expect.stringMatching(/My Listings/) };
  expect(await publishListing(wizard)).toMatchObject({ ...refusal, isDone: true });
  expect(await handleUnlockHpi(wizard, true)).toEqual(refusal);
  expect(listingsOf(wizard)).toEqual([edited]);
  expect(mockPresent).toHaveBeenCalledTimes(1);

  listing.status = 'REJECTED';
  mockPresent.mockImplementationOnce(() => payWith('paid'));
  expect(await publishListing(wizard)).toMatchObject({ title: 'Submitted for review' });
  expect(listing.price).toBe(12_500);
});

test('a caravan whose answer was lost is found by the title that it was sent with', async () => {
  const caravan: Partial<SellForm> = { vrm: '', bodyType: 'CARAVAN', badgeTier: 'BASIC', damageRecords: [] };
  const wizard = newWizard({ ...caravan, title: 'First caravan ' });
  loseAnswers(/POST .*\/listings$/);
  devServer.faults.set({ failPaths: '/listings/my' });
  expect(await publishListing(wizard)).toMatchObject({ title: 'No answer' });
  devServer.faults.set();
  mockPresent.mockResolvedValue({ error: { code: 'Canceled', message: 'Closed' } });
  await publishListing(newWizard({ ...caravan, title: 'Other caravan' }));

  wizard.change({ title: 'First caravan, corrected' });
  expect(await publishListing(wizard)).toMatchObject({ title: 'Payment cancelled' });
  const titles = listingsOf(wizard).map(({ title }) => title);
  expect(titles.filter((title) => /^(First|Other) caravan/.test(title)).sort()).toEqual([
    'First caravan, corrected',
    'Other caravan',
  ]);
});

test('another vehicle gets a listing of its own', async () => {
  const wizard = newWizard();
  mockPresent.mockResolvedValue({ error: { code: 'Canceled', message: 'Closed' } });
  await publishListing(wizard);
  const [first] = listingsOf(wizard);
  wizard.change({ vrm: 'K999ZZZ', make: 'Ford' });
  await publishListing(wizard);
  expect(listingsOf(wizard)).toMatchObject([{ make: 'Ford' }]);
  expect(first).toMatchObject({ make: 'Volkswagen' });
});

test('an auction is planned on its latest terms', async () => {
  const wizard = newWizard({
    listingType: 'AUCTION',
    badgeTier: 'FREE',
    startingBid: '8750',
    reservePrice: '11,000',
  });
  loseAnswers(/POST .*\/listings$/);
  devServer.faults.set({ failPaths: '/publish$' });
  expect(await publishListing(wizard)).toMatchObject({
    title: 'Auction saved, not yet submitted',
    opens: { name: 'SellerListings' },
  });
  devServer.faults.set();
  wizard.change({ reservePrice: '11500', buyItNowPrice: '13000' });
  expect(await publishListing(wizard)).toMatchObject({ title: 'Auction Scheduled!', isDone: true });
  const [listing] = listingsOf(wizard);
  expect(listing).toMatchObject({ type: 'AUCTION', status: 'PENDING_REVIEW' });
  expect(auctionOf(devServer.state, listing?.id ?? '')).toMatchObject({
    status: 'SCHEDULED',
    reservePrice: 11_500,
    startingBid: 8750,
    minIncrement: 100,
    buyItNowPrice: 13_000,
  });
});

const newLot = () =>
  newWizard({ listingType: 'AUCTION', badgeTier: 'FREE', startingBid: '8750', reservePrice: '9000' });

/** The marketplace has its listing and its auction, and hasn't been asked to publish them. */
async function newUnpublishedLot() {
  const wizard = newLot();
  devServer.faults.set({ failPaths: '/publish$' });
  await publishListing(wizard);
  devServer.faults.set();
  return { wizard, auction: auctionOf(devServer.state, listingsOf(wizard)[0]?.id ?? '') as Auction };
}

test.each(['CANCELLED', 'ENDED'] as const)('an auction that is %s is planned anew', async (status) => {
  const { wizard, auction } = await newUnpublishedLot();
  auction.status = status;
  expect(await publishListing(wizard)).toMatchObject({ title: 'Auction Scheduled!' });
});

test('an old form plans no auction over a bid that still stands as an offer, and may go to retail', async () => {
  const { wizard, auction } = await newUnpublishedLot();
  const bidderId = accountIdOf(devServer, 'dealer@velostra.test');
  auction.bids.push({ id: 'bid', amount: 8800, bidderId, timestamp: new Date().toISOString() });
  endAuctionWithResult(devServer.state, auction, null);
  expect(await publishListing(wizard)).toMatchObject({ title: 'Nothing was changed' });
  wizard.change({ listingType: 'CLASSIFIED', badgeTier: 'BASIC' });
  mockPresent.mockResolvedValueOnce({ error: { code: 'Canceled', message: 'Closed' } });
  expect(await publishListing(wizard)).toMatchObject({ title: 'Payment cancelled' });
  expect(auctionOf(devServer.state, auction.listingId)).toMatchObject({ provisionalOfferBidId: 'bid' });
});

/** Says what becomes of the auction, as soon as that is asked. */
function answerWith(choice: 'KEEP_BOTH' | 'CONVERT' | null, retail: SellWizard) {
  const question = retail.part(createAuctionRetailStore);
  const stop = question.subscribe(({ question: asked }) => {
    if (!asked) return;
    stop();
    question.resolveAuctionRetailChoice(choice);
  });
}

test('a vehicle that is up for auction goes to retail as its seller chooses', async () => {
  const lot = newLot();
  await publishListing(lot);
  const retail = createSellWizard(sampleForm(photos, { vrm: lot.getForm().vrm }));

  answerWith(null, retail);
  expect(await publishListing(retail)).toEqual({});
  answerWith('KEEP_BOTH', retail);
  expect(await publishListing(retail)).toMatchObject({
    opens: { name: 'SellerAuctions', params: { alsoRetailPrice: '£12,500', alsoRetailTier: 'STANDARD' } },
  });
  answerWith('CONVERT', retail);
  loseAnswers(/convert-to-retail$/);
  mockPresent.mockImplementationOnce(() => payWith('paid'));
  expect(await publishListing(retail)).toMatchObject({ title: 'Submitted for review' });
  expect(listingsOf(retail)).toMatchObject([{ type: 'CLASSIFIED', status: 'PENDING_REVIEW' }]);
});

test('what its seller takes out on the way from auction to retail is out', async () => {
  const lot = newLot();
  await publishListing(lot);
  expect(listingsOf(lot)).toMatchObject([{ deliveryAvailable: true, isDepartedSale: true }]);
  const without = { deliveryAvailable: false, isDepartedSale: false };
  const { vrm } = lot.getForm();
  const retail = createSellWizard(sampleForm(photos, { vrm, ...without, bannerLabel: '' }));
  answerWith('CONVERT', retail);
  mockPresent.mockResolvedValueOnce({ error: { code: 'Canceled', message: 'Closed' } });
  expect(await publishListing(retail)).toMatchObject({ title: 'Payment cancelled' });
  expect(listingsOf(lot)).toMatchObject([{ ...without, type: 'CLASSIFIED', bannerLabel: null }]);
});
