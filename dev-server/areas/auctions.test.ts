/*
 * Drives the auction routes over HTTP and the live socket, against a marketplace that is started
 * before each test and closed after it. The tests share memory with that server: they read its
 * auction records straight from the world and change them in place, so they can set bids, prices
 * and end times without waiting. Most begin with liveAuction, join the auction's live channel
 * through follow, act as seller or dealer, and then compare the reply, the event and the stored
 * record. Where a test expects an event, it starts listening before the action that causes it.
 */
import { type Marketplace, startMarketplace } from '../marketplace';
import { minimumBid } from '../records/auctionRules';
import { type Auction, auctionsIn, listingOf } from '../records/auctions';
import { callerAs, idOf as idByEmail, tokenOf } from '../testCaller';
import { connect, next as nextOn } from '../testLive';

const [seller, dealer] = ['seller@velostra.test', 'dealer@velostra.test'];

let market: Marketplace;
beforeEach(async () => {
  market = await startMarketplace();
});
afterEach(() => market.close());

const idOf = (email: string) => idByEmail(market, email);
/**
 * The array is new but the auctions in it are the server's own records, so a change to one is a
 * change to the running market.
 */
const all = () => [...auctionsIn(market.world).values()];
const isSellers = (auction: Auction) => listingOf(market.world, auction).sellerId === idOf(seller);

/** The private seller's live auction, with these changes. */
function liveAuction(changes: Partial<Auction> = {}): Auction {
  const auction = all().find(
    ({ status, buyItNowPendingBuyerId }) => status === 'ACTIVE' && !buyItNowPendingBuyerId,
  );
  // The seller's own active auction is preferred. The one found above steps in only when the
  // seller has none.
  const own = all().find((one) => isSellers(one) && one.status === 'ACTIVE') ?? auction;
  // Writes into the stored record and returns that same object, so the server works with these
  // values and later assertions on it read the server's state. The bids are emptied and the
  // figures fixed, because the tests count on exact amounts. The changes are spread last and
  // therefore win over the defaults.
  return Object.assign(own as Auction, {
    ...{ bids: [], startingBid: 5000, reservePrice: 8000, minIncrement: 100, buyItNowPrice: 9000 },
    ...{ buyItNowPendingBuyerId: null, buyItNowResponseDeadline: null, endTime: inSeconds(3600) },
    ...changes,
  });
}
/**
 * A negative number gives a moment in the past, which the cancellation test uses to age a bid.
 */
const inSeconds = (seconds: number) => new Date(Date.now() + seconds * 1000).toISOString();

/**
 * Opens a socket as this person, joins the auction and hands back a function that waits for the
 * next event of a given name on that socket.
 */
async function follow(auctionId: string, email: string) {
  const socket = connect(market, '/auctions', tokenOf(market, email));
  const next = (event: string) => nextOn<Record<string, unknown>>(socket, event);
  await next('connect');
  socket.emit('auction:join', auctionId);
  // The viewer count is the answer to the join. Waiting for it means the server has dealt with the
  // join before the test acts; otherwise a quick bid could be announced before this socket is
  // listening in.
  expect(await next('auction:viewers')).toMatchObject({ count: expect.any(Number) });
  return next;
}

// With the figures of liveAuction the first offer may be as low as 3,500, below the starting bid
// of 5,000. After that the increment of 100 rules: 3,500 + 100 = 3,600, so 3,599.99 is refused and
// 3,600 accepted.
test('a bid follows the price rules and reaches everybody who watches', async () => {
  const auction = liveAuction();
  const next = await follow(auction.id, seller);
  const asDealer = callerAs(market, dealer);
  const bid = (amount: number) => asDealer('/bids', { body: { listingId: auction.listingId, amount } });

  expect(await bid(3499)).toMatchObject({ status: 400, message: 'First offers are accepted from £3,500.' });
  // The promise is made before the bid and awaited after it, since the event may arrive before the
  // HTTP reply. Awaiting it twice is fine: a settled promise gives the same event again.
  const heard = next('bid:new');
  expect(await bid(3500)).toMatchObject({ status: 200 });
  expect(await heard).toMatchObject({ auctionId: auction.id, amount: 3500, bidderInitials: 'PN' });
  // The auction still has an hour to run, so this bid must not move its end.
  expect(await heard).not.toHaveProperty('newEndTime');
  expect(await bid(3599.99)).toMatchObject({ status: 400, message: 'Minimum next bid is £3,600.' });
  // The amount lies above the minimum, so the refusal comes from the fraction of a penny.
  expect(await bid(3600.001)).toMatchObject({ status: 400 });
  expect(await bid(3600)).toMatchObject({ status: 200, data: { isWinning: true } });
});

