/*
 * Checks the sale cancellation endpoints over HTTP against a dev server started for each test. The
 * tests also read and change the server's records directly through `devServer.state`, for instance
 * to mark a fee as paid between two requests. Most of them start from one sample sale, an auction
 * won by the dealership whose buyer fee is unpaid. They depend on the sample data, so changes
 * there can break them.
 */
import { updateAuctionStatuses } from '../auctions/ending';
import { auctionsIn, listingOf } from '../auctions/records';
import { deliveryRequestsIn, newDeliveryRequest } from '../deliveries/records';
import { type DevServer, startDevServer } from '../devServer';
import { createLinkedListing, findListingOrRemoved, type Listing, listingsIn } from '../listings/records';
import { notificationsOf } from '../notifications/records';
import { addPayment } from '../payments/records';
import { accountIdOf, createApiClient } from '../testClient';
import { saleCancellationsIn } from './cancellations';
import { findCurrentSale, recordSale, type Sale, salesIn } from './records';

let devServer: DevServer;
// Tests change records in place, so each one gets its own server.
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());
// Without this, the clock that the evidence test moves forward would stay wrong for later tests.
afterEach(() => jest.restoreAllMocks());

type SampleUser = 'seller' | 'dealer' | 'staff' | 'rival' | 'buyer' | 'admin';
const as = (user: SampleUser) => createApiClient(devServer, `${user}@velostra.test`);

/** Returns the private seller's car that the dealership has won, with its buyer fee still unpaid. */
function findUnpaidSale() {
  // The search relies on the winner and the unpaid fee, so it stops finding this sale once a test
  // has changed either. Keep the returned objects rather than searching again.
  const auction = [...auctionsIn(devServer.state).values()].find(
    (one) =>
      one.winnerId === accountIdOf(devServer, 'dealer@velostra.test') &&
      listingOf(devServer.state, one).sellerId === accountIdOf(devServer, 'seller@velostra.test') &&
      !one.buyerFeePaid,
  );
  if (!auction) throw new Error('The sample data have no such sale.');
  return { auction, listing: listingOf(devServer.state, auction) };
}

type File = [name: string, type: string, content?: string];

/**
 * `fields` may replace the default listing id, but `findUnpaidSale` runs either way and throws if
 * the unpaid sale is gone. Send requests before marking the fee as paid.
 */
function requestCancellation(user: SampleUser, fields: Record<string, string>, files: File[] = []) {
  const body = new FormData();
  for (const [name, value] of Object.entries({ listingId: findUnpaidSale().listing.id, ...fields }))
    body.append(name, value);
  // A file without content gets its own name as content, so it isn't empty.
  for (const [name, type, content = name] of files)
    body.append('evidence', new Blob([content], { type }), name);
  return as(user)('/sale-cancellations', { body });
}

const photo = (name: string): File => [name, 'image/jpeg'];
const photos = (count: number) => Array.from({ length: count }, (_, index) => photo(`${index}.jpg`));

// Each row passes the checks that come before the one it tests. The sixth file, for example, comes
// from a real party with permission, and its type is allowed.
test.each<[string, SampleUser, string, File[], number, string]>([
  [
    'a user who isn’t part of the sale',
    'rival',
    'MUTUAL_AGREEMENT',
    [],
    403,
    'This sale is between other people.',
  ],
  ['staff without the permission', 'staff', 'MUTUAL_AGREEMENT', [], 403, 'Your dealership role'],
  ['a fault without evidence', 'dealer', 'VEHICLE_FAULT', [], 400, 'Add at least one photo'],
  ['a sixth file', 'dealer', 'VEHICLE_FAULT', photos(6), 400, 'up to 5'],
  ['a document', 'dealer', 'VEHICLE_FAULT', [['a.pdf', 'application/pdf']], 415, 'a.pdf is not a supported'],
  ['another reason without details', 'dealer', 'OTHER', [], 400, 'at least 20 characters'],
  ['an unknown reason', 'dealer', 'WHY_NOT', [], 400, 'Reason must be one of'],
])('rejects a request: %s', async (_, user, reason, files, status, message) => {
  // The sample data already hold requests, so the test compares counts instead of expecting none.
  const before = saleCancellationsIn(devServer.state).length;
  expect(await requestCancellation(user, { reason }, files)).toMatchObject({
    status,
    message: expect.stringContaining(message),
  });
  expect(saleCancellationsIn(devServer.state)).toHaveLength(before);
});

