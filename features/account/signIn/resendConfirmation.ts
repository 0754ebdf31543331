import { send } from '@/core/requests/request';
import { returnAddress } from '@/platform/returnAddress';

/** Has the e-mail that confirms a new address sent once more. */
export const resendConfirmation = (email: string) =>
  send('POST', '/auth/send-verification', { email, redirectTo: returnAddress('auth/callback') });