// The amount of 5,000 would do as a first offer, so each 403 is about who bids and not about the
// price. The seller is refused on an auction of their own.
test.each([
  ['buyer@velostra.test', 403],
  [seller, 403],
  ['staff@velostra.test', 403],
  ['newdealer@velostra.test', 403],
])('%s may not bid', async (email, status) => {
  const { listingId } = liveAuction();
  expect(await callerAs(market, email)('/bids', { body: { listingId, amount: 5000 } })).toMatchObject({
    status,
  });
  // A refused bid must leave nothing behind in the stored auction.
  expect(all().find((auction) => auction.listingId === listingId)?.bids).toEqual([]);
});

test('a bid in the last three minutes adds three minutes', async () => {
  // 170 seconds is just inside the window of 180.
  const endTime = inSeconds(170);
  const auction = liveAuction({ endTime });
  const next = await follow(auction.id, seller);
  const heard = next('bid:new');
  await callerAs(market, dealer)('/bids', { body: { listingId: auction.listingId, amount: 4000 } });
  // The extra time counts from the old end, not from the moment of the bid: 170 + 180 leaves about
  // 350 seconds to run.
  const newEndTime = new Date(Date.parse(endTime) + 180_000).toISOString();
  expect(await heard).toMatchObject({ newEndTime });
  expect(auction.endTime).toBe(newEndTime);
});

test('the hammer falls by itself, and a bid at the reserve wins', async () => {
  const auction = liveAuction();
  const asDealer = callerAs(market, dealer);
  const next = await follow(auction.id, seller);
  // Exactly the reserve of 8,000, the lowest amount that meets it.
  await asDealer('/bids', { body: { listingId: auction.listingId, amount: 8000 } });
  // Moves the end on the stored record. No request follows, so the market has to notice the new
  // time and close the auction on its own clock. The listener is attached in the same turn of the
  // event loop, before the event can be sent.
  auction.endTime = inSeconds(0.2);
  expect(await next('auction:ended')).toEqual({
    ...{ auctionId: auction.id, winnerId: idOf(dealer), winningBidAmount: 8000, reserveMet: true },
  });
  const { data: won } = await asDealer('/auctions/my/won?limit=50');
  expect(won.data[0]).toMatchObject({ id: auction.id, buyerFeePaid: false, listing: { status: 'SOLD' } });
  // 9,000 is well above the last bid, so only the end of the auction can be the reason for the
  // 409.
  const late = await asDealer('/bids', { body: { listingId: auction.listingId, amount: 9000 } });
  expect(late).toMatchObject({ status: 409, message: 'This auction has ended.' });
});

// The bid of 6,000 passes the bidding rules but stays under the reserve of 8,000. Closing then
// names no winner: the bid is kept as a provisional offer and the listing goes back to draft until
// the seller answers.
test('below the reserve the seller decides', async () => {
  const auction = liveAuction();
  const [asSeller, asDealer] = [callerAs(market, seller), callerAs(market, dealer)];
  await asDealer('/bids', { body: { listingId: auction.listingId, amount: 6000 } });
  await asSeller(`/auctions/${auction.id}/close`, { method: 'POST' });
  const { data } = await asSeller(`/auctions/${auction.id}`);
  const [offer] = data.listing.bids;
  expect(data).toMatchObject({
    ...{ status: 'ENDED', winnerId: null, provisionalOfferBidId: offer.id, listing: { status: 'DRAFT' } },
  });
  const accept = { body: { bidId: offer.id } };
  // The dealer who made the offer may not accept it. This is tried first, while the offer is still
  // open, so the refusal can only come from the role.
  expect(await asDealer(`/auctions/${auction.id}/accept-bid`, accept)).toMatchObject({ status: 403 });
  expect(await asSeller(`/auctions/${auction.id}/accept-bid`, accept)).toMatchObject({ status: 200 });
  expect(auction).toMatchObject({ winnerId: idOf(dealer), winningBidAmount: 6000 });
  // Once accepted, the offer is settled and can no longer be declined.
  expect(await asSeller(`/auctions/${auction.id}/decline-provisional`, { method: 'POST' })).toMatchObject({
    status: 409,
  });
});

