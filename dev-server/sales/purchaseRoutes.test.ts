/*
 * Checks what a buyer can see and do after a purchase: the list, the seller's details, inspection
 * notes, receipts and delivery. Requests go over HTTP as different sample accounts, to compare the
 * owner's view with that of colleagues and outsiders. One server is shared by all the tests, so
 * notes and payments made in one test are still there in the next.
 */
import { type DevServer, startDevServer } from '../devServer';
import { accountIdOf, createAccessToken, createApiClient } from '../testClient';
import { findCurrentSale, type Sale } from './records';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startDevServer();
});
afterAll(() => devServer.close());

const as = (name: string) => createApiClient(devServer, `${name}@velostra.test`);

type Row = {
  id: string;
  listingId: string;
  status: string;
  sellerName: string;
  buyerCollectedAt: string | null;
  purchaseChannel: string;
};
type Room = { id: string; otherUser: { id: string }; listing: { auction: { buyerFeePaid: boolean } | null } };
/**
 * Returns the first page alone, up to 100 purchases, so a test that searches this list doesn't see
 * any beyond that.
 */
const getPurchases = async (name: string): Promise<Row[]> =>
  (await as(name)('/dealers/purchases?page=1&limit=100')).data;

/**
 * Keeps the first five characters of the body, which is enough to recognise a PDF by its '%PDF-'
 * marker.
 */
const download = async (name: string, path: string) => {
  const headers = { authorization: `Bearer ${createAccessToken(devServer, `${name}@velostra.test`)}` };
  const response = await fetch(`${devServer.origin}${path}`, { headers });
  return { status: response.status, start: (await response.text()).slice(0, 5) };
};

test('the sample purchases have several statuses, and fill more than one page', async () => {
  const own = await getPurchases('dealer');
  const steps = new Set(own.map(({ status }) => status));
  // Comparing sets ignores repeats but allows no further status, so a sample purchase with a fifth
  // status would fail here.
  expect(steps).toEqual(
    new Set(['AWAITING_CONFIRMATION', 'REVIEWING_DOCS', 'CHECKS_COMPLETE', 'DELIVERY_REQUESTED']),
  );
  // With 100 on a page, 105 purchases leave five for the second page.
  const { pagination } = await as('rival')('/dealers/purchases?page=2&limit=100');
  expect(pagination).toMatchObject({ total: 105, totalPages: 2 });
});

test("colleagues can read inspection notes, but finance managers can't add any", async () => {
  const [purchase] = await getPurchases('dealer');
  const path = `/dealers/purchases/${purchase?.id}/inspection-notes`;
  // The padded texts test the clean-up: the blank part is dropped, and the description is stored
  // without its outer spaces.
  const note = { kind: 'NEW_DAMAGE', part: ' ', description: ' Stone chip ' };
  const { data: added } = await as('dealer')(path, { body: note });
  expect(added).toMatchObject({ description: 'Stone chip', byYou: true });
  expect(added.part).toBeUndefined();
  // A retry after a lost response returns the existing note.
  expect((await as('dealer')(path, { body: note })).data.id).toBe(added.id);
  const { data } = await as('bookkeeper')(path);
  // The same note has byYou set to false here, because the flag depends on who reads it and not on
  // the note alone.
  expect(data).toMatchObject({ enabled: true, canAdd: false, notes: [{ id: added.id, byYou: false }] });
  expect((await as('bookkeeper')(path, { body: note })).status).toBe(403);
  // The same text from another colleague must become a note of their own. If the server returned
  // the dealer's note instead, byYou would be false.
  expect((await as('staff')(path, { body: note })).data.byYou).toBe(true);
  // Without its outer spaces this description has just two characters, and the server refuses it.
  expect((await as('dealer')(path, { body: { ...note, description: ' ab ' } })).status).toBe(400);
});

// Runs for the purchase itself, where the path is empty, and for each of its subpages, since each
// could leak the details on its own.
test.each(['', '/seller', '/inspection-notes', '/receipt.pdf'])(
  "other users can't open a purchase: …%s",
  async (page) => {
    const [purchase] = await getPurchases('dealer');
    // The other dealer may use these pages but gets the same answer as for an unknown purchase.
    // The account below is refused access altogether.
    expect((await as('rival')(`/dealers/purchases/${purchase?.id}${page}`)).status).toBe(404);
    expect((await as('buyer')(`/dealers/purchases/${purchase?.id}${page}`)).status).toBe(403);
  },
);

