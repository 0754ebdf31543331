import { apiClient } from '@/core/apiClient';
import { returnAddress } from '@/platform/returnAddress';

/** Has the e-mail that confirms a new address sent once more. */
export const resendConfirmation = (email: string) =>
  apiClient('/auth/send-verification', {
    method: 'POST',
    body: JSON.stringify({ email, redirectTo: returnAddress('auth/callback') }),
  });
