/*
 * Runs the hook against a development server and checks the server's own records, so the requests
 * are real. The tests share that server and its state. Instead of waiting for intervals, they find
 * the callback by its period and call it.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import { accountByEmail } from '@/dev-server/accounts/records';
import { usageIn } from '@/dev-server/analytics/records';
import type { DevServer } from '@/dev-server/devServer';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { useAppServices } from './useAppServices';

// Loading every screen is slow.
jest.mock('@/navigation/areas', () => ({ loadAllAreas: async () => {} }));
// The native module for push notifications is missing in tests.
jest.mock('@/platform/push', () => ({
  watchPushTaps: () => () => {},
  // The second test looks for this token in the account's preferences.
  requestPushToken: async () => 'this phone',
}));

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

/**
 * The spy still starts real intervals and only records them. `runInterval` takes the latest match,
 * because earlier ones may belong to a previous render or test.
 */
const setIntervalSpy = jest.spyOn(globalThis, 'setInterval');
/** Calls the function that runs at this interval. */
const runInterval = (milliseconds: number) =>
  act(async () => setIntervalSpy.mock.calls.findLast(([, interval]) => interval === milliseconds)?.[0]());

test('reports the first start, and every minute that the app is in use', async () => {
  const { installIds, visitors } = usageIn(devServer.state);
  visitors.clear();
  renderHook(() => useAppServices(true));
  const visitor = expect.objectContaining({ surface: 'app', platform: 'android' });
  await waitFor(() => expect([...visitors.values()]).toEqual([visitor]));
  await waitFor(() => expect(installIds.size).toBe(1));

  // Removes the visit reported at the start, so that a new entry can only come from the interval.
  // The 60,000 must equal `HEARTBEAT_MS`; otherwise no callback is found and the wait below fails.
  visitors.clear();
  await runInterval(60_000);
  await waitFor(() => expect([...visitors.values()]).toEqual([visitor]));
});

test('restores the session once the server works again, and registers the phone for notifications', async () => {
  const { getState, getInitialState, setState } = useAuthStore;
  // Leaves a stored session behind, which the hook can restore after the state has been reset.
  await getState().login('buyer@velostra.test', 'velostra');
  // As after a restart.
  setState(getInitialState());
  jest.spyOn(console, 'warn').mockImplementation();
  // Only this path fails, so the restore can't finish and stays due.
  devServer.faults.set({ failPaths: '/users/me' });
  renderHook(() => useAppServices(true));
  await waitFor(() => expect(getState().isRestoreDue).toBe(true));

  devServer.faults.set();
  await runInterval(15_000);
  await waitFor(() => expect(getState().isAuthenticated).toBe(true));
  // Looks the account up again on each attempt, in case the server replaces the record.
  const getAccount = () => accountByEmail(devServer.state, 'buyer@velostra.test');
  await waitFor(() => expect(getAccount().preferences).toHaveProperty('expoPushToken', 'this phone'));
});
