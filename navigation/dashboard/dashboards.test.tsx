/*
 * Runs the whole app against a development server and checks the dashboards as a seller, guest,
 * buyer, dealership staff member and service provider see them. Tests that need an account usually
 * go through `openDashboard`, which signs in and then opens the route `Profile`. Assertions rely
 * on accessible roles and labels, so renaming a label in the menus can break them. Layout tests
 * also depend on device storage surviving an unmount within the same test.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigateToTarget, navigationRef } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { storage } from '@/platform/storage';
import { button, getCurrentRouteName, press, setUpApp } from '@/scripts/jest/openApp';

const app = setUpApp();
// Undoes the spy on storage even when a test fails before it restores the spy itself.
afterEach(() => jest.restoreAllMocks());

const signIn = (name: string) =>
  act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));

/**
 * Waits for a tab to appear after signing in, which shows that the tab navigator is mounted before
 * the route inside it is requested.
 */
async function openDashboard(name: string) {
  await app.open('Login');
  await signIn(name);
  await screen.findByRole('tab', { name: 'Home' });
  await act(async () => navigateToTarget({ name: 'Tabs', params: { screen: 'Profile' } }));
}

const tabs = () => screen.getAllByRole('tab').map(({ props }) => props.accessibilityLabel);
/**
 * Keeps four known labels in screen order, so the expectations don't depend on the other cards or
 * on buttons such as 'Customise'.
 */
const cards = () =>
  screen
    .getAllByRole('button')
    .map(({ props }) => props['aria-label'] ?? props.accessibilityLabel)
    .filter((label) => ['Sell a Car', 'Buy Cars', 'My Cars', 'Messages'].includes(label));

test('a seller opens an item that needs attention, and the list reloads when they return', async () => {
  await openDashboard('seller');
  // The open dashboard has no tab of its own here, whereas a guest does get a 'Dashboard' tab.
  expect(tabs()).toEqual(['Home', 'My cars', 'Offers Received', 'Messages']);
  fireEvent.press(await screen.findByRole('button', { name: /^Decide on the offer for your / }));
  await waitFor(() => expect(getCurrentRouteName()).toBe('AuctionDeepLink'));
  expect(navigationRef.getCurrentRoute()?.params).toEqual({
    auctionId: expect.stringMatching(/^[\w-]{36}$/),
  });

  // The fault is set before going back, so that the reload on return runs into it.
  app.devServer.faults.set({ failPaths: '/auctions/my' });
  await act(async () => app.goBack());
  screen.getByLabelText('Checking your account');
  await screen.findByText(/^Some checks failed/);
  // A failed check removes its item instead of leaving the earlier result on screen, while the
  // summary of waiting offers remains.
  expect(screen.queryByText(/^Decide on the offer/)).toBeNull();
  screen.getByText(/buyer offers are waiting for your reply$/);

  // Clearing the faults first lets the retry succeed.
  app.devServer.faults.set();
  press('Retry checks');
  await screen.findByText(/^Decide on the offer/);
  expect(screen.queryByText(/^Some checks failed/)).toBeNull();
});

test('a guest keeps the tab bar on the dashboard tab', async () => {
  await app.open('Login');
  await act(async () => navigateToTarget({ name: 'Tabs', params: { screen: 'Profile' } }));
  expect(tabs()).toEqual(['Home', 'Buy Cars', 'Auctions', 'Saved', 'Dashboard']);
});

