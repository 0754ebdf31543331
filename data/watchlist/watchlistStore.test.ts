/*
 * Tests the watchlist store together with its API functions against a dev server that runs for the
 * whole suite. Signing in makes the store load by itself, so most tests log in, wait for
 * `loaded()` and then compare the store with what the server returns. Faults and spies on
 * `getWatchlist` create failures and awkward timing. After each test the faults are cleared and
 * the user is logged out, which empties the store for the next one.
 */
import { navigationRef } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import type { CarListing } from '@/data/listings/carListing';
import { searchListings } from '@/data/listings/listingsApi';
import { auctionOf } from '@/dev-server/auctions/records';
import type { DevServer } from '@/dev-server/devServer';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import * as watchlistApi from './watchlistApi';
import { useWatchlistStore } from './watchlistStore';

let devServer: DevServer;
let listings: CarListing[];

const store = () => useWatchlistStore.getState();
const login = (name: string) => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra');
const logout = () => useAuthStore.getState().logout();
const fail = (failPaths: string, status?: number) => devServer.faults.set({ failPaths, status });

/** Resolves once the store's state meets the condition. */
const until = (isReached: (state: ReturnType<typeof store>) => boolean) =>
  new Promise<void>((resolve) => {
    // `subscribe` reports only later changes, so a condition that is already met would otherwise
    // wait forever.
    if (isReached(store())) return resolve();
    const stop = useWatchlistStore.subscribe((state) => {
      if (!isReached(state)) return;
      stop();
      resolve();
    });
  });
/**
 * `isLoading` is also `false` before a load has begun, so `ownerId` must show that one has
 * finished.
 */
const loaded = () => until(({ ownerId, isLoading }) => ownerId !== null && !isLoading);

/**
 * Asks the server directly, since the store may show a change that the server hasn't accepted. It
 * reads a single page, so it suits only users with at most 100 saved cars.
 */
const getServerIds = async () =>
  (await watchlistApi.getWatchlist(1, 100)).items.map(({ listingId }) => listingId);

beforeAll(async () => {
  devServer = await startTestDevServer();
  listings = (await searchListings({ limit: 100 })).listings;
});

afterEach(async () => {
  devServer.faults.set();
  await logout();
});
afterAll(() => devServer.close());

/**
 * Call this after `loaded()`, because the result depends on what the store contains. The cast only
 * assumes that there are three such cars.
 */
const unsaved = () =>
  listings.filter(({ id }) => !store().isSaved(id)) as [CarListing, CarListing, CarListing];

test('loads all saved cars at sign-in, and clears them at sign-out', async () => {
  await login('rival');
  await loaded();
  // At 50 cars per page, 120 cars take three requests, so this also covers the joining of pages.
  expect(store().savedListings).toHaveLength(120);
  expect(store().savedIds.size).toBe(120);

  const before = store().ownerId;
  await logout();
  expect(store()).toMatchObject({ savedListings: [], ownerId: null, isLoading: false });
  await login('seller');
  await loaded();
  expect(store().ownerId).not.toBe(before);
  expect(store().savedListings.map(({ id }) => id)).toEqual(await getServerIds());
});

test('ignores responses that arrive after the user has signed out', async () => {
  await login('buyer');
  await loaded();
  devServer.faults.set({ delayMs: 300, failPaths: '/watchlist/' });
  const late = [store().hydrateFromApi(), store().unsave(store().savedListings[0]?.id ?? '')];
  // Changes the user at once, while both requests are still delayed. A late failure of the removal
  // must not put the car back into the emptied list.
  useAuthStore.setState({ isAuthenticated: false, user: null });
  await Promise.all(late);
  expect(store()).toMatchObject({ savedListings: [], isLoading: false, loadError: null });
});

test('shows a saved car immediately, and sends the change to the server', async () => {
  await login('seller');
  await loaded();
  const [car] = unsaved();
  const saving = store().toggle(car);
  // Checked before `saving` is awaited, because the car must appear without waiting for the
  // server.
  expect(store().isSaved(car.id)).toBe(true);
  expect(store().savedListings[0]).toBe(car);
  await saving;
  expect(await getServerIds()).toContain(car.id);
  await store().toggle(car);
  expect(await getServerIds()).not.toContain(car.id);
});

test('reverts a change that the server rejects', async () => {
  await login('seller');
  await loaded();
  const [car] = unsaved();
  const before = store().savedListings;
  fail('/watchlist/');
  await store().save(car);
  expect(store().savedListings).toEqual(before);
  const last = before.at(-1) as CarListing;
  await store().unsave(last.id);
  expect(store().isSaved(last.id)).toBe(true);
  // A reverted removal puts the car at the front, not back in its old place. That is why the test
  // takes the last car.
  expect(store().savedListings[0]).toBe(last);
});

test('a car that another device has saved counts as saved', async () => {
  await login('seller');
  await loaded();
  const [car] = unsaved();
  // Bypasses the store, which therefore still regards the car as unsaved and sends a second
  // request.
  await watchlistApi.addToWatchlist(car.id);
  await store().save(car);
  expect(store().isSaved(car.id)).toBe(true);
});

