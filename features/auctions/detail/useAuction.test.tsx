/*
 * Tests the auction page's hooks against a dev server whose records the tests read and change
 * directly. `open` signs in and renders `Screen`, which runs `useAuction` and, once there is data,
 * mounts `Console` to run `useBidding`. Both write their latest results to `shown`, where the
 * tests read the state and find the actions to call. Other users act through their own API
 * clients, and `devServer.faults` simulates failures. The server, the session and the global
 * timers outlive a test, so `afterEach` has to restore them.
 */
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import { type Auction, auctionToListingParam, type ListingParam } from '@/data/auctions/auctionsApi';
import { getDealerAccess } from '@/data/dealership/dealerAccess';
import { GlobalToastProvider } from '@/data/notifications/GlobalToastProvider';
import { auctionsIn, listingOf, type Auction as ServerAuction } from '@/dev-server/auctions/records';
import type { DevServer } from '@/dev-server/devServer';
import { accountIdOf, createApiClient } from '@/dev-server/testClient';
import { alert, confirm } from '@/platform/dialog';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import type { LiveAuction } from './useAuction';
import * as auctionHook from './useAuction';
import type { useBidding } from './useBidding';
import * as biddingHook from './useBidding';

/**
 * Jest moves `jest.mock` calls above the other code and only lets their factories use outside
 * variables whose names start with `mock`. All pages share this object, so its calls add up across
 * them.
 */
const mockNavigation = { navigate: jest.fn(), isFocused: () => true };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // `useAuction` only connects its socket and polls while the page is focused.
  useIsFocused: () => true,
  // The arrow function delays reading `mockNavigation` until a component renders, when the
  // constant has been initialised.
  useNavigation: () => mockNavigation,
}));
jest.mock('@/platform/dialog');

let devServer: DevServer;

const [seller, dealer, rival] = ['seller@velostra.test', 'dealer@velostra.test', 'rival@velostra.test'];

/**
 * Keeps the original functions, so that `afterEach` can undo `speedUpTimers`.
 */
const timers = { setTimeout, setInterval };
/** Makes timers run 20 times as fast. */
function speedUpTimers() {
  // `wait` is the timer function at the time of the call, so a second call without a reset would
  // make timers 400 times as fast. A 5,000 ms poll interval becomes 250 ms. `Date.now()` isn't
  // affected, so deadlines still pass in real time.
  const speedUp =
    (wait: (call: () => void, delay: number) => unknown) =>
    (call: () => void, delay = 0) =>
      wait(call, delay / 20);
  Object.assign(globalThis, { setTimeout: speedUp(setTimeout), setInterval: speedUp(setInterval) });
}

const secondsFromNow = (seconds: number) => new Date(Date.now() + seconds * 1000).toISOString();

/** Resets the private seller's auction. By default, it ends in an hour and has no bids. */
function getLiveAuction(changes: Partial<ServerAuction> = {}): ServerAuction {
  const sellerId = accountIdOf(devServer, seller);
  const auction = [...auctionsIn(devServer.state).values()].find(
    (one) => one.status === 'ACTIVE' && listingOf(devServer.state, one).sellerId === sellerId,
  );
  // Changes the server's own record in place and returns it, so tests see later bids and status
  // changes on the same object. `changes` comes last and overrides the defaults. If no auction
  // matched, `Object.assign` throws on the undefined target.
  return Object.assign(auction as ServerAuction, {
    bids: [],
    startingBid: 5000,
    reservePrice: 8000,
    minIncrement: 100,
    buyItNowPrice: 9000,
    buyItNowPendingBuyerId: null,
    buyItNowResponseDeadline: null,
    endTime: secondsFromNow(3600),
    ...changes,
  });
}

/**
 * Bids through the API instead of editing `auction.bids`, so the server applies its rules and
 * reports the bid to open pages.
 */
