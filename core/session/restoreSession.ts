/*
 * Turns the session stored on the device into changes to the auth store. It first waits for queued
 * sign-ins and sign-outs, then ends as a guest, in password recovery, with an unconfirmed email or
 * signed in, and only the last needs the account from the server. Where `isOutdated` reports a
 * newer auth change, the result is empty, so that the newer state stays in place.
 */
import type { User } from '@supabase/auth-js';
import { isSessionEndedError } from '@/core/requests/apiClient';
import { elevateAccount, fetchAccount, registerSession } from './accountApi';
import type { UserAccount } from './accountMapping';
import { getSession } from './authClient';
import { type AuthState, toSignedInState, toUnconfirmedState } from './authState';
import { passwordResetPendingFlag } from './deviceFlags';
import { endSessionWithToken } from './endSession';
import { waitForSessionQueue } from './sessionQueue';

interface RestoreOptions {
  wantsDealerAccount: () => boolean;
  /** Whether `beginAuthChange` was called again after this restore began. */
  isOutdated: () => boolean;
}

export const isEmailConfirmed = (user: User): boolean => Boolean(user.email_confirmed_at);

async function upgradeToDealer(account: UserAccount): Promise<UserAccount> {
  let elevated: UserAccount | null;
  try {
    await elevateAccount('DEALER');
    elevated = await fetchAccount();
  } catch (error) {
    console.warn('Could not apply Partner Account role from OAuth callback:', error);
    // If the upgrade or the read after it fails, the user still gets in with the account as first
    // read.
    return account;
  }
  // This is outside the `try`, so a missing profile makes the restore fail instead of falling back
  // to `account`.
  if (!elevated) throw new Error('The profile could not be read again.');
  return elevated;
}

/** Restores the session stored on this device. Returns the changes to the auth store. */
export async function restoreSession({
  wantsDealerAccount,
  isOutdated,
}: RestoreOptions): Promise<Partial<AuthState>> {
  await waitForSessionQueue();
  const [session, isRecovery] = await Promise.all([getSession(), passwordResetPendingFlag.isSet()]);
  if (isOutdated()) return {};
  if (!session?.user || !session.access_token) {
    // A flag left behind would turn the next restored session into a password recovery.
    await passwordResetPendingFlag.clear();
    return { isAuthenticated: false, pendingEmailVerification: false, user: null };
  }
  const { access_token: token, user } = session;
  // Returns before any request, so no account is loaded until the reset is over.
  if (isRecovery) return { isRecovering: true };
  if (!isEmailConfirmed(user)) {
    // Compares the token first, so a session that has replaced this one meanwhile is kept.
    await endSessionWithToken(token);
    return { ...toUnconfirmedState(user.email ?? '', user), hasCompletedOnboarding: false };
  }
  try {
    // Unlike in `loadAccount`, a failed registration doesn't end the session here.
    await registerSession(token).catch((error) => console.warn('Session registration failed:', error));
    const account = await fetchAccount();
    if (isOutdated()) return {};
    if (!account) throw new Error('The profile could not be read.');
    const isPrivate = account.role === 'BUYER' || account.role === 'SELLER';
    return toSignedInState(isPrivate && wantsDealerAccount() ? await upgradeToDealer(account) : account);
  } catch (error) {
    if (isOutdated()) return {};
    // Delete the session from the device. Otherwise, guest requests would be sent with its token and rejected.
    if (isSessionEndedError(error)) await endSessionWithToken(token);
    throw error;
  }
}