test('Buy It Now waits for the seller and closes once the reserve is met', async () => {
  const auction = liveAuction();
  const [asSeller, asDealer] = [callerAs(market, seller), callerAs(market, dealer)];
  const act = (who: typeof asSeller, action: string) =>
    who(`/auctions/${auction.id}/${action}`, { method: 'POST' });
  const next = await follow(auction.id, seller);

  const heard = next('bin:pending');
  const { data } = await act(asDealer, 'bin-trigger');
  // The seller has until the end of the auction to answer, here an hour away.
  expect(data).toEqual({ responseDeadline: auction.endTime });
  expect(await heard).toMatchObject({ buyerId: idOf(dealer), ...data });
  // A second request is refused while the first still waits for the seller.
  expect(await act(asDealer, 'bin-trigger')).toMatchObject({ status: 409 });

  const cancelled = next('bid:new');
  // A bid of 8,000 meets the reserve and withdraws the waiting Buy It Now. The seller then has
  // nothing left to confirm, and the dealer can't ask again.
  await asDealer('/bids', { body: { listingId: auction.listingId, amount: 8000 } });
  expect(await cancelled).toMatchObject({ buyItNowCancelled: true });
  expect(await act(asSeller, 'bin-confirm')).toMatchObject({ status: 409 });
  expect(await act(asDealer, 'bin-trigger')).toMatchObject({ status: 409, message: /reserve is met/ });

  // Emptying the stored bids puts the auction back below its reserve, so Buy It Now opens again.
  // This time the seller confirms, and the sale is made at the Buy It Now price of 9,000 without
  // any bid.
  auction.bids = [];
  await act(asDealer, 'bin-trigger');
  expect(await act(asSeller, 'bin-confirm')).toMatchObject({ status: 200 });
  expect(auction).toMatchObject({ status: 'ENDED', winnerId: idOf(dealer), winningBidAmount: 9000 });
});

test('a cancelled bid gives way to the one before it', async () => {
  const auction = liveAuction();
  const asDealer = callerAs(market, dealer);
  const bid = async (amount: number) =>
    (await asDealer('/bids', { body: { listingId: auction.listingId, amount } })).data.id;
  // The awaits in the array run one after the other, so 4,000 is placed before 5,000 and the
  // second bid is the higher one.
  const [first, second] = [await bid(4000), await bid(5000)];
  const next = await follow(auction.id, seller);
  const heard = next('bid:cancelled');
  expect(await asDealer(`/bids/${second}/cancel`, { method: 'PATCH' })).toMatchObject({ status: 200 });
  // With 5,000 gone, one active bid is left and 4,000 leads again.
  expect(await heard).toMatchObject({ bidId: second, activeBidCount: 1, highestActiveBid: 4000 });
  // 86,401 seconds is a day and one second. Changing the stored timestamp saves the wait, and the
  // cancellation that follows is expected to fail with 409.
  Object.assign(auction.bids[0] as object, { timestamp: inSeconds(-86_401) });
  expect(await asDealer(`/bids/${first}/cancel`, { method: 'PATCH' })).toMatchObject({ status: 409 });
});

test('after a sale each step waits for the one before, and contacts for the fee', async () => {
  // Needs an auction that is already won, so it takes one from the sample data: the private
  // seller's, won by the dealer, with the buyer fee still open.
  const auction = all().find(
    (one) => isSellers(one) && one.winnerId === idOf(dealer) && !one.buyerFeePaid,
  ) as Auction;
  const [asSeller, asDealer] = [callerAs(market, seller), callerAs(market, dealer)];
  const path = `/auctions/${auction.id}`;
  const confirm = () => asSeller(`${path}/seller-funds-confirmation`, { body: { confirmed: true } });
  const prove = async () => {
    const form = new FormData();
    form.append('file', new Blob(['photo'], { type: 'image/jpeg' }), 'handover.jpg');
    // No content type is set here, because fetch adds one for a form together with the boundary
    // that separates its parts.
    const headers = { authorization: `Bearer ${tokenOf(market, seller)}` };
    const sent = { method: 'POST', headers, body: form };
    return (await fetch(`${market.origin}${path}/handover-proof/document`, sent)).status;
  };

  // Before the fee is paid the buyer learns that an e-mail address and a phone number exist, but
  // both values are held back as null.
  const locked = { email: null, emailAvailable: true, phone: null, phoneAvailable: true };
  expect((await asDealer(path)).data.listing.seller).toMatchObject(locked);
  expect(await confirm()).toMatchObject({ status: 409, message: /£125/ });
  // Sets the flag on the record instead of going through a payment, so the seller gets no
  // notification here.
  auction.buyerFeePaid = true;
  expect((await asDealer(path)).data.listing.seller).toMatchObject({ email: seller, phone: /^07700/ });
  // The same upload fails now and succeeds two lines on. The only thing that changes in between is
  // that the seller confirms the money has arrived.
  expect(await prove()).toBe(409);
  expect(await confirm()).toMatchObject({ status: 200 });
  expect(await prove()).toBe(200);
  // With the handover proven, the buyer can no longer refuse the vehicle.
  expect(await asDealer(`${path}/refuse-after-inspection`, { body: {} })).toMatchObject({ status: 409 });
});

test('the sample auctions keep the rules, too', () => {
  for (const { bids, ...auction } of all()) {
    bids.forEach(({ amount }, index) => {
      // Bids are stored newest first, so the next index holds the bid before this one. For [3600,
      // 3500], 3,600 is checked against 3,500; the oldest bid has none before it and is checked as
      // a first offer.
      expect(amount).toBeGreaterThanOrEqual(minimumBid(auction, bids[index + 1]?.amount));
    });
  }
});
