/*
 * Runs the real provider, session store and storage against a local dev server, and checks which
 * postcode is visible to whom. `Reader` copies the context into `current` on each render, `open`
 * stands for an app start, and `getStored` shows what would survive a restart. Where the timing of
 * a lookup matters, a test holds back one `fetch` response and releases it itself.
 */
import { act, render } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import type { DevServer } from '@/dev-server/devServer';
import { secureStorage } from '@/platform/secureStorage';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { haversineDistanceMiles } from './distance';
import * as location from './LocationProvider';

/**
 * Must equal the key in `userLocation.ts`, because the tests read and write the stored text
 * directly.
 */
const KEY = 'velostra.userLocation.v1';
let devServer: DevServer;
let current: ReturnType<typeof location.useLocation>;

/**
 * `current` is replaced at every render, so read it again after each `act`; values destructured
 * earlier stay old.
 */
function Reader() {
  current = location.useLocation();
  return null;
}

/** Simulates a start of the app without a session. */
async function open() {
  useAuthStore.setState(useAuthStore.getInitialState());
  const app = render(
    <location.LocationProvider>
      <Reader />
    </location.LocationProvider>,
  );
  expect(current.loading).toBe(true);
  // Lets the pending `loadLocation` finish and its state updates render.
  await act(async () => {});
  expect(current.loading).toBe(false);
  return app;
}

/**
 * A missing entry is parsed as the text "null", so an empty storage gives `null`.
 */
const getStored = async () => JSON.parse((await secureStorage.getItem(KEY)) ?? 'null');

const { login, logout, forceLogout } = useAuthStore.getState();
const signIn = (user: string) => act(() => login(`${user}@velostra.test`, 'velostra'));

beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterEach(async () => {
  devServer.faults.set();
  await secureStorage.removeItem(KEY);
});
afterAll(() => devServer.close());

test('looks up a postcode’s coordinates, and restores both after a restart', async () => {
  const app = await open();
  await act(() => current.setPostcode('  hg1   2ae '));
  expect(current).toMatchObject({
    postcode: 'HG1 2AE',
    latitude: expect.any(Number),
    longitude: expect.any(Number),
  });
  const { latitude, longitude } = current;
  // `toEqual` would fail on a stored `userId`: a guest's location has none, as JSON leaves out
  // `undefined`.
  expect(await getStored()).toEqual({ postcode: 'HG1 2AE', latitude, longitude });
  app.unmount();
  await open();
  expect(current).toMatchObject({ postcode: 'HG1 2AE', latitude, longitude });
});

test('clears the location at sign-out', async () => {
  await open();
  await signIn('buyer');
  await act(() => current.setPostcode('HG1 2AE'));
  await act(() => logout());
  expect(current.postcode).toBeNull();
  expect(await getStored()).toBeNull();
});

test('keeps a guest’s postcode for the user who signs in, and hides it from others after a restart', async () => {
  const app = await open();
  await act(() => current.setPostcode('HG1 2AE'));
  await signIn('buyer');
  // The session ends without a sign-out, so nothing is cleared and the same owner still counts as
  // the current user.
  await act(() => forceLogout());
  expect(current.postcode).toBe('HG1 2AE');

  app.unmount();
  await open();
  // The restart has also reset the session store. The stored location still names its owner, but
  // nobody is signed in who matches.
  expect(current).toMatchObject({ postcode: null, latitude: null, longitude: null });
  await signIn('seller');
  expect(current.postcode).toBeNull();
  await signIn('buyer');
  expect(current).toMatchObject({ postcode: 'HG1 2AE', latitude: expect.any(Number) });
});

test('finds a guest’s postcode even if they sign in during the lookup', async () => {
  await open();
  const fetchSpy = jest.spyOn(globalThis, 'fetch');
  let respond = (_: Response) => {};
  // Only the next request is held back, which is the postcode lookup. The requests of the sign-in
  // go through to the dev server.
  fetchSpy.mockReturnValueOnce(new Promise((resolve) => (respond = resolve)));
  let saving = Promise.resolve();
  act(() => {
    saving = current.setPostcode('HG1 2AE');
  });
  await signIn('buyer');
  respond(Response.json({ result: { latitude: 54, longitude: -1.5 } }));
  await act(() => saving);
  fetchSpy.mockRestore();
  expect(current).toMatchObject({ postcode: 'HG1 2AE', latitude: 54 });
  // The lookup began as a guest, so its result is published without an owner. The provider then
  // has to assign the user a second time, after the first time at sign-in.
  expect(await getStored()).toMatchObject({ latitude: 54, userId: useAuthStore.getState().user?.id });
});

test('shows a postcode immediately, and ignores the late result of an earlier lookup', async () => {
  await open();
  const fetchSpy = jest.spyOn(globalThis, 'fetch');
  let respondToFirst = (_: Response) => {};
  fetchSpy.mockReturnValueOnce(new Promise((resolve) => (respondToFirst = resolve)));
  let first = Promise.resolve();
  act(() => {
    first = current.setPostcode('HG1 2AE');
  });
  expect(current).toMatchObject({ postcode: 'HG1 2AE', latitude: null });
  await act(() => current.setPostcode('LS1 1UR'));
  const { latitude } = current;
  // These coordinates belong to the first postcode. A newer change has been counted since, so they
  // must reach neither the screen nor the storage.
  respondToFirst(Response.json({ result: { latitude: 1, longitude: 1 } }));
  await act(() => first);
  expect(current).toMatchObject({ postcode: 'LS1 1UR', latitude });
  expect(await getStored()).toMatchObject({ postcode: 'LS1 1UR', latitude });
  fetchSpy.mockRestore();
});

test('stays empty when it is cleared during a lookup', async () => {
  await open();
  // Both calls start in the same tick: `clear` counts a newer change while the lookup is still
  // waiting, and its result is dropped.
  await act(() => Promise.all([current.setPostcode('HG1 2AE'), current.clear()]));
  expect(current).toMatchObject({ postcode: null, latitude: null });
  expect(await getStored()).toBeNull();
});

test('keeps a postcode that the lookup doesn’t find', async () => {
  await open();
  await act(() => current.setPostcode('QQ1 1AA'));
  expect(current).toMatchObject({ postcode: 'QQ1 1AA', latitude: null, longitude: null });
  expect(await getStored()).toMatchObject({ postcode: 'QQ1 1AA' });
});

// Coordinates that aren't numbers are dropped on their own and the postcode is kept; text that
// can't be parsed loses everything.
test.each([
  ['{"postcode":"LS1 1UR","latitude":"53.8"}', 'LS1 1UR'],
  ['not JSON', null],
])('ignores invalid stored data: %s', async (text, postcode) => {
  await secureStorage.setItem(KEY, text);
  await open();
  expect(current).toMatchObject({ postcode, latitude: null, longitude: null });
});

test('calculates distances in miles', () => {
  expect(haversineDistanceMiles(51.5, -0.1, 51.5, -0.1)).toBe(0);
  // One degree along a meridian is 7917.6 × π / 360, or about 69.09 miles.
  expect(haversineDistanceMiles(51, 0, 52, 0)).toBeCloseTo(69.1, 1);
  // London to Edinburgh.
  expect(Math.round(haversineDistanceMiles(51.507, -0.128, 55.953, -3.188))).toBe(332);
});