const createBidder = (auction: ServerAuction) => (email: string, amount: number) =>
  createApiClient(devServer, email)('/bids', { body: { listingId: auction.listingId, amount } });

/** The state of the latest render. */
const shown = {} as { live: LiveAuction; bidding: ReturnType<typeof useBidding>; error: string | null };

/**
 * A component of its own, because `useBidding` needs a loaded auction and hooks can't be called
 * conditionally.
 */
function Console({ live }: { live: LiveAuction }) {
  shown.bidding = biddingHook.useBidding(live);
  return null;
}

function Screen({ listing }: { listing: ListingParam }) {
  const { data: live, error } = auctionHook.useAuction(listing);
  // Runs on each render and also copies undefined values, so nothing remains from an earlier page.
  // Read `shown.live` again after waiting, since a saved reference keeps the old state.
  Object.assign(shown, { live, error });
  return live ? <Console live={live} /> : null;
}

/** Signs in and opens the auction. */
async function open(email: string, { id }: ServerAuction) {
  await act(() => useAuthStore.getState().login(email, 'velostra'));
  // The cast is enough because the tests only supply the auction's ID; the page loads the rest.
  // The wrapper shows the notification toasts that a test below looks for.
  render(<Screen listing={auctionToListingParam({ id } as Auction)} />, { wrapper: GlobalToastProvider });
}

async function openLive(email: string, auction: ServerAuction) {
  await open(email, auction);
  // The socket and the permissions become ready independently. Waiting for both ensures that later
  // events reach the page and that bids aren't blocked by permissions that are still loading.
  await waitFor(() => expect(shown.live).toMatchObject({ connection: 'live' }));
  await waitFor(() => expect(shown.live.viewer.isAccessLoading).toBe(false));
}

const ids = (bids: { id: string }[]) => bids.map(({ id }) => id);

beforeAll(async () => {
  devServer = await startTestDevServer();
});
beforeEach(() => {
  jest.clearAllMocks();
  // Accepts each confirmation by default. Tests queue other answers with the `Once` variants,
  // which are used up in order before this one applies.
  jest.mocked(confirm).mockResolvedValue(true);
});
afterEach(async () => {
  // This also runs after a failed test, so fast timers, a replaced `fetch` or a fault can't affect
  // the next one.
  Object.assign(globalThis, timers);
  jest.restoreAllMocks();
  devServer.faults.set();
  await act(() => useAuthStore.getState().logout());
  devServer.reset();
});
afterAll(() => devServer.close());

test('two dealers can bid at once, and a rejected bid shows the new minimum', async () => {
  const auction = getLiveAuction();
  const bid = createBidder(auction);
  await openLive(dealer, auction);
  // The first `act` renders the new text, so `shown.bidding` already comes from that render when
  // `submitBid` is read from it.
  const submit = async (amount: number) => {
    act(() => shown.bidding.setBidText(String(amount)));
    await act(() => shown.bidding.submitBid());
  };
  // Compares the IDs in order, so a missing, repeated or misplaced row fails too.
  const isUpToDate = () => waitFor(() => expect(ids(shown.live.bidRows)).toEqual(ids(auction.bids)));

  // With a starting bid of 5,000, first offers count from 3,500, so this is one pound short.
  await submit(3499);
  expect(shown.bidding.bidError).toBe('First offers are accepted from £3,500.');
  // Declining the confirmation must leave the server without a bid. The same amount then succeeds,
  // which shows that the confirmation alone stopped it.
  jest.mocked(confirm).mockResolvedValueOnce(false);
  await submit(3500);
  expect(auction.bids).toEqual([]);
  await submit(3500);
  expect(shown.bidding).toMatchObject({ bidText: '', bidError: null, acceptedBidAmount: 3500 });
  await waitFor(() => expect(shown.live.newOwnBidId).toBe(auction.bids[0]?.id));
  await act(() => bid(rival, 3600));
  await isUpToDate();
  // The newest bid from the socket is now the rival's, so it no longer counts as the dealer's own.
  expect(shown.live.newOwnBidId).toBeUndefined();
  expect(shown.live).toMatchObject({ highestBid: 3600, minimumBid: 3700, ownBidStatus: 'outbid' });

  // The rival bids while the dealer's confirmation is still open.
  jest.mocked(confirm).mockImplementationOnce(async () => {
    // The dealer's 3,700 was valid when the confirmation opened, but this equal bid raises the
    // minimum to 3,800.
    await bid(rival, 3700);
    return true;
  });
  await submit(3700);
  await isUpToDate();
  expect(shown.bidding).toMatchObject({ bidText: '3700', bidError: 'Minimum next bid is £3,800.' });
  // The message has to follow the price without another submission: 3,800 plus the increment of
  // 100 is 3,900.
  await act(() => bid(rival, 3800));
  await waitFor(() => expect(shown.bidding.bidError).toBe('Minimum next bid is £3,900.'));

  // These requests aren't awaited before the dealer submits, so the responses and socket events of
  // both bidders can interleave.
  const together = [4000, 4100, 4200, 4300].map((amount) => bid(rival, amount));
  await submit(5000);
  await act(() => Promise.all(together));
  await isUpToDate();
  expect(new Set(ids(shown.live.bidRows)).size).toBe(auction.bids.length);
});

