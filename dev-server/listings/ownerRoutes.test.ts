/*
 * Tests the seller's own listing routes over HTTP against a dev server, and changes or inspects
 * the server's records directly through `devServer.state`. Helpers pick sample listings by status
 * or auction. They return the stored objects, so a test can read a listing again after a request
 * and see what the server did to it.
 */
import { auctionOf, auctionsIn } from '../auctions/records';
import { type DevServer, startDevServer } from '../devServer';
import { accountIdOf, createApiClient } from '../testClient';
import { watchlistItemsIn } from '../watchlist/records';
import { createLinkedListing, type Listing, listingsIn } from './records';

let devServer: DevServer;
// A new server for each test, because the tests alter its records and delete listings.
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

const seller = () => createApiClient(devServer, 'seller@velostra.test');
/**
 * Throws when nothing matches, so a change in the sample data shows up as a clear message rather
 * than as a puzzling failure later.
 */
function findOwnListing(matches: (listing: Listing) => boolean): Listing {
  const me = accountIdOf(devServer, 'seller@velostra.test');
  const listing = [...listingsIn(devServer.state).values()].find(
    (one) => one.sellerId === me && matches(one),
  );
  if (!listing) throw new Error('The sample data have no such listing.');
  return listing;
}
/**
 * Returns a function, because the `test.each` tables are built before `beforeEach` has started a
 * server. The search has to wait until the test runs.
 */
const retail = (status: Listing['status']) => () =>
  findOwnListing((listing) => listing.type === 'CLASSIFIED' && listing.status === status);
const lot = (auction: 'ACTIVE' | 'SCHEDULED') => () =>
  findOwnListing(({ id, type }) => type === 'AUCTION' && auctionOf(devServer.state, id)?.status === auction);
/**
 * Turns a lot with an undecided bid into a withdrawn Retail listing, to reach the branch of the
 * deletion that sets the status back to DRAFT before it declines the bid.
 */
const withdrawnWithBid = () =>
  Object.assign(
    findOwnListing(({ id }) => !!auctionOf(devServer.state, id)?.provisionalOfferBidId),
    { type: 'CLASSIFIED', status: 'WITHDRAWN' },
  );
const wonLot = () =>
  findOwnListing(({ id, status }) => status === 'SOLD' && !!auctionOf(devServer.state, id)?.winnerId);

const setStatus = ({ id }: Listing, status: string) =>
  seller()(`/listings/${id}/status`, { method: 'PATCH', body: { status } });
const remove = ({ id }: Listing) => seller()(`/listings/${id}`, { method: 'DELETE' });

// The last row expects 400 rather than 409: the route accepts only ACTIVE and WITHDRAWN, so SOLD
// fails validation before the listing's state matters. Rows without a pattern use `/./`, which
// merely requires a message that isn't empty.
test.each<[string, () => Listing, string, number, RegExp?]>([
  ['a live car can be withdrawn', retail('ACTIVE'), 'WITHDRAWN', 200],
  ['a withdrawn car can be relisted', retail('WITHDRAWN'), 'ACTIVE', 200],
  ['a draft can’t skip fee and review', retail('DRAFT'), 'ACTIVE', 409, /Publish it/],
  ['a rejected listing can’t skip fee and review', retail('REJECTED'), 'ACTIVE', 409, /Publish it/],
  ['a car with an accepted offer can’t be relisted', retail('OFFER_ACCEPTED'), 'ACTIVE', 409],
  ['a car with a buyer can’t be relisted', retail('SOLD'), 'ACTIVE', 409, /cancel the sale/],
  ['a car in a live auction can’t be withdrawn', lot('ACTIVE'), 'WITHDRAWN', 409, /up for auction/],
  ['a listing in review can’t be set to sold', retail('PENDING_REVIEW'), 'SOLD', 400],
])('%s', async (_, getListing, newStatus, status, message = /./) => {
  const listing = getListing();
  // Kept as a plain string, since `listing` itself changes with the request. A refused request
  // must leave this status in place.
  const before = listing.status;
  const response = await setStatus(listing, newStatus);
  expect(response.status).toBe(status);
  if (status !== 200) expect(response.message).toMatch(message);
  expect(listing.status).toBe(status === 200 ? newStatus : before);
});

test('relisting a car that was marked as sold deletes its sale and restores its auction draft', async () => {
  const listing = retail('ACTIVE')();
  // Linking also sets `linkedListingId` on the live listing. The new one has to be stored by hand,
  // as the helper only returns it.
  const linkedListing = createLinkedListing(listing, { type: 'AUCTION', status: 'DRAFT' });
  listingsIn(devServer.state).set(linkedListing.id, linkedListing);
  const total = async () => (await seller()('/listings/stats')).data.soldListings;
  const before = await total();
  // No buyer is named, which is why the relisting below isn't refused: `relist` turns down only
  // sales that have a buyer.
  await seller()(`/listings/${listing.id}/sold`, { method: 'PATCH', body: { soldPrice: 5000 } });
  expect(await total()).toBe(before + 1);
  expect(linkedListing.status).toBe('SOLD');
  expect((await setStatus(listing, 'ACTIVE')).status).toBe(200);
  // Relisting must undo both effects of the sale: the linked draft's SOLD status and the extra
  // sale in the statistics.
  expect(linkedListing.status).toBe('DRAFT');
  expect(await total()).toBe(before);
});