test('each user can hide and move cards, and the layout is saved', async () => {
  await openDashboard('buyer');
  await waitFor(() => expect(button('Customise')).toBeEnabled());
  expect(cards()).toEqual(['Sell a Car', 'Buy Cars', 'My Cars', 'Messages']);
  press('Customise');
  // The first card has no earlier place to move to.
  expect(button('Move Sell a Car earlier')).toBeDisabled();
  press('Move Buy Cars earlier');
  fireEvent.press(screen.getByRole('switch', { name: 'Show My Cars', checked: true }));
  screen.getByRole('switch', { name: 'Show My Cars', checked: false });
  press('Done');
  // 'Buy Cars' and 'Sell a Car' have swapped places, and 'My Cars' is hidden once customising
  // ends.
  expect(cards()).toEqual(['Buy Cars', 'Sell a Car', 'Messages']);

  // Unmounting discards the component state, so the buyer's layout can only come back from
  // storage. The seller in between still has the default order, because the storage key contains
  // the user id.
  screen.unmount();
  await openDashboard('seller');
  await waitFor(() => expect(button('Customise')).toBeEnabled());
  expect(cards()).toEqual(['Sell a Car', 'Buy Cars', 'My Cars', 'Messages']);
  screen.unmount();
  await openDashboard('buyer');
  await waitFor(() => expect(cards()).toEqual(['Buy Cars', 'Sell a Car', 'Messages']));

  // Changes in a second dashboard on top also apply to the first.
  await act(async () => navigateToTarget({ name: 'UnifiedDashboard' }));
  await waitFor(() => expect(button('Customise')).toBeEnabled());
  press('Customise');
  fireEvent.press(screen.getByRole('switch', { name: 'Show Messages', checked: true }));
  // Going back focuses the first dashboard again, which makes `useDashboardPreferences` read the
  // layout that the second one saved.
  await act(async () => app.goBack());
  await waitFor(() => expect(cards()).toEqual(['Buy Cars', 'Sell a Car']));
  press('Buy Cars');
  await waitFor(() => expect(getCurrentRouteName()).toBe('Search'));
});

test('a layout that can’t be saved stays visible, with an error until saving succeeds', async () => {
  await openDashboard('buyer');
  await waitFor(() => expect(button('Customise')).toBeEnabled());
  press('Customise');
  // Every write fails until the spy is restored. It is installed after the layout has loaded, so
  // only saving is affected.
  const setItem = jest.spyOn(storage, 'setItem').mockRejectedValue(new Error('Full'));
  press('Move My Cars earlier');
  await screen.findByText('Layout has not been saved. Tap Retry to save your changes.');
  // The move is shown although its write failed: `save` updates the state before it writes.
  expect(cards().slice(0, 3)).toEqual(['Sell a Car', 'My Cars', 'Buy Cars']);
  setItem.mockRestore();
  press('Retry save');
  // Retrying clears the error at once, so the test lets the pending write settle first; another
  // failure would bring the message back.
  await act(async () => {});
  expect(screen.queryByText(/^Layout has not been saved/)).toBeNull();
});

test('a dealership’s staff only see what their permissions allow', async () => {
  await app.open('Login');
  await signIn('staff');
  await screen.findByRole('button', { name: 'Live Auctions' });
  screen.getByText('RUN YOUR DEALERSHIP FROM ONE PLACE, Tom Ackroyd');
  await screen.findAllByText(/^Pay the £125 buyer fee/);
  // Two menu entries share this label, 'dealer-bids' and 'dealer-offers-only', and a member must
  // not see both.
  expect(screen.getAllByRole('button', { name: 'Bids & Offers' })).toHaveLength(1);
  for (const name of ['Add Vehicle', 'Team', 'Earnings'])
    expect(screen.queryByRole('button', { name })).toBeNull();

  // The personal dashboard also hides what staff have no permission for.
  act(() => useAuthStore.getState().setRole('buyer'));
  // The role is now 'buyer', yet the dealership permissions still apply: 'Guest Enquiries' is
  // shown, but cards for inventory and offers are not.
  await act(async () => navigateToTarget({ name: 'UnifiedDashboard' }));
  await screen.findByText(/unread message|^You're all caught up/);
  screen.getByText(/Anything you buy or sell here is for your dealership/);
  // Checks that staff have no permission for must be left out, not reported as failed.
  expect(screen.queryByText(/^Some checks failed|waiting for your reply$|^Decide on the offer/)).toBeNull();
  await screen.findByRole('button', { name: 'Guest Enquiries' });
  for (const name of ['Sell a Car', 'Offers Received', 'My Offers'])
    expect(screen.queryByRole('button', { name })).toBeNull();
});

test('a service provider sees figures and jobs', async () => {
  await openDashboard('provider');
  await screen.findByText('Refresh dashboard');
  expect(screen.queryByText('Unavailable')).toBeNull();
  // `getByText` also fails on several matches, so exactly one such amount may be shown. '£12.50'
  // matches, but '£1,250.00' would not because of its comma.
  screen.getByText(/^£\d+\.\d\d$/);
  fireEvent.press(screen.getAllByRole('button', { name: /^View job/ })[0] as never);
  await waitFor(() => expect(getCurrentRouteName()).toBe('ProviderJobDetail'));
});