test('a dealer can bid once their permissions have loaded after an error', async () => {
  speedUpTimers();
  // Set before the page opens, so that the first permission request already fails.
  devServer.faults.set({ failPaths: '/dealers/access' });
  await open(dealer, getLiveAuction());
  await waitFor(() => expect(shown.live.viewer).toMatchObject({ isAccessRetrying: true, mayBid: false }));
  devServer.faults.set();
  await waitFor(() => expect(shown.live.viewer).toMatchObject({ isAccessRetrying: false, mayBid: true }));
});

// The first refusal leads to one retry. If that is refused as well, the dealer loses the right to
// bid.
test.each([
  [1, 'may bid again once they are granted', true],
  [2, 'may not bid', false],
])('a dealer whose permissions are refused %i time(s) in a row %s', async (refusals, _, mayBid) => {
  speedUpTimers();
  await openLive(dealer, getLiveAuction());
  // Saved before the spy replaces it; calling `globalThis.fetch` inside the mock would recurse.
  const { fetch } = globalThis;
  /** For each permission request, the value of `isAccessRetrying` when it was sent. */
  const requests: boolean[] = [];
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    if (!String(url).endsWith('/dealers/access')) return fetch(url, init);
    // Recorded before the comparison, so the length includes this request. With one refusal, the
    // first request gets a 403 (1 > 1 is false) and the second passes (2 > 1).
    requests.push(shown.live.viewer.isAccessRetrying);
    if (requests.length > refusals) return fetch(url, init);
    return new Response('{"message":"Not a member."}', { status: 403 });
  });
  // The refusal also rejects this direct call. It is ignored here because the test watches how the
  // page reacts.
  await act(() => getDealerAccess(true).catch(() => {}));
  await waitFor(() => expect(requests.slice(0, 2)).toEqual([false, true]));
  await waitFor(() => expect(shown.live.viewer).toMatchObject({ isAccessRetrying: false, mayBid }));
});

test('a dealer who uses the buyer’s view still bids for their dealership', async () => {
  const auction = getLiveAuction();
  await openLive(dealer, auction);
  act(() => useAuthStore.getState().setRole('buyer'));
  act(() => shown.bidding.setBidText('4000'));
  await act(() => shown.bidding.submitBid());
  expect(auction.bids).toHaveLength(1);
});

test('staff of a verified dealership count as verified', async () => {
  await openLive('staff@velostra.test', getLiveAuction());
  expect(shown.live.viewer.isVerified).toBe(true);
});

