import { type PushTap, watchPushTaps } from '@/platform/push';
import {
  currentTarget,
  isMarketplaceOpen,
  navigationRef,
  openTarget,
  type RouteTarget,
} from './navigationRef';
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
  ) => Promise<{ screen: RouteTarget['name']; params?: object } | null>;
  markRead: (notificationId: string) => Promise<unknown>;
}

const memory = createLaunchMemory('velostra.lastNotificationTap');

let newestTap = 0;

const pause = () => new Promise((resolve) => setTimeout(resolve, ATTEMPT_INTERVAL));

const pageOnShow = () => navigationRef.getCurrentRoute()?.key;

const isAppReady = () => navigationRef.isReady() && useAuthStore.getState().authInitialized;

async function waitForApp(): Promise<boolean> {
  for (let attempt = 0; attempt < ATTEMPTS && !isAppReady(); attempt += 1) await pause();
  return isAppReady();
}

async function openTap({ id, data }: PushTap, { resolveTarget, markRead }: TapActions): Promise<void> {
  if (!data || (await memory.isRepeat(id))) return;
  newestTap += 1;
  const mine = newestTap;
  if (!(await waitForApp())) return;
  // An older tap, found out late, would pull the person away from what they have opened since.
  const isWanted = () => mine === newestTap && useAuthStore.getState().isAuthenticated;
  if (useAuthStore.getState().isAuthenticated && typeof data.notifId === 'string') {
    void markRead(data.notifId).catch(() => {});
  }

  // A partner's agreement may have to be looked up, or signed, first.
  while (isWanted() && !isMarketplaceOpen()) await pause();
  if (!isWanted()) return;
  const page = pageOnShow();
  const target = await resolveTarget(data, useAuthStore.getState().accountRole).catch(() => null);
  // Whoever has opened something else meanwhile stays there. Tabs change by themselves while the app starts.
  const hasGoneOn = pageOnShow() !== page && currentTarget()?.name !== 'Tabs';
  if (isWanted() && !hasGoneOn)
    openTarget({ name: target?.screen ?? 'Notifications', params: target?.params });
}

/** Opens what a tapped notification is about, also when the tap has launched the app. Returns how to stop. */
export const watchNotificationTaps = (actions: TapActions): (() => void) =>
  watchPushTaps((tap) => void openTap(tap, actions));
