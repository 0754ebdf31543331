/*
 * Tests the live list, the auction page and the dealership's hub inside the whole app, against a
 * test server. A typical test signs in, navigates, presses something, and then compares the
 * server's own records or the visible text. Those records are changed in place, without the app
 * being told, so a change appears once a screen has loaded again. Confirmation dialogs are mocked,
 * and each test decides how they are answered.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Text as MockText } from 'react-native';
import { navigationRef } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { requestBuyItNow } from '@/dev-server/auctions/decisions';
import { closeAuction } from '@/dev-server/auctions/ending';
import { type Auction, auctionOf, auctionsIn, listingOf } from '@/dev-server/auctions/records';
import { jobsIn } from '@/dev-server/services/records';
import { accountIdOf, createApiClient } from '@/dev-server/testClient';
import { watchlistItemsIn } from '@/dev-server/watchlist/records';
import type { TabParamList } from '@/navigation/routeParams';
import { showDialog } from '@/platform/showDialog';
import { getCurrentRouteName, press, pressAndCancel, setUpApp, type } from '@/scripts/jest/openApp';
import type { LiveAuctionItem } from './live/liveAuctionItem';

/**
 * Holds the item last rendered for each auction id, and keeps it after a lot has left the screen.
 * The name must start with `mock`, or Jest refuses its use in the factory below.
 */
const mockRenderedLots = new Map<string, LiveAuctionItem>();
// Replaces `LiveLot` with a single text, and stores the auction that it was rendered with.
jest.mock('./live/LiveLot', () => ({
  LiveLot: ({ item }: { item: LiveAuctionItem }) => {
    mockRenderedLots.set(item.auctionId, item);
    return <MockText testID="lot">{[item.make, item.currentBid].join(' ')}</MockText>;
  },
}));
jest.mock('@/platform/showDialog');

const app = setUpApp();

describe('LiveScreen', () => {
  const signIn = (name: string) =>
    act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));

  // Signing in leads to a home screen whose name depends on the role, so the pattern accepts any
  // route ending in "Home". Navigating earlier could be undone by that redirect.
  async function openAuctions(name: string) {
    await app.open('Login');
    await signIn(name);
    await waitFor(() => expect(getCurrentRouteName()).toMatch(/Home$/));
    await openTab('Live');
  }

  const openTab = (tab: 'Home' | 'Live') => act(async () => navigationRef.navigate('Tabs', { screen: tab }));

  /** Reloads the auctions by leaving the tab and returning. */
  async function reopenAuctions() {
    await openTab('Home');
    await openTab('Live');
  }

  // Gives the make and current bid of the lots in the order of the list, for example "Audi 6150".
  const getLots = () => screen.getAllByTestId('lot').map(({ props }) => props.children as string);

  /** Raises the highest bid of the second auction in the list. */
  function outbidSecond() {
    // End times are ISO strings, which sort by time when compared as text. Sorting by the soonest
    // end gives the order that the list uses, so the second auction here is the second lot there.
    const [, second] = [...auctionsIn(app.devServer.state).values()]
      .filter(({ status }) => status === 'ACTIVE')
      .sort((one, other) => one.endTime.localeCompare(other.endTime));
    // The first bid in the record is taken to be the highest.
    const [highest] = second?.bids ?? [];
    if (!second || !highest) throw new Error('The second auction has no bids.');
    // Raising the amount inside the record changes what the server answers next, but sends nothing
    // to the app.
    highest.amount += 150;
    return { second, amount: highest.amount };
  }

  test('a guest can sign in, and then returns to the auctions', async () => {
    await app.open('Login');
    // Going back from the login screen without signing in leaves the user a guest.
    await act(async () => app.goBack());
    await openTab('Live');
    press('Dealer Sign In');
    await waitFor(() => expect(getCurrentRouteName()).toBe('Login'));
    await signIn('dealer');
    await screen.findByText(/^\d+ LIVE NOW/);
    expect(getCurrentRouteName()).toBe('Live');
  });

  test.each([
    ['newdealer', 'Complete Verification', 'DealerKYC'],
    ['buyer', 'Become a Dealer', 'DealerOnboarding'],
  ])('%s sees the next step instead of the auctions', async (name, step, route) => {
    await openAuctions(name);
    // The offer to sell a car is absent for the dealer awaiting verification and present for the
    // private buyer, so one comparison covers both rows.
    expect(screen.queryByText('Sell My Car at Auction (FREE)') === null).toBe(name === 'newdealer');
    press(step);
    await waitFor(() => expect(getCurrentRouteName()).toBe(route));
  });

  test('a new bid only changes the record of its auction, and the search finds a make', async () => {
    await openAuctions('dealer');
    await screen.findAllByTestId('lot');
    // A copy is needed, because the map is overwritten when the list renders again.
    const before = new Map(mockRenderedLots);
    const { second, amount } = outbidSecond();
    await reopenAuctions();
    await waitFor(() => expect(getLots()[1]).toContain(`${amount}`));
    // Items are compared by identity, not by content. After a reload, an auction without changes
    // must keep its old object, so a new object for equal data would fail here.
    const changed = [...before.keys()].filter((id) => mockRenderedLots.get(id) !== before.get(id));
    expect(changed).toEqual([second.id]);

    const { make } = listingOf(app.devServer.state, second);
    // The spaces and lower case check that the search ignores both.
    type('Search make or model…', ` ${make.toLowerCase()} `);
    expect(getLots().every((lot) => lot.startsWith(make))).toBe(true);
    type('Search make or model…', 'no such car');
    screen.getByText('No live auctions match your search');
  });

  test('keeps the auctions in view if they can’t be reloaded', async () => {
    await openAuctions('staff');
    await screen.findAllByTestId('lot');
    const before = getLots();
    screen.getByText('Browse live auctions. Bidding requires dealer bidding permission.');
    expect(screen.queryByText('Auction your car')).toBeNull();

    // The pattern fails the active auctions and nothing else, so the upcoming ones still load and
    // may be reported as empty further down.
    app.devServer.faults.set({ failPaths: '^GET /auctions/active$' });
    await reopenAuctions();
    await screen.findByRole('button', { name: 'Try again' });
    expect(getLots()).toEqual(before);
    // After an error, the list must not say that there are no live auctions.
    type('Search make or model…', 'no such car');
    screen.getByText(/^No upcoming auctions/);
    expect(screen.queryByText(/^No live auctions/)).toBeNull();
    // Clearing the search brings the lots back, so that the comparison after the retry is about
    // their bids.
    type('Search make or model…', '');

    app.devServer.faults.set();
    // A raised bid makes a successful reload visible. With unchanged data, the lots would look the
    // same as after a failure.
    outbidSecond();
    press('Try again');
    await waitFor(() => expect(getLots()).not.toEqual(before));
    expect(screen.queryByText('Try again')).toBeNull();
  });
});

