/*
 * Tests auctions from the outside, through HTTP requests and sockets, against a development server
 * that runs in the same process. Because of that, the tests can also reach into `devServer.state`,
 * to bring an auction into the situation they need or to move a deadline instead of waiting for
 * it. Usually a test prepares an auction, starts listening for an event, acts as one of the sample
 * users, and then compares the reply, the event and the stored record.
 */
import { type DevServer, startDevServer } from '../devServer';
import { createLinkedListing, listingsIn } from '../listings/records';
import { notificationsOf } from '../notifications/records';
import { createAccessToken, createApiClient, accountIdOf as idByEmail } from '../testClient';
import { connectSocket, nextEvent as nextOn } from '../testSocket';
import { updateAuctionStatuses } from './ending';
import { type Auction, auctionsIn, listingOf } from './records';
import { minimumBid, PROVISIONAL_OFFER_MS } from './rules';

/**
 * Sample accounts: one sells, the other two bid against each other.
 */
const [seller, dealer, rival] = ['seller@velostra.test', 'dealer@velostra.test', 'rival@velostra.test'];

let devServer: DevServer;
// Each test gets its own server, so it may change the sample auctions freely.
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

const idOf = (email: string) => idByEmail(devServer, email);
const allAuctions = () => [...auctionsIn(devServer.state).values()];
/**
 * The auction has no seller of its own; it is found through the listing.
 */
const isFromSeller = (auction: Auction) => listingOf(devServer.state, auction).sellerId === idOf(seller);

/** Returns a live auction without bids, after applying `changes`. */
function liveAuction(changes: Partial<Auction> = {}): Auction {
  const auction = allAuctions().find(
    ({ status, buyItNowPendingBuyerId }) => status === 'ACTIVE' && !buyItNowPendingBuyerId,
  );
  // Prefers an auction of `seller`, so that tests can act as its owner. The one found above is
  // only the fallback.
  const own = allAuctions().find((one) => isFromSeller(one) && one.status === 'ACTIVE') ?? auction;
  // Changes the stored record itself, so the server sees these values at once. The end is an hour
  // away, which leaves the auction live for the whole test unless `changes` says otherwise.
  return Object.assign(own as Auction, {
    bids: [],
    startingBid: 5000,
    reservePrice: 8000,
    minIncrement: 100,
    buyItNowPrice: 9000,
    buyItNowPendingBuyerId: null,
    buyItNowResponseDeadline: null,
    endTime: inSeconds(3600),
    ...changes,
  });
}
/**
 * Defined below `liveAuction`, which is fine because that function is only called once the tests
 * run.
 */
const inSeconds = (seconds: number) => new Date(Date.now() + seconds * 1000).toISOString();
/**
 * Writes the time as the notifications do, in London time whatever the time zone of the machine.
 */
const ukTime = (time: number) =>
  `${new Date(time).toLocaleTimeString('en-GB', { timeStyle: 'short', timeZone: 'Europe/London' })} UK time`;
/**
 * Relies on notifications being kept newest first.
 */
const newestFor = (email: string) => notificationsOf(devServer.state, idOf(email))[0];

/**
 * Joins as a viewer and returns a function that waits for the next event of a given name.
 */
async function joinAuction(auctionId: string, email: string) {
  const socket = connectSocket(devServer, '/auctions', createAccessToken(devServer, email));
  const next = (event: string) => nextOn<Record<string, unknown>>(socket, event);
  await next('connect');
  socket.emit('auction:join', auctionId);
  // The count of viewers arrives once the server has handled the join. Without waiting for it, a
  // test could act too early and miss its event.
  expect(await next('auction:viewers')).toMatchObject({ count: expect.any(Number) });
  return next;
}

