/*
 * Turns an email and password, or a registration form, into changes for the auth store, without
 * writing to the store itself. Once there is a usable session, both paths go through
 * `loadAccount`, which registers the session before it reads the account and ends it if either
 * step fails. An address that still has to be confirmed is a normal result with its own state,
 * while other failures are thrown to the caller.
 */
import { createAppUrl } from '@/platform/appUrl';
import { fetchAccount, registerSession, syncNewUser } from './accountApi';
import { splitFullName, type UserAccount } from './accountMapping';
import { supabase } from './authClient';
import { type AuthState, toSignedInState, toUnconfirmedState } from './authState';
import { endSession } from './endSession';
import { markLinkRequested } from './linkRequest';
import { isEmailConfirmed } from './restoreSession';

// Call `signInWithPassword` and `signUpWithPassword` within `runInSessionQueue`. They return changes to the auth store.

async function loadAccount(token: string): Promise<UserAccount> {
  try {
    await registerSession(token);
    const account = await fetchAccount();
    if (!account) throw new Error('Your account could not be opened. Please try again.');
    return account;
  } catch (error) {
    // The user is told that the sign-in has failed, so don't keep the session.
    await endSession('local');
    throw error;
  }
}

export async function signInWithPassword(email: string, password: string): Promise<Partial<AuthState>> {
  const { data, error } = await supabase.auth.signInWithPassword({ email, password });
  // The auth service can refuse an unconfirmed address with an error. That is returned as a state,
  // so it has to be checked before the general `throw`.
  if (error?.message.toLowerCase().includes('email not confirmed')) return toUnconfirmedState(email);
  if (error) throw error;
  if (!isEmailConfirmed(data.user)) {
    // A session was granted although the address is unconfirmed, so it has to end before the state
    // is returned.
    const signOut = await supabase.auth.signOut();
    if (signOut.error) throw signOut.error;
    return toUnconfirmedState(email, data.user);
  }
  if (!data.session) throw new Error('No session returned from Supabase');
  return toSignedInState(await loadAccount(data.session.access_token));
}

export async function signUpWithPassword(
  email: string,
  password: string,
  fullName: string,
  role: 'BUYER' | 'DEALER',
): Promise<Partial<AuthState>> {
  const { firstName, lastName } = splitFullName(fullName);
  const { data, error } = await supabase.auth.signUp({
    email,
    password,
    options: {
      emailRedirectTo: createAppUrl('auth/callback'),
      data: { first_name: firstName, last_name: lastName, role },
    },
  });
  if (error) throw error;
  // Comes before the steps that can throw, because the confirmation link may already be on its
  // way.
  await markLinkRequested();
  const { user, session } = data;
  if (!user) throw new Error('No user returned from Supabase signup');
  // A failed sync is only logged, because the user already exists at the auth service by then.
  await syncNewUser({ id: user.id, email, firstName, lastName, role }).catch((error) =>
    console.error('Backend sync failed:', error),
  );
  if (session) {
    // `false` comes after the spread, so it replaces any onboarding value from there.
    return { ...toSignedInState(await loadAccount(session.access_token)), hasCompletedOnboarding: false };
  }
  const previewRole = role === 'DEALER' ? 'dealer' : 'buyer';
  return {
    isAuthenticated: false,
    pendingEmailVerification: true,
    hasCompletedOnboarding: false,
    role: previewRole,
    accountRole: previewRole,
    user: { id: user.id, email, firstName, lastName, location: null },
  };
}
