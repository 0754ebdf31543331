/*
 * Renders the toast provider against a local dev server and checks which events become toasts, and
 * for whom. Notifications travel over the server's real socket, which may connect some time after
 * the sign-in. Tests therefore repeat the first notification until it arrives, and only then send
 * those that matter once. To show that a toast does not appear, they wait a moment before they
 * look.
 */
import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native';
import { use } from 'react';
import { Text } from 'react-native';
import { navigationRef } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { getDealerAccess } from '@/data/dealership/dealerAccess';
import type { CarListing } from '@/data/listings/carListing';
import { searchListings } from '@/data/listings/listingsApi';
import { useWatchlistStore } from '@/data/watchlist/watchlistStore';
import { dealershipOf } from '@/dev-server/dealerships/records';
import { endMembership } from '@/dev-server/dealerships/staff';
import type { DevServer } from '@/dev-server/devServer';
import { newNotification, notify } from '@/dev-server/notifications/records';
import { loginByEmail } from '@/dev-server/signIn/records';
import { accountIdOf } from '@/dev-server/testClient';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import * as toasts from './GlobalToastProvider';
import { useNotificationEvent } from './notificationEvents';

// No navigator is rendered here, so the focus is simulated: every component counts as being on the
// focused screen. The rest of the module stays real.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

let devServer: DevServer;
let listing: CarListing;

const login = (name: string) => act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
const logout = () => act(() => useAuthStore.getState().logout());
const getWatchlist = () => useWatchlistStore.getState();
/**
 * `isLoading: false` alone doesn't show that a user's list is there, so the owner is checked too.
 */
const waitForWatchlist = () =>
  waitFor(() => expect(getWatchlist()).toMatchObject({ isLoading: false, ownerId: expect.any(String) }));
const closeToast = () => fireEvent.press(screen.getByRole('button', { name: 'Close' }));

/**
 * Stands for a screen that shows a toast of its own. The last test also renders it outside the
 * provider.
 */
function Greeting() {
  const { showToast } = use(toasts.GlobalToastContext);
  return <Text onPress={() => showToast('Hello', 'success')}>Greet</Text>;
}

const renderProvider = () =>
  render(
    <toasts.GlobalToastProvider>
      <Greeting />
    </toasts.GlobalToastProvider>,
  );

beforeAll(async () => {
  devServer = await startTestDevServer();
  listing = (await searchListings({ limit: 1 })).listings[0] as CarListing;
});

// Ends the session, so that the next test starts as a guest.
afterEach(async () => {
  devServer.faults.set();
  await logout();
});
afterAll(() => devServer.close());

test('shows a toast when the user saves or removes a car, but not at sign-in or sign-out', async () => {
  renderProvider();
  await login('buyer');
  await waitForWatchlist();
  // The buyer must have saved cars. With an empty list, the missing toast at sign-in would prove
  // nothing.
  expect(getWatchlist().savedIds.size).toBeGreaterThan(0);
  expect(screen.queryByRole('alert')).toBeNull();
  await logout();
  expect(screen.queryByRole('alert')).toBeNull();
  await login('seller');
  await waitForWatchlist();
  expect(screen.queryByRole('alert')).toBeNull();

  // The seller hasn't saved this car yet, so the first toggle saves it and the second removes it.
  await act(() => getWatchlist().toggle(listing));
  expect(screen.getByText('Vehicle saved to your watchlist')).toBeTruthy();
  await act(() => getWatchlist().toggle(listing));
  expect(screen.getByText('Vehicle removed from watchlist')).toBeTruthy();
  closeToast();

  // The car is unsaved again at this point, so the next toggle sends the request that is set to
  // fail.
  devServer.faults.set({ failPaths: 'POST /watchlist' });
  await act(() => getWatchlist().toggle(listing));
  expect(screen.getByText('Could not save this vehicle. Please try again.')).toBeTruthy();
});

test('shows new notifications, but only to their user', async () => {
  renderProvider();
  const getUserId = (name: string) => loginByEmail(devServer.state, `${name}@velostra.test`)?.id ?? '';
  const emitNotification = (name: string, notification: object) =>
    devServer.state.sockets.emit('/notifications', [getUserId(name)], 'notification:new', notification);

  await login('buyer');
  // `waitFor` runs this again until the toast is there. A notification sent before the socket has
  // connected doesn't arrive, so sending it once could fail.
  await waitFor(() => {
    notify(
      devServer.state,
      getUserId('buyer'),
      newNotification({ type: 'OUTBID', title: 'Outbid', message: '' }),
    );
    expect(screen.getByText('Outbid')).toBeTruthy();
  });
  // Without a title the message is shown, and without either a general text.
  emitNotification('buyer', { message: 'Your offer was seen' });
  await screen.findByText('Your offer was seen');
  emitNotification('buyer', {});
  await screen.findByText('New notification');

  // Another user signs in without a sign-out in between.
  await login('seller');
  // Repeated again, because the seller needs a connection of their own.
  await waitFor(() => {
    emitNotification('seller', { title: 'For the seller' });
    expect(screen.getByText('For the seller')).toBeTruthy();
  });
  emitNotification('buyer', { title: 'For the buyer' });
  // Gives a wrongly delivered toast time to replace the seller's.
  await act(() => new Promise((resolve) => setTimeout(resolve, 200)));
  expect(screen.getByText('For the seller')).toBeTruthy();
});