test('a car that another device has removed counts as removed', async () => {
  await login('seller');
  await loaded();
  const [{ id }] = store().savedListings as [CarListing];
  // The store still lists the car, so `unsave` sends a second removal, for which the server no
  // longer has a record.
  await watchlistApi.removeFromWatchlist(id);
  await store().unsave(id);
  expect(store().isSaved(id)).toBe(false);
  expect(store().changeError).toBeNull();
});

test('after quick taps, the server has the last choice', async () => {
  await login('seller');
  await loaded();
  const [car, other] = unsaved();
  // All five taps happen before the first response. `car` ends up unsaved, so its running request
  // is followed by a removal. `other` ends up saved, as its first request already said, so nothing
  // more is sent.
  await Promise.all([car, car, other, other, other].map((pressed) => store().toggle(pressed)));
  expect([store().isSaved(car.id), store().isSaved(other.id)]).toEqual([false, true]);
  const serverIds = await getServerIds();
  expect([serverIds.includes(car.id), serverIds.includes(other.id)]).toEqual([false, true]);
});

test('a load that began before a change doesn’t undo it', async () => {
  await login('seller');
  await loaded();
  const [car] = unsaved();
  const removed = store().savedListings[0] as CarListing;
  const read = jest.spyOn(watchlistApi, 'getWatchlist');
  const old = await watchlistApi.getWatchlist(1, 50);
  // Both changes happen after the load has begun, but the load returns the list from before them.
  // The store must keep its own version of these two cars and take the others from the response.
  read.mockImplementationOnce(async () => {
    await Promise.all([store().save(car), store().unsave(removed.id)]);
    return old;
  });
  await store().hydrateFromApi();
  expect([store().isSaved(car.id), store().isSaved(removed.id)]).toEqual([true, false]);
  read.mockRestore();
});

test('ignores the result of an outdated load', async () => {
  await login('seller');
  await loaded();
  const saved = store().savedListings;
  const read = jest.spyOn(watchlistApi, 'getWatchlist');
  let failFirst = () => {};
  // Keeps the first load pending until `failFirst` is called, by which time the second load has
  // begun.
  read.mockReturnValueOnce(new Promise((_, reject) => (failFirst = () => reject(new Error('late')))));
  const first = store().hydrateFromApi();
  const second = store().hydrateFromApi();
  failFirst();
  await first;
  // The first load has ended, but only the latest one may clear `isLoading` or report an error.
  expect(store()).toMatchObject({ isLoading: true, loadError: null });
  await second;
  expect(store()).toMatchObject({ isLoading: false, loadError: null, savedListings: saved });
  read.mockRestore();
});

const row = (number: number) => ({ id: `row-${number}`, listingId: `car-${number}` });

// Both cases announce 60 records but deliver fewer. The first repeats `row-2` on its second page,
// and the second has an empty second page.
test.each([
  ['a repeated record', [row(1), row(2)], [row(2), row(3)]],
  ['pages that end early', [row(1), row(2)], []],
])('doesn’t show an incomplete list: %s', async (_fault, ...pages) => {
  await login('seller');
  await loaded();
  const saved = store().savedListings;
  const read = jest.spyOn(watchlistApi, 'getWatchlist');
  for (const items of pages) read.mockResolvedValueOnce({ items, total: 60 });
  await store().hydrateFromApi();
  expect(store().loadError).toBe('Your saved cars could not be loaded. Please retry.');
  // `toBe` shows that the failed load left the previous list untouched.
  expect(store().savedListings).toBe(saved);
  read.mockRestore();
});

test('opens the sign-in screen for a guest, and remembers the current screen', async () => {
  // No navigator is rendered here, and `openSignIn` does nothing until navigation is ready.
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({ key: 'a', name: 'Search' });
  const navigate = jest.spyOn(navigationRef, 'navigate').mockImplementation();
  const [car] = unsaved();
  await store().toggle(car);
  expect(store().isSaved(car.id)).toBe(false);
  expect(navigate).toHaveBeenCalledWith('Auth', { screen: 'Login' });
  expect(useAuthStore.getState().postLoginRedirect).toEqual({ name: 'Tabs', params: { screen: 'Search' } });
  jest.restoreAllMocks();
});

test('a saved auction has its latest bid, or none', async () => {
  await login('rival');
  await loaded();
  const lots = store().savedListings.filter(({ listingType }) => listingType === 'AUCTION');
  const bids = lots.map(({ id }) => auctionOf(devServer.state, id)?.bids[0]?.amount);
  // Makes sure that the sample has auctions both with and without bids, or the comparisons below
  // could pass without covering one of the cases.
  expect(new Set(bids.map((bid) => bid === undefined))).toEqual(new Set([true, false]));
  expect(lots.map(({ auction }) => auction?.currentBid)).toEqual(bids);
  expect(lots.map(({ auction }) => auction?.hasBids)).toEqual(bids.map((bid) => bid !== undefined));
});

test('finds the auction of a saved car', async () => {
  await login('buyer');
  await loaded();
  const lot = store().savedListings.find(({ listingType }) => listingType === 'AUCTION') as CarListing;
  expect(await watchlistApi.getSavedAuctionIdForListing(lot.id)).toBe(lot.auction?.id);
  // For an unknown id, the search has to read every page before it may answer `null`.
  expect(await watchlistApi.getSavedAuctionIdForListing('none')).toBeNull();
});
