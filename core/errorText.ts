const sentences: Record<string, string> = {
  OFFLINE: 'You’re offline. Check your connection and try again.',
  REQUEST_TIMEOUT: 'That took too long. Check your connection and try again.',
  NO_SESSION: 'Please sign in to continue.',
  AUTH_REDIRECT: 'Your session has ended. Please sign in again.',
};
const UNREACHABLE = 'Velostra can’t be reached just now. Check your connection and try again.';

/** What a person reads about a failure: the server's own words, or a sentence where there are none. */
export function errorText(error: unknown, fallback = 'Something went wrong. Please try again.'): string {
  const message = error instanceof Error ? error.message.trim() : '';
  // The sign-in service's client tells of a lost connection in a developer's words.
  if (error instanceof Error && error.name === 'AuthRetryableFetchError') return UNREACHABLE;
  if (!message || message === 'INVALID_API_RESPONSE') return fallback;
  return sentences[message] ?? message;
}
