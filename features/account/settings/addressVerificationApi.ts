import { type ApiEnvelope, apiClient } from '@/core/apiClient';

async function post<T>(step: 'start' | 'confirm', body: object): Promise<T | undefined> {
  const reply = await apiClient<ApiEnvelope<T> | undefined>(`/users/me/address-verification/${step}`, {
    method: 'POST',
    body: JSON.stringify(body),
  });
  return reply?.data;
}

/** Has a code sent to the account's e-mail address, which confirms that the person lives here. */
export const startAddressVerification = (address: string) => post<{ message?: string }>('start', { address });

export const confirmAddressVerification = (code: string) => post('confirm', { code });
