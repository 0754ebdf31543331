import '@/platform/randomValues';
import { AuthClient, isAuthRetryableFetchError, type Session } from '@supabase/auth-js';
import { withAbortTimeout, withTimeout } from '@/core/requests/timeouts';
import { settings } from '@/core/settings';
import { secureStorage } from '@/platform/secureStorage';
import { sessionDetailsStorage } from '@/platform/sessionDetailsStorage';
import type { KeyValueStore } from '@/platform/storage';
import { waitForSessionQueue } from './sessionQueue';

const SECRET_FIELDS = ['access_token', 'refresh_token', 'provider_token', 'provider_refresh_token'];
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
  // Delete the previous details, because `getItem` could still return them.
  await sessionDetailsStorage.removeItem(key).catch(() => {});
  await secureStorage.setItem(key, text);
}

/**
 * Stores the access token and refresh token of a session in `secureStorage`, and its other fields in
 * `sessionDetailsStorage`. If that fails, stores everything in `secureStorage`.
 */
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
 * Adds a timeout, because API requests wait while the session is renewed. Also changes two responses that `auth-js`
 * would misinterpret.
 */
const authFetch: typeof fetch = (input, init) =>
  withAbortTimeout(AUTH_REQUEST_TIMEOUT, async (signal) => {
    const response = await fetch(input, { ...init, signal });
    const url = String(input);
    if (!url.includes('/token?')) return response;
    // After a 429 (too many requests), `auth-js` may delete the session. After a 503, it tries again.
    if (response.status === 429 && url.includes('refresh_token')) return new Response(null, { status: 503 });
    if (!response.ok) return response;
    // `expires_at` uses the server's clock. Without it, `auth-js` calculates the expiry with the device's clock.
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
  // `signInLinks.ts` handles sign-in links.
  detectSessionInUrl: false,
  flowType: 'implicit',
  fetch: authFetch,
};

/** The client of the auth service. The client for file uploads is in `data/fileStorage.ts`. */
export const supabase = { auth: new AuthClient(clientOptions) };

/**
 * Uses PKCE: another Android app could register for the redirect URL and read the code in it, but the code only works
 * in this app. After an emailed link, the redirect URL contains the session itself, because the link may be opened on
 * another device.
 */
export async function getProviderSignInUrl(provider: 'google' | 'apple', redirectTo: string) {
  // A running sign-out would delete the PKCE verifier, without which the code doesn't work.
  await waitForSessionQueue();
  const client = new AuthClient({ ...clientOptions, flowType: 'pkce', skipAutoInitialize: true });
  return client.signInWithOAuth({ provider, options: { redirectTo, skipBrowserRedirect: true } });
}

/** Deletes the session from the device only. */
export const forgetStoredSession = (): Promise<void> => hybridStorageAdapter.removeItem(storageKey);

/** Deletes the session from the device and returns its access token, which the sign-out requests still need. */
export async function takeStoredToken(): Promise<string | null> {
  const session = parseRecord(await hybridStorageAdapter.getItem(storageKey).catch(() => null));
  await forgetStoredSession().catch(() => {});
  return (session?.access_token as string | undefined) ?? null;
}

/**
 * Returns the current session or null. Throws if reading it fails or takes too long, or if its token has expired and
 * can't be renewed at the moment.
 */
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

// Several requests may fail because the session has ended. Only the first one calls `redirectHandler`.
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
    // The failed request throws its own error.
  }
}

export function resetAuthRedirectLatch(): void {
  isLatched = false;
}
