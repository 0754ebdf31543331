/*
 * Drives the listing routes of a running dev server through its API client, as a seller, a dealer,
 * an admin or a visitor without an account. A server is started before each test and closed after
 * it, so changes to its state don't reach the next test. The helpers follow the life of a listing:
 * create a draft, request the fee, pay it, publish, and let the admin decide. Some tests also read
 * or change the server's state directly, to set up a situation quickly or to check what a response
 * doesn't show.
 */
import { updateAuctionStatuses } from '../auctions/ending';
import { auctionOf } from '../auctions/records';
import { type DevServer, startDevServer } from '../devServer';
import { fileUrl } from '../files/records';
import { createSeededRandom } from '../kit/random';
import { notificationsOf } from '../notifications/records';
import { confirmPayment, type Payment, paymentBySecret } from '../payments/records';
import { accountIdOf, createApiClient } from '../testClient';
import { createRandomDamage } from '../vehicleRegister/damage';
import { findListing, type Listing, listingsIn } from './records';

const [seller, dealer, admin] = ['seller@velostra.test', 'dealer@velostra.test', 'admin@velostra.test'];

let devServer: DevServer;
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

/**
 * Without an email the calls are made without signing in, which is how the tests act as a visitor.
 */
const as = (email?: string) => createApiClient(devServer, email);
/**
 * Needs the state of the running server, so it can only be called inside a test. That is why the
 * sample bodies below are functions and not constants.
 */
const photo = (name = '1') => fileUrl(devServer.state, 'listings', `somebody/exterior/${name}.jpg`);
/**
 * Returns the server's own object, not a snapshot: later requests change it, and a test that
 * compares before and after has to copy it first.
 */
const stored = (id: string) => findListing(devServer.state, id) as Listing;
/**
 * A negative number gives a time in the past.
 */
const inMinutes = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString();

/**
 * A body that is complete enough to be published. The registration is the same on every call, so
 * two cars created without changes count as the same vehicle, which the tests for double listings
 * rely on.
 */
const car = () => ({
  vehicleType: 'CAR',
  bodyType: 'HATCHBACK',
  vrm: 'AB12CDE',
  make: 'Kia',
  model: 'Ceed',
  year: 2012,
  mileage: 81_000,
  fuelType: 'PETROL',
  transmission: 'MANUAL',
  doors: 5,
  seats: 5,
  color: 'Blue',
  title: 'Kia Ceed 2012',
  description: 'Runs well.',
  location: 'Ilkley',
  condition: 'GOOD',
  owners: '5+',
  serviceHistory: 'Full Main Dealer',
  numberOfKeys: 2,
  writeOffCategory: 'NONE',
  variant: '',
  stolenRecovered: false,
  hasOutstandingFinance: false,
  isLegalRegisteredKeeper: true,
  images: [`${photo()}#vl-photo=cover,50,50,1.00,EXTERIOR`],
  price: 5200,
  priceMax: 5200,
  priceMin: 4900,
  mechanicalIssues: 'No known faults',
  ulezCompliant: null,
  euroStandard: '',
  listingType: 'CLASSIFIED',
  badgeTier: 'BASIC',
});
/**
 * Has no registration, make, model or description, and must still get through publishing and
 * review.
 */
const caravan = () => ({
  vehicleType: 'CAR',
  bodyType: 'CARAVAN',
  vrm: '',
  make: '',
  model: '',
  price: 8000,
  images: [photo()],
  title: 'Four-berth with awning',
  location: 'York',
  writeOffCategory: 'NONE',
  description: '',
  stolenRecovered: false,
  hasOutstandingFinance: false,
  isLegalRegisteredKeeper: true,
});
/**
 * The terms fit the price of car(): the starting bid of 3640 is 70% of 5200 and just within the
 * limit, and the Buy It Now price of 5000 lies above the reserve of 4500. The rejection tests
 * break one of these at a time.
 */
