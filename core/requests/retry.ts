import { ApiError, isSessionEndedError } from './apiClient';

/** Whether nothing has been done. Any other failure leaves open what became of the request. */
export const isRefusal = (error: unknown): boolean =>
  isSessionEndedError(error) ||
  (error instanceof ApiError && error.status !== undefined && error.status >= 400 && error.status < 500);

/** For what may be done twice: where the answer is lost, it's asked for again. */
export const retryUnlessRefused = <T>(sendRequest: () => Promise<T>): Promise<T> =>
  sendRequest().catch((error) => (isRefusal(error) ? Promise.reject(error) : sendRequest()));
