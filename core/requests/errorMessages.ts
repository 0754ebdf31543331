export const SESSION_ENDED_MESSAGE = 'Your session has ended. Please sign in again.';

const messagesByCode: Record<string, string> = {
  OFFLINE: 'You’re offline. Check your connection and try again.',
  REQUEST_TIMEOUT: 'That took too long. Check your connection and try again.',
  NO_SESSION: 'Please sign in to continue.',
  AUTH_REDIRECT: SESSION_ENDED_MESSAGE,
};
/** How error messages of `fetch` begin on phones and in browsers when the connection fails. */
const CONNECTION_ERROR = /^(fetch failed|failed to fetch|load failed|networkerror|network request failed)/i;
const PROGRAMMING_ERROR = /^(Type|Reference|Range|Syntax)Error$/;
const UNREACHABLE_MESSAGE = 'Can’t reach Velostra. Check your connection and try again.';

/** Returns the message to show to the user, or `fallback` if the error has no message that is meant for users. */
export function getErrorMessage(
  error: unknown,
  fallback = 'Something went wrong. Please try again.',
): string {
  const message = error instanceof Error ? error.message.trim() : '';
  const name = (error as Error | null)?.name ?? '';
  // `auth-js` reports network errors as `AuthRetryableFetchError`.
  if (CONNECTION_ERROR.test(message) || name === 'AuthRetryableFetchError') return UNREACHABLE_MESSAGE;
  // A proxy may respond with an HTML page, which begins with "<".
  if (
    !message ||
    message === 'INVALID_API_RESPONSE' ||
    message.startsWith('<') ||
    PROGRAMMING_ERROR.test(name)
  ) {
    return fallback;
  }
  return messagesByCode[message] ?? message;
}

/** Whether a request got no complete response. The server may still have processed it. */
export const isNetworkError = (error: unknown): boolean =>
  error instanceof Error &&
  (CONNECTION_ERROR.test(error.message) ||
    ['OFFLINE', 'REQUEST_TIMEOUT'].includes(error.message) ||
    isNetworkError(error.cause));

export const OUTCOME_UNKNOWN_MESSAGE =
  'This may have gone through. Check your connection, then see if it has before you try again.';

/**
 * For `catch`: throws an error that `isNetworkError` doesn't recognise. For requests that certainly changed nothing, or
 * can be repeated safely.
 */
export const rethrowAsPlainError = (error: unknown) => Promise.reject(new Error(getErrorMessage(error, '')));

/** For `catch`: replaces the error message. */
export const rethrowAs = (message: string) => (cause: unknown) =>
  Promise.reject(new Error(message, { cause }));

/** For `catch`: replaces the error message of `INVALID_API_RESPONSE` only. */
export const rethrowInvalidResponseAs = (message: string) => (error: Error) =>
  Promise.reject(error.message === 'INVALID_API_RESPONSE' ? new Error(message) : error);