test('a bid must follow the price rules, and is sent to all viewers', async () => {
  const auction = liveAuction();
  const next = await joinAuction(auction.id, seller);
  const asDealer = createApiClient(devServer, dealer);
  const bid = (amount: number) => asDealer('/bids', { body: { listingId: auction.listingId, amount } });

  // The starting bid is 5,000, yet first offers count from 3,500, so 3,499 is just too low.
  expect(await bid(3499)).toMatchObject({ status: 400, message: 'First offers are accepted from £3,500.' });
  // Listening starts before the bid is sent, or the event could arrive unnoticed.
  const received = next('bid:new');
  expect(await bid(3500)).toMatchObject({ status: 200 });
  expect(await received).toMatchObject({ auctionId: auction.id, amount: 3500, bidderInitials: 'PN' });
  // The auction still has an hour to run, so this bid doesn't move its end.
  expect(await received).not.toHaveProperty('newEndTime');
  // The increment is 100, so after 3,500 the next bid must reach 3,600. One penny less is refused.
  expect(await bid(3599.99)).toMatchObject({ status: 400, message: 'Minimum next bid is £3,600.' });
  // High enough, but refused because it isn't a whole number of pence.
  expect(await bid(3600.001)).toMatchObject({ status: 400 });
  expect(await bid(3600)).toMatchObject({ status: 200, data: { isWinning: true } });
});

// Both dealers offer 4,000 at once. Whichever request is handled first raises the minimum, so the
// other one must fail.
test('accepts only one of two simultaneous equal bids, and sends no events to viewers of other auctions', async () => {
  const auction = liveAuction();
  const [other] = allAuctions().filter(({ status, id }) => status === 'ACTIVE' && id !== auction.id);
  const next = await joinAuction(auction.id, seller);
  // This viewer watches a different auction and must hear nothing of the bids.
  const elsewhere = connectSocket(devServer, '/auctions', createAccessToken(devServer, rival));
  elsewhere.emit('auction:join', other?.id);
  // Recording starts only after this reply, so the events of joining aren't counted.
  await nextOn(elsewhere, 'auction:viewers');
  const received: string[] = [];
  elsewhere.onAny((event) => received.push(event));

  const first = next('bid:new');
  const bid = { body: { listingId: auction.listingId, amount: 4000 } };
  const replies = await Promise.all([
    createApiClient(devServer, dealer)('/bids', bid),
    createApiClient(devServer, rival)('/bids', bid),
  ]);
  // Sorted, because either dealer may be the one who wins.
  expect(replies.map(({ status }) => status).sort()).toEqual([200, 400]);
  // 4,000 plus the increment of 100: the loser is measured against the winner's bid.
  expect(replies.find(({ status }) => status === 400)?.message).toBe('Minimum next bid is £4,100.');
  expect(auction.bids).toHaveLength(1);
  // Waiting for this event also gives a wrongly sent one time to reach the other viewer before the
  // last check.
  expect(await first).toMatchObject({ bidId: auction.bids[0]?.id });
  expect(received).toEqual([]);
});

// Covers accounts that may not bid, among them the seller of the vehicle. The amount would be high
// enough, so only the account can be the reason for the refusal.
test.each([
  ['buyer@velostra.test', 403],
  [seller, 403],
  ['staff@velostra.test', 403],
  ['newdealer@velostra.test', 403],
])("%s can't bid", async (email, status) => {
  const { listingId } = liveAuction();
  expect(
    await createApiClient(devServer, email)('/bids', { body: { listingId, amount: 5000 } }),
  ).toMatchObject({
    status,
  });
  // A refused bid must leave no trace in the auction.
  expect(allAuctions().find((auction) => auction.listingId === listingId)?.bids).toEqual([]);
});