test('doesn’t bid or buy if the seller has changed the vehicle since the page was opened', async () => {
  const auction = getLiveAuction();
  // Edits the record without an API request, so the open page keeps showing the old vehicle until
  // it loads again.
  const change = (changes: object) => Object.assign(listingOf(devServer.state, auction), changes);
  change({ damage: [] });
  await openLive(dealer, auction);
  // Damage records load separately after the auction, so `openLive` doesn't wait for them. The
  // page needs this empty list as the basis for the later comparison.
  await waitFor(() => expect(shown.live.damage.data).toEqual([]));
  const changed = 'The seller has changed this listing. Check it again before you bid or buy.';
  change({ mileage: 140_000 });
  act(() => shown.bidding.setBidText('4000'));
  await act(() => shown.bidding.submitBid());
  expect(shown.bidding.bidError).toBe(changed);
  // The refusal also refreshes the page. Waiting for that keeps the next refusal from being caused
  // by this same change.
  await waitFor(() => expect(shown.live.auction.listing?.mileage).toBe(140_000));

  change({ mechanicalIssues: 'Gearbox broken' });
  await act(() => shown.live.buying.requestBuyItNow());
  expect(alert).toHaveBeenCalledWith({ title: 'Failed', message: changed });
  expect(auction).toMatchObject({ bids: [], buyItNowPendingBuyerId: null });
  await waitFor(() => expect(shown.live.auction.listing?.mechanicalIssues).toBe('Gearbox broken'));

  change({ damage: [{ id: 'a', part: 'rear-bumper', type: 'DENT', size: 'MAJOR' }] });
  await act(() => shown.bidding.submitBid());
  expect(shown.bidding.bidError).toBe(changed);
  await waitFor(() => expect(shown.live.damage.data).toHaveLength(1));

  // The text is still 4,000. Now that the page shows the new damage, the same bid goes through.
  await act(() => shown.bidding.submitBid());
  expect(auction.bids).toHaveLength(1);
});

// The second value is the fault that remains during the dealer's first attempt, the third the
// number of bids after it. The rival's bid accounts for one, so 1 means that the dealer was
// refused.
test.each([
  ['sees new damage before they bid', undefined, 1],
  ['can still bid if they stay unavailable', '/damage$', 2],
])(
  'a dealer whose damage records couldn’t be reloaded after the first bid %s',
  async (_, failPaths, bids) => {
    const auction = getLiveAuction();
    const lot = Object.assign(listingOf(devServer.state, auction), { damage: [] });
    await openLive(dealer, auction);
    await waitFor(() => expect(shown.live.damage.data).toEqual([]));
    Object.assign(lot, { damage: [{ id: 'a', part: 'front-bumper', type: 'DENT', size: 'MAJOR' }] });
    // Has to be set before the rival's bid: the first bid changes the key of the damage records
    // from `false` to `true`, which reloads them. The failed reload leaves the old empty list on
    // the page.
    devServer.faults.set({ failPaths: '/damage$' });
    await act(() => createBidder(auction)(rival, 4000));
    await act(() => shown.live.reload());
    await waitFor(() => expect(shown.live.damage.error).not.toBeNull());

    // In the first case `failPaths` is undefined, so the records can be loaded again.
    devServer.faults.set({ failPaths });
    act(() => shown.bidding.setBidText('4100'));
    await act(() => shown.bidding.submitBid());
    expect(auction.bids).toHaveLength(bids);
    if (failPaths) return;
    expect(shown.bidding.bidError).toMatch(/^The seller has changed this listing/);
    await waitFor(() => expect(shown.live.damage.data).toHaveLength(1));
    await act(() => shown.bidding.submitBid());
    expect(auction.bids).toHaveLength(2);
  },
);