const terms = () => ({
  auctionStartTime: inMinutes(0),
  auctionReservePrice: 4500,
  auctionMinIncrement: 100,
  auctionStartingBid: 3640,
  auctionBuyItNowPrice: 5000,
});

/**
 * Throws when the server refuses, so that a broken setup fails here with the server's message and
 * not later with an undefined id. Tests that expect a refusal on creation post to the route
 * themselves.
 */
async function create(changes: object = {}, email = seller): Promise<string> {
  const response = await as(email)('/listings', { body: { ...car(), ...changes } });
  if (response.status !== 200) throw new Error(response.message);
  return response.data.id;
}
/**
 * Hands back the whole response without checking it, because many tests expect a refusal or a
 * request for payment.
 */
const publish = async (id: string) => as(seller)(`/listings/${id}/publish`, { method: 'POST' });
/**
 * The amount has to be passed together with the tier: the tests use 1 for BASIC and 10 for
 * STANDARD.
 */
const requestFee = (id: string, badgeTier = 'BASIC', amount = 1) =>
  as(seller)('/payments/intent', {
    body: { listingId: id, amount, type: 'LISTING_FEE', currency: 'gbp', badgeTier },
  });
/**
 * Goes out without a session: the payment is found by its client secret alone.
 */
const pay = (clientSecret: string, outcome = 'paid') =>
  as()('/hosted/payments/confirm', { body: { clientSecret, outcome } });
const decide = (id: string, decision: 'approve' | 'reject', body?: object) =>
  as(admin)(`/admin/listings/${id}/${decision}`, { method: 'POST', body });
/**
 * Searches as a visitor, so an id in the result proves that the listing is public.
 */
const find = async (query: string) => (await as()(`/listings?${query}`)).data.map(({ id }: Listing) => id);

// The queries are spelled differently from the stored values on purpose: "blue" must find "Blue",
// FULL_MAIN_DEALER must find "Full Main Dealer", and a postcode must find a car in Ilkley.
test.each([
  ['car', {}, 'model=Ceed&color=blue&serviceHistories=FULL_MAIN_DEALER&location=LS29%201AA'],
  [
    'motorcycle',
    { vehicleType: 'MOTORCYCLE', bodyType: '', doors: null, seats: null },
    'vehicleType=MOTORCYCLE',
  ],
  ['lorry', { vehicleType: 'HGV', bodyType: 'HGV_BOX' }, 'vehicleType=HGV&bodyType=HGV_BOX'],
  ['caravan', null, 'bodyType=CARAVAN'],
])('a %s can be found after payment and review', async (_kind, changes, query) => {
  // The caravan has null for its changes because it replaces the whole body instead of altering
  // the car.
  const body = changes ? { ...car(), ...changes } : caravan();
  const { data } = await as(seller)('/listings', { body });
  const { id } = data;
  expect(data).toMatchObject({ status: 'DRAFT', title: body.title, price: body.price });

  // The first attempt only reports that a fee is due. The same call after the payment submits the
  // listing.
  expect((await publish(id)).data).toMatchObject({ requiresPayment: true, pendingReview: false });
  await pay((await requestFee(id)).data.clientSecret);
  expect((await publish(id)).data).toMatchObject({ requiresPayment: false, pendingReview: true });
  // Until the approval, a visitor gets the same answer as for a listing that doesn't exist.
  expect((await as()(`/listings/${id}`)).status).toBe(404);

  const waiting = (await as(admin)('/admin/listings/pending-review')).data;
  expect(waiting.find((one: Listing) => one.id === id)).toMatchObject({ seller: { email: seller } });
  // This reason has only nine characters and is refused. The listing must stay in the queue, or
  // the approval on the next line would fail.
  expect(await decide(id, 'reject', { reason: 'Too short' })).toMatchObject({ status: 400 });
  expect(await decide(id, 'approve')).toMatchObject({ status: 200 });
  // A second decision finds the listing no longer waiting, and gets a conflict.
  expect(await decide(id, 'approve')).toMatchObject({ status: 409 });
  expect(await find(query)).toContain(id);
  const [latestNotification] = notificationsOf(devServer.state, accountIdOf(devServer, seller));
  expect(latestNotification).toMatchObject({ type: 'LISTING_APPROVED', entityId: id });
});