test('both sides and administrators can open the evidence, with URLs that expire', async () => {
  // The outer spaces show that details are stored trimmed.
  const fault = { reason: 'VEHICLE_FAULT', details: ' The gearbox jumps out of third. ' };
  // Five files are the most allowed. The video's content has line breaks and dashes like those
  // that separate parts of a form upload, so a parser that cuts at the wrong place would damage
  // it.
  const files: File[] = [...photos(4), ['drive.mp4', 'video/mp4', 'a\r\n\r\n--film']];
  const { data: request } = await requestCancellation('dealer', fault, files);
  expect(request).toMatchObject({
    status: 'PENDING_COUNTERPARTY',
    requestedByRole: 'BUYER',
    details: fault.details.trim(),
    viewer: { isBuyer: true, canRespond: false, canWithdraw: true },
  });
  // A retry after a lost response returns the existing request.
  expect((await requestCancellation('dealer', fault, files)).data.id).toBe(request.id);
  // The open request belongs to the other side, so this isn't a retry, and a listing can have only
  // one open request.
  expect(await requestCancellation('seller', { reason: 'MUTUAL_AGREEMENT' })).toMatchObject({ status: 409 });

  const findRequestOf = async (user: SampleUser) => {
    const { data } = await as(user)('/sale-cancellations/mine');
    return data.find(({ id }: { id: string }) => id === request.id);
  };
  // Neither user is part of this sale, while the administrator below isn't either but sees every
  // request.
  expect([await findRequestOf('rival'), await findRequestOf('buyer')]).toEqual([undefined, undefined]);
  expect((await findRequestOf('admin')).evidence).toHaveLength(5);
  const { evidence, viewer } = await findRequestOf('seller');
  expect(viewer).toEqual({ isBuyer: false, canRespond: true, canWithdraw: false });
  const video = evidence.at(-1);
  expect(video).toMatchObject({ fileName: 'drive.mp4', mimeType: 'video/mp4' });
  const open = async (url: string) => {
    const response = await fetch(url);
    return response.ok ? response.text() : response.status;
  };
  expect(await open(video.url)).toBe('a\r\n\r\n--film');
  // The file must not open through the public path.
  expect(await open(video.url.replace('/sign/', '/public/'))).toBe(400);
  const fileOf = ({ url }: { url: string }) => new URL(url).pathname;
  // Only the path is swapped and the query stays, so this shows that a signature made for one file
  // doesn't open another.
  expect(await open(video.url.replace(fileOf(video), fileOf(evidence[0])))).toBe(400);
  // The same URL opened a moment ago, so only the passing of 11 minutes can make it fail. Mocking
  // the clock works because the server runs in the test's own process.
  const later = Date.now() + 11 * 60_000;
  jest.spyOn(Date, 'now').mockReturnValue(later);
  expect(await open(video.url)).toBe(400);
});

// The columns are the reason, the answer, the new status of the request, the listing's status and
// whether the buyer fee is refunded. PAYMENT_ISSUE needs evidence, so even an accepted request
// goes to an administrator and the listing stays sold.
test.each<[string, string, string, string, boolean]>([
  ['SELLER_UNABLE_TO_COMPLETE', 'ACCEPT', 'APPROVED', 'DRAFT', true],
  ['BUYER_CHANGED_MIND', 'ACCEPT', 'APPROVED', 'DRAFT', false],
  ['PAYMENT_ISSUE', 'ACCEPT', 'PENDING_ADMIN', 'SOLD', false],
  ['MUTUAL_AGREEMENT', 'REJECT', 'REJECTED', 'SOLD', false],
])('%s answered with %s is %s', async (reason, decision, status, listingStatus, buyerFeeRefunded) => {
  const { auction, listing } = findUnpaidSale();
  const { id } = (await requestCancellation('seller', { reason }, photos(1))).data;
  // The fee is paid in every row, so the refund depends on the reason and the answer alone. This
  // must follow the request, which looks for an unpaid sale.
  auction.buyerFeePaid = true;
  const path = `/sale-cancellations/${id}`;
  // Requesters can't answer their own request. They get 404, as for an unknown id.
  expect((await as('seller')(`${path}/respond`, { body: { decision } })).status).toBe(404);
  const response = await as('dealer')(`${path}/respond`, { body: { decision } });
  expect(response.data).toMatchObject({ status, buyerFeeRefunded });
  expect(listing.status).toBe(listingStatus);
  expect(auction.winnerId === null).toBe(listingStatus === 'DRAFT');
  const isOpen = status === 'PENDING_ADMIN';
  // A request that waits for an administrator is still open and can be withdrawn, a settled one
  // can't.
  expect((await as('seller')(`${path}/withdraw`, { method: 'POST' })).status).toBe(isOpen ? 200 : 409);
});

