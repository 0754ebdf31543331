import { send } from '@/core/requests/request';
import { markLinkRequested } from '@/core/session/linkRequest';
import { createAppUrl } from '@/platform/appUrl';

/** Has the e-mail that confirms a new address sent once more. */
export async function resendConfirmation(email: string): Promise<void> {
  await send('POST', '/auth/send-verification', { email, redirectTo: createAppUrl('auth/callback') });
  await markLinkRequested();
}
