/*
 * Checks `apiClient` against a mocked `fetch`: who may send a request, what is sent, and how
 * replies and failures turn into a result or an error. The `Response` objects are real, so their
 * bodies are actually read and parsed. The session and the online state are mocked, but
 * `clearSessionStores` is real and works with the session guard inside `apiClient`. Every test
 * starts online and signed in with `token-1`.
 */
import { emitAuthRedirect, getAccessToken, getSession } from '@/core/session/authClient';
import { clearSessionStores } from '@/core/session/sessionCleanup';
import { ApiError, apiClient, isGuestReadable, pathSegment } from './apiClient';
import { isNetworkError } from './errorMessages';
import { isOnline } from './networkMonitor';

jest.mock('@/core/session/authClient');
jest.mock('./networkMonitor');

const fetchMock = jest.spyOn(globalThis, 'fetch');
const orderId = '0b54ad5e-6b8f-4c0e-9d6e-2a1f3c4d5e6f';

/**
 * `apiClient` takes the token from `getAccessToken` for public paths and from `getSession` for
 * others, so both must agree.
 */
function signIn(token: string | null) {
  jest.mocked(getAccessToken).mockResolvedValue(token);
  const session = token ? { access_token: token } : null;
  jest.mocked(getSession).mockResolvedValue(session as Awaited<ReturnType<typeof getSession>>);
}

function mockResponse(status: number, body: string | null, statusText = '') {
  fetchMock.mockResolvedValue(new Response(body, { status, statusText }));
}

/**
 * Resolves to the error, or to the parsed body if the request succeeds. A rejection is caught at
 * once, even if a test awaits the result later.
 */
const getError = (path: string, options?: object) => apiClient(path, options).catch((error) => error);

beforeEach(() => {
  jest.clearAllMocks();
  jest.mocked(isOnline).mockReturnValue(true);
  signIn('token-1');
  mockResponse(200, '{"success":true}');
});

// `mystery` counts as a listing id, but `my` and `my-listings` don't, because the pattern excludes
// `my` before a word boundary. The pattern for warranty orders has no query part, so `?a=1` fails.
// `/blogs` fails because only `/`, `?` or the end may follow `/blog`. HEAD has no patterns of its
// own, so it's refused even where GET is allowed.
test.each([
  ['GET', '/listings?make=Ford', true],
  ['get', '/listings/mystery', true],
  ['GET', '/listings/my', false],
  ['GET', '/listings/my-listings', false],
  ['GET', '/listings/my?page=1', false],
  ['GET', '/listings/stats', false],
  ['GET', '/listings/facets/makes', true],
  ['GET', '/listings/facets/search-options', false],
  ['GET', '/listings/abc/offers', false],
  ['GET', `/warranties/orders/${orderId}`, true],
  ['GET', `/warranties/orders/${orderId}?a=1`, false],
  ['GET', '/profiles/u1/reviews/given?page=2', true],
  ['GET', '/profiles/u1/edit', false],
  ['GET', '/blogs', false],
  ['GET', '/blog/a/b', true],
  ['POST', '/ai/chat', true],
  ['POST', '/ai/chat?stream=1', false],
  ['POST', `/warranties/orders/${orderId}/checkout`, true],
  ['POST', '/listings', false],
  ['PATCH', '/listings', false],
  ['HEAD', '/listings', false],
])('guests may %s %s: %s', (method, path, expected) => {
  expect(isGuestReadable(path, method)).toBe(expected);
});

test('encodes special characters in a path segment', () => {
  expect(pathSegment('a/b?c#d é')).toBe('a%2Fb%3Fc%23d%20%C3%A9');
});

// `pathSegment` replaces these ids with a character that `apiClient` looks for first, before it
// asks for a session.
test.each(['', '.', '..', undefined])('sends no request for a record with the id %j', async (id) => {
  const errorPromise = getError(`/listings/${pathSegment(id as string)}`);
  expect(await errorPromise).toMatchObject({ message: 'This record has no valid id.' });
  expect(fetchMock).not.toHaveBeenCalled();
});

test('sends a guest’s request only to public paths, and without a token', async () => {
  signIn(null);
  expect(await getError('/users/me')).toMatchObject({ message: 'NO_SESSION' });
  expect(fetchMock).not.toHaveBeenCalled();
  await apiClient('/auth/send-verification', { method: 'POST', body: '{}' });
  // The first recorded call is the second request, as `/users/me` didn't get as far as `fetch`.
  expect(fetchMock.mock.calls[0]?.[1]?.headers).toEqual({ 'Content-Type': 'application/json' });
});

test('throws OFFLINE, not NO_SESSION, if the session can’t be renewed offline', async () => {
  jest.mocked(getSession).mockRejectedValue(new Error('fetch failed'));
  jest.mocked(isOnline).mockReturnValue(false);
  expect(await getError('/users/me')).toMatchObject({ message: 'OFFLINE' });
});

