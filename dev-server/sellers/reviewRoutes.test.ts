/*
 * Tests the two ways to review a seller against a running dev server: for a purchased listing, and
 * directly on a profile. The hooks start a new server for each test, so reviews from one test
 * can't turn up in another. The first test also changes the server's state by hand, because the
 * fee has to go from unpaid to paid between two requests.
 */
import { type Auction, auctionsIn } from '../auctions/records';
import { type DevServer, startDevServer } from '../devServer';
import { accountIdOf, createApiClient } from '../testClient';

let devServer: DevServer;
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

test('a buyer can review the seller once for each purchase, after paying the buyer fee', async () => {
  // The sample data must contain such an auction. The cast hides a missing one, which would then
  // fail at `auction.listingId`.
  const auction = [...auctionsIn(devServer.state).values()].find(
    ({ winnerId, buyerFeePaid }) =>
      winnerId === accountIdOf(devServer, 'rival@velostra.test') && !buyerFeePaid,
  ) as Auction;
  const call = createApiClient(devServer, 'rival@velostra.test');
  const { seller } = (await call(`/listings/${auction.listingId}`)).data;
  const { id: sellerId } = seller.sellerProfile;
  // `changes` is spread last, so a call can replace one valid field and keep the others.
  const review = (changes: object = {}, client = call) =>
    client('/sellers/reviews', { body: { sellerId, listingId: auction.listingId, rating: 4, ...changes } });

  expect(await review({}, createApiClient(devServer, 'dealer@velostra.test'))).toMatchObject({ status: 403 });
  expect(await review({ sellerId: 'somebody else' })).toMatchObject({ status: 403 });
  expect(await review()).toMatchObject({ status: 409, message: expect.stringMatching(/buyer fee/) });
  auction.buyerFeePaid = true;
  // The comment has 9 characters, one fewer than the route accepts. The refusal stores nothing, so
  // the next review still counts as the first.
  expect(await review({ comment: 'Too short' })).toMatchObject({ status: 400 });
  expect(await review({ comment: 'Keys and papers were ready.' })).toMatchObject({ status: 200 });
  expect(await review()).toMatchObject({ status: 409, message: 'You have already reviewed this seller.' });
  const { data } = await createApiClient(devServer)(`/profiles/${seller.id}/reviews`);
  expect(data.data[0]).toMatchObject({ rating: 4, comment: 'Keys and papers were ready.' });
});

test('a new rating without a comment keeps the earlier comment', async () => {
  const call = createApiClient(devServer, 'buyer@velostra.test');
  const path = `/profiles/${accountIdOf(devServer, 'dealer@velostra.test')}/reviews`;
  const review = async (body: object) => (await call(path, { body })).data;
  await review({ rating: 5, comment: 'Keys and papers were ready.' });
  expect(await review({ rating: 3 })).toMatchObject({ rating: 3, comment: 'Keys and papers were ready.' });
  // Five characters are enough here, unlike in the route for purchases.
  expect(await review({ rating: 4, comment: 'Good.' })).toMatchObject({ rating: 4, comment: 'Good.' });
});
