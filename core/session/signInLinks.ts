import type { User } from '@supabase/auth-js';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { parseAppUrl } from '@/platform/appUrl';
import { alert, confirm } from '@/platform/dialog';
import { removeLinkFromHistory } from '@/platform/incomingLinks';
import { getSession, supabase } from './authClient';
import { useAuthStore } from './authStore';
import { clearLinkRequest, wasLinkRequested } from './linkRequest';
import { createRepeatGuard } from './repeatGuard';
import { waitForSessionQueue } from './sessionQueue';
import { restoreRedirect } from './storedRedirect';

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

const memory = createRepeatGuard('velostra.lastSignInLink');

/** Whether an address brings a session, or says why there is none. All others are the navigation's. */
export function isSignInLink(url: string): boolean {
  const path = parseAppUrl(url);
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
    isRecovery: parseAppUrl(url) === RESET || find('type') === 'recovery',
    error: error && (find('error_description') || error),
    tokens: access_token && refresh_token ? { access_token, refresh_token } : null,
    code: query.get('code'),
    role: role === 'BUYER' || role === 'DEALER' ? role : undefined,
  };
}

/** Whose token it claims to be. The auth service checks that, unless it has expired: then it may say anything. */
function ownerOf(token: string): { sub?: string; email?: string } {
  try {
    const [, payload = ''] = token.split('.');
    const claims = JSON.parse(atob(payload.replace(/-/g, '+').replace(/_/g, '/')));
    return claims.exp * 1000 > Date.now() ? claims : {};
  } catch {
    return {};
  }
}

/**
 * Anybody can send a link, so it doesn't put one account in another's place by itself, nor a guest into an account that
 * isn't theirs. A code works only where it was asked for.
 */
async function mayOpenSession({ tokens, isRecovery }: SignInLink): Promise<boolean> {
  // Somebody who is just signing out still has a session until that has ended.
  await waitForSessionQueue();
  const user = (await getSession().catch(() => null))?.user;
  const owner = tokens && ownerOf(tokens.access_token);
  if (!user) {
    if (!owner || (await wasLinkRequested())) return true;
    return confirm({
      title: owner.email ? `Sign in as ${owner.email}?` : 'Sign in by this link?',
      message: 'This link opens an account on this device. Go on only if the account is yours.',
      action: 'Sign in',
    });
  }
  if (useAuthStore.getState().isRecovering) return true;
  // The name in a token is checked only later, and a reset link closes the open page.
  if (owner?.sub === user.id && (!isRecovery || (await wasLinkRequested()))) return true;
  return confirm({
    title: 'Leave this account?',
    message: `You’re signed in as ${user.email}. This link ends that and signs in the account it was made for.`,
    action: 'Continue',
  });
}

/** Turns the link into the current session. An error that came too late to prevent that is none. */
async function openSession({ tokens, code }: SignInLink): Promise<User> {
  const before = await getSession().catch(() => null);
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
  const after = await getSession().catch(() => null);
  if (after?.user && after.access_token !== before?.access_token) return after.user;
  throw failure ?? new Error();
}

function failureText(error: unknown, { code }: SignInLink): string {
  const { name, message } = error as Error;
  if (name === 'AbortError' || message?.includes('aborted')) return 'Please try opening the link again.';
  return getErrorMessage(error, code ? 'Unknown error' : 'Please try again.');
}

/** Signs in by a link of the auth service: a confirmed address, an outside sign-in, a password reset. */
export async function handleSignInLink(url: string): Promise<void> {
  if (!isSignInLink(url)) return;
  const link = parseSignInLink(url);
  removeLinkFromHistory();
  if (await memory.isRepeat(url)) return;
  await restoreRedirect();
  if (link.error) {
    // Its words may be anybody's, too.
    const message = (await wasLinkRequested()) ? link.error : 'This link doesn’t work any more.';
    await alert({ title: 'Sign-in link problem', message });
    memory.allowAgain();
    return;
  }
  if (!link.tokens && !link.code) return;
  if (!(await mayOpenSession(link))) return memory.allowAgain();

  const timer = setTimeout(() => {
    void alert({
      title: 'Still signing you in',
      message: 'This takes longer than usual. It goes on by itself: you needn’t open the link again.',
    });
  }, SLOW_LINK);
  try {
    await useAuthStore.getState().loginByLink(() => openSession(link), link);
    await clearLinkRequest();
  } catch (error) {
    await memory.forget();
    void alert({ title: 'Could not complete sign-in', message: failureText(error, link) });
  } finally {
    clearTimeout(timer);
  }
}
