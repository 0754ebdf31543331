import { type PushTap, watchPushTaps } from '@/platform/push';
import {
  getCurrentTarget,
  hasMainStack,
  navigateToTarget,
  navigationRef,
  type RouteTarget,
} from './navigationRef';
import type { AccountRole } from './session/accountMapping';
import { useAuthStore } from './session/authStore';
import { createRepeatGuard } from './session/repeatGuard';

const MAX_ATTEMPTS = 120;
const ATTEMPT_INTERVAL = 100;

interface TapActions {
  resolveTarget: (
    data: Record<string, unknown>,
    accountRole: AccountRole,
  ) => Promise<{ screen: RouteTarget['name']; params?: object } | null>;
  markRead: (notificationId: string) => Promise<unknown>;
}

const repeatGuard = createRepeatGuard('velostra.lastNotificationTap');

let latestTapId = 0;

const waitForNextAttempt = () => new Promise((resolve) => setTimeout(resolve, ATTEMPT_INTERVAL));

const getCurrentRouteKey = () => navigationRef.getCurrentRoute()?.key;

const isAppReady = () => navigationRef.isReady() && useAuthStore.getState().authInitialized;

async function waitForApp(): Promise<boolean> {
  for (let attempt = 0; attempt < MAX_ATTEMPTS && !isAppReady(); attempt += 1) await waitForNextAttempt();
  return isAppReady();
}

async function openTap({ id, data }: PushTap, { resolveTarget, markRead }: TapActions): Promise<void> {
  if (!data || (await repeatGuard.isRepeat(id))) return;
  latestTapId += 1;
  const tapId = latestTapId;
  if (!(await waitForApp())) return;
  // The user may tap another notification or sign out before the target has loaded.
  const isStillWanted = () => tapId === latestTapId && useAuthStore.getState().isAuthenticated;
  if (useAuthStore.getState().isAuthenticated && typeof data.notifId === 'string') {
    void markRead(data.notifId).catch(() => {});
  }

  // There may be no main stack yet, for example during onboarding.
  while (isStillWanted() && !hasMainStack()) await waitForNextAttempt();
  if (!isStillWanted()) return;
  const routeKey = getCurrentRouteKey();
  const target = await resolveTarget(data, useAuthStore.getState().accountRole).catch(() => null);
  // If the user has opened another screen meanwhile, stay there. A tab doesn't count, because the app opens the first
  // one itself at startup.
  const hasNavigated = getCurrentRouteKey() !== routeKey && getCurrentTarget()?.name !== 'Tabs';
  if (isStillWanted() && !hasNavigated)
    navigateToTarget({ name: target?.screen ?? 'Notifications', params: target?.params });
}

/**
 * Opens the screens of notifications that a signed-in user taps, including the tap that launched the app. Returns an
 * unsubscribe function.
 */
export const openTappedNotifications = (actions: TapActions): (() => void) =>
  watchPushTaps((tap) => void openTap(tap, actions));