test.each<[string, () => Listing, number]>([
  ['a draft', retail('DRAFT'), 200],
  ['a live car', retail('ACTIVE'), 200],
  ['a withdrawn car with an undecided bid from its auction', withdrawnWithBid, 200],
  ['a car with an accepted offer', retail('OFFER_ACCEPTED'), 409],
  ['a car in a live auction', lot('ACTIVE'), 409],
  ['a car in a scheduled auction', lot('SCHEDULED'), 409],
  ['a car sold at auction', wonLot, 409],
])('deleting %s', async (_, getListing, status) => {
  const listing = getListing();
  expect((await remove(listing)).status).toBe(status);
  // Asks over HTTP whether the listing is gone. After a refusal it must still be readable.
  expect((await seller()(`/listings/${listing.id}`)).status).toBe(status === 200 ? 404 : 200);
});

test('bids and sales stay visible after their listing is deleted', async () => {
  // Without a winner the auction made no sale, so the listing can be deleted even though it has
  // bids.
  const ended = findOwnListing(({ id }) => {
    const auction = auctionOf(devServer.state, id);
    return auction?.status === 'ENDED' && !auction.winnerId && auction.bids.length > 0;
  });
  // The first bid is given to the rival account, so that the test can sign in as its bidder and
  // look for it under that account's bids.
  const bidder = auctionOf(devServer.state, ended.id)?.bids[0];
  if (bidder) bidder.bidderId = accountIdOf(devServer, 'rival@velostra.test');
  expect((await remove(ended)).status).toBe(200);
  const { data: bids } = await createApiClient(devServer, 'rival@velostra.test')('/bids/my?page=1&limit=100');
  expect(bids.map(({ listing }: { listing: Listing }) => listing.title)).toContain(ended.title);

  // The second half does the same for a sale: the earnings must still show the plate once the
  // listing is gone.
  const sold = retail('SOLD')();
  expect((await remove(sold)).status).toBe(200);
  const { data } = await seller()('/listings/earnings?scope=personal');
  expect(data.sales.map(({ listing }: { listing: Listing }) => listing.vrm)).toContain(sold.vrm);
});

test('a seller can describe and cancel a scheduled auction, and its followers are notified', async () => {
  const listing = lot('SCHEDULED')();
  // Set to ACTIVE so that the DRAFT expected after the cancellation is a visible change.
  listing.status = 'ACTIVE';
  const auction = auctionOf(devServer.state, listing.id);
  const call = (name: string, body?: object, client = seller()) =>
    client(`/auctions/${auction?.id}/${name}`, { method: 'PATCH', body });
  // Three tags go in and two come out: ` One owner ` is trimmed, which makes it a duplicate of the
  // second.
  const digest = { customTags: [' One owner ', 'One owner', 'Two keys'], sellerSelfRating: 4 };
  expect((await call('digest', digest)).data).toEqual({
    customTags: ['One owner', 'Two keys'],
    sellerSelfRating: 4,
  });
  expect((await call('digest', { ...digest, sellerSelfRating: 6 })).status).toBe(400);

  const follower = createApiClient(devServer, 'rival@velostra.test');
  const userId = accountIdOf(devServer, 'rival@velostra.test');
  // Saved straight into the store, so that the rival account counts as a follower when the auction
  // is cancelled.
  watchlistItemsIn(devServer.state).push({ id: 'saved', userId, listingId: listing.id, createdAt: '' });
  // Tried before the seller cancels, while the auction is still scheduled, so that the 403 is
  // about who asks.
  expect((await call('cancel', undefined, follower)).status).toBe(403);
  expect((await call('cancel')).status).toBe(200);
  expect([auction?.status, listing.status]).toEqual(['CANCELLED', 'DRAFT']);
  // With a limit of 1, the notice of the cancellation has to be the first one returned.
  expect((await follower('/notifications?page=1&limit=1')).data[0].message).toContain(listing.title);

  const running = [...auctionsIn(devServer.state).values()].find(
    ({ listingId }) => listingId === lot('ACTIVE')().id,
  );
  // An auction that is already live can't be cancelled this way, even by its seller.
  expect((await seller()(`/auctions/${running?.id}/cancel`, { method: 'PATCH' })).status).toBe(409);
});

test('sellers only see enquiries about their own listings, and only for 90 days', async () => {
  const { data } = await createApiClient(devServer, 'dealer@velostra.test')('/listing-enquiries/mine');
  // Keeps the next check meaningful, as an empty list would pass it too.
  expect(data.length).toBeGreaterThan(0);
  expect(data.map(({ fullName }: { fullName: string }) => fullName)).not.toContain('Ivy Lacey');
  expect((await createApiClient(devServer, 'rival@velostra.test')('/listing-enquiries/mine')).data).toEqual(
    [],
  );
});
