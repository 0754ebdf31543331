import { act, render } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import type { DevServer } from '@/dev-server/devServer';
import { secureStorage } from '@/platform/secureStorage';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { haversineDistanceMiles } from './distance';
import * as location from './LocationProvider';

const KEY = 'velostra.userLocation.v1';
let devServer: DevServer;
let seen: ReturnType<typeof location.useLocation>;

function Reader() {
  seen = location.useLocation();
  return null;
}

async function open() {
  const app = render(
    <location.LocationProvider>
      <Reader />
    </location.LocationProvider>,
  );
  expect(seen.loading).toBe(true);
  await act(async () => {});
  expect(seen.loading).toBe(false);
  return app;
}

const stored = async () => JSON.parse((await secureStorage.getItem(KEY)) ?? 'null');

beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterEach(async () => {
  devServer.faults.set();
  await secureStorage.removeItem(KEY);
});
afterAll(() => devServer.close());

test('a postcode finds its position, and both outlast the app', async () => {
  const app = await open();
  await act(() => seen.setPostcode('  hg1   2ae '));
  expect(seen).toMatchObject({
    postcode: 'HG1 2AE',
    latitude: expect.any(Number),
    longitude: expect.any(Number),
  });
  const { latitude, longitude } = seen;
  expect(await stored()).toEqual({ postcode: 'HG1 2AE', latitude, longitude });
  app.unmount();
  await open();
  expect(seen).toMatchObject({ postcode: 'HG1 2AE', latitude, longitude });
});

test('it goes with the person who signs out, and stays when the marketplace ends the session', async () => {
  const { login, forceLogout, logout } = useAuthStore.getState();
  await open();
  await act(() => login('buyer@velostra.test', 'velostra'));
  await act(() => seen.setPostcode('HG1 2AE'));
  await act(() => logout());
  expect(seen.postcode).toBeNull();
  expect(await stored()).toBeNull();
  await act(() => login('buyer@velostra.test', 'velostra'));
  await act(() => seen.setPostcode('HG1 2AE'));
  await act(() => forceLogout());
  expect(seen.postcode).toBe('HG1 2AE');
});

test('the postcode shows at once, and the newest wins', async () => {
  await open();
  const lookUp = jest.spyOn(globalThis, 'fetch');
  let answerFirst = (_: Response) => {};
  lookUp.mockReturnValueOnce(new Promise((resolve) => (answerFirst = resolve)));
  let first = Promise.resolve();
  act(() => {
    first = seen.setPostcode('HG1 2AE');
  });
  expect(seen).toMatchObject({ postcode: 'HG1 2AE', latitude: null });
  await act(() => seen.setPostcode('LS1 1UR'));
  const { latitude } = seen;
  answerFirst(Response.json({ result: { latitude: 1, longitude: 1 } }));
  await act(() => first);
  expect(seen).toMatchObject({ postcode: 'LS1 1UR', latitude });
  expect(await stored()).toMatchObject({ postcode: 'LS1 1UR', latitude });
  lookUp.mockRestore();
});

test('clearing during a lookup leaves nothing', async () => {
  await open();
  await act(() => Promise.all([seen.setPostcode('HG1 2AE'), seen.clear()]));
  expect(seen).toMatchObject({ postcode: null, latitude: null });
  expect(await stored()).toBeNull();
});

test('a postcode without a known position is kept', async () => {
  await open();
  await act(() => seen.setPostcode('QQ1 1AA'));
  expect(seen).toMatchObject({ postcode: 'QQ1 1AA', latitude: null, longitude: null });
  expect(await stored()).toMatchObject({ postcode: 'QQ1 1AA' });
});

test.each([
  ['{"postcode":"LS1 1UR","latitude":"53.8"}', 'LS1 1UR'],
  ['not JSON', null],
])('reads what is stored with care: %s', async (text, postcode) => {
  await secureStorage.setItem(KEY, text);
  await open();
  expect(seen).toMatchObject({ postcode, latitude: null, longitude: null });
});

test('distances', () => {
  expect(haversineDistanceMiles(51.5, -0.1, 51.5, -0.1)).toBe(0);
  expect(haversineDistanceMiles(51, 0, 52, 0)).toBeCloseTo(69.1, 1);
  // From London to Edinburgh.
  expect(Math.round(haversineDistanceMiles(51.507, -0.128, 55.953, -3.188))).toBe(332);
});
