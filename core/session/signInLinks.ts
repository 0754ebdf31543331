import type { User } from '@supabase/supabase-js';
import { errorText } from '@/core/requests/errorText';
import { alert, confirm } from '@/platform/dialog';
import { forgetLink } from '@/platform/incomingLinks';
import { returnPath } from '@/platform/returnAddress';
import { readSession, supabase } from './authClient';
import { useAuthStore } from './authStore';
import { createLaunchMemory } from './launchMemory';
import { restoreRedirect } from './redirectMemory';
import { earlierTurns } from './sessionOrder';

const CALLBACK = 'auth/callback';
const RESET = 'reset-password';
const SLOW_LINK = 15_000;

interface SignInLink {
  isRecovery: boolean;
  error: string | null;
  tokens: { access_token: string; refresh_token: string } | null;
  code: string | null;
  role?: 'BUYER' | 'DEALER';
}

const memory = createLaunchMemory('velostra.lastSignInLink');

/** Whether an address brings a session, or says why there is none. All others are the navigation's. */
export function isSignInLink(url: string): boolean {
  const path = returnPath(url);
  return path === CALLBACK || path === RESET;
}

function parseSignInLink(url: string): SignInLink {
  const [address = '', hash] = url.split('#');
  const query = new URLSearchParams(address.split('?')[1]);
  const fragment = new URLSearchParams(hash);
  const find = (name: string) => query.get(name) || fragment.get(name);
  const error = find('error');
  const access_token = fragment.get('access_token');
  const refresh_token = fragment.get('refresh_token');
  const role = query.get('role');
  return {
    isRecovery: returnPath(url) === RESET || find('type') === 'recovery',
    error: error && (find('error_description') ?? error),
    tokens: access_token && refresh_token ? { access_token, refresh_token } : null,
    code: query.get('code'),
    role: role === 'BUYER' || role === 'DEALER' ? role : undefined,
  };
}

/** Whether the link's token claims to be this user's. The auth service checks the claim, unless it has expired. */
function isTokenOf(user: User, token: string): boolean {
  try {
    const [, payload = ''] = token.split('.');
    const { sub, exp } = JSON.parse(atob(payload.replace(/-/g, '+').replace(/_/g, '/')));
    return sub === user.id && exp * 1000 > Date.now();
  } catch {
    return false;
  }
}

/** Anybody can send a link, so it doesn't put one account in another's place by itself. */
async function mayReplaceSession({ tokens }: SignInLink): Promise<boolean> {
  // Somebody who is just signing out still has a session until that has ended.
  await earlierTurns();
  const user = (await readSession().catch(() => null))?.user;
  if (!user || useAuthStore.getState().isRecovering || (tokens && isTokenOf(user, tokens.access_token)))
    return true;
  return confirm({
    title: 'Leave this account?',
    message: `You’re signed in as ${user.email}. This link ends that and signs in the account it was made for.`,
    action: 'Continue',
  });
}

/** Turns the link into the current session. An error that came too late to prevent that is none. */
async function openSession({ tokens, code }: SignInLink): Promise<User> {
  const before = await readSession().catch(() => null);
  let failure: unknown;
  try {
    const { data, error } = tokens
      ? await supabase.auth.setSession(tokens)
      : await supabase.auth.exchangeCodeForSession(code ?? '');
    if (data.user && !error) return data.user;
    failure = error;
  } catch (error) {
    failure = error;
  }
  const after = await readSession().catch(() => null);
  if (after?.user && after.access_token !== before?.access_token) return after.user;
  throw failure ?? new Error();
}

function failureText(error: unknown, { code }: SignInLink): string {
  const { name, message } = error as Error;
  if (name === 'AbortError' || message?.includes('aborted')) return 'Please try opening the link again.';
  return errorText(error, code ? 'Unknown error' : 'Please try again.');
}

/** Signs in by a link of the auth service: a confirmed address, an outside sign-in, a password reset. */
export async function handleSignInLink(url: string): Promise<void> {
  if (!isSignInLink(url)) return;
  const link = parseSignInLink(url);
  forgetLink();
  if (await memory.isRepeat(url)) return;
  await restoreRedirect();
  if (link.error) {
    await alert({ title: 'Sign-in link problem', message: link.error });
    memory.allowAgain();
    return;
  }
  if (!link.tokens && !link.code) return;
  if (!(await mayReplaceSession(link))) return memory.allowAgain();

  let isSlow = false;
  const timer = setTimeout(() => {
    isSlow = true;
    memory.allowAgain();
    void alert({
      title: 'Sign-in link timed out',
      message: 'Please try opening the link again, or sign in manually.',
    });
  }, SLOW_LINK);
  try {
    await useAuthStore.getState().loginByLink(() => openSession(link), link);
  } catch (error) {
    await memory.forget();
    // Who has been told to try again needs no second notice.
    if (!isSlow) void alert({ title: 'Could not complete sign-in', message: failureText(error, link) });
  } finally {
    clearTimeout(timer);
  }
}
