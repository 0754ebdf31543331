import { request } from '@/core/request';

const path = '/users/me/address-verification';

/** Has a code sent to the account's e-mail address, which confirms that the person lives here. */
export const startAddressVerification = (address: string) =>
  request<{ message?: string } | undefined>('POST', `${path}/start`, { address });

export const confirmAddressVerification = (code: string) => request('POST', `${path}/confirm`, { code });