// With a form, `fetch` has to set the content type itself, because it includes the boundary
// between the parts.
test('sends the token and the caller’s headers, but no content type with a form', async () => {
  await apiClient('/users/me', { method: 'POST', body: new FormData(), headers: { 'X-Trace': '1' } });
  expect(fetchMock.mock.calls[0]?.[1]?.headers).toEqual({ Authorization: 'Bearer token-1', 'X-Trace': '1' });
});

test.each([
  ['GET', 204, null],
  ['GET', 200, '  '],
  ['HEAD', 200, 'anything'],
])('returns undefined for an empty response to %s (status %s)', async (method, status, body) => {
  mockResponse(status, body);
  expect(await apiClient('/users/me', { method })).toBeUndefined();
});

// A list in `message` is joined. Otherwise, the first non-blank text of `message`, `error`,
// `details` and `reason` wins. `null` is valid JSON without fields, so it falls through to the
// status, like an empty body. The 403 doesn't end the session, because its text has none of the
// phrases that `isAuthFailure` looks for.
test.each([
  [200, 'OK', 'INVALID_API_RESPONSE'],
  [400, '{"message":["Too short","Too old"]}', 'Too short, Too old'],
  [400, '{"message":" ","error":"Bad price"}', 'Bad price'],
  [409, '{"reason":"Sold"}', 'Sold'],
  [502, 'Bad gateway here', 'Bad gateway here'],
  [500, '', 'HTTP 500'],
  [500, 'null', 'HTTP 500'],
  [403, '{"message":"Dealers only"}', 'Dealers only'],
])('status %s with the body %s throws "%s"', async (status, body, message) => {
  mockResponse(status, body);
  const error = await getError('/users/me');
  expect(error).toBeInstanceOf(ApiError);
  expect(error).toMatchObject({ message, status });
  expect(emitAuthRedirect).not.toHaveBeenCalled();
});

test.each([
  [401, '{}'],
  [403, '{"message":"Invalid CSRF token"}'],
])('status %s with the body %s ends the session', async (status, body) => {
  mockResponse(status, body);
  expect(await getError('/users/me')).toMatchObject({ message: 'AUTH_REDIRECT', status });
  expect(emitAuthRedirect).toHaveBeenCalledTimes(1);
});

test('keeps the current session if an earlier one is rejected', async () => {
  fetchMock.mockImplementation(async () => {
    // The user signs in again while the request with `token-1` is under way. The 401 is for that
    // token, so the session with `token-2` stays.
    signIn('token-2');
    return new Response('', { status: 401 });
  });
  expect(await getError('/users/me')).toMatchObject({ message: 'AUTH_REDIRECT' });
  expect(emitAuthRedirect).not.toHaveBeenCalled();
});

test.each([
  ['POST', '/dealers/onboarding', 'AUTH_REDIRECT'],
  ['GET', '/users/me', 'AUTH_REDIRECT'],
  ['GET', '/listings?make=Ford', undefined],
])(
  'after a sign-out, returns a response to %s %s only if guests may read it',
  async (method, path, message) => {
    fetchMock.mockImplementation(async () => {
      // The request was sent with a token, so its response is only returned after this if it's a
      // GET that guests may read.
      await clearSessionStores();
      return new Response('{"success":true}');
    });
    expect(await getError(path, { method })).toMatchObject(message ? { message } : { success: true });
  },
);

test('distinguishes timeouts, lost connections and other errors', async () => {
  jest.mocked(isOnline).mockReturnValue(false);
  fetchMock.mockImplementation(
    (_, init) =>
      new Promise((_resolve, reject) => {
        init?.signal?.addEventListener('abort', () => reject(new Error('aborted')));
      }),
  );
  // The abort is checked before the online state, so a timeout is reported as such even offline.
  expect(await getError('/users/me', { timeoutMs: 5 })).toMatchObject({ message: 'REQUEST_TIMEOUT' });
  fetchMock.mockRejectedValue(new TypeError('Network request failed'));
  expect(await getError('/users/me')).toMatchObject({ message: 'OFFLINE' });
  jest.mocked(isOnline).mockReturnValue(true);
  expect(await getError('/users/me')).toMatchObject({ message: 'Network request failed' });
});

test.each([
  ['breaks off', 'GET', 'Fetch failed'],
  ['stalls', 'GET', 'REQUEST_TIMEOUT'],
  ['stalls', 'POST', 'REQUEST_TIMEOUT'],
])('a response body that %s (%s) is a network error', async (how, method, message) => {
  jest.useFakeTimers();
  // The body starts with incomplete JSON and is never closed. Unless the stream fails, only the
  // timeout ends the reading.
  const body = new ReadableStream({
    start(stream) {
      stream.enqueue(new TextEncoder().encode('{"success":'));
      if (how === 'breaks off') stream.error(new Error('java.io.EOFException'));
    },
  });
  fetchMock.mockResolvedValue(new Response(body));
  const errorPromise = getError('/users/me', { method });
  // Reading may take 180 seconds for GET, but 60 for other methods, so a stalled POST must fail
  // sooner.
  await jest.advanceTimersByTimeAsync(method === 'GET' ? 180_000 : 60_000);
  jest.useRealTimers();
  const error = await errorPromise;
  expect(error).toMatchObject({ message });
  expect(isNetworkError(error)).toBe(true);
});