test('doesn’t bid on a changed vehicle if the dealer leaves the page during the check', async () => {
  const auction = getLiveAuction();
  await openLive(dealer, auction);
  act(() => shown.bidding.setBidText('4000'));
  jest.mocked(confirm).mockImplementationOnce(async () => {
    Object.assign(listingOf(devServer.state, auction), { mileage: 140_000 });
    // The delay keeps the check of the vehicle waiting while the timer below, which runs after the
    // confirmation has resolved, unmounts the page.
    devServer.faults.set({ delayMs: 50 });
    setTimeout(screen.unmount);
    return true;
  });
  await act(() => shown.bidding.submitBid());
  expect(auction.bids).toEqual([]);
});

test('doesn’t say that a bid may have been placed if only the check of the vehicle failed', async () => {
  const auction = getLiveAuction();
  await openLive(dealer, auction);
  jest.mocked(confirm).mockImplementationOnce(async () => {
    // The connection fails only after the confirmation, so the check before the bid is the first
    // request to notice. No bid has been sent at that point.
    devServer.faults.set({ offline: true });
    return true;
  });
  act(() => shown.bidding.setBidText('4000'));
  await act(() => shown.bidding.submitBid());
  expect(shown.bidding.bidError).toMatch(/^Failed to load auction|^Can’t reach Velostra/);
});

test('doesn’t bid if the price has risen while the confirmation was open', async () => {
  const auction = getLiveAuction();
  await openLive(dealer, auction);
  jest.mocked(confirm).mockImplementationOnce(async () => {
    await createBidder(auction)(rival, 4000);
    // Waits until the page itself shows the rival's bid, so the bid must be compared with the new
    // price and not with the one at submission. 3,900 was enough then, but 4,000 plus 100 is
    // needed now.
    await waitFor(() => expect(shown.live.highestBid).toBe(4000));
    return true;
  });
  act(() => shown.bidding.setBidText('3900'));
  await act(() => shown.bidding.submitBid());
  expect(shown.bidding.bidError).toBe('Minimum next bid is £4,100.');
  expect(auction.bids).toHaveLength(1);
});

test('a bid without a response only counts as accepted if it leads the auction', async () => {
  const auction = getLiveAuction();
  await openLive(dealer, auction);
  const { fetch } = globalThis;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    // The server handles the bid before the error is thrown, so the bid exists although the page
    // never sees the response.
    const response = await fetch(url, init);
    if (String(url).endsWith('/bids')) throw new TypeError('Network request failed');
    return response;
  });
  act(() => shown.bidding.setBidText('4000'));
  await act(() => shown.bidding.submitBid());
  await waitFor(() => expect(shown.bidding).toMatchObject({ bidError: null, acceptedBidAmount: 4000 }));
  expect(auction.bids).toHaveLength(1);

  // The dealer still leads with 4,000. That must not be taken as proof that the 4,500 was
  // accepted.
  devServer.faults.set({ failPaths: '/bids$' });
  act(() => shown.bidding.setBidText('4500'));
  await act(() => shown.bidding.submitBid());
  expect(shown.bidding).toMatchObject({ bidText: '4500', bidError: expect.any(String) });
});

test('a late bid extends the auction by three minutes', async () => {
  const auction = getLiveAuction({ endTime: secondsFromNow(170) });
  // Read before the bid, because the server changes this same record. The three minutes are added
  // to the old end, not to the time of the bid: 170 seconds become 350.
  const before = Date.parse(auction.endTime);
  await openLive(seller, auction);
  await act(() => createBidder(auction)(dealer, 4000));
  await waitFor(() => expect(Date.parse(shown.live.auction.endTime)).toBe(before + 180_000));
  expect(shown.live).toMatchObject({ antiSnipeToastVisible: true, antiSnipeActive: true });
});