test('an auction ends by itself, and a bid at the reserve wins', async () => {
  const auction = liveAuction();
  const asDealer = createApiClient(devServer, dealer);
  const next = await joinAuction(auction.id, seller);
  await asDealer('/bids', { body: { listingId: auction.listingId, amount: 8000 } });
  // Nobody closes the auction here: the server must notice the end by itself within the time that
  // `next` waits.
  auction.endTime = inSeconds(0.2);
  // `toEqual` also rules out extra fields. The reserve is 8,000, so a bid of exactly that much
  // meets it.
  expect(await next('auction:ended')).toEqual({
    auctionId: auction.id,
    winnerId: idOf(dealer),
    winningBidAmount: 8000,
    reserveMet: true,
  });
  // The message must name the same deadline as the record, in UK time.
  const deadline = ukTime(Date.parse(auction.buyerFeeDeadlineAt ?? ''));
  expect(newestFor(dealer)?.message).toContain(deadline);
  const { data: won } = await asDealer('/auctions/my/won?limit=50');
  expect(won.data[0]).toMatchObject({ id: auction.id, buyerFeePaid: false, listing: { status: 'SOLD' } });
  // More than the winning bid, but the end counts first.
  const late = await asDealer('/bids', { body: { listingId: auction.listingId, amount: 9000 } });
  expect(late).toMatchObject({ status: 409, message: 'This auction has ended.' });
});

// Checks the sample data: a seller can move an unsold vehicle to Retail, and the samples should
// have enough photos for it.
test('cars with a bid below the reserve have the ten photos that Retail needs', () => {
  const unsold = [...auctionsIn(devServer.state).values()]
    .filter(({ provisionalOfferBidId }) => provisionalOfferBidId)
    .map((auction) => listingOf(devServer.state, auction))
    .filter(({ sellerId }) => [idOf(seller), idOf(dealer)].includes(sellerId));
  expect(unsold).toHaveLength(2);
  // The set removes duplicates, so repeating one photo doesn't help.
  for (const { images } of unsold) expect(new Set(images).size).toBeGreaterThanOrEqual(10);
});

// The bid of 6,000 stays below the reserve of 8,000, so closing leads to an offer, not to a sale.
test('the seller decides on a highest bid below the reserve', async () => {
  const auction = liveAuction();
  const [asSeller, asDealer] = [createApiClient(devServer, seller), createApiClient(devServer, dealer)];
  await asDealer('/bids', { body: { listingId: auction.listingId, amount: 6000 } });
  await asSeller(`/auctions/${auction.id}/close`, { method: 'POST' });
  const { data } = await asSeller(`/auctions/${auction.id}`);
  const deadline = ukTime(Date.parse(data.provisionalOfferedAt) + PROVISIONAL_OFFER_MS);
  // Seller and bidder must both read the same deadline, so one matcher is used for the two
  // messages.
  expect([newestFor(seller), newestFor(dealer)]).toEqual(
    Array(2).fill(expect.objectContaining({ message: expect.stringContaining(deadline) })),
  );
  // `DealerUnsoldAuctionNotice` shows this message without the notification's title.
  expect(newestFor(seller)?.message).toContain(listingOf(devServer.state, auction).title);
  const [offer] = data.listing.bids;
  expect(data).toMatchObject({
    status: 'ENDED',
    winnerId: null,
    provisionalOfferBidId: offer.id,
    listing: { status: 'DRAFT' },
  });
  // Kept as a reference to the stored notification, so its `isRead` can be checked again after the
  // seller has decided.
  const notification = newestFor(seller);
  expect(notification).toMatchObject({ type: 'AUCTION_ENDED_NO_SALE', isRead: false });
  const accept = { body: { bidId: offer.id } };
  // The bidder can't accept on the seller's behalf.
  expect(await asDealer(`/auctions/${auction.id}/accept-bid`, accept)).toMatchObject({ status: 403 });
  // Joined only now, so the event awaited next is the second `auction:ended`, sent when the bid is
  // accepted.
  const next = await joinAuction(auction.id, dealer);
  const ended = next('auction:ended');
  expect(await asSeller(`/auctions/${auction.id}/accept-bid`, accept)).toMatchObject({ status: 200 });
  // True although 6,000 is below the reserve, because the seller has agreed to the bid.
  expect(await ended).toMatchObject({ winnerId: idOf(dealer), reserveMet: true });
  expect(auction).toMatchObject({ winnerId: idOf(dealer), winningBidAmount: 6000 });
  expect(notification?.isRead).toBe(true);
  // The offer is used up, so it can't be declined after all.
  expect(await asSeller(`/auctions/${auction.id}/decline-provisional`, { method: 'POST' })).toMatchObject({
    status: 409,
  });
});

