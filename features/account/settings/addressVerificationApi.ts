import { send } from '@/core/requests/request';

const path = '/users/me/address-verification';

/** Has a code sent to the account's e-mail address, which confirms that the person lives here. */
export const startAddressVerification = (address: string) =>
  send<{ message?: string }>('POST', `${path}/start`, { address });

export const confirmAddressVerification = (code: string) => send('POST', `${path}/confirm`, { code });
