import { type PushTap, watchPushTaps } from '@/platform/push';
import { navigationRef, openTarget } from './navigationRef';
import type { AccountRole } from './session/accountMapping';
import { useAuthStore } from './session/authStore';
import { createLaunchMemory } from './session/launchMemory';

const ATTEMPTS = 120;
const ATTEMPT_INTERVAL = 100;

interface TapActions {
  /** Finds the screen that a notification is about. */
  resolveTarget: (
    data: Record<string, unknown>,
    accountRole: AccountRole,
  ) => Promise<{ screen: string; params?: object } | null>;
  markRead: (notificationId: string) => Promise<unknown>;
}

const memory = createLaunchMemory('velostra.lastNotificationTap');

const isAppReady = () => navigationRef.isReady() && useAuthStore.getState().authInitialized;

async function waitForApp(): Promise<boolean> {
  for (let attempt = 0; attempt < ATTEMPTS && !isAppReady(); attempt += 1) {
    await new Promise((resolve) => setTimeout(resolve, ATTEMPT_INTERVAL));
  }
  return isAppReady();
}

async function openTap({ id, data }: PushTap, { resolveTarget, markRead }: TapActions): Promise<void> {
  if (!data || (await memory.isRepeat(id)) || !(await waitForApp())) return;
  const { isAuthenticated, accountRole } = useAuthStore.getState();
  if (!isAuthenticated) return;
  if (typeof data.notifId === 'string') void markRead(data.notifId).catch(() => {});
  const target = await resolveTarget(data, accountRole).catch(() => null);
  openTarget({ name: target?.screen ?? 'Notifications', params: target?.params });
}

/** Opens what a tapped notification is about, also when the tap has launched the app. Returns how to stop. */
export const watchNotificationTaps = (actions: TapActions): (() => void) =>
  watchPushTaps((tap) => void openTap(tap, actions));
