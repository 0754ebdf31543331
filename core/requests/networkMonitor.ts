import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { settings } from '@/core/settings';
import { watchBrowserConnection } from '@/platform/browserConnection';

// Offline means that the device has no network connection, or that the API can't be reached.
NetInfo.configure({
  useNativeReachability: false,
  reachabilityUrl: `${settings.API_BASE_URL}/health`,
  reachabilityMethod: 'GET',
  reachabilityTest: async ({ redirected, status }) => !redirected && status >= 200 && status < 600,
  reachabilityRequestTimeout: 10_000,
  reachabilityShortTimeout: 10_000,
  reachabilityLongTimeout: 60_000,
});
watchBrowserConnection(() => void NetInfo.refresh());

let online = true;

export const isOnline = (): boolean => online;

export function startNetworkMonitor(onReport?: (online: boolean) => void): () => void {
  return NetInfo.addEventListener(({ isConnected, isInternetReachable }: NetInfoState) => {
    online = isConnected !== false && isInternetReachable !== false;
    onReport?.(online);
  });
}

/** Calls `listener` with the current state, then after each `NetInfo` report. Returns an unsubscribe function. */
export function subscribeToConnectivity(listener: (online: boolean) => void): () => void {
  listener(online);
  return startNetworkMonitor(listener);
}