test('declining the highest bid marks the notification about it as read', async () => {
  const auction = liveAuction();
  const asSeller = createApiClient(devServer, seller);
  const bid = { body: { listingId: auction.listingId, amount: 6000 } };
  await createApiClient(devServer, dealer)('/bids', bid);
  await asSeller(`/auctions/${auction.id}/close`, { method: 'POST' });
  // The same object is checked before and after the decision, so this must not be fetched anew.
  const notification = newestFor(seller);
  expect(notification).toMatchObject({ type: 'AUCTION_ENDED_NO_SALE', isRead: false });
  await asSeller(`/auctions/${auction.id}/decline-provisional`, { method: 'POST' });
  expect(notification?.isRead).toBe(true);
});

test('a Buy It Now request waits for the seller, and ends when the reserve is met', async () => {
  const auction = liveAuction();
  const [asSeller, asDealer] = [createApiClient(devServer, seller), createApiClient(devServer, dealer)];
  // Sends an action without a body; the caller decides who acts.
  const act = (call: typeof asSeller, action: string) =>
    call(`/auctions/${auction.id}/${action}`, { method: 'POST' });
  const next = await joinAuction(auction.id, seller);

  const received = next('bin:pending');
  const { data } = await act(asDealer, 'bin-trigger');
  // With an hour left, the end of the auction comes before the usual time to respond, so it
  // becomes the deadline.
  expect(data).toEqual({ responseDeadline: auction.endTime });
  expect(await received).toMatchObject({ buyerId: idOf(dealer), ...data });
  // A request is already waiting, even though it is the dealer's own.
  expect(await act(asDealer, 'bin-trigger')).toMatchObject({ status: 409 });

  const cancelled = next('bid:new');
  // This bid meets the reserve of 8,000, which closes Buy It Now and drops the waiting request.
  await asDealer('/bids', { body: { listingId: auction.listingId, amount: 8000 } });
  expect(await cancelled).toMatchObject({ buyItNowCancelled: true });
  // The seller has nothing left to confirm.
  expect(await act(asSeller, 'bin-confirm')).toMatchObject({ status: 409 });
  expect(await act(asDealer, 'bin-trigger')).toMatchObject({
    status: 409,
    message: expect.stringMatching(/reserve is met/),
  });

  // Removing the bids directly makes the reserve unmet again, so Buy It Now reopens for the second
  // half.
  auction.bids = [];
  // Gives the auction a highest bidder who isn't the buyer.
  await createApiClient(devServer, rival)('/bids', { body: { listingId: auction.listingId, amount: 4000 } });
  await act(asDealer, 'bin-trigger');
  expect(await act(asSeller, 'bin-confirm')).toMatchObject({ status: 200 });
  // The price is the Buy It Now price of 9,000, not the leading bid of 4,000.
  expect(auction).toMatchObject({ status: 'ENDED', winnerId: idOf(dealer), winningBidAmount: 9000 });
  // The outbid leader must learn that the vehicle has gone.
  expect(newestFor(rival)).toMatchObject({
    type: 'AUCTION_ENDED',
    auctionId: auction.id,
  });
});

