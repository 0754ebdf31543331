/*
 * Runs the home page inside the started app and checks what guests and members see, where its
 * shortcuts and cars lead, how a search in words behaves, and that a failed refresh keeps the
 * content. Each test begins with `openHome`, which arrives as a guest or signed in and waits for
 * the featured cars. The search and vehicle screens are replaced by empty ones, so the tests look
 * at the current route and its params instead.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AccessibilityInfo, RefreshControl } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { navigationRef } from '@/core/navigationRef';
import { choose } from '@/platform/choose';
import { button, currentRoute, press, startApp, type } from '@/scripts/jest/openApp';

// Makes sure that the real page is tested, even where the shared setup mocks it.
jest.unmock('./HomeScreen');
jest.mock('@/platform/choose');

// What the page leads to is tested there.
jest.mock('./SearchScreen', () => ({ SearchScreen: () => null }));
jest.mock('@/features/vehicle/VehicleDetailScreen', () => ({ VehicleDetailScreen: () => null }));

const app = startApp();

beforeEach(() => {
  // Reports that the user prefers reduced motion, so that code asking for this setting can leave
  // out its animations.
  jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(true);
});

async function openHome(name?: string) {
  await app.open('Login');
  // Signing in leaves the login page by itself. A guest has to go back from it.
  if (name) await act(() => app.useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
  else await act(async () => navigationRef.goBack());
  await screen.findByText('Featured Listings');
  // The heading can appear before any car does. Waiting for a badge as well lets a test press a
  // car right away.
  await waitFor(() => expect(screen.queryAllByText('FEATURED').length).toBeGreaterThan(0));
}

test('a guest sees cars, but no auctions; a member sees both', async () => {
  await openHome();
  await screen.findByText('No live auctions right now');
  expect(screen.queryByText('Upcoming Auctions')).toBeNull();

  // Who signs in stays on the page, and has the auctions from then on.
  await act(() => app.useAuthStore.getState().login('buyer@velostra.test', 'velostra'));
  await screen.findByText(/^\d+ LIVE$/);
  await screen.findByText('Upcoming Auctions');
  await screen.findAllByLabelText('Remove from watchlist');
});

test('a car opens, and a shortcut opens the search with its filters alone', async () => {
  await openHome();
  press('Great first cars');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'Search',
    params: { maxPrice: 8000, maxEngine: 1400, _t: expect.any(Number) },
  });
  act(() => navigationRef.navigate('Tabs', { screen: 'Home' }));
  fireEvent.press(screen.getAllByText(/^\d{4} · /)[0] as ReactTestInstance);
  expect(currentRoute()).toBe('VehicleDetail');
});

test('words become a search; another word takes the answer away', async () => {
  // Answers the dialog with consent, as nobody is there to press a button in it.
  jest.mocked(choose).mockResolvedValue('consent');
  await openHome();
  expect(button('Find matching cars')).toBeDisabled();
  type('Search cars using Quillo AI', 'automatic under £8,000');
  press('Find matching cars');
  await screen.findByText('VIEW MATCHING CARS');
  // The first answer was for £8,000. If it stayed after this change, its button would open a
  // search that no longer matches the words.
  type('Search cars using Quillo AI', 'automatic under £9,000');
  expect(screen.queryByText('VIEW MATCHING CARS')).toBeNull();

  press('Find matching cars');
  await screen.findByText('VIEW MATCHING CARS');
  press('VIEW MATCHING CARS');
  // A `maxPrice` of 9000 shows that the second answer is used, and not the first.
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'Search',
    params: {
      aiFilters: { transmissions: 'AUTOMATIC', maxPrice: '9000' },
      aiExplanation: expect.any(String),
    },
  });
});

test('a failed refresh takes nothing away', async () => {
  await openHome('buyer');
  const badge = (await screen.findByText(/^\d+ LIVE$/)).props.children;
  // The `$` belongs to `listings` alone: the list itself fails, but paths below `/listings/` still
  // work. For auctions, every path fails.
  app.marketplace.faults.set({ failPaths: '^GET /(auctions|listings$)' });
  await act(async () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  // While the refresh is still running, the old content would be there in any case, so the checks
  // below only mean something after its end.
  await waitFor(() => expect(screen.UNSAFE_getByType(RefreshControl).props.refreshing).toBe(false));
  screen.getByText(badge);
  expect(screen.queryByText('No listings found')).toBeNull();
});
