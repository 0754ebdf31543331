import { useAuthStore } from '@/core/session/authStore';
import { auctionOf } from '@/dev-server/auctions/records';
import type { DevServer } from '@/dev-server/devServer';
import { pictureSets, pictureUrl } from '@/dev-server/files/pictures';
import { historyCheckOf } from '@/dev-server/historyChecks/records';
import { type Listing, listingsIn } from '@/dev-server/listings/records';
import { createApiClient } from '@/dev-server/testClient';
import { loadListingForEdit } from '@/features/sell/wizard/editing/loadListingForEdit';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import { publishListing } from '@/features/sell/wizard/publishing/publishListing';
import * as publishing from '@/features/sell/wizard/publishing/saveListing';
import { createSellWizard, type SellWizard } from '@/features/sell/wizard/sellWizard';
import { createTestForm } from '@/features/sell/wizard/testForm';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import * as check from './historyCheck';

const mockPresentPaymentSheet = jest.fn();
const mockInitPaymentSheet = jest.fn(async (_sheet: { paymentIntentClientSecret: string }) => ({}));
jest.mock('@stripe/stripe-react-native', () => ({
  PaymentSheetError: { Canceled: 'Canceled' },
  initPaymentSheet: (sheet: never) => mockInitPaymentSheet(sheet),
  presentPaymentSheet: () => mockPresentPaymentSheet(),
  resetPaymentSheetCustomer: async () => null,
}));

let devServer: DevServer;

beforeAll(async () => {
  devServer = await startTestDevServer();
  await useAuthStore.getState().login('seller@velostra.test', 'velostra');
});
afterAll(() => devServer.close());
beforeEach(() => {
  devServer.faults.set();
  jest.clearAllMocks();
  mockPresentPaymentSheet.mockImplementation(payByCard);
});

async function payByCard() {
  const clientSecret = mockInitPaymentSheet.mock.lastCall?.[0].paymentIntentClientSecret;
  await createApiClient(devServer)('/hosted/payments/confirm', { body: { clientSecret, outcome: 'paid' } });
  return {};
}

/** Makes each wizard's default registration unique. */
let plateNumber = 200;
const createTestWizard = (answers?: Partial<SellForm>) => {
  plateNumber += 1;
  return createSellWizard(createTestForm([], { vrm: `K${plateNumber}TST`, badgeTier: 'BASIC', ...answers }));
};
const findListings = (wizard: SellWizard): Listing[] =>
  [...listingsIn(devServer.state).values()].filter(
    ({ vrm }) => vrm.replace(' ', '') === wizard.getForm().vrm,
  );

const buyCheck = (wizard: SellWizard) => check.handleUnlockHpi(wizard, true);
function loadStage(wizard: SellWizard) {
  const listingId = check.getSavedListingId(wizard, wizard.getState());
  return listingId && check.loadHistoryStage(listingId, wizard.getForm().vrm);
}

test('sells one check for each registration, and publishes the same listing', async () => {
  const wizard = createTestWizard();
  mockPresentPaymentSheet.mockResolvedValueOnce({ error: { code: 'Canceled', message: 'Closed' } });
  expect(await buyCheck(wizard)).toBeNull();
  expect(await loadStage(wizard)).toBe('none');
  await buyCheck(wizard);
  expect(await loadStage(wizard)).toBe('preparing');
  await buyCheck(wizard);
  expect(mockPresentPaymentSheet).toHaveBeenCalledTimes(2);

  const [listing] = findListings(wizard) as [Listing];
  // The listing could now be published from My Listings, so it needs its damage records.
  expect(listing.damage).toMatchObject([{ part: 'bonnet' }]);
  Object.assign(historyCheckOf(devServer.state, listing) ?? {}, { readyAt: new Date().toISOString() });
  // `createTestForm` declares a write-off.
  expect(await loadStage(wizard)).toBe('adverse');
  await publishListing(wizard);
  expect(findListings(wizard)).toEqual([listing]);

  wizard.change({ vrm: 'K999HPI' });
  expect(await loadStage(wizard)).toBeUndefined();
  expect(await check.loadHistoryStage(listing.id, 'K999HPI')).toBe('none');
});

test('warns the seller if the card may have been charged, and charges it only once', async () => {
  const wizard = createTestWizard();
  mockPresentPaymentSheet.mockImplementationOnce(async () => {
    await payByCard();
    devServer.faults.set({ failPaths: '/summary' });
    return { error: { code: 'Failed', message: 'The connection was lost.' } };
  });
  expect(await buyCheck(wizard)).toEqual({
    title: 'Payment not confirmed',
    message: expect.stringMatching(/^Your card may have been charged/),
  });
  devServer.faults.set();
  expect(await buyCheck(wizard)).toBeNull();
  expect(await loadStage(wizard)).toBe('preparing');
  expect(mockPresentPaymentSheet).toHaveBeenCalledTimes(1);
});