test('a rejected listing can be corrected and submitted again without another fee', async () => {
  const id = await create();
  await pay((await requestFee(id)).data.clientSecret);
  await publish(id);
  const reason = 'The photos show another car.';
  await decide(id, 'reject', { reason });
  expect((await as(seller)(`/listings/${id}`)).data).toMatchObject({
    status: 'REJECTED',
    rejectionReason: reason,
  });
  expect(devServer.outbox.latest(seller)?.text.join()).toContain(reason);
  // Replaces the photo that led to the rejection. Publishing then goes straight to review, so the
  // fee paid before the first submission still counts.
  await as(seller)(`/listings/${id}`, { method: 'PATCH', body: { images: [photo('2')] } });
  expect((await publish(id)).data).toMatchObject({ pendingReview: true });
});

test("an undecided bid locks a car's details until its Retail listing is rejected", async () => {
  // Takes a lot from the sample data whose auction has a provisional offer. The helper is declared
  // further down, which works because test bodies run after the whole module has been evaluated.
  const lot = findOwnListing(({ id }) => Boolean(auctionOf(devServer.state, id)?.provisionalOfferBidId));
  // The same correction is sent twice: it is refused while the bid is undecided, and accepted
  // after the conversion and the rejection.
  const correct = () => as(seller)(`/listings/${lot.id}`, { method: 'PATCH', body: { mileage: 99_000 } });
  expect(await correct()).toMatchObject({
    status: 409,
    message: expect.stringMatching(/Accept or decline it in My Auctions/),
  });

  const toRetail = { price: lot.price, listingType: 'CLASSIFIED', status: 'DRAFT', badgeTier: 'BASIC' };
  await as(seller)(`/listings/${lot.id}/convert-to-retail`, {
    body: { ...toRetail, confirmAuctionCancellation: true },
  });
  // The converted listing is a Retail draft with a paid tier, so it needs the fee before it can be
  // submitted and rejected.
  await pay((await requestFee(lot.id)).data.clientSecret);
  await publish(lot.id);
  await decide(lot.id, 'reject', { reason: 'The mileage is another.' });
  expect(await correct()).toMatchObject({ status: 200, data: { status: 'REJECTED', mileage: 99_000 } });
});

test('charges the fee for a listing only once', async () => {
  const id = await create({ badgeTier: 'STANDARD' });
  // Both payments are opened before either is paid, as when a seller has the checkout open twice.
  // Only one of them may go through.
  const [first, second] = [await requestFee(id, 'STANDARD', 10), await requestFee(id, 'STANDARD', 10)];
  // A declined card leaves the fee due, and the same payment can be tried again below.
  expect((await pay(first.data.clientSecret, 'declined')).status).toBe(402);
  expect((await publish(id)).data).toMatchObject({ requiresPayment: true });

  // Holds the confirmation back for a minute, far longer than the test runs, so that the state
  // between paying and confirming can be examined.
  devServer.faults.set({ confirmPaymentsAfterMs: 60_000 });
  await pay(first.data.clientSecret);
  expect((await publish(id)).data).toMatchObject({
    paymentConfirmationPending: true,
    requiresPayment: false,
  });
  // While the first payment awaits its confirmation, a new one can't be opened and the second one
  // can't be paid.
  expect((await requestFee(id, 'STANDARD', 10)).status).toBe(409);
  expect((await pay(second.data.clientSecret)).status).toBe(409);
  // Moving from STANDARD to BASIC would give up a tier that has been paid for, so the edit is
  // refused.
  const cheaper = { method: 'PATCH', body: { badgeTier: 'BASIC' } };
  expect(await as(seller)(`/listings/${id}`, cheaper)).toMatchObject({
    status: 409,
    message: expect.stringMatching(/paid/),
  });

  // Confirms the payment by hand instead of waiting for the minute to pass. The listing must then
  // move to review by itself, without another publish call.
  confirmPayment(paymentBySecret(devServer.state, first.data.clientSecret) as Payment);
  expect(stored(id)).toMatchObject({ status: 'PENDING_REVIEW', badgeTier: 'STANDARD' });
  expect((await pay(second.data.clientSecret)).status).toBe(409);
  expect((await publish(id)).data).toMatchObject({ pendingReview: true });
});