test('a load that started before a bid doesn’t remove it', async () => {
  const auction = getLiveAuction();
  await openLive(dealer, auction);
  const { fetch } = globalThis;
  // Replaces one request only, so the load that follows the bid gets a current response.
  jest.spyOn(globalThis, 'fetch').mockImplementationOnce(async (...request) => {
    // The order matters: the response is fetched without the bid, then held back until the socket
    // has delivered the bid. Applying it must not leave the page without that row.
    const response = await fetch(...request);
    await createBidder(auction)(rival, 4000);
    await waitFor(() => expect(shown.live.bidRows).toHaveLength(1));
    return response;
  });
  await act(() => shown.live.reload());
  expect(ids(shown.live.bidRows)).toEqual(ids(auction.bids));
});

test('while the socket is down, polls with one request at a time, and shows each bid once', async () => {
  speedUpTimers();
  const auction = getLiveAuction();
  const bid = createBidder(auction);
  await openLive(dealer, auction);
  const { fetch } = globalThis;
  // `now` counts the running loads of this auction, `max` the most at one time, and `all` the
  // loads started.
  const loads = { now: 0, max: 0, all: 0 };
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    if (!String(url).endsWith(`/auctions/${auction.id}`)) return fetch(url, init);
    loads.now += 1;
    loads.all += 1;
    loads.max = Math.max(loads.max, loads.now);
    return fetch(url, init).finally(() => {
      loads.now -= 1;
    });
  });

  // The delay keeps each load running for longer, so a poll that didn't wait for it would overlap
  // and raise `max` above 1.
  devServer.faults.set({ socketsDown: true, delayMs: 400 });
  await waitFor(() => expect(shown.live.connection).toBe('lost'));
  await act(() => bid(rival, 4000));
  await waitFor(() => expect(ids(shown.live.bidRows)).toEqual(ids(auction.bids)));
  // Without several loads, a maximum of 1 would prove nothing.
  await waitFor(() => expect(loads.all).toBeGreaterThan(2));
  expect(loads.max).toBe(1);

  devServer.faults.set();
  // This bid may arrive before the socket is back, in which case only a load can show it. The next
  // one is sent over a live connection. Neither may appear twice.
  await act(() => bid(rival, 4100));
  await waitFor(() => expect(shown.live.connection).toBe('live'));
  await act(() => bid(rival, 4200));
  await waitFor(() => expect(ids(shown.live.bidRows)).toEqual(ids(auction.bids)));
});

test('in the last minutes, shows new bids even if the socket has silently stopped', async () => {
  speedUpTimers();
  const auction = getLiveAuction({ endTime: secondsFromNow(170) });
  await openLive(dealer, auction);
  // The connection stays open but delivers nothing, so the page has no sign of the loss and only
  // polling can find the bid.
  jest.spyOn(devServer.state.sockets, 'emit').mockReturnValue(undefined);
  await act(() => createBidder(auction)(rival, 4000));
  await waitFor(() => expect(ids(shown.live.bidRows)).toEqual(ids(auction.bids)));
  expect(shown.live.connection).toBe('live');
  // A failed load is the only hint here. `useAuction` then reports the connection as lost although
  // the socket still claims to be live.
  devServer.faults.set({ failPaths: auction.id });
  await waitFor(() => expect(shown.live.connection).toBe('lost'));
});

test.each(['live', 'lost'])('the winner sees the result while the socket is %s', async (connection) => {
  speedUpTimers();
  const auction = getLiveAuction();
  // The auction may be open twice in the stack. Only one of the pages may open `AuctionComplete`.
  await openLive(dealer, auction);
  // Adds a second page without unmounting the first. Both navigate through `mockNavigation`, so
  // the single call expected below covers the two together.
  await openLive(dealer, auction);
  // Exactly the reserve price, which is enough to win.
  await act(() => createBidder(auction)(dealer, 8000));
  devServer.faults.set({ socketsDown: connection === 'lost' });
  auction.endTime = secondsFromNow(0);
  await waitFor(() => expect(shown.live.auctionResult?.outcome).toBe('won'));
  expect(mockNavigation.navigate.mock.calls).toEqual([
    ['AuctionComplete', expect.objectContaining({ auctionId: auction.id, hammerPrice: 8000, bidCount: 1 })],
  ]);
});

