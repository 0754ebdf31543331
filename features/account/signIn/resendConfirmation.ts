/*
 * Requests another verification email whose link leads back to `auth/callback`, and calls
 * `markLinkRequested` only after the request succeeded.
 */
import { send } from '@/core/requests/request';
import { markLinkRequested } from '@/core/session/linkRequest';
import { createAppUrl } from '@/platform/appUrl';

export async function resendConfirmation(email: string): Promise<void> {
  await send('POST', '/auth/send-verification', { email, redirectTo: createAppUrl('auth/callback') });
  await markLinkRequested();
}
