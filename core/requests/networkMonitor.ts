import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { settings } from '@/core/settings';
import { watchBrowserConnection } from '@/platform/browserConnection';

// Online means that the marketplace itself can be reached, whatever the system thinks of the network.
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

/** Tells the listener at once whether the device is online, and again at every report. Returns how to stop. */
export function subscribeToConnectivity(listener: (online: boolean) => void): () => void {
  listener(online);
  return startNetworkMonitor(listener);
}