test('closing the auction asks again if a bid has met the reserve meanwhile', async () => {
  const auction = getLiveAuction();
  await openLive(seller, auction);
  jest.mocked(confirm).mockImplementationOnce(async () => {
    // The seller has agreed to end without a sale, but a bid of 8,000 meets the reserve, so the
    // same action would now sell the vehicle. That needs a new confirmation, which is declined
    // below.
    await createBidder(auction)(dealer, 8000);
    await waitFor(() => expect(shown.live.reserveMet).toBe(true));
    return true;
  });
  jest.mocked(confirm).mockResolvedValueOnce(false);
  await act(() => shown.live.selling.closeAuctionEarly());
  expect(jest.mocked(confirm).mock.calls.map(([{ title }]) => title)).toEqual([
    'End auction without a sale?',
    'End auction and sell now?',
  ]);
  expect(auction.status).toBe('ACTIVE');
});

test('accepting a bid asks again if a higher one has arrived meanwhile', async () => {
  const auction = getLiveAuction();
  await createBidder(auction)(dealer, 5000);
  await openLive(seller, auction);
  jest.mocked(confirm).mockImplementationOnce(async () => {
    await createBidder(auction)(rival, 7500);
    return true;
  });
  // Passes the row of the 5,000 bid. The second confirmation gets the default answer, so the sale
  // goes to the rival at 7,500.
  await act(() => shown.live.selling.acceptBid(shown.live.bidRows[0] as never));
  expect(jest.mocked(confirm).mock.lastCall?.[0].message).toContain('£7,500');
  expect(auction).toMatchObject({ winnerId: accountIdOf(devServer, rival), winningBidAmount: 7500 });
});

test.each<[string, (live: LiveAuction) => Promise<unknown>]>([
  ['closing the auction', ({ selling }) => selling.closeAuctionEarly()],
  ['accepting a bid', ({ selling, bidRows }) => selling.acceptBid(bidRows[0] as never)],
])('%s asks again if a Buy It Now request has arrived meanwhile, and shows its price', async (_, end) => {
  const auction = getLiveAuction();
  await createBidder(auction)(dealer, 5000);
  await openLive(seller, auction);
  jest.mocked(confirm).mockImplementationOnce(async () => {
    await createApiClient(devServer, rival)(`/auctions/${auction.id}/bin-trigger`, { method: 'POST' });
    return true;
  });
  // Answers the second question; the mock above is used up by the first. Declining keeps the
  // auction open.
  jest.mocked(confirm).mockResolvedValueOnce(false);
  await act(() => end(shown.live));
  const messages = jest.mocked(confirm).mock.calls.map(([{ message }]) => message);
  // The first message was written before the request arrived, so it can't mention it. The second
  // has to state the price that the seller would give up.
  expect(messages).toEqual([
    expect.not.stringContaining('Buy It Now'),
    expect.stringMatching(/ends a dealer’s Buy It Now request at £9,000\.$/),
  ]);
  expect(auction.status).toBe('ACTIVE');
});

test('a seller who closes the auction below the reserve can still accept the highest bid', async () => {
  const auction = getLiveAuction();
  // Below the reserve of 8,000, so closing leaves an offer for the seller to accept instead of a
  // sale.
  await createBidder(auction)(dealer, 6000);
  await openLive(seller, auction);
  await act(() => shown.live.selling.closeAuctionEarly());
  await waitFor(() => expect(shown.live.provisionalOfferOpen).toBe(true));
  await act(() => shown.live.selling.acceptBid(shown.live.bidRows[0] as never));
  await waitFor(() => expect(shown.live.auctionResult).toEqual({ outcome: 'sold', winningBidAmount: 6000 }));
  expect(alert).not.toHaveBeenCalled();
});