test("a sale can't be cancelled while its buyer fee is being confirmed, and cancelling it later refunds the fee", async () => {
  const { auction, listing } = findUnpaidSale();
  // Sellers can also send the request from the vehicle's Retail listing.
  const retail = createLinkedListing(listing, { type: 'CLASSIFIED', status: 'SOLD' });
  listingsIn(devServer.state).set(retail.id, retail);
  // The recorded sale must point to the retail listing, or the request sent with that id wouldn't
  // lead to this sale.
  Object.assign(findCurrentSale(devServer.state, listing.id)?.listingSnapshot ?? {}, {
    linkedListingId: retail.id,
  });
  const reason = 'SELLER_UNABLE_TO_COMPLETE';
  const { id } = (await requestCancellation('seller', { reason, listingId: retail.id })).data;
  // A pending payment of this type makes the server treat the buyer fee as being confirmed.
  const fee = addPayment(devServer.state, {
    payerId: accountIdOf(devServer, 'dealer@velostra.test'),
    type: 'COMMISSION',
    amountPence: 12_500,
    description: 'Auction buyer fee',
    listingId: listing.id,
    status: 'PENDING',
  });
  const accept = () => as('dealer')(`/sale-cancellations/${id}/respond`, { body: { decision: 'ACCEPT' } });
  // The refusal comes before anything is changed, so the same request can be accepted below.
  expect(await accept()).toMatchObject({ status: 409, message: expect.stringMatching(/being confirmed/) });
  // Both records must change: the payment is what gets refunded, and the auction's flag is what
  // `approve` looks at.
  fee.status = 'COMPLETED';
  auction.buyerFeePaid = true;
  expect((await accept()).data).toMatchObject({ status: 'APPROVED', buyerFeeRefunded: true });
  expect(fee.status).toBe('REFUNDED');
  // Notifications are listed newest first. The listing is unpublished before the seller is told
  // about the cancellation.
  const notificationTypes = notificationsOf(devServer.state, listing.sellerId).map(({ type }) => type);
  expect([retail.status, ...notificationTypes.slice(0, 2)]).toEqual([
    'DRAFT',
    'SALE_CANCELLATION',
    'LISTING_UNPUBLISHED',
  ]);
});

test("a buyer who has lost a vehicle by not paying can't cancel its next sale", async () => {
  const { auction, listing } = findUnpaidSale();
  const body = { listingId: listing.id, reason: 'MUTUAL_AGREEMENT' };
  const { id } = (await requestCancellation('seller', body)).data;
  // With the deadline at the present moment, the status update takes the vehicle away from the
  // dealership, which frees it for the sale to the next buyer.
  auction.buyerFeeDeadlineAt = new Date().toISOString();
  updateAuctionStatuses(devServer.state);
  const buyerId = accountIdOf(devServer, 'rival@velostra.test');
  const next = recordSale(devServer.state, listing, { buyerId, price: 9000, channel: 'AUCTION' });
  const accept = { body: { decision: 'ACCEPT' } };
  // The dealership is still the buyer on the old request, so it gets 409 and not 404.
  expect((await as('dealer')(`/sale-cancellations/${id}/respond`, accept)).status).toBe(409);
  expect(next.cancelledAt).toBeNull();
  expect((await as('seller')('/sale-cancellations', { body })).status).toBe(200);
});