test("doesn't charge for a vehicle that was submitted from another device in the meantime", async () => {
  const [here, there] = [await create(), await create()];
  // Both fees are requested while both listings are still drafts. The check for a double therefore
  // has to be repeated when the second payment is confirmed, not just when it is opened.
  const [first, second] = [await requestFee(here), await requestFee(there)];
  expect((await pay(first.data.clientSecret)).status).toBe(200);
  expect((await publish(here)).data).toMatchObject({ pendingReview: true });
  expect((await pay(second.data.clientSecret)).status).toBe(409);
  expect((await requestFee(there)).message).toMatch(/already offer this vehicle/);
});

/**
 * Returns the server's own object, so assigning to it changes the state. The cast assumes that the
 * sample data holds a match; without one, a test stops at its first use of the listing.
 */
const findOwnListing = (matches: (listing: Listing) => boolean) =>
  [...listingsIn(devServer.state).values()].find(
    (one) => one.sellerId === accountIdOf(devServer, seller) && matches(one),
  ) as Listing;
const lotWithBids = () =>
  findOwnListing(({ id }) => {
    const auction = auctionOf(devServer.state, id);
    return auction?.status === 'ACTIVE' && auction.bids.length > 0;
  });

// The listings are given as functions because the table is built before any server has started.
test.each<[string, () => Listing]>([
  ['a bid', lotWithBids],
  [
    'a request to buy it now',
    () => {
      // Empties the bids of a lot that had some and sets a pending buyer instead. Only the
      // purchase request can then be the reason for the lock.
      const lot = lotWithBids();
      const buyer = { bids: [], buyItNowPendingBuyerId: accountIdOf(devServer, dealer) };
      Object.assign(auctionOf(devServer.state, lot.id) as object, buyer);
      return lot;
    },
  ],
  ['an agreed price', () => findOwnListing(({ status }) => status === 'OFFER_ACCEPTED')],
])("%s locks the vehicle's details, but not its description", async (_, getListing) => {
  const listing = getListing();
  // Gives the listing some damage, so that saving an empty list below would be a real change. The
  // fixed seed yields the same marks on each run.
  listing.damage = createRandomDamage(createSeededRandom(1), 1, 'SUV').damage;
  // A deep copy, because the listing is the live object and would otherwise be compared with
  // itself.
  const before = structuredClone(listing);
  const edit = (body: object) => as(seller)(`/listings/${listing.id}`, { method: 'PATCH', body });
  const { images, features, mileage, title, motHistory } = before;
  // Each request touches a locked detail. The first also carries a new description, which is
  // allowed on its own, but must not be saved when the mileage beside it is refused.
  const responses = await Promise.all([
    edit({ description: 'New', mileage: (mileage ?? 0) + 80_000 }),
    edit({ title: 'Another car' }),
    edit({ make: 'Ford', model: 'Fiesta' }),
    edit({ hasOutstandingFinance: !before.hasOutstandingFinance }),
    edit({ images: images.slice(1) }),
    as(seller)(`/damage/${listing.id}/save`, { body: { detections: [] } }),
  ]);
  expect(responses.map(({ status }) => status)).toEqual(responses.map(() => 409));
  expect(listing).toEqual(before);

  const added = {
    description: 'A stone has hit the windscreen.',
    location: 'York',
    deliveryAvailable: true,
    videoUrls: ['https://video.example/1'],
    motStatus: 'Valid',
    taxStatus: 'Untaxed',
  };
  // Locked fields may be sent along as long as their values are the same. The lock compares values
  // and doesn't refuse a field for being present.
  const unchanged = { images, features, mileage, title, motHistory };
  expect(await edit({ ...unchanged, ...added })).toMatchObject({ status: 200, data: added });
  // Saving the marks that are already stored is no change either, and so it passes.
  const body = { detections: before.damage };
  expect((await as(seller)(`/damage/${listing.id}/save`, { body })).status).toBe(200);
});