test("the winner only sees a private seller's full surname and postcode after paying the buyer fee", async () => {
  const { data: rooms } = await as('dealer')('/chat/rooms');
  // Needs a room with the private seller about an auction whose buyer fee is still unpaid, as the
  // names are only shortened until then.
  const { id: roomId, listing } = rooms.find(
    ({ otherUser, listing }: Room) =>
      otherUser.id === accountIdOf(devServer, 'seller@velostra.test') &&
      listing.auction?.buyerFeePaid === false,
  );
  // Collects the name from the chat, the purchase list and the seller page, so that a full surname
  // in any one of them fails the test.
  const getSellerNames = async () => {
    const { data: rooms } = await as('dealer')('/chat/rooms');
    const { firstName, lastName } = rooms.find(({ id }: Room) => id === roomId).otherUser;
    const purchase = (await getPurchases('dealer')).find(({ listingId }) => listingId === listing.id);
    const { data } = await as('dealer')(`/dealers/purchases/${purchase?.id}/seller`);
    return [`${firstName} ${lastName}`, purchase?.sellerName, data.sellerName];
  };
  const sale = findCurrentSale(devServer.state, listing.id) as Sale;
  // Sets a known full postcode in the stored snapshot. Until the fee is paid, the reply must cut
  // 'Leeds, LS1 1AA' down to 'Leeds, LS1'.
  sale.listingSnapshot.location = 'Leeds, LS1 1AA';
  const getLocation = async () =>
    (await as('dealer')(`/dealers/purchases/${sale.id}`)).data.vehicle.listedLocation;
  expect(await getSellerNames()).toEqual(['Callum F', 'Callum F', 'Callum F']);
  expect(await getLocation()).toBe('Leeds, LS1');

  const fee = { listingId: listing.id, amount: 125, type: 'COMMISSION', currency: 'gbp' };
  // Paying takes two steps: the intent returns a client secret, and the hosted page then confirms
  // the payment with it. The second call is made without an account.
  const { clientSecret } = (await as('dealer')('/payments/intent', { body: fee })).data;
  await createApiClient(devServer)('/hosted/payments/confirm', { body: { clientSecret, outcome: 'paid' } });
  // Must run after the payment, as it repeats the same reads to show that the fee alone reveals
  // the surname and postcode.
  expect(await getSellerNames()).toEqual(['Callum Fraser', 'Callum Fraser', 'Callum Fraser']);
  expect(await getLocation()).toBe('Leeds, LS1 1AA');
});

test('a purchase has a receipt once it is collected', async () => {
  const own = await getPurchases('dealer');
  const collected = own.find(({ buyerCollectedAt }) => buyerCollectedAt);
  const open = own.find(({ buyerCollectedAt }) => !buyerCollectedAt);
  // The id can also be a longer path, which lets the reconciled purchases below use the same
  // helper.
  const receipt = (id?: string) => download('dealer', `/dealers/purchases/${id}/receipt.pdf`);
  expect(await receipt(collected?.id)).toEqual({ status: 200, start: '%PDF-' });
  // Before collection the purchase exists but has no receipt, hence a conflict rather than "not
  // found".
  expect((await receipt(open?.id)).status).toBe(409);
  const [record] = (await as('dealer')('/dealers/purchases/reconciled')).data;
  expect(await receipt(`reconciled/${record.id}`)).toEqual({ status: 200, start: '%PDF-' });
  expect((await as('rival')(`/dealers/purchases/reconciled/${record.id}`)).status).toBe(404);
});

test("a purchase keeps the listing as it was, and can't be delivered twice", async () => {
  const delivered = (await getPurchases('dealer')).find(({ status }) => status === 'DELIVERY_REQUESTED');
  const { data } = await as('dealer')(`/dealers/purchases/${delivered?.id}`);
  // Reads the listing as it is now, to compare it with the copy kept at the time of purchase.
  const today = (await as('dealer')(`/listings/${data.listingId}`)).data;
  expect(data.listingRecord.source).toBe('PURCHASE_SNAPSHOT');
  // The live description was changed after the sale and starts with 'Sold'. The purchase must not
  // pick up that change.
  expect(today.description).toMatch(/^Sold/);
  expect(data.listingRecord.description).not.toMatch(/^Sold/);

  // Asks for another delivery of a car that already has one requested, which must end in a
  // conflict.
  const vehicles = [{ listingId: data.listingId }];
  const places = { pickupPostcode: 'LS1 1UR', deliveryPostcode: 'HG1 2AE' };
  const again = { serviceType: 'DELIVERY', title: 'Again', ...places, vehicles };
  expect((await as('dealer')('/services/jobs', { body: again })).status).toBe(409);
});
