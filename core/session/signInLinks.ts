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

const CALLBACK_PATH = 'auth/callback';
const RESET_PATH = 'reset-password';
const SLOW_LINK_DELAY = 15_000;

interface SignInLink {
  isRecovery: boolean;
  error: string | null;
  tokens: { access_token: string; refresh_token: string } | null;
  code: string | null;
  role?: 'BUYER' | 'DEALER';
}

const repeatGuard = createRepeatGuard('velostra.lastSignInLink');

/** Whether the URL has one of the paths to which the auth service redirects. */
export function isSignInLink(url: string): boolean {
  const path = parseAppUrl(url);
  return path === CALLBACK_PATH || path === RESET_PATH;
}

function parseSignInLink(url: string): SignInLink {
  const [beforeFragment = '', fragmentText] = url.split('#');
  const query = new URLSearchParams(beforeFragment.split('?')[1]);
  const fragment = new URLSearchParams(fragmentText);
  const getParam = (name: string) => query.get(name) || fragment.get(name);
  const error = getParam('error');
  const access_token = fragment.get('access_token');
  const refresh_token = fragment.get('refresh_token');
  const role = query.get('role');
  return {
    isRecovery: parseAppUrl(url) === RESET_PATH || getParam('type') === 'recovery',
    error: error && (getParam('error_description') || error),
    tokens: access_token && refresh_token ? { access_token, refresh_token } : null,
    code: query.get('code'),
    role: role === 'BUYER' || role === 'DEALER' ? role : undefined,
  };
}

/**
 * Returns the claims of a token without checking its signature, because the auth service does that later. Ignores
 * expired tokens, which the auth service doesn't check.
 */
function readTokenClaims(token: string): { sub?: string; email?: string } {
  try {
    const [, payload = ''] = token.split('.');
    const claims = JSON.parse(atob(payload.replace(/-/g, '+').replace(/_/g, '/')));
    return claims.exp * 1000 > Date.now() ? claims : {};
  } catch {
    return {};
  }
}

/**
 * Anyone can send a sign-in link, so the app asks before a link replaces the signed-in account, or signs in a guest who
 * hasn't requested one on this device recently. A guest's code needs no question, because it only works on the device
 * that requested it.
 */
async function mayOpenSession({ tokens, isRecovery }: SignInLink): Promise<boolean> {
  // A running sign-out may not have deleted the session yet.
  await waitForSessionQueue();
  const user = (await getSession().catch(() => null))?.user;
  const tokenOwner = tokens && readTokenClaims(tokens.access_token);
  if (!user) {
    if (!tokenOwner || (await wasLinkRequested())) return true;
    return confirm({
      title: tokenOwner.email ? `Sign in as ${tokenOwner.email}?` : 'Sign in with this link?',
      message: 'This link signs you in on this device. Only continue if the account is yours.',
      action: 'Sign in',
    });
  }
  if (useAuthStore.getState().isRecovering) return true;
  // If the link has an unexpired token of the same user, only ask about a password reset, which would close the open
  // page, and only if no link was requested on this device recently.
  if (tokenOwner?.sub === user.id && (!isRecovery || (await wasLinkRequested()))) return true;
  return confirm({
    title: 'Sign out of this account?',
    message: `You’re signed in as ${user.email}. This link signs you out, then signs you in to the account it was made for.`,
    action: 'Continue',
  });
}

/** Creates the session. Ignores an error if the session was created nevertheless. */
async function openSession({ tokens, code }: SignInLink): Promise<User> {
  const sessionBefore = await getSession().catch(() => null);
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
  const sessionAfter = await getSession().catch(() => null);
  if (sessionAfter?.user && sessionAfter.access_token !== sessionBefore?.access_token)
    return sessionAfter.user;
  throw failure ?? new Error();
}

function getFailureMessage(error: unknown, { code }: SignInLink): string {
  const { name, message } = error as Error;
  if (name === 'AbortError' || message?.includes('aborted')) return 'Please try opening the link again.';
  return getErrorMessage(error, code ? 'Unknown error' : 'Please try again.');
}

/** Handles links from the auth service: email confirmation, sign-in with another service, or password reset. */
export async function handleSignInLink(url: string): Promise<void> {
  if (!isSignInLink(url)) return;
  const link = parseSignInLink(url);
  removeLinkFromHistory();
  if (await repeatGuard.isRepeat(url)) return;
  await restoreRedirect();
  if (link.error) {
    // Anyone can send a link with any error message, so only show it if the user has requested a link recently.
    const message = (await wasLinkRequested()) ? link.error : 'This link doesn’t work any more.';
    await alert({ title: 'Sign-in link problem', message });
    repeatGuard.allowAgain();
    return;
  }
  if (!link.tokens && !link.code) return;
  if (!(await mayOpenSession(link))) return repeatGuard.allowAgain();

  const timer = setTimeout(() => {
    void alert({
      title: 'Still signing you in',
      message: 'This is taking longer than usual. You don’t need to open the link again.',
    });
  }, SLOW_LINK_DELAY);
  try {
    await useAuthStore.getState().loginByLink(() => openSession(link), link);
    await clearLinkRequest();
  } catch (error) {
    await repeatGuard.forget();
    void alert({ title: 'Could not complete sign-in', message: getFailureMessage(error, link) });
  } finally {
    clearTimeout(timer);
  }
}
