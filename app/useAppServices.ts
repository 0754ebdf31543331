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

/** Tells the server that the app is in use, while it's in the foreground. */
function useHeartbeat(): void {
  const isActive = useAppActive();
  useEffect(() => {
    if (isActive) void sendOnlineHeartbeat();
  }, [isActive]);
  useInterval(isActive ? HEARTBEAT_MS : undefined, sendOnlineHeartbeat);
}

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

  // A layout effect, because the first screen waits for `authInitialized` and other effects run later.
  useLayoutEffect(() => {
    if (!fontsReady) return;
    void useAuthStore
      .getState()
      .initializeAuth()
      .finally(() => void reportFirstOpenOnce());
  }, [fontsReady]);

  useEffect(() => useAuthStore.getState().subscribeToAuthChanges(), []);
  useEffect(() => startNetworkMonitor(), []);
  // If the code of a screen can't be loaded now, it's loaded when the screen opens.
  useEffect(() => runAfterStartup(() => void loadAllAreas().catch(() => {})), []);
  useEffect(() => watchLinks((url) => void handleSignInLink(url)), []);
}
