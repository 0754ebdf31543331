import '@/platform/randomValues';
import { AuthClient, isAuthRetryableFetchError, type Session } from '@supabase/auth-js';
import { withAbortTimeout, withTimeout } from '@/core/requests/timeouts';
import { settings } from '@/core/settings';
import { secureStorage } from '@/platform/secureStorage';
import { sessionDetailsStorage } from '@/platform/sessionDetailsStorage';
import type { KeyValueStore } from '@/platform/storage';
import { waitForSessionQueue } from './sessionQueue';

const SECRET_FIELDS = ['access_token', 'refresh_token'];
const AUTH_REQUEST_TIMEOUT = 30_000;
const SESSION_READ_TIMEOUT = 10_000;

function parseRecord(text: string | null): Record<string, unknown> | null {
  try {
    const value = JSON.parse(text ?? '{}');
    return value && typeof value === 'object' && !Array.isArray(value) ? value : null;
  } catch {
    return null;
  }
}

async function storeUnsplit(key: string, text: string) {
  // Older details must not be read together with what is written now.
  await sessionDetailsStorage.removeItem(key).catch(() => {});
  await secureStorage.setItem(key, text);
}

/** Keeps the tokens of a session in the secure storage and the rest of it beside them. */
export const hybridStorageAdapter: KeyValueStore = {
  async getItem(key) {
    const [secret, details] = await Promise.all([
      secureStorage.getItem(key),
      sessionDetailsStorage.getItem(key),
    ]);
    if (secret === null && details === null) return null;
    const secretRecord = parseRecord(secret);
    const detailsRecord = parseRecord(details);
    if (secretRecord && detailsRecord) return JSON.stringify({ ...detailsRecord, ...secretRecord });
    return details ?? secret;
  },

  async setItem(key, text) {
    const record = parseRecord(text);
    if (!record) return storeUnsplit(key, text);
    const fields = Object.entries(record);
    const selectFields = (isSecret: boolean) =>
      JSON.stringify(
        Object.fromEntries(fields.filter(([name]) => SECRET_FIELDS.includes(name) === isSecret)),
      );
    try {
      await Promise.all([
        secureStorage.setItem(key, selectFields(true)),
        sessionDetailsStorage.setItem(key, selectFields(false)),
      ]);
    } catch {
      await storeUnsplit(key, text);
    }
  },

  async removeItem(key) {
    await Promise.all([secureStorage.removeItem(key), sessionDetailsStorage.removeItem(key)]);
  },
};

/**
 * Whoever needs the session waits while it is being renewed, so a renewal that never ends would hold up every request.
 * What the service answers is put so that the client draws no wrong conclusion from it.
 */
const authFetch: typeof fetch = (input, init) =>
  withAbortTimeout(AUTH_REQUEST_TIMEOUT, async (signal) => {
    const response = await fetch(input, { ...init, signal });
    const url = String(input);
    if (!url.includes('/token?')) return response;
    // Too many requests are no refusal of the session, which the client would forget. After a 503 it tries again.
    if (response.status === 429 && url.includes('refresh_token')) return new Response(null, { status: 503 });
    if (!response.ok) return response;
    // By the service's clock. Without it, the client counts the session's time from the device's own present.
    const { expires_at: _, ...session } = await response.json();
    return new Response(JSON.stringify(session), { status: response.status, headers: response.headers });
  });

const { AUTH_SERVICE_URL: authServiceUrl, AUTH_PUBLIC_KEY: publicKey } = settings;
const storageKey = `sb-${new URL(authServiceUrl).hostname.split('.')[0]}-auth-token`;

const clientOptions: ConstructorParameters<typeof AuthClient>[0] = {
  url: `${authServiceUrl}/auth/v1`,
  headers: { apikey: publicKey, Authorization: `Bearer ${publicKey}` },
  storageKey,
  storage: hybridStorageAdapter,
  autoRefreshToken: true,
  persistSession: true,
  // Sign-in links are read by signInLinks.ts.
  detectSessionInUrl: false,
  flowType: 'implicit',
  fetch: authFetch,
};

/** The sign-in service. The client for files is read with the first upload (data/fileStorage.ts). */
export const supabase = { auth: new AuthClient(clientOptions) };

/**
 * Asks for the page on which to sign in with an account elsewhere. On Android any app may claim the link that leads back
 * from there, so it brings a code that only this device can redeem. Links in e-mails bring the session itself: they may
 * be opened on another device.
 */
export async function getProviderSignInUrl(provider: 'google' | 'apple', redirectTo: string) {
  // A sign-out that is still under way would forget what redeems the code.
  await waitForSessionQueue();
  const client = new AuthClient({ ...clientOptions, flowType: 'pkce', skipAutoInitialize: true });
  return client.signInWithOAuth({ provider, options: { redirectTo, skipBrowserRedirect: true } });
}

/** Removes the stored session without asking the service. */
export const forgetStoredSession = (): Promise<void> => hybridStorageAdapter.removeItem(storageKey);

/** Takes the stored session off the device. Its token can still tell the services. */
export async function takeStoredToken(): Promise<string | null> {
  const session = parseRecord(await hybridStorageAdapter.getItem(storageKey).catch(() => null));
  await forgetStoredSession().catch(() => {});
  return (session?.access_token as string | undefined) ?? null;
}

/** The current session, or null. Raises when there is one whose token has expired and can't be renewed just now. */
export async function getSession(): Promise<Session | null> {
  const { data, error } = await withTimeout(SESSION_READ_TIMEOUT, supabase.auth.getSession());
  if (error && isAuthRetryableFetchError(error)) throw error;
  return data.session;
}

export async function getAccessToken(): Promise<string | null> {
  try {
    return (await getSession())?.access_token ?? null;
  } catch (error) {
    console.warn('The session could not be read:', error instanceof Error ? error.message : error);
    return null;
  }
}

// However many requests fail on a session that is over, only the first ends it.
let redirectHandler: (() => void) | null = null;
let isLatched = false;

export function setAuthRedirectHandler(handler: () => void): void {
  redirectHandler = handler;
}

export function emitAuthRedirect(): void {
  if (isLatched || !redirectHandler) return;
  isLatched = true;
  try {
    redirectHandler();
  } catch {
    // The request that came here reports its own failure.
  }
}

export function resetAuthRedirectLatch(): void {
  isLatched = false;
}