test('a reconnect calls the listener of the focused screen, which may have missed notifications', async () => {
  const onNotification = jest.fn();
  renderHook(() => useNotificationEvent(onNotification));
  renderProvider();
  await login('buyer');
  const buyerId = loginByEmail(devServer.state, 'buyer@velostra.test')?.id ?? '';
  // Hides the imported `notify` within this test, and emits the event directly to the buyer's
  // sockets.
  const notify = (title: string) =>
    devServer.state.sockets.emit('/notifications', [buyerId], 'notification:new', { title });
  await waitFor(() => {
    notify('One of several');
    expect(onNotification).toHaveBeenCalled();
  });
  // The loop above may have sent several notifications. Events on one connection arrive in order,
  // so once this one is shown the earlier ones are in as well, and none of them can be counted
  // after `mockClear`.
  notify('The last');
  await screen.findByText('The last');
  onNotification.mockClear();
  devServer.faults.set({ dropSockets: true });
  // No notification is sent after the drop, so this single call comes from the reconnect.
  await waitFor(() => expect(onNotification).toHaveBeenCalledTimes(1));
});

test('staff who are removed from a dealership lose its permissions at once', async () => {
  const { state } = devServer;
  const staffId = accountIdOf(devServer, 'staff@velostra.test');
  const dealership = dealershipOf(state, staffId);
  const member = dealership?.staff.find(({ userId }) => userId === staffId);
  renderProvider();
  await login('staff');
  await getDealerAccess();
  await waitFor(() => {
    // This also notifies the member. Repeat it until the socket is connected.
    if (dealership && member) endMembership(state, dealership, member);
    // The role in the session store changes without a new sign-in.
    expect(useAuthStore.getState().accountRole).toBe('buyer');
  });
});

const message = { type: 'MESSAGE_RECEIVED', roomId: 'this' };
const auction = { type: 'AUCTION_WIN_EXPIRED', auctionId: 'this' };
// Each row has a screen, its route params, a notification that is still shown there, and one that
// is hidden. The chat hides messages of its own room only. The auction screens go by type as well:
// an expired win is shown even for their own auction.
test.each([
  ['ChatScreen', { threadId: 'this' }, { ...message, roomId: 'another' }, message],
  ['LiveAuctionDetailed', { listing: { auctionId: 'this' } }, auction, { ...auction, type: 'OUTBID' }],
  ['AuctionComplete', { auctionId: 'this' }, auction, { ...auction, type: 'AUCTION_WON' }],
])('%s hides toasts for events that it shows itself, but no others', async (name, params, shown, hidden) => {
  renderProvider();
  await login('buyer');
  const emitNotification = (title: string, notification: { type: string }) =>
    notify(devServer.state, loginByEmail(devServer.state, 'buyer@velostra.test')?.id ?? '', {
      ...notification,
      title,
      message: '',
    });
  // Makes sure that the socket is connected before the route is simulated and the two
  // notifications are sent once.
  await waitFor(() => {
    emitNotification('Before', shown);
    expect(screen.getByText('Before')).toBeTruthy();
  });
  // There is no navigator, so the current route comes from these mocks. Both are needed for the
  // provider to see a screen.
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({ key: '', name, params });
  emitNotification('Told', shown);
  emitNotification('Quiet', hidden);
  await screen.findByText('Told');
  // "Told" proves that the connection works; the pause leaves time for "Quiet", which was sent
  // after it.
  await act(() => new Promise((resolve) => setTimeout(resolve, 200)));
  expect(screen.queryByText('Quiet')).toBeNull();
  // The mocked route must not stay for the tests that follow.
  jest.restoreAllMocks();
});

test('screens can show toasts; without the provider nothing happens', () => {
  renderProvider();
  fireEvent.press(screen.getByText('Greet'));
  expect(screen.getByText('Hello')).toBeTruthy();
  closeToast();
  // `screen` now refers to this latest render, so the press reaches the button that has only the
  // context's default value.
  render(<Greeting />);
  fireEvent.press(screen.getByText('Greet'));
  expect(screen.queryByText('Hello')).toBeNull();
});