test('an auction is hidden until its approval, and then runs for 24 hours', async () => {
  const id = await create({ ...terms(), listingType: 'AUCTION', badgeTier: 'FREE' });
  const auction = auctionOf(devServer.state, id);
  // Moves the start 90 minutes into the past, as if the review had taken longer than planned. The
  // check for the auction guards against undefined.
  auction && Object.assign(auction, { startTime: inMinutes(-90) });
  expect((await publish(id)).data).toMatchObject({ pendingReview: true });
  // The start has passed, but without an approval the auction must stay SCHEDULED and out of the
  // dealer's list.
  updateAuctionStatuses(devServer.state);
  expect(auction).toMatchObject({ status: 'SCHEDULED', startingBid: 3640, buyItNowPrice: 5000 });
  const upcoming = (await as(dealer)('/auctions/scheduled?limit=100')).data.data;
  expect(upcoming.map((one: { listingId: string }) => one.listingId)).not.toContain(id);

  await decide(id, 'approve');
  // The approval has to count the 24 hours from now and not from the missed start, which would
  // leave only 22.5 hours. 86,400,000 ms is one day, and five seconds are allowed for the run
  // itself.
  const duration = Date.parse(auction?.endTime ?? '') - Date.now();
  expect(Math.abs(duration - 86_400_000)).toBeLessThan(5000);
  updateAuctionStatuses(devServer.state);
  expect(auction?.status).toBe('ACTIVE');
  // Once the auction is active, raising the price from 5200 to 9000 is refused.
  const higherPrice = { method: 'PATCH', body: { price: 9000 } };
  expect(await as(seller)(`/listings/${id}`, higherPrice)).toMatchObject({
    status: 409,
    message: expect.stringMatching(/price/),
  });
});

test('adding an auction submits the listing, and a retry updates the same auction', async () => {
  const id = await create();
  const body = {
    listingId: id,
    startTime: inMinutes(300),
    reservePrice: 4500,
    startingBid: 3640,
    minIncrement: 50,
  };
  const first = await as(seller)('/auctions', { body });
  // Repeats the request with a higher reserve. The answer must equal the first one, and the
  // reserve of the existing auction becomes 4600.
  const second = await as(seller)('/auctions', { body: { ...body, reservePrice: 4600 } });
  expect(second.data).toEqual(first.data);
  expect(auctionOf(devServer.state, id)).toMatchObject({ id: first.data.id, reservePrice: 4600 });
  // The draft began as a BASIC Retail listing. Adding the auction changes its type and tier and
  // submits it, with no publish call and no fee.
  expect(stored(id)).toMatchObject({ type: 'AUCTION', badgeTier: 'FREE', status: 'PENDING_REVIEW' });
  await decide(id, 'approve');
  // A start that is still ahead, here by 300 minutes, survives the approval unchanged.
  expect(auctionOf(devServer.state, id)?.startTime).toBe(body.startTime);
});

test('an edit only changes the fields that it contains, and can clear them', async () => {
  const id = await create({ bannerLabel: 'Special Offer', deliveryAvailable: true, deliveryMaxMiles: 50 });
  // Copied because the edit changes the stored object itself.
  const before = { ...stored(id) };
  const edit = (body: object) => as(seller)(`/listings/${id}`, { method: 'PATCH', body });
  expect((await edit({ price: 5000 })).data).toMatchObject({ price: 5000, priceMin: 4900 });
  expect(stored(id)).toEqual({ ...before, price: 5000 });
  // An empty label is stored as null, and an explicit null clears a number. A field that is left
  // out keeps its value, as the price edit above shows.
  await edit({ bannerLabel: '', priceMin: null, deliveryAvailable: false, deliveryMaxMiles: null });
  expect(stored(id)).toMatchObject({ bannerLabel: null, priceMin: null, deliveryMaxMiles: null });
});

