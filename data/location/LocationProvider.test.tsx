import { act, render } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import type { DevServer } from '@/dev-server/devServer';
import { secureStorage } from '@/platform/secureStorage';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { haversineDistanceMiles } from './distance';
import * as location from './LocationProvider';

const KEY = 'velostra.userLocation.v1';
let devServer: DevServer;
let current: ReturnType<typeof location.useLocation>;

function Reader() {
  current = location.useLocation();
  return null;
}

async function open() {
  const app = render(
    <location.LocationProvider>
      <Reader />
    </location.LocationProvider>,
  );
  expect(current.loading).toBe(true);
  await act(async () => {});
  expect(current.loading).toBe(false);
  return app;
}

const getStored = async () => JSON.parse((await secureStorage.getItem(KEY)) ?? 'null');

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
  expect(await getStored()).toEqual({ postcode: 'HG1 2AE', latitude, longitude });
  app.unmount();
  await open();
  expect(current).toMatchObject({ postcode: 'HG1 2AE', latitude, longitude });
});

test('clears the location at sign-out, but keeps it when the session expires', async () => {
  const { login, forceLogout, logout } = useAuthStore.getState();
  await open();
  await act(() => login('buyer@velostra.test', 'velostra'));
  await act(() => current.setPostcode('HG1 2AE'));
  await act(() => logout());
  expect(current.postcode).toBeNull();
  expect(await getStored()).toBeNull();
  await act(() => login('buyer@velostra.test', 'velostra'));
  await act(() => current.setPostcode('HG1 2AE'));
  await act(() => forceLogout());
  expect(current.postcode).toBe('HG1 2AE');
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
  respondToFirst(Response.json({ result: { latitude: 1, longitude: 1 } }));
  await act(() => first);
  expect(current).toMatchObject({ postcode: 'LS1 1UR', latitude });
  expect(await getStored()).toMatchObject({ postcode: 'LS1 1UR', latitude });
  fetchSpy.mockRestore();
});

test('stays empty when it is cleared during a lookup', async () => {
  await open();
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
  expect(haversineDistanceMiles(51, 0, 52, 0)).toBeCloseTo(69.1, 1);
  // London to Edinburgh.
  expect(Math.round(haversineDistanceMiles(51.507, -0.128, 55.953, -3.188))).toBe(332);
});
