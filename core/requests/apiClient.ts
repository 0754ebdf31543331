import { emitAuthRedirect, getAccessToken, getSession } from '@/core/session/authClient';
import { createSessionGuard } from '@/core/session/sessionCleanup';
import { settings } from '@/core/settings';
import { isOnline } from './networkMonitor';
import { syncServerClock } from './serverClock';
import { withAbortTimeout, withTimeout } from './timeouts';

const DEFAULT_TIMEOUT = 10_000;
/** How long reading a response body may take, in milliseconds. */
const READING_TIMEOUT = { GET: 180_000, others: 60_000 };

interface Pagination {
  total?: number;
  totalPages?: number;
  hasMore?: boolean;
  nextCursor?: string | null;
}

export interface ApiEnvelope<T> {
  success: boolean;
  data: T;
  pagination?: Pagination;
  /** The API may return `meta` instead of `pagination`. */
  meta?: Pagination;
}

type ApiErrorCode = 'NO_SESSION' | 'AUTH_REDIRECT' | 'REQUEST_TIMEOUT' | 'OFFLINE' | 'INVALID_API_RESPONSE';

/** A failed request. `message` is a text, usually from the server, or an `ApiErrorCode`. */
export class ApiError extends Error {
  readonly status?: number;

  constructor(message: ApiErrorCode | (string & {}), status?: number) {
    super(message);
    this.name = 'ApiError';
    this.status = status;
  }
}

/** Whether the request failed because there was no session, or because the session has ended. */
export const isSessionEndedError = (error: unknown): boolean =>
  error instanceof ApiError && (error.message === 'AUTH_REDIRECT' || error.message === 'NO_SESSION');

export function rethrowUnlessNotFound(error: unknown): null {
  if (error instanceof ApiError && error.status === 404) return null;
  throw error;
}

export interface ApiOptions extends Omit<RequestInit, 'headers' | 'signal'> {
  headers?: Record<string, string>;
  timeoutMs?: number;
}

const SESSION_FREE_PATHS = [
  '/auth/supabase-session',
  '/auth/send-verification',
  '/auth/logout',
  '/users/sync',
  '/dvla/lookup',
];

const GUEST_PATHS: Record<string, RegExp[]> = {
  GET: [
    /^\/warranties\/orders\/[0-9a-f-]{36}$/,
    /^\/finance\/referrals\/listing\/[^/?]+$/,
    /^\/listings(\?.*)?$/,
    /^\/listings\/(featured|facets\/makes|valuation)(\?.*)?$/,
    /^\/listings\/(?!stats|performance|earnings|retail-conversion-candidate|my\b)[^/?]+(\?.*)?$/,
    /^\/damage\/[^/?]+(\?.*)?$/,
    /^\/sellers\/.*$/,
    /^\/profiles\/[^/?]+(\/reviews(\/given)?)?(\?.*)?$/,
    /^\/blog([/?].*)?$/,
    /^\/marketing-popup(\?.*)?$/,
    /^\/health([/?].*)?$/,
  ],
  POST: [
    /^\/warranties\/quotes$/,
    /^\/warranties\/orders\/[0-9a-f-]{36}\/checkout$/,
    /^\/finance\/referrals$/,
    /^\/ai\/(search|chat|report)$/,
    /^\/analytics\/(event|problem-report|heartbeat)$/,
  ],
};

export function isGuestReadable(path: string, method = 'GET'): boolean {
  return (GUEST_PATHS[method.toUpperCase()] ?? []).some((pattern) => pattern.test(path));
}

/** Replaces an invalid id in a path. `encodeURIComponent` never returns this character. */
const MISSING_SEGMENT = '\0';

/** Encodes an id or slug as one segment of a path. `apiClient` rejects a path with an invalid id. */
export function pathSegment(id: string): string {
  // `fetch` may resolve dot segments even if they are encoded, which would lead to another endpoint.
  return !id || id === '.' || id === '..' ? MISSING_SEGMENT : encodeURIComponent(id);
}

let writeRequestCount = 0;
/** The number of requests other than GET that `apiClient` has sent so far, apart from heartbeats. */
export const getWriteRequestCount = () => writeRequestCount;