test('cancelling the highest bid makes the one before it the highest', async () => {
  const auction = liveAuction();
  const asDealer = createApiClient(devServer, dealer);
  const bid = async (amount: number) =>
    (await asDealer('/bids', { body: { listingId: auction.listingId, amount } })).data.id;
  // Both bids come from the same dealer and are placed one after the other, so 5,000 leads.
  const [first, second] = [await bid(4000), await bid(5000)];
  const next = await joinAuction(auction.id, seller);
  const received = next('bid:cancelled');
  expect(await asDealer(`/bids/${second}/cancel`, { method: 'PATCH' })).toMatchObject({ status: 200 });
  // One bid remains, and it leads with 4,000.
  expect(await received).toMatchObject({ bidId: second, activeBidCount: 1, highestActiveBid: 4000 });
  // 86,401 seconds are 24 hours and one second: the bid is now just too old to be cancelled.
  Object.assign(auction.bids[0] as object, { timestamp: inSeconds(-86_401) });
  expect(await asDealer(`/bids/${first}/cancel`, { method: 'PATCH' })).toMatchObject({ status: 409 });

  const asRival = createApiClient(devServer, rival);
  // The 4,000 still stands after the refused cancellation, so the rival overtakes it.
  const { data } = await asRival('/bids', { body: { listingId: auction.listingId, amount: 6000 } });
  expect(newestFor(dealer)).toMatchObject({ type: 'OUTBID' });
  await asRival(`/bids/${data.id}/cancel`, { method: 'PATCH' });
  // The amount must be the dealer's own bid, not the cancelled 6,000.
  expect(newestFor(dealer)).toMatchObject({
    type: 'AUCTION_LEADING',
    message: expect.stringContaining('£4,000'),
  });
});

test("the buyer fee unlocks the seller's contact details, and the handover steps must follow their order", async () => {
  // A sample win whose fee is still unpaid, which is where the handover begins.
  const auction = allAuctions().find(
    (one) => isFromSeller(one) && one.winnerId === idOf(dealer) && !one.buyerFeePaid,
  ) as Auction;
  const [asSeller, asDealer] = [createApiClient(devServer, seller), createApiClient(devServer, dealer)];
  const path = `/auctions/${auction.id}`;
  const confirm = () => asSeller(`${path}/seller-funds-confirmation`, { body: { confirmed: true } });
  // Declares any content as a JPEG image, so a test can check that the server looks at the content
  // itself.
  const sendProof = async (content: BlobPart = Uint8Array.from([0xff, 0xd8, 0xff, 0xe0])) => {
    const body = new FormData();
    body.append('file', new Blob([content], { type: 'image/jpeg' }), 'handover.jpg');
    return (await asSeller(`${path}/handover-proof/document`, { body })).status;
  };

  // Before payment the details are withheld, but the buyer learns that they exist.
  const locked = { email: null, emailAvailable: true, phone: null, phoneAvailable: true };
  expect((await asDealer(path)).data.listing.seller).toMatchObject(locked);
  // The first step is refused while the £125 fee is open.
  expect(await confirm()).toMatchObject({ status: 409, message: expect.stringMatching(/£125/) });
  // Set directly, so the test needs no payment.
  auction.buyerFeePaid = true;
  expect((await asDealer(path)).data.listing.seller).toMatchObject({
    email: seller,
    phone: expect.stringMatching(/^07700/),
  });
  // The proof must wait until the seller has confirmed the funds.
  expect(await sendProof()).toBe(409);
  expect(await confirm()).toMatchObject({ status: 200 });
  // Refused despite its declared type, because the content is an SVG.
  expect(await sendProof('<svg xmlns="http://www.w3.org/2000/svg"/>')).toBe(415);
  expect(await sendProof()).toBe(200);
  // Once the proof has been sent, it is too late to refuse the vehicle.
  expect(await asDealer(`${path}/refuse-after-inspection`, { body: {} })).toMatchObject({ status: 409 });
});

// The third reader is the seller, the only one of the three to get the winner's surname. Even the
// winner doesn't get it here.
test.each([
  ['buyer@velostra.test', undefined],
  [dealer, undefined],
  [seller, 'Nair'],
])("%s only sees the initials of bidders, and the winner's surname as %s", async (reader, lastName) => {
  const auction = allAuctions().find(
    (one) => isFromSeller(one) && one.winnerId === idOf(dealer) && !one.buyerFeePaid,
  );
  const { data } = await createApiClient(devServer, reader)(`/auctions/${auction?.id}`);
  expect(data.winner?.lastName).toBe(lastName);
  // For bids the seller gets no more than the others: single letters in place of the names.
  expect(data.listing.bids[0].bidder).toEqual({ firstName: 'P', lastName: 'N' });
});