test('a declined Buy It Now request also disappears for users who aren’t notified', async () => {
  // Shortens the 30-second poll during a Buy It Now request to 1.5 seconds. This dealer is neither
  // the buyer nor the seller, so that poll is what removes the declined request.
  speedUpTimers();
  const auction = getLiveAuction();
  await openLive(dealer, auction);
  await createApiClient(devServer, rival)(`/auctions/${auction.id}/bin-trigger`, { method: 'POST' });
  await waitFor(() =>
    expect(shown.live.buyItNowRequest).toMatchObject({ buyerId: accountIdOf(devServer, rival) }),
  );
  await createApiClient(devServer, seller)(`/auctions/${auction.id}/bin-decline`, { method: 'POST' });
  await waitFor(() => expect(shown.live.buyItNowRequest).toBeNull());
});

// Each case gives the notification's title, the preparation before the page opens, a state that
// must hold until the trigger and no longer afterwards, and the trigger itself.
test.each<
  [string, (auction: ServerAuction) => unknown, Partial<LiveAuction>, (auction: ServerAuction) => unknown]
>([
  [
    'Your win has expired',
    (auction) =>
      Object.assign(auction, {
        status: 'ENDED',
        winnerId: accountIdOf(devServer, dealer),
        buyerFeeDeadlineAt: secondsFromNow(60),
      }),
    { isWinner: true },
    (auction) => Object.assign(auction, { buyerFeeDeadlineAt: secondsFromNow(0) }),
  ],
  [
    'Your offer was declined',
    async (auction) => {
      // 6,000 is below the reserve, so closing the auction creates the provisional offer that the
      // seller then declines.
      await createBidder(auction)(dealer, 6000);
      await createApiClient(devServer, seller)(`/auctions/${auction.id}/close`, { method: 'POST' });
    },
    { provisionalOfferOpen: true },
    ({ id }) => createApiClient(devServer, seller)(`/auctions/${id}/decline-provisional`, { method: 'POST' }),
  ],
  [
    'An auction you’re following was cancelled',
    async (auction) => {
      // The start lies ten minutes ahead, so the auction can still be cancelled as scheduled. The
      // watchlist entry makes the dealer one of those who are notified.
      Object.assign(auction, { status: 'SCHEDULED', startTime: secondsFromNow(600) });
      await createApiClient(devServer, dealer)(`/watchlist/${auction.listingId}`, { method: 'POST' });
    },
    { phase: 'scheduled' },
    ({ id }) => createApiClient(devServer, seller)(`/auctions/${id}/cancel`, { method: 'PATCH' }),
  ],
])(
  'the open page reloads after the notification "%s"',
  async (notificationTitle, prepare, before, trigger) => {
    const auction = getLiveAuction();
    await prepare(auction);
    await openLive(dealer, auction);
    expect(shown.live).toMatchObject(before);
    // `void` drops the trigger's result, so the callback resolves to undefined.
    await act(async () => void (await trigger(auction)));
    // Seeing the toast first confirms that the notification arrived, and the change of state must
    // follow it.
    await screen.findByText(notificationTitle);
    await waitFor(() => expect(shown.live).not.toMatchObject(before));
  },
);

test('an error stays until a load succeeds', async () => {
  const auction = getLiveAuction();
  // Set before the page opens, so there is no earlier data. With data, `useAuction` would return
  // no error.
  devServer.faults.set({ failPaths: auction.id });
  speedUpTimers();
  await open(dealer, auction);
  const message = 'Failed to load auction. Please try again.';
  await waitFor(() => expect(shown.error).toBe(message));
  // Nothing here asks for a reload: the page keeps polling because it isn't connected, and the
  // next successful load clears the error.
  devServer.faults.set();
  await waitFor(() => expect(shown.live).toBeDefined());
  expect(shown.error).toBeNull();
});
