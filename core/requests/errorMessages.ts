/** Said of whatever was tried in a session that the server has ended. */
export const SESSION_ENDED_MESSAGE = 'Your session has ended. Please sign in again.';

const messagesByCode: Record<string, string> = {
  OFFLINE: 'You’re offline. Check your connection and try again.',
  REQUEST_TIMEOUT: 'That took too long. Check your connection and try again.',
  NO_SESSION: 'Please sign in to continue.',
  AUTH_REDIRECT: SESSION_ENDED_MESSAGE,
};
/** How phones and browsers word it that a request found no way. */
const CONNECTION_ERROR = /^(fetch failed|failed to fetch|load failed|networkerror|network request failed)/i;
/** A fault of the app's own, whose words are for whoever mends it. */
const PROGRAMMING_ERROR = /^(Type|Reference|Range|Syntax)Error$/;
const UNREACHABLE_MESSAGE = 'Can’t reach Velostra. Check your connection and try again.';

/** What a person reads about a failure: the server's own words, or a sentence where there are none. */
export function getErrorMessage(
  error: unknown,
  fallback = 'Something went wrong. Please try again.',
): string {
  const message = error instanceof Error ? error.message.trim() : '';
  const name = (error as Error | null)?.name ?? '';
  // The sign-in service's client has a name of its own for it.
  if (CONNECTION_ERROR.test(message) || name === 'AuthRetryableFetchError') return UNREACHABLE_MESSAGE;
  // A server in between answers with a page instead of words.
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

/** Whether nobody knows if a request has arrived: it may have been carried out. */
export const isNetworkError = (error: unknown): boolean =>
  error instanceof Error &&
  (CONNECTION_ERROR.test(error.message) ||
    ['OFFLINE', 'REQUEST_TIMEOUT'].includes(error.message) ||
    isNetworkError(error.cause));

/** Said of an action without an answer, on a page that loads again after it. */
export const OUTCOME_UNKNOWN_MESSAGE =
  'This may have gone through. Check your connection, then see if it has before you try again.';

/**
 * For `catch`, where it's certain that nothing was done, or that it does no harm twice: without an answer, too, it's a plain
 * failure.
 */
export const rethrowAsPlainError = (error: unknown) => Promise.reject(new Error(getErrorMessage(error, '')));

/** For `catch`: puts words of our own in place of whatever went wrong. */
export const rethrowAs = (message: string) => (cause: unknown) =>
  Promise.reject(new Error(message, { cause }));

/** The same only for an answer that can't be read. */
export const rethrowInvalidResponseAs = (message: string) => (error: Error) =>
  Promise.reject(error.message === 'INVALID_API_RESPONSE' ? new Error(message) : error);
