import { createQueue } from '@/core/queue';

/**
 * Restores, sign-ins and sign-outs can overlap, for example when a link arrives during startup. With `beginAuthChange`,
 * each can check whether a newer one has replaced it. The queue runs sign-ins and sign-outs one by one.
 */

const SIGN_OUT_GRACE_PERIOD = 15_000;

const queue = createQueue();
let latestChangeId = 0;
let gracePeriodEnds = 0;

/** Returns a function that returns true until `beginAuthChange` is called again. */
export function beginAuthChange(): () => boolean {
  latestChangeId += 1;
  const changeId = latestChangeId;
  return () => changeId === latestChangeId;
}

export const runInSessionQueue = queue.run;

export const waitForSessionQueue = queue.waitUntilIdle;

/** For a while after a sign-out, late events of `auth-js` must not sign the user in again. */
export function startSignOutGracePeriod(): void {
  gracePeriodEnds = Date.now() + SIGN_OUT_GRACE_PERIOD;
}

export function endSignOutGracePeriod(): void {
  gracePeriodEnds = 0;
}

export const isInSignOutGracePeriod = (): boolean => Date.now() < gracePeriodEnds;
