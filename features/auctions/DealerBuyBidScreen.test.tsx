/*
 * Drives the dealership's auction hub through the whole app, from signing in to the tabs, against
 * a test server. The tests read and change the server's records directly, and check that the hub
 * follows. Questions to the user are mocked, so each test decides the answer.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/core/navigationRef';
import { auctionOf } from '@/dev-server/auctions/records';
import { callerAs, idOf } from '@/dev-server/testCaller';
import { savedCarsIn } from '@/dev-server/watchlist/records';
import type { TabRoutes } from '@/navigation/routeParams';
import { choose } from '@/platform/choose';
import { currentRoute, press, startApp } from '@/scripts/jest/openApp';

jest.mock('@/platform/choose');

const app = startApp();

/**
 * Waits for the dealer's home screen before navigating, so that the redirect after signing in
 * can't replace the hub.
 */
async function openHub(name: string, params?: TabRoutes['DealerBuyBid']) {
  await app.open('Login');
  await act(() => app.useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
  await waitFor(() => expect(currentRoute()).toBe('DealerHome'));
  await ask(params);
}

/**
 * Without params this acts like the tab bar, which names no section.
 */
const ask = (params?: TabRoutes['DealerBuyBid']) =>
  act(async () => navigationRef.navigate('Tabs', { screen: 'DealerBuyBid', params }));

const pressTab = (name: string) => fireEvent.press(screen.getByRole('tab', { name }));

test('each tab shows its section, and a link is followed whatever was shown meanwhile', async () => {
  await openHub('dealer', { initialSection: 'bids' });
  await screen.findByText(/^\d+ active auction bids\.$/);
  pressTab('My auctions');
  await screen.findByText('Create Auction');
  pressTab('Live');
  await screen.findByText(/^\d+ LIVE NOW/);
  // The same section was requested at the start. It must open again, although other tabs were
  // pressed in between.
  await ask({ initialSection: 'bids' });
  await screen.findByText(/^\d+ active auction bids\.$/);
});

test('a member without rights sees the auctions and nothing to act with', async () => {
  // The link asks for a section that this member may not see, so the live auctions appear instead.
  await openHub('staff', { initialSection: 'mine' });
  await screen.findByText('You can browse auctions. Placing bids requires dealer bidding permission.');
  expect(screen.queryByRole('tab', { name: 'My auctions' })).toBeNull();
  pressTab('Bids');
  await screen.findByText(/^\d+ active auction bids\.$/);
  expect(screen.queryByText('Cancel Current Bid')).toBeNull();
  expect(screen.queryByRole('tab', { name: 'Retail offers' })).toBeNull();
});

test('a bid is taken back after a question, and its position shows what is left', async () => {
  const call = callerAs(app.marketplace, 'dealer@velostra.test');
  // Asks the server anew at each call, so it shows the effect of a cancellation independently of
  // the screen.
  const firstBid = async () => (await call('/bids/my/active')).data[0];
  const before = await firstBid();
  await openHub('dealer', { initialSection: 'bids' });
  await screen.findAllByText('Cancel Current Bid');
  const pressCancel = () =>
    act(async () => fireEvent.press(screen.getAllByText('Cancel Current Bid')[0] as never));

  // The first answer is no, and the bid must still be there. The second answer is yes.
  jest.mocked(choose).mockResolvedValueOnce(false);
  await pressCancel();
  expect((await firstBid()).myBidId).toBe(before.myBidId);

  jest.mocked(choose).mockResolvedValueOnce(true);
  await pressCancel();
  // A position with 5 bids must read "4 total" once one has been taken back.
  await waitFor(() =>
    expect(screen.getAllByText(/total bids? on this auction/)[0]).toHaveTextContent(
      new RegExp(`^${before.bidCount - 1} total`),
    ),
  );
  // The first position now has another bid of this dealer, or is another auction.
  expect((await firstBid()).myBidId).not.toBe(before.myBidId);
});

test('when the last page of the shortlist has gone, the one before it opens', async () => {
  await openHub('rival', { initialSection: 'shortlisted' });
  await screen.findByText(/^\d+ saved$/);
  pressTab('All Saved');
  // The text is a single string such as "Page 1 of 3", so splitting it gives the number of pages
  // as a string. The comparison and the subtraction below convert it to a number.
  const [, pages] = (await screen.findByText(/^Page 1 of/)).props.children.split(' of ');
  for (let page = 2; page <= pages; page++) {
    press('Next');
    await screen.findByText(`Page ${page} of ${pages}`);
  }

  const { world } = app.marketplace;
  const rival = idOf(app.marketplace, 'rival@velostra.test');
  const saved = savedCarsIn(world);
  // Saved cars without an auction are left out, so that the count also holds when the list opens
  // on auctions alone.
  const auctions = saved.filter(({ userId, listingId }) => userId === rival && auctionOf(world, listingId));
  // The array belongs to the server, so it is emptied and refilled in place. A page holds 12 cars:
  // with 3 pages, at most 24 cars stay, and the third page no longer exists.
  saved.splice(0, saved.length, ...auctions.slice(0, 12 * (pages - 1)));
  // Leaving and returning makes the list load again while it still stands on its last page.
  await act(async () => navigationRef.navigate('Tabs', { screen: 'DealerHome' }));
  await ask();
  await screen.findByText(`${12 * (pages - 1)} saved`);
  // Finding cards proves that the list went back to a page with cars, and not to an empty one.
  await screen.findAllByText(/^(View Auction|Open Auction to Bid)$/);
});
