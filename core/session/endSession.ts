import { withTimeout } from '@/core/requests/timeouts';
import { forgetStoredSession, getAccessToken, supabase } from './authClient';
import { runInSessionQueue } from './sessionQueue';

const SIGN_OUT_TIMEOUT = 5_000;

/** Ends the session on this device even when the service can't be told. Part of a turn (see sessionQueue.ts). */
export async function endSession(scope: 'local' | 'global'): Promise<void> {
  const signOut = supabase.auth.signOut({ scope });
  try {
    const { error } = await withTimeout(SIGN_OUT_TIMEOUT, signOut);
    if (error) throw error;
  } catch (error) {
    console.warn('Sign-out at the auth service failed:', error);
  }
  await forgetStoredSession().catch(() => {});
  // It may still wait behind a token refresh. Left alone, it would end the session that comes next.
  await signOut.catch(() => {});
}

/** Ends a session at the auth service that has been taken off the device. */
export async function revokeSession(token: string): Promise<void> {
  const revocation = withTimeout(SIGN_OUT_TIMEOUT, supabase.auth.admin.signOut(token, 'local'));
  const { error } = await revocation.catch((error) => ({ error }));
  if (error) console.warn('Sign-out at the auth service failed:', error);
}

/** Ends the session with this token, unless another has taken its place. Waits for that only so long. */
export async function endSessionWithToken(
  token: string | null,
  scope: 'local' | 'global' = 'local',
): Promise<void> {
  const sessionEnd = runInSessionQueue(async () => {
    if ((await getAccessToken()) === token) await endSession(scope);
  });
  await withTimeout(SIGN_OUT_TIMEOUT, sessionEnd).catch(() => {});
}