test("a win expires if the buyer fee isn't paid in time, and the vehicle's listings become drafts", async () => {
  const auction = allAuctions().find((one) => one.winnerId === idOf(rival) && !one.buyerFeePaid) as Auction;
  const listing = listingOf(devServer.state, auction);
  // Adds a Retail listing that was sold along with the auction, to see that it comes back too.
  const retail = createLinkedListing(listing, { type: 'CLASSIFIED', status: 'SOLD' });
  listingsIn(devServer.state).set(retail.id, retail);
  // One second overdue is enough.
  auction.buyerFeeDeadlineAt = inSeconds(-1);
  // Called directly, so the test doesn't depend on when the server next checks.
  updateAuctionStatuses(devServer.state);
  // The auction isn't reopened: it stays ended and merely loses its winner.
  expect(auction).toMatchObject({ status: 'ENDED', winnerId: null });
  expect([listing.status, retail.status]).toEqual(['DRAFT', 'DRAFT']);
  // The Retail listing is a draft by now, so the message points to it and `retailAlreadyLive` is
  // false.
  expect(notificationsOf(devServer.state, listing.sellerId)[0]).toMatchObject({
    type: 'AUCTION_ENDED_NO_SALE',
    message: expect.stringMatching(/Its Retail listing is a draft, too/),
    data: { listingId: listing.id, retailAlreadyLive: false },
  });
  const { data } = await createApiClient(devServer, rival)('/notifications?limit=1');
  expect(data[0]).toMatchObject({ type: 'AUCTION_WIN_EXPIRED', auctionId: auction.id });
});

// Runs for the auction's page and for its damage page, which must follow the same rule.
test.each(['', '/damage'])(
  "the seller can open a scheduled auction before its review, but dealers can't: …%s",
  async (page) => {
    const auction = allAuctions().find((one) => isFromSeller(one) && one.status === 'SCHEDULED') as Auction;
    const listing = listingOf(devServer.state, auction);
    const open = async (email: string) =>
      (await createApiClient(devServer, email)(`/auctions/${auction.id}${page}`)).status;
    listing.status = 'PENDING_REVIEW';
    // Dealers get 404 rather than 403, just as for an auction that doesn't exist.
    expect([await open(dealer), await open(seller)]).toEqual([404, 200]);
    // Approval alone opens the page; the auction is still only scheduled.
    listing.status = 'ACTIVE';
    expect(await open(dealer)).toBe(200);
  },
);

test('the seller can change the terms before the start, and viewers receive the change', async () => {
  const auction = allAuctions().find((one) => isFromSeller(one) && one.status === 'SCHEDULED') as Auction;
  // Joined as a dealer, because viewers other than the seller must receive the change as well.
  const next = await joinAuction(auction.id, dealer);
  const received = next('auction:price-updated');
  const terms = { method: 'PATCH', body: { reservePrice: 5000, minIncrement: 50 } };
  const path = `/auctions/${auction.id}`;
  // Refused for the wrong user before the valid request, so the awaited event can only come from
  // the seller's change.
  expect(await createApiClient(devServer, dealer)(path, terms)).toMatchObject({ status: 403 });
  expect(await createApiClient(devServer, seller)(path, terms)).toMatchObject({
    status: 200,
    data: terms.body,
  });
  // The new increment isn't part of the event, which `toEqual` confirms.
  expect(await received).toEqual({ auctionId: auction.id, reservePrice: 5000 });
  // The same terms and the same seller are refused as soon as the auction is live.
  auction.status = 'ACTIVE';
  expect(await createApiClient(devServer, seller)(path, terms)).toMatchObject({ status: 409 });
});

test('the sample bids follow the price rules', () => {
  for (const { bids, ...auction } of allAuctions()) {
    bids.forEach(({ amount }, index) => {
      // Bids are stored highest first, so the next index holds the bid that this one had to beat.
      // The last entry has none below it and is measured as a first offer.
      expect(amount).toBeGreaterThanOrEqual(minimumBid(auction, bids[index + 1]?.amount));
    });
  }
});
