import { useEffect, useLayoutEffect } from 'react';
import { openTappedNotifications } from '@/core/notificationTaps';
import { startNetworkMonitor } from '@/core/requests/networkMonitor';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { handleSignInLink } from '@/core/session/signInLinks';
import { reportFirstOpenOnce, sendOnlineHeartbeat } from '@/core/telemetry';
import { useAppActive } from '@/core/useAppActive';
import { useInterval } from '@/core/useInterval';
import { markNotificationRead } from '@/data/notifications/notificationsApi';
import { resolveMobileNotificationTarget } from '@/features/messaging/notificationTargets';
import { registerForPushNotifications } from '@/features/messaging/pushRegistration';
import { loadAllAreas } from '@/navigation/areas';
import { watchLinks } from '@/platform/incomingLinks';
import { runAfterStartup } from '@/platform/runAfterStartup';

const HEARTBEAT_MS = 60_000;

/** Tells the marketplace that somebody is here, for as long as the app is in front. */
function useHeartbeat(): void {
  const isActive = useAppActive();
  useEffect(() => {
    if (isActive) void sendOnlineHeartbeat();
  }, [isActive]);
  useInterval(isActive ? HEARTBEAT_MS : undefined, sendOnlineHeartbeat);
}

/** What belongs to the whole app rather than to a screen. */
export function useAppServices(fontsReady: boolean): void {
  const userId = useAuthStore(selectCurrentUserId);
  useHeartbeat();

  useEffect(
    () =>
      openTappedNotifications({
        resolveTarget: resolveMobileNotificationTarget,
        markRead: markNotificationRead,
      }),
    [],
  );

  useEffect(() => {
    if (userId) void registerForPushNotifications(userId);
  }, [userId]);

  // Before the first frame is drawn: the first screen waits for nothing else.
  useLayoutEffect(() => {
    if (!fontsReady) return;
    void useAuthStore
      .getState()
      .initializeAuth()
      .finally(() => void reportFirstOpenOnce());
  }, [fontsReady]);

  useEffect(() => useAuthStore.getState().subscribeToAuthChanges(), []);
  useEffect(() => startNetworkMonitor(), []);
  // What doesn't come now is fetched again when it is opened.
  useEffect(() => runAfterStartup(() => void loadAllAreas().catch(() => {})), []);
  useEffect(() => watchLinks((url) => void handleSignInLink(url)), []);
}