test('doesn’t charge again while a payment is being confirmed, even after resuming the draft', async () => {
  const wizard = createTestWizard();
  devServer.faults.set({ confirmPaymentsAfterMs: 60_000 });
  await buyCheck(wizard);
  const resumedWizard = createSellWizard(wizard.getForm());
  resumedWizard.setState({ saved: wizard.getState().saved });
  expect(await loadStage(resumedWizard)).toBe('confirming');
  await buyCheck(resumedWizard);
  expect(mockPresentPaymentSheet).toHaveBeenCalledTimes(1);
});

test('a report on the listing’s previous registration doesn’t count as the paid one', async () => {
  const wizard = createTestWizard();
  const { fetch } = globalThis;
  const previousVrmReport = {
    success: true,
    data: { status: 'COMPLETED', format: 'LEGACY', vrm: 'AB12 CDE' },
  };
  globalThis.fetch = async (input, init) =>
    /\/summary$/.test(String(input)) ? Response.json(previousVrmReport) : fetch(input, init);
  await buyCheck(wizard);
  expect(await loadStage(wizard)).toBe('confirming');
  expect(await check.loadHistoryStage(findListings(wizard)[0]?.id ?? '', 'K998HPI')).toBe('none');
  await buyCheck(wizard);
  expect(mockPresentPaymentSheet).toHaveBeenCalledTimes(1);
  globalThis.fetch = fetch;
  expect(await loadStage(wizard)).toBe('preparing');
});

test('takes no payment if the draft could not be saved', async () => {
  const { fetch } = globalThis;
  globalThis.fetch = async (input, init) =>
    /\/listings$/.test(String(input)) ? Response.json({ success: true, data: {} }) : fetch(input, init);
  await expect(buyCheck(createTestWizard())).rejects.toThrow(
    'Could not save a draft listing to run the check against.',
  );
  globalThis.fetch = fetch;
  expect(mockPresentPaymentSheet).not.toHaveBeenCalled();
});

test('a check can’t be bought while the listing is being published', async () => {
  const wizard = createTestWizard();
  await publishing.runUnlessPublishing(wizard, () => buyCheck(wizard));
  expect(findListings(wizard)).toEqual([]);
  expect(mockPresentPaymentSheet).not.toHaveBeenCalled();
});

const auctionForm = {
  listingType: 'AUCTION',
  badgeTier: 'FREE',
  startingBid: '8750',
  reservePrice: '9000',
} as const;

test('publishing schedules the auction, buying a check doesn’t', async () => {
  const files = pictureSets.flatMap((set) => set.files).slice(0, 10);
  const images = files.map((file) => pictureUrl(devServer.state, file));
  const auctionWizard = createTestWizard({ ...auctionForm, images });
  await buyCheck(auctionWizard);
  expect(auctionOf(devServer.state, findListings(auctionWizard)[0]?.id ?? '')).toBeUndefined();
  expect(await publishListing(auctionWizard)).toMatchObject({ title: 'Auction Scheduled!' });
});

test('tells the seller what to do before a check can be bought', async () => {
  expect(await buyCheck(createTestWizard({ vrm: '' }))).toMatchObject({ title: 'Registration required' });

  const auctionWizard = createTestWizard(auctionForm);
  await buyCheck(auctionWizard);
  expect(await loadStage(auctionWizard)).toBe('preparing');
  const retailWizard = createSellWizard(createTestForm([], { vrm: auctionWizard.getForm().vrm }));
  expect(await buyCheck(retailWizard)).toMatchObject({ title: 'Switch to Retail first' });
  expect(findListings(auctionWizard)).toHaveLength(1);

  const edited = await loadListingForEdit(findListings(auctionWizard)[0]?.id ?? '');
  const editingWizard = createSellWizard(edited.form, { edited });
  expect(await loadStage(editingWizard)).toBe('preparing');
  editingWizard.change({ vrm: 'K998HPI' });
  expect(await loadStage(editingWizard)).toBeUndefined();
  expect(await buyCheck(editingWizard)).toMatchObject({ title: 'Save your changes first' });
  expect(mockPresentPaymentSheet).toHaveBeenCalledTimes(1);
});

test.each([true, false])(
  'the draft accepts the partner disclosure unless the account has a notice: %s',
  async (hasNotice) => {
    const wizard = createTestWizard();
    const { fetch } = globalThis;
    const bodies: string[] = [];
    globalThis.fetch = (input, init) => {
      if (/\/listings$/.test(String(input))) bodies.push(String(init?.body));
      return fetch(input, init);
    };
    await check.handleUnlockHpi(wizard, hasNotice);
    globalThis.fetch = fetch;
    expect(JSON.parse(bodies[0] ?? '')).toMatchObject({ status: 'DRAFT', badgeTier: 'BASIC' });
    expect(bodies[0]?.includes('"partnerDistributionAccepted":true')).toBe(!hasNotice);
  },
);
