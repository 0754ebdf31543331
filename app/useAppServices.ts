import { useEffect, useLayoutEffect } from 'react';
import { AppState } from 'react-native';
import { signedInUserId } from '@/core/authState';
import { useAuthStore } from '@/core/authStore';
import { startNetworkMonitor } from '@/core/networkMonitor';
import { watchNotificationTaps } from '@/core/notificationTaps';
import { handleSignInLink } from '@/core/signInLinks';
import { reportFirstOpenOnce, sendOnlineHeartbeat } from '@/core/telemetry';
import { markNotificationRead } from '@/data/notifications/notificationsApi';
import { resolveMobileNotificationTarget } from '@/features/messaging/notificationTargets';
import { registerForPushNotifications } from '@/features/messaging/pushRegistration';
import { watchLinks } from '@/platform/incomingLinks';
import { hideNativeSplash } from '@/platform/nativeSplash';

const HEARTBEAT_MS = 60_000;

/** Tells the marketplace that somebody is here, for as long as the app is in the foreground. */
function watchForeground() {
  let timer: ReturnType<typeof setInterval> | undefined;
  const stop = () => {
    clearInterval(timer);
    timer = undefined;
  };
  const follow = (state: string) => {
    if (state !== 'active') return stop();
    if (timer) return;
    void sendOnlineHeartbeat();
    timer = setInterval(() => void sendOnlineHeartbeat(), HEARTBEAT_MS);
  };
  follow(AppState.currentState);
  const subscription = AppState.addEventListener('change', follow);
  return () => {
    stop();
    subscription.remove();
  };
}

/** What belongs to the whole app rather than to a screen. */
export function useAppServices(fontsReady: boolean): void {
  const userId = useAuthStore(signedInUserId);

  useEffect(
    () =>
      watchNotificationTaps({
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
      .finally(() => {
        hideNativeSplash();
        void reportFirstOpenOnce();
      });
  }, [fontsReady]);

  useEffect(watchForeground, []);
  useEffect(() => useAuthStore.getState().subscribeToAuthChanges(), []);
  useEffect(() => startNetworkMonitor(), []);
  useEffect(() => watchLinks((address) => void handleSignInLink(address)), []);
}
