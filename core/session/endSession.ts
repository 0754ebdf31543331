import { withTimeout } from '@/core/requests/timeouts';
import { forgetStoredSession, getAccessToken, supabase } from './authClient';
import { runInSessionQueue } from './sessionQueue';

const SIGN_OUT_TIMEOUT = 5_000;

/**
 * Deletes the session from the device even if the auth service can't be reached. Call it within `runInSessionQueue`.
 */
export async function endSession(scope: 'local' | 'global'): Promise<void> {
  const signOut = supabase.auth.signOut({ scope });
  try {
    const { error } = await withTimeout(SIGN_OUT_TIMEOUT, signOut);
    if (error) throw error;
  } catch (error) {
    console.warn('Sign-out at the auth service failed:', error);
  }
  await forgetStoredSession().catch(() => {});
  // `signOut` may still be waiting for a token renewal. If it ran later, it would end the next session.
  await signOut.catch(() => {});
}

/** Ends a session at the auth service, after it was deleted from the device. */
export async function revokeSession(token: string): Promise<void> {
  const revocation = withTimeout(SIGN_OUT_TIMEOUT, supabase.auth.admin.signOut(token, 'local'));
  const { error } = await revocation.catch((error) => ({ error }));
  if (error) console.warn('Sign-out at the auth service failed:', error);
}

/** Ends the current session if its access token is still `token`. */
export async function endSessionWithToken(
  token: string | null,
  scope: 'local' | 'global' = 'local',
): Promise<void> {
  const sessionEnd = runInSessionQueue(async () => {
    if ((await getAccessToken()) === token) await endSession(scope);
  });
  await withTimeout(SIGN_OUT_TIMEOUT, sessionEnd).catch(() => {});
}
