/*
 * Checks how reports of `NetInfo` become one online state. The mocked `addEventListener` hands its
 * listener to `report`, through which the tests play the part of `NetInfo`.
 */
import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { isOnline, startNetworkMonitor, subscribeToConnectivity } from './networkMonitor';

/**
 * `networkMonitor` configures `NetInfo` while it's being imported, so its health check can be
 * taken from the first recorded call.
 */
const { reachabilityTest } = jest.mocked(NetInfo.configure).mock.calls[0]?.[0] ?? {};
let report: (state: Partial<NetInfoState>) => void;

beforeEach(() => {
  jest.mocked(NetInfo.addEventListener).mockImplementation((listener) => {
    report = (state) => listener(state as NetInfoState);
    return () => {};
  });
});

test.each([
  [{ redirected: false, status: 503 }, true],
  [{ redirected: true, status: 200 }, false],
])('with the health check %j, the server can be reached: %s', async (response, expected) => {
  expect(await reachabilityTest?.(response as Response)).toBe(expected);
});

// Only an explicit false means offline. Null means that the state isn't known yet, which counts as
// online.
test('counts as online unless the connection or the server is reported as missing', () => {
  expect(isOnline()).toBe(true);
  startNetworkMonitor();
  const results = [
    { isConnected: true, isInternetReachable: false },
    { isConnected: null, isInternetReachable: null },
    { isConnected: false, isInternetReachable: null },
  ].map((state) => {
    report(state as Partial<NetInfoState>);
    return isOnline();
  });
  expect(results).toEqual([false, true, false]);
});

test('calls a listener with the current state, then after each report', () => {
  const listener = jest.fn();
  subscribeToConnectivity(listener);
  report({ isConnected: true, isInternetReachable: true } as Partial<NetInfoState>);
  // The first false is left over from the last report of the test above, because the state belongs
  // to the module.
  expect(listener.mock.calls).toEqual([[false], [true]]);
});