describe('AuctionDetailScreen', () => {
  // A reset drops the recorded calls as well as unused answers. The tests below count the calls,
  // so nothing may remain from the test before.
  beforeEach(() => void jest.mocked(showDialog).mockReset());

  const accountId = (name: string) => accountIdOf(app.devServer, `${name}@velostra.test`);

  // The link carries nothing but the auction id, so the page has to load the rest from the server.
  async function openAuction(name: string, { id: auctionId }: Auction) {
    await app.open('Login');
    await act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
    await waitFor(() => expect(getCurrentRouteName()).toMatch(/Home$/));
    await act(async () => navigationRef.navigate('AuctionDeepLink', { auctionId }));
  }

  /** Resets the private seller's auction: it ends in an hour, and the dealership has bid below the reserve. */
  function getRunningAuction(): Auction {
    const { state } = app.devServer;
    const auction = [...auctionsIn(state).values()].find(
      (one) => one.status === 'ACTIVE' && listingOf(state, one).sellerId === accountId('seller'),
    );
    const timestamp = new Date().toISOString();
    // The record itself is changed and returned, so tests can watch it for what the server does.
    // The bid of 6,000 lies below the reserve of 8,000: closing the auction then yields a
    // provisional offer instead of a sale.
    return Object.assign(auction as Auction, {
      bids: [{ id: 'bid', amount: 6000, bidderId: accountId('dealer'), timestamp }],
      reservePrice: 8000,
      buyItNowPrice: 9000,
      buyItNowPendingBuyerId: null,
      endTime: new Date(Date.now() + 3_600_000).toISOString(),
    });
  }
  const requestToBuy = (auction: Auction) =>
    requestBuyItNow(app.devServer.state, auction, accountId('rival'));
  const close = (auction: Auction) => closeAuction(app.devServer.state, auction);

  // A row holds the user, the button, the title of its dialog or null if it asks nothing, a
  // preparation, and the expected record. The expectation is a function because account ids come
  // from the server, which isn't available yet when the table is built.
  test.each<[string, string, string | null, (auction: Auction) => unknown, () => Partial<Auction>]>([
    [
      'dealer',
      'Buy Now — £9,000',
      'Buy It Now?',
      () => {},
      () => ({ status: 'ACTIVE', buyItNowPendingBuyerId: accountId('dealer') }),
    ],
    ['dealer', 'Cancel Bid of £6,000', 'Cancel your bid?', () => {}, () => ({ status: 'ACTIVE', bids: [] })],
    [
      'seller',
      'Confirm Sale — £9,000',
      'Confirm Buy It Now?',
      requestToBuy,
      () => ({ status: 'ENDED', winnerId: accountId('rival'), winningBidAmount: 9000 }),
    ],
    ['seller', 'Decline', null, requestToBuy, () => ({ status: 'ACTIVE', buyItNowPendingBuyerId: null })],
    [
      'seller',
      'Decline provisional offer',
      'Decline provisional offer?',
      close,
      () => ({ status: 'ENDED', winnerId: null, provisionalOfferBidId: null }),
    ],
  ])('%s presses "%s"', async (name, label, title, prepare, getExpected) => {
    const auction = getRunningAuction();
    // The preparation runs before the page opens, so the page already finds the pending request or
    // the closed auction when it loads.
    prepare(auction);
    await openAuction(name, auction);
    await screen.findByRole('button', { name: label });
    if (title) {
      // The server changes `auction` in place, so it has to be compared with a deep copy. Compared
      // with itself, it would always be equal.
      const before = structuredClone(auction);
      await pressAndCancel(label);
      expect(showDialog).toHaveBeenCalledWith(expect.objectContaining({ title }));
      expect(auction).toEqual(before);
      // This answer is set after the cancelled attempt, so it serves the second press.
      jest.mocked(showDialog).mockResolvedValueOnce(true);
    }
    press(label);
    await waitFor(() => expect(auction).toMatchObject(getExpected()));
    // Buttons with a dialog were pressed twice, once cancelled and once confirmed. "Decline" was
    // pressed once and must not ask.
    expect(showDialog).toHaveBeenCalledTimes(title ? 2 : 0);
  });

  test('the winner can refuse the vehicle after an inspection has found faults', async () => {
    const { state } = app.devServer;
    // Refusing is tested on a won auction whose fee is paid and whose handover hasn't been
    // submitted, and which hasn't been refused already.
    const auction = [...auctionsIn(state).values()].find(
      ({ winnerId, buyerFeePaid, buyerRefusedAt, handoverSubmittedAt }) =>
        winnerId === accountId('dealer') && buyerFeePaid && !buyerRefusedAt && !handoverSubmittedAt,
    ) as Auction;
    // With the jobs cleared, the list can be expected to hold exactly the inspection requested
    // here, so a duplicate request would fail the test.
    jobsIn(state).clear();
    await openAuction('dealer', auction);
    fireEvent.press(await screen.findByRole('button', { name: 'Inspect Before Handover' }));
    // Reads the server's jobs again at each call, which `waitFor` relies on while the request is
    // under way.
    const jobs = () => [...jobsIn(state).values()];
    const inspection = { serviceType: 'INSPECTION', sourceAuctionId: auction.id, status: 'OPEN' };
    await waitFor(() => expect(jobs()).toEqual([expect.objectContaining(inspection)]));
    await screen.findByRole('button', { name: 'Cancel service request' });

    const completedAt = new Date().toISOString();
    // Completes the inspection as the garage would, directly in the server's record. The button to
    // refuse appears after the page has fetched this outcome.
    Object.assign(jobs()[0] ?? {}, { status: 'COMPLETED', completedAt, inspectionOutcome: 'FAULTS_FOUND' });
    press('Refresh request');
    const label = 'REFUSE VEHICLE & REVIEW REFUND';
    await screen.findByRole('button', { name: label });
    await pressAndCancel(label);
    // Cancelling the dialog must leave the vehicle accepted.
    expect(auction).toMatchObject({ buyerRefusedAt: null });
    jest.mocked(showDialog).mockResolvedValueOnce(true);
    press(label);
    // The time is set by the server, so any string will do.
    await waitFor(() => expect(auction).toMatchObject({ buyerRefusedAt: expect.any(String) }));
    await screen.findByText('You have refused this vehicle.');
    expect(screen.queryByRole('button', { name: label })).toBeNull();
  });
});