const send = (path: string, { timeoutMs = DEFAULT_TIMEOUT, ...init }: ApiOptions): Promise<Response> =>
  withAbortTimeout(timeoutMs, async (signal) => {
    const sentAt = Date.now();
    // The heartbeat is sent in the background, not by a user's action.
    if (init.method !== 'GET' && path !== '/analytics/heartbeat') writeRequestCount += 1;
    try {
      const response = await fetch(settings.API_BASE_URL + path, { ...init, signal });
      syncServerClock(response, sentAt);
      return response;
    } catch (error) {
      if (signal.aborted) throw new ApiError('REQUEST_TIMEOUT');
      throw isOnline() ? error : new ApiError('OFFLINE');
    }
  });

async function readBody(response: Response, method: string): Promise<unknown> {
  if (response.status === 204 || response.status === 205 || method === 'HEAD') return undefined;
  const timeout = method === 'GET' ? READING_TIMEOUT.GET : READING_TIMEOUT.others;
  const text = await withTimeout(timeout, response.text()).catch((cause) => {
    throw cause.message === 'REQUEST_TIMEOUT' ? cause : new Error('Fetch failed', { cause });
  });
  if (!text.trim()) return undefined;
  try {
    return JSON.parse(text);
  } catch {
    throw new ApiError('INVALID_API_RESPONSE', response.status);
  }
}

const isNonEmptyText = (value: unknown): value is string => typeof value === 'string' && value.trim() !== '';

async function readErrorMessage(response: Response): Promise<string> {
  const text = await withTimeout(READING_TIMEOUT.others, response.text()).catch(() => '');
  let body: unknown = text;
  try {
    body = JSON.parse(text);
  } catch {
    // Some error responses are plain text.
  }
  if (isNonEmptyText(body)) return body;
  const { message, error, details, reason } = (body || {}) as Record<string, unknown>;
  if (Array.isArray(message) && message.length > 0) return message.join(', ');
  return (
    [message, error, details, reason].find(isNonEmptyText) ??
    (response.statusText || `HTTP ${response.status}`)
  );
}

function isAuthFailure(status: number, message: string): boolean {
  if (status === 401) return true;
  return status === 403 && /csrf|not authenticated|session invalid|please log in/i.test(message);
}

/** Returns null if the request needs no session and none is available. */
async function findToken(path: string, method: string): Promise<string | null> {
  const isPublic =
    SESSION_FREE_PATHS.some((prefix) => path.startsWith(prefix)) || isGuestReadable(path, method);
  if (isPublic) return getAccessToken();
  const session = await getSession().catch(() => {
    throw new ApiError(isOnline() ? 'REQUEST_TIMEOUT' : 'OFFLINE');
  });
  if (!session?.access_token) throw new ApiError('NO_SESSION');
  return session.access_token;
}

/**
 * Sends a request and returns the parsed body of the response, or undefined if it's empty. `path` includes the query.
 * If the server rejects the current session's access token, a signed-in user is signed out.
 */
export async function apiClient<T = unknown>(path: string, options: ApiOptions = {}): Promise<T> {
  if (path.includes(MISSING_SEGMENT)) throw new Error('This record has no valid id.');
  const method = (options.method ?? 'GET').toUpperCase();
  const isSameSession = createSessionGuard();
  // A caller's own Authorization header wins.
  const token = options.headers?.Authorization ? null : await findToken(path, method);
  const response = await send(path, {
    ...options,
    method,
    headers: {
      ...(options.body instanceof FormData ? {} : { 'Content-Type': 'application/json' }),
      ...(token ? { Authorization: `Bearer ${token}` } : {}),
      ...options.headers,
    },
  });
  if (response.ok) {
    const body = (await readBody(response, method)) as T;
    // If the session has ended during the request, the caller must not continue as the next user.
    const isPublicResponse = !token || (method === 'GET' && isGuestReadable(path));
    if (isPublicResponse || isSameSession()) return body;
    throw new ApiError('AUTH_REDIRECT');
  }

  const message = await readErrorMessage(response);
  if (!isAuthFailure(response.status, message)) throw new ApiError(message, response.status);
  if (!token) throw new ApiError('NO_SESSION', response.status);
  // The user may have signed in again since the request was sent. Only end the session that was rejected.
  if ((await getAccessToken()) === token) emitAuthRedirect();
  throw new ApiError('AUTH_REDIRECT', response.status);
}
