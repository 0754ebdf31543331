import { ApiError, isSessionEndedError } from './apiClient';

/**
 * Whether the server has rejected the request or the session has ended. After other errors, the request may have
 * succeeded.
 */
export const isRefusal = (error: unknown): boolean =>
  isSessionEndedError(error) ||
  (error instanceof ApiError && error.status !== undefined && error.status >= 400 && error.status < 500);

/** Repeats a failed request once, unless `isRefusal` applies. Only for requests that can safely be sent twice. */
export const retryUnlessRefused = <T>(sendRequest: () => Promise<T>): Promise<T> =>
  sendRequest().catch((error) => (isRefusal(error) ? Promise.reject(error) : sendRequest()));
