import { createQueue } from '@/core/queue';

/**
 * Restores, sign-ins and sign-outs overlap: a link arrives while the app starts, a slow reply comes after a
 * sign-out. Here is who may write to the auth store, and who may change the stored session next.
 */

const SIGN_OUT_GRACE_PERIOD = 15_000;

const queue = createQueue();
let latestChangeId = 0;
let gracePeriodEnds = 0;

/** Makes the caller the newest to change who is signed in. The result tells whether it still is. */
export function beginAuthChange(): () => boolean {
  latestChangeId += 1;
  const changeId = latestChangeId;
  return () => changeId === latestChangeId;
}

/** Runs work that changes the stored session after all such work before it, so that none undoes another's. */
export const runInSessionQueue = queue.run;

/** Ends when the work that is under way or waiting has been done. */
export const waitForSessionQueue = queue.waitUntilIdle;

/** For a while after a sign-out, late events of the old session must not sign the user in again. */
export function startSignOutGracePeriod(): void {
  gracePeriodEnds = Date.now() + SIGN_OUT_GRACE_PERIOD;
}

export function endSignOutGracePeriod(): void {
  gracePeriodEnds = 0;
}

export const isInSignOutGracePeriod = (): boolean => Date.now() < gracePeriodEnds;
