/*
 * Covers purchases in two parts. The first tests call the pure functions with small literals and
 * need no server. The last group starts one dev server for its tests, logs in through the session
 * store before calling the API, and feeds the ids from one response into the next request. Its
 * buyer test changes the server's records, so its steps depend on their order.
 */
import { useAuthStore } from '@/core/session/authStore';
import { parseOffer } from '@/data/offers/offer';
import { getMadeOffers } from '@/data/offers/offerApi';
import type { DevServer } from '@/dev-server/devServer';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import {
  isRetailPurchase,
  mapReconciledPurchases,
  normalisePurchaseStatus,
  type Purchase,
  parsePurchaseSale,
  pendingRetailFrom,
  purchaseMatchesSearch,
  purchaseReceiptPath,
  purchaseReference,
} from './purchase';
import * as api from './purchasesApi';

const purchase = (changes: Partial<Purchase>) =>
  ({ status: 'AWAITING_CONFIRMATION', ...changes }) as Purchase;

// A status other than `AWAITING_CONFIRMATION` stays as it is. Otherwise `retailSold` wins over
// `offerAccepted`. For the channel it is the reverse: `retailSold` counts only if
// `purchaseChannel` is missing, so "AUCTION" gives false in the fourth row.
test.each<[Partial<Purchase>, string, boolean]>([
  [{}, 'AWAITING_CONFIRMATION', false],
  [{ retailSold: true, offerAccepted: true }, 'SOLD', true],
  [{ offerAccepted: true, purchaseChannel: 'RETAIL' }, 'SALE_CONFIRMED', true],
  [{ retailSold: true, purchaseChannel: 'AUCTION' }, 'SOLD', false],
  [{ status: 'REVIEWING_DOCS', retailSold: true }, 'REVIEWING_DOCS', true],
])('a purchase with %j has the status %s, and is from Retail: %s', (changes, status, isRetail) => {
  expect(normalisePurchaseStatus(purchase(changes))).toBe(status);
  expect(isRetailPurchase(purchase(changes))).toBe(isRetail);
});

test('lists reconciled purchases with or without a price', () => {
  // Both prices become 0, but only the explicit `null` is marked as unrecorded. The sent "SOLD"
  // must give way to the fixed status.
  const sent = [{ id: 'a', purchasePrice: null, imageUrl: null, status: 'SOLD' }, { id: 'b' }];
  expect(mapReconciledPurchases(sent)).toMatchObject([
    { id: 'a', status: 'CHECKS_COMPLETE', purchasePrice: 0, purchasePriceUnrecorded: true },
    { id: 'b', reconciledPurchase: true, purchasePrice: 0, purchasePriceUnrecorded: false },
  ]);
  expect(() => mapReconciledPurchases(undefined)).toThrow(/unavailable/);
  expect(purchaseReceiptPath('a/ b', true)).toBe('/dealers/purchases/reconciled/a%2F%20b/receipt.pdf');
});

test('ignores fields of the wrong type in a recorded purchase, but needs its id', () => {
  // "no" is a truthy string, so this also proves that only `true` allows confirming the
  // collection.
  const sent = { id: 'a', title: 5, price: '9100', purchaseStatus: 3, canConfirmCollection: 'no' };
  expect(parsePurchaseSale(sent)).toMatchObject({
    title: 'Vehicle',
    price: 9100,
    purchaseStatus: null,
    canConfirmCollection: false,
  });
  expect(() => parsePurchaseSale({ title: 'Ford Focus' })).toThrow('INVALID_API_RESPONSE');
});

test('lists one accepted offer for each reserved vehicle, until it is bought', () => {
  // `changes` is spread last, so it can replace the offer's own status, while the last parameter
  // sets the listing's.
  const offer = (id: string, listingId: string | null, changes = {}, status = 'OFFER_ACCEPTED') =>
    parseOffer({ id, listingId, status: 'ACCEPTED', amount: 1, listing: { status }, ...changes });
  // "older" comes before "newer" on purpose: the result must depend on `updatedAt`, not on the
  // order of the input. Each of the other offers fails exactly one condition.
  const offers = [
    offer('older', 'ford', { updatedAt: '2028-01-01T00:00:00Z' }),
    offer('newer', 'ford', { updatedAt: '2028-01-02T00:00:00Z' }),
    offer('bought', 'audi'),
    offer('sold', 'kia', {}, 'SOLD'),
    offer('declined', 'seat', { status: 'REJECTED' }),
    offer('lost', null),
  ];
  expect(pendingRetailFrom(offers, new Set(['audi'])).map(({ id }) => id)).toEqual(['newer']);
});

// The reference in the sixth row is "VLR-REC-3FA85F64". Without its prefix, it matches the start
// of the id in `fields`, whatever the case.
test.each([
  ['', true],
  ['ab12cde', true],
  [' FORD f', true],
  ['fordfocus', true],
  ['3fa8', true],
  [purchaseReference('3fa85f64-5717', true), true],
  ['AB12 CDX', false],
])('searching a purchase for "%s" finds it: %s', (search, isFound) => {
  const fields = ['Ford Focus', 'AB12 CDE · 2019', null, '3fa85f64-5717'];
  expect(purchaseMatchesSearch(search, fields)).toBe(isFound);
});

describe('with the dev server', () => {
  let devServer: DevServer;
  const login = (name: string) => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra');

  beforeAll(async () => {
    devServer = await startTestDevServer();
  });
  afterAll(() => devServer.close());

  test('a dealership loads all its purchases, and the details, seller and notes of one', async () => {
    await login('rival');
    const purchases = await api.loadAllPurchasePages();
    // A page holds 100 purchases, so a larger total shows that further pages were loaded and
    // joined.
    expect(purchases.length).toBeGreaterThan(100);
    expect(new Set(purchases.map(({ id }) => id)).size).toBe(purchases.length);
    const [first] = purchases;
    const { id = '', listingId = '' } = first ?? {};
    // "none" has no purchase, so it must be missing from the result instead of causing an error.
    expect(await api.findPurchaseIds([listingId, 'none'])).toEqual([{ id, listingId }]);
    expect(await api.findPurchase(id)).toMatchObject({
      purchasePrice: first?.purchasePrice,
      vehicle: { title: first?.vehicleTitle },
    });
    expect((await api.getPurchaseSeller(id)).sellerName).toEqual(expect.any(String));
    const note = await api.addInspectionNote(id, { kind: 'GENERAL', description: 'Two keys' });
    expect((await api.getInspectionNotes(id)).notes).toContainEqual(note);
  });

  test('a buyer completes an agreed purchase, then collects it', async () => {
    await login('buyer');
    const [agreed] = pendingRetailFrom(await getMadeOffers(), new Set());
    await api.completePurchase(agreed?.listingId ?? '');
    // Loads the sales again on each call, to see the server's current state. It searches by title,
    // since the sale's id isn't known until the purchase is completed.
    const recorded = async () =>
      (await api.getMyPurchaseSales()).find(({ title }) => title === agreed?.listing?.title);
    const sale = await recorded();
    expect(sale).toMatchObject({ price: agreed?.finalAmount, canConfirmCollection: true });
    await api.confirmCollection(sale?.id ?? '');
    expect(await recorded()).toMatchObject({ canConfirmCollection: false });
  });
});
