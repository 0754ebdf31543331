import type { User } from '@supabase/auth-js';
import { isSessionOver } from '@/core/requests/apiClient';
import { elevateAccount, fetchAccount, handOverSession } from './accountApi';
import type { UserAccount } from './accountMapping';
import { readSession } from './authClient';
import { type AuthState, awaitingConfirmation, signedIn } from './authState';
import { recoveryOpen } from './deviceFlags';
import { endSessionOf } from './endSession';
import { earlierTurns } from './sessionOrder';

interface Restore {
  wantsDealerAccount: () => boolean;
  /** Whether a newer restore, sign-in or sign-out has made this one pointless. */
  isOvertaken: () => boolean;
}

export const isConfirmed = (user: User): boolean => Boolean(user.email_confirmed_at);

async function makeDealer(account: UserAccount): Promise<UserAccount> {
  let elevated: UserAccount | null;
  try {
    await elevateAccount('DEALER');
    elevated = await fetchAccount();
  } catch (error) {
    console.warn('Could not apply Partner Account role from OAuth callback:', error);
    return account;
  }
  if (!elevated) throw new Error('The profile could not be read again.');
  return elevated;
}

/** Finds out whose session is stored on this device. Gives what is to change in the auth store. */
export async function restoreSession({
  wantsDealerAccount,
  isOvertaken,
}: Restore): Promise<Partial<AuthState>> {
  await earlierTurns();
  const [session, isRecovery] = await Promise.all([readSession(), recoveryOpen.read()]);
  if (isOvertaken()) return {};
  if (!session?.user || !session.access_token) {
    await recoveryOpen.lower();
    return { isAuthenticated: false, pendingEmailVerification: false, user: null };
  }
  const { access_token: token, user } = session;
  if (isRecovery) return { isRecovering: true };
  if (!isConfirmed(user)) {
    await endSessionOf(token);
    return { ...awaitingConfirmation(user.email ?? '', user), hasCompletedOnboarding: false };
  }
  try {
    await handOverSession(token).catch((error) => console.warn('Session hand-over failed:', error));
    const account = await fetchAccount();
    if (isOvertaken()) return {};
    if (!account) throw new Error('The profile could not be read.');
    const isPrivate = account.role === 'BUYER' || account.role === 'SELLER';
    return signedIn(isPrivate && wantsDealerAccount() ? await makeDealer(account) : account);
  } catch (error) {
    if (isOvertaken()) return {};
    // Kept, it would go with every request of the guest and have it refused.
    if (isSessionOver(error)) await endSessionOf(token);
    throw error;
  }
}
