import { createQueue } from '@/core/queue';

/**
 * Restores, sign-ins and sign-outs overlap: a link arrives while the app starts, a slow reply comes after a
 * sign-out. Here is who may write to the auth store, and who may change the stored session next.
 */

const SIGN_OUT_WINDOW = 15_000;

const turns = createQueue();
let newest = 0;
let signOutWindowEnds = 0;

/** Makes the caller the newest to change who is signed in. The result tells whether it still is. */
export function supersede(): () => boolean {
  newest += 1;
  const mine = newest;
  return () => mine === newest;
}

/** Runs work that changes the stored session after all such work before it, so that none undoes another's. */
export const takeTurn = turns.run;

/** Ends when the work that is under way or waiting has been done. */
export const earlierTurns = turns.settled;

/** For a while after a sign-out, late events of the old session must not sign the user in again. */
export function openSignOutWindow(): void {
  signOutWindowEnds = Date.now() + SIGN_OUT_WINDOW;
}

export function closeSignOutWindow(): void {
  signOutWindowEnds = 0;
}

export const isSigningOut = (): boolean => Date.now() < signOutWindowEnds;