test('only the seller sees the minimum price', async () => {
  const listing = [...listingsIn(devServer.state).values()].find(
    ({ sellerId, status }) => sellerId === accountIdOf(devServer, seller) && status === 'ACTIVE',
  ) as Listing;
  // Set directly so that the seller's answer has a known value. For others the field must be
  // undefined, not merely null.
  listing.priceMin = 4321;
  const read = async (email?: string) => (await as(email)(`/listings/${listing.id}`)).data.priceMin;
  expect([await read(seller), await read(dealer), await read()]).toEqual([4321, undefined, undefined]);
});

test.each<[string, object, RegExp]>([
  ['a photo on another server', { images: ['https://elsewhere.example/1.jpg'] }, /uploaded to Velostra/],
  ['a video without https', { videoUrls: ['http://video.example/1'] }, /https/],
  ['an unknown fuel', { fuelType: 'COAL' }, /Fuel type/],
  ['a status other than DRAFT', { status: 'ACTIVE' }, /DRAFT/],
  ['a seller id', { sellerId: 'x' }, /sellerId/],
  [
    'a Buy It Now price below the reserve',
    { listingType: 'AUCTION', auctionBuyItNowPrice: 4000 },
    /Buy It Now/,
  ],
  ['a starting bid above the limit', { listingType: 'AUCTION', auctionStartingBid: 5000 }, /at most £3,640/],
])('rejects a listing with %s', async (_what, changes, message) => {
  const count = listingsIn(devServer.state).size;
  // Only the auction rows get terms. The changes are spread last, so that a row's faulty value
  // replaces the valid one, such as a Buy It Now price of 4000 against the reserve of 4500.
  const plan = 'listingType' in changes ? terms() : {};
  const response = await as(seller)('/listings', { body: { ...car(), ...plan, ...changes } });
  expect(response).toMatchObject({ status: 400, message: expect.stringMatching(message) });
  // A refused request must not leave a half-made listing behind.
  expect(listingsIn(devServer.state).size).toBe(count);
});

test('a draft from an imported file gets copies of photos on other websites, but not of internal URLs', async () => {
  const images = ['https://elsewhere.example/1.jpg', 'https://elsewhere.example/2.jpg'];
  // The explicit DRAFT status makes the route copy the photos. Without it, the same kind of URL is
  // refused in the test above.
  const savedPhotos = stored(await create({ images, status: 'DRAFT' })).images;
  // Two photos must end up as two different files, not one overwriting the other.
  expect(new Set(savedPhotos).size).toBe(2);
  expect(savedPhotos.every((url) => url.startsWith(devServer.origin))).toBe(true);
  // A link-local address, which cloud hosts use for instance metadata. It must be refused with 400
  // and not copied like a photo.
  const inside = { ...car(), images: ['https://169.254.169.254/latest/meta-data'], status: 'DRAFT' };
  expect((await as(seller)('/listings', { body: inside })).status).toBe(400);
});

test.each<[string, object, RegExp]>([
  ['missing fields', { location: '', fuelType: '' }, /fuel type, location/],
  ['a Cat A write-off for retail', { writeOffCategory: 'CAT_A' }, /auction/],
  ['an auction without terms', { listingType: 'AUCTION' }, /start and the reserve/],
])("a draft with %s can't be published", async (_what, changes, message) => {
  // Creating these drafts succeeds: the rules for completeness apply only on publishing. The
  // auction without terms simply has no auction record yet.
  const id = await create(changes);
  expect(await publish(id)).toMatchObject({ status: 409, message: expect.stringMatching(message) });
  expect(stored(id).status).toBe('DRAFT');
});

