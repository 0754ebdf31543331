import { send } from '@/core/requests/request';

const path = '/users/me/address-verification';

/** Sends a code to the user's email address. */
export const startAddressVerification = (address: string) =>
  send<{ message?: string }>('POST', `${path}/start`, { address });

export const confirmAddressVerification = (code: string) => send('POST', `${path}/confirm`, { code });
