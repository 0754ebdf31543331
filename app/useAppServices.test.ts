import { act, renderHook, waitFor } from '@testing-library/react-native';
import { usageIn } from '@/dev-server/analytics/records';
import type { DevServer } from '@/dev-server/devServer';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { useAppServices } from './useAppServices';

// Loading every screen is slow.
jest.mock('@/navigation/areas', () => ({ loadAllAreas: async () => {} }));
// The native module for push notifications is missing in tests.
jest.mock('@/platform/push', () => ({ watchPushTaps: () => () => {} }));

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

test('reports the first start, and every minute that the app is in use', async () => {
  const { installIds, visitors } = usageIn(devServer.state);
  visitors.clear();
  const every = jest.spyOn(global, 'setInterval');
  renderHook(() => useAppServices(true));
  const visitor = expect.objectContaining({ surface: 'app', platform: 'android' });
  await waitFor(() => expect([...visitors.values()]).toEqual([visitor]));
  await waitFor(() => expect(installIds.size).toBe(1));

  visitors.clear();
  const [sendAgain] = every.mock.calls.find(([, interval]) => interval === 60_000) ?? [];
  await act(async () => sendAgain?.());
  await waitFor(() => expect([...visitors.values()]).toEqual([visitor]));
});