describe('DealerBuyBidScreen', () => {
  // Opens the hub from a signed-in session, optionally at a section, in the same way as a link
  // would.
  async function openHub(name: string, params?: TabParamList['DealerBuyBid']) {
    await app.open('Login');
    await act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
    await waitFor(() => expect(getCurrentRouteName()).toBe('DealerHome'));
    await openSection(params);
  }

  // Called without params, it returns to the hub without naming a section, and the last one is
  // shown again.
  const openSection = (params?: TabParamList['DealerBuyBid']) =>
    act(async () => navigationRef.navigate('Tabs', { screen: 'DealerBuyBid', params }));

  const pressTab = (name: string) => fireEvent.press(screen.getByRole('tab', { name }));

  test('the tabs show their sections, and a link can open a section again', async () => {
    await openHub('dealer', { initialSection: 'bids' });
    await screen.findByText(/^\d+ active auction bids\.$/);
    pressTab('My auctions');
    await screen.findByText('Create Auction');
    pressTab('Live');
    await screen.findByText(/^\d+ LIVE NOW/);
    // Pressing tabs has changed the route's params since the first link, so this request must be
    // taken as a new one.
    await openSection({ initialSection: 'bids' });
    await screen.findByText(/^\d+ active auction bids\.$/);
  });

  test('a sales agent can only view the auctions', async () => {
    // "mine" needs the right to manage the inventory. Without it, the request falls back to the
    // live auctions, whose note is awaited next.
    await openHub('staff', { initialSection: 'mine' });
    await screen.findByText('You can browse auctions. Placing bids requires dealer bidding permission.');
    expect(screen.queryByRole('tab', { name: 'My auctions' })).toBeNull();
    pressTab('Bids');
    await screen.findByText(/^\d+ active auction bids\.$/);
    // The positions themselves stay readable for the sales agent. What goes is the button that
    // would change them.
    expect(screen.queryByText('Cancel Current Bid')).toBeNull();
    expect(screen.queryByRole('tab', { name: 'Retail offers' })).toBeNull();
  });

  test('cancels a bid after a confirmation, and shows the remaining bids', async () => {
    const call = createApiClient(app.devServer, 'dealer@velostra.test');
    // Goes to the server under the dealer's own account, so the checks don't depend on what the
    // screen shows.
    const firstBid = async () => (await call('/bids/my/active')).data[0];
    const before = await firstBid();
    await openHub('dealer', { initialSection: 'bids' });
    await screen.findAllByText('Cancel Current Bid');
    const pressCancel = () =>
      act(async () => fireEvent.press(screen.getAllByText('Cancel Current Bid')[0] as never));

    jest.mocked(showDialog).mockResolvedValueOnce(false);
    await pressCancel();
    // After a declined confirmation, the server must still hold the same bid.
    expect((await firstBid()).myBidId).toBe(before.myBidId);

    jest.mocked(showDialog).mockResolvedValueOnce(true);
    await pressCancel();
    // The screen has to update by itself after the cancellation. If the position had 3 bids, its
    // text must now begin with "2 total".
    await waitFor(() =>
      expect(screen.getAllByText(/total bids? on this auction/)[0]).toHaveTextContent(
        new RegExp(`^${before.bidCount - 1} total`),
      ),
    );
    expect((await firstBid()).myBidId).not.toBe(before.myBidId);
  });

  test('the shortlist keeps its page if the next one fails, and goes back if the last page is gone', async () => {
    await openHub('rival', { initialSection: 'shortlisted' });
    await screen.findByText(/^\d+ saved$/);
    pressTab('All Saved');
    // Takes the page count from the text, as a string: "Page 1 of 4" gives "4". Comparing and
    // subtracting convert it.
    const [, pages] = (await screen.findByText(/^Page 1 of/)).props.children.split(' of ');
    const cards = () => screen.findAllByText(/^(View Auction|Open Auction to Bid)$/);

    // The pattern has no end mark, so it also matches the list's requests with a page or filter in
    // the query.
    app.devServer.faults.set({ failPaths: '^GET /watchlist' });
    press('Next');
    await screen.findByText('Try again');
    // The cards of page 1 must still be there beside the error.
    await cards();
    app.devServer.faults.set();
    // The retry has to repeat the request for page 2, not load page 1 again.
    press('Try again');
    await screen.findByText(`Page 2 of ${pages}`);

    // Page 2 is open after the retry, so the presses go on from page 3. With two pages in all, the
    // loop does nothing.
    for (let page = 3; page <= pages; page++) {
      press('Next');
      await screen.findByText(`Page ${page} of ${pages}`);
    }

    const { state } = app.devServer;
    const rival = accountIdOf(app.devServer, 'rival@velostra.test');
    const saved = watchlistItemsIn(state);
    const auctions = saved.filter(({ userId, listingId }) => userId === rival && auctionOf(state, listingId));
    // Refilling the server's own array leaves at most 12 cars for each page but the last. With 4
    // pages, 36 cars remain, and the page that the list stands on is gone.
    saved.splice(0, saved.length, ...auctions.slice(0, 12 * (pages - 1)));
    // The visit to another tab makes the shortlist load again on return, with its old page number
    // still set.
    await act(async () => navigationRef.navigate('Tabs', { screen: 'DealerHome' }));
    await openSection();
    // The count shows that the new data has arrived, and the cards that the list has moved to a
    // page that exists.
    await screen.findByText(`${12 * (pages - 1)} saved`);
    await cards();
  });
});