test('a sale can still be cancelled after the seller has deleted the listing', async () => {
  const [buyerId, sellerId] = [
    accountIdOf(devServer, 'buyer@velostra.test'),
    accountIdOf(devServer, 'seller@velostra.test'),
  ];
  // This sale is already collected and can still be approved by the other side, because collection
  // calls for an administrator only in auction sales.
  const bought = [...salesIn(devServer.state).values()].find(
    (one) => one.buyerId === buyerId && one.sellerId === sellerId && one.collectedAt,
  ) as Sale;
  const { listingId } = bought;
  expect((await as('seller')(`/listings/${listingId}`, { method: 'DELETE' })).status).toBe(200);
  const { id } = (await requestCancellation('buyer', { reason: 'MUTUAL_AGREEMENT', listingId })).data;
  const accept = { body: { decision: 'ACCEPT' } };
  expect((await as('seller')(`/sale-cancellations/${id}/respond`, accept)).data.status).toBe('APPROVED');
  expect(bought.cancelledAt).not.toBeNull();
  // The sale is undone, but the deleted listing isn't brought back as a draft.
  expect(findListingOrRemoved(devServer.state, listingId)?.status).toBe('WITHDRAWN');
});

// The changes are functions because the table is built before `beforeEach` has started a server.
test.each<[string, (time: string) => void]>([
  [
    'the handover proof is submitted',
    (time) => Object.assign(findUnpaidSale().auction, { handoverSubmittedAt: time }),
  ],
  [
    'the car is collected',
    (time) =>
      Object.assign(findCurrentSale(devServer.state, findUnpaidSale().listing.id) ?? {}, {
        collectedAt: time,
      }),
  ],
])('once %s, an administrator decides', async (_, makeProgress) => {
  const reason = 'MUTUAL_AGREEMENT';
  const accept = (id: string) =>
    as('dealer')(`/sale-cancellations/${id}/respond`, { body: { decision: 'ACCEPT' } });
  // This request is made before the progress, so it waits for the other side and moves to an
  // administrator only when accepted. The later one starts there.
  const early = (await requestCancellation('seller', { reason })).data;
  makeProgress(new Date().toISOString());
  expect((await accept(early.id)).data.status).toBe('PENDING_ADMIN');
  // Without the withdrawal, the identical second request would count as a retry and return this
  // one.
  await as('seller')(`/sale-cancellations/${early.id}/withdraw`, { method: 'POST' });

  const late = (await requestCancellation('seller', { reason })).data;
  expect(late.status).toBe('PENDING_ADMIN');
  expect(await accept(late.id)).toMatchObject({ status: 409 });
});

test('cancelling a sale also cancels its delivery', async () => {
  // The seller answers below, so this sample request must come from the buyer.
  const request = saleCancellationsIn(devServer.state).find(({ reason }) => reason === 'BUYER_CHANGED_MIND');
  const { id, listingId = '', buyerId } = request ?? {};
  const listing = listingsIn(devServer.state).get(listingId) as Listing;
  Object.assign(listing, { deliveryAvailable: true, deliveryMaxMiles: 500 });
  const deliveryAddress = { street: '1 Low Road', city: 'Harrogate', postcode: 'HG1 2AE' };
  const promised = newDeliveryRequest(listing, {
    buyerId: buyerId ?? '',
    deliveryAddress,
    status: 'ACCEPTED',
  });
  deliveryRequestsIn(devServer.state).unshift(promised);
  const body = { decision: 'ACCEPT' };
  expect((await as('seller')(`/sale-cancellations/${id}/respond`, { body })).data.status).toBe('APPROVED');
  // This listing returns to ACTIVE, unlike the auction listing above, which becomes a draft.
  expect([listing.status, promised.status]).toEqual(['ACTIVE', 'CANCELLED']);
});

// The dealership has requests on both sides. Its staff member sees only the purchases, since
// requests about sales need MANAGE_INVENTORY.
test.each<[SampleUser, boolean[]]>([
  ['dealer', [true, false]],
  ['staff', [true]],
])('%s sees requests with these values of isBuyer: %s', async (user, sides) => {
  const { data } = await as(user)('/sale-cancellations/mine');
  const isBuyer = data.map(({ viewer }: { viewer: { isBuyer: boolean } }) => viewer.isBuyer);
  expect(new Set(isBuyer)).toEqual(new Set(sides));
});

test('the sample requests have every status', () => {
  const states = saleCancellationsIn(devServer.state).map(({ status }) => status);
  // When a status is added, add a sample request with it and raise this number.
  expect(new Set(states).size).toBe(5);
});