test("a vehicle can't be listed twice, and its registration is locked once it is live", async () => {
  // Two drafts for the same registration may exist side by side. The conflict arises when the
  // second one is published after the first was submitted.
  const [first, second] = [await create(), await create()];
  await pay((await requestFee(first)).data.clientSecret);
  await publish(first);
  expect(await publish(second)).toMatchObject({
    status: 409,
    message: expect.stringMatching(/already offer/),
  });
  // Choosing an auction doesn't get around the rule, but the message points to the way of adding
  // an auction to the existing listing.
  const lot = await create({ listingType: 'AUCTION', badgeTier: 'FREE', ...terms() });
  expect((await publish(lot)).message).toMatch(/already offer.*“Also Put in Auction”/);
  await decide(first, 'approve');
  const edit = (body: object) => as(seller)(`/listings/${first}`, { method: 'PATCH', body });
  // Case and spaces don't count, so this is the same registration as AB12CDE and the new title is
  // accepted.
  expect(await edit({ vrm: 'ab12 cde', title: 'New title' })).toMatchObject({ status: 200 });
  expect(await edit({ vrm: 'XY12CDE' })).toMatchObject({
    status: 409,
    message: expect.stringMatching(/registration/),
  });
  expect(await edit({ images: [] })).toMatchObject({ status: 409, message: expect.stringMatching(/photos/) });
});

// Signed-in strangers get 404 and not 403, so the answer doesn't reveal that the draft exists.
test.each([
  [undefined, 401],
  ['buyer@velostra.test', 404],
  ['staff@velostra.test', 404],
])("%s can't change another user's draft", async (email, status) => {
  const id = await create();
  const call = as(email);
  const attempts = [
    call(`/listings/${id}`, { method: 'PATCH', body: { price: 1 } }),
    call(`/listings/${id}/publish`, { method: 'POST' }),
    call(`/damage/${id}/save`, { body: { detections: [] } }),
  ];
  expect((await Promise.all(attempts)).map((response) => response.status)).toEqual([status, status, status]);
  const review = await call(`/admin/listings/${id}/approve`, { method: 'POST' });
  // The admin route checks the role instead of the ownership, so here a signed-in user does get
  // 403.
  expect(review.status).toBe(email ? 403 : 401);
});

test('staff need a permission to create listings for their dealership', async () => {
  expect((await as('staff@velostra.test')('/listings', { body: car() })).status).toBe(403);
  const id = await create({}, dealer);
  expect(stored(id).sellerId).toBe(accountIdOf(devServer, dealer));
});

test('saves the declared damage, and grades the vehicle by it', async () => {
  const id = await create();
  // Builds a mark without a photo unless one is given, since a mark may have null as its image.
  const mark = (index: number, imageUrl: string | null = null) => ({
    id: `mark-${index}`,
    part: 'bonnet',
    type: 'DENT - Small',
    size: 'MODERATE',
    imageUrl,
    coords: { x: 50, y: 28, view: 'FRONT', surfacePoint: { fx: 0.5, fy: 0.6, fz: 0.8 } },
  });
  const save = (...detections: object[]) => as(seller)(`/damage/${id}/save`, { body: { detections } });
  const marks = [mark(1, photo()), mark(2)];
  expect(await save(...marks)).toMatchObject({ status: 200 });
  expect((await as(seller)(`/damage/${id}`)).data).toEqual(marks);
  // Two marks bring the grade from 1 to 2, and removing them all below brings it back to 1.
  expect(stored(id).exteriorGrade).toBe(2);
  expect((await save(mark(1, 'https://elsewhere.example/1.jpg'))).status).toBe(400);
  // Called without marks, it sends an empty list, which replaces the stored ones.
  await save();
  expect(stored(id)).toMatchObject({ damage: [], exteriorGrade: 1 });
});
