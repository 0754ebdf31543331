/*
 * Tests the saved cars of a seller and of a dealer in the running app, with a mocked dialog and an
 * empty vehicle screen. Each test signs in through `open`, which then goes to the page in
 * question. Faults set on the test marketplace make chosen requests fail, and the watchlist store
 * shows whether the hearts follow the list.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { navigationRef } from '@/core/navigationRef';
import { choose } from '@/platform/choose';
import { currentRoute, press, startApp } from '@/scripts/jest/openApp';

jest.mock('@/platform/choose');

// Pressed here only to see that they open.
jest.mock('@/features/vehicle/VehicleDetailScreen', () => ({ VehicleDetailScreen: () => null }));

const app = startApp();
let useWatchlistStore: typeof import('@/data/watchlist/watchlistStore').useWatchlistStore;
// The `typeof import` above is only a type and loads nothing. The store's module is loaded here,
// before the first test.
beforeAll(() => {
  ({ useWatchlistStore } = require('@/data/watchlist/watchlistStore'));
});
// Also forgets the recorded calls, so that a dialog from one test can't satisfy a check in the
// next.
afterEach(() => jest.mocked(choose).mockReset());

async function open(name: string, target: [string, object?]) {
  await app.open('Login');
  await act(() => app.useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
  // The tabs show that the signed-in app is there. Only then does the test navigate on.
  await screen.findAllByRole('tab');
  await act(async () => navigationRef.navigate(...target));
}

const pressFirst = (name: string) =>
  fireEvent.press(screen.getAllByRole('button', { name })[0] as ReactTestInstance);

const openSaved = async () => {
  await open('seller', ['Tabs', { screen: 'Saved' }]);
  await screen.findByText('4 cars saved');
};

test('a heart lets a car go, and the list says how many are left', async () => {
  await openSaved();
  pressFirst('Remove from watchlist');
  await screen.findByText('3 cars saved');
  // The button's name includes the current order, so finding the second name proves that the first
  // press worked. The two view buttons below check each other in the same way.
  press('Sort saved cars, currently Recently saved');
  press('Sort saved cars, currently Price: low to high');
  press('Switch to list view');
  press('Switch to grid view');
});

test('a car opens as it is now, and one that can’t be loaded says so', async () => {
  await openSaved();
  // Only paths below `/listings/` fail, so the list that is already open isn't affected, but
  // fetching a single car is.
  app.marketplace.faults.set({ failPaths: '^GET /listings/' });
  pressFirst('View listing');
  await waitFor(() =>
    expect(choose).toHaveBeenCalledWith(expect.objectContaining({ title: 'Vehicle unavailable' })),
  );
  expect(currentRoute()).toBe('Saved');
  // Without an argument, `set` lets requests succeed again, and the same button now opens the car.
  app.marketplace.faults.set();
  pressFirst('View listing');
  await waitFor(() => expect(currentRoute()).toBe('VehicleDetail'));
});

test('a dealer removes a car that is gone, and its heart with it', async () => {
  await open('dealer', ['DealerSaved']);
  await screen.findByText(/^\d+ saved auctions$/);
  fireEvent.press(screen.getByRole('tab', { name: 'Retail cars' }));
  // The count is read from the page, so the test doesn't depend on how many cars the sample data
  // has. If it starts at 5, it has to end at 3.
  const count = Number.parseInt((await screen.findByText(/^\d+ saved retail cars$/)).props.children, 10);
  screen.getByText('No longer available');
  // Kept from before the removals, to compare with afterwards. Two cards go, but the store loses
  // one entry, as only one of the two was in `savedListings`.
  const { savedListings } = useWatchlistStore.getState();

  // One was withdrawn, and the other deleted.
  for (const remove of screen.getAllByRole('button', { name: 'Remove' }).slice(0, 2)) fireEvent.press(remove);
  await waitFor(() => expect(screen.queryByText('No longer available')).toBeNull());
  await screen.findByText(`${count - 2} saved retail cars`);
  await waitFor(() =>
    expect(useWatchlistStore.getState().savedListings).toHaveLength(savedListings.length - 1),
  );
});
