import { type ApiEnvelope, apiClient } from './apiClient';

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/**
 * Sends a record or a form to the marketplace, and gives what the reply holds under `data`. For the few replies that
 * hold more, or hold it elsewhere, there is `apiClient`.
 */
export async function request<T = void>(method: Method, path: string, body?: object): Promise<T> {
  const reply = await apiClient<ApiEnvelope<T> | undefined>(path, {
    method,
    ...(body && { body: body instanceof FormData ? body : JSON.stringify(body) }),
  });
  return reply?.data as T;
}
