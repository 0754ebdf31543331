import { send } from '@/core/requests/request';
import { awaitLink } from '@/core/session/awaitedLink';
import { returnAddress } from '@/platform/returnAddress';

/** Has the e-mail that confirms a new address sent once more. */
export async function resendConfirmation(email: string): Promise<void> {
  await send('POST', '/auth/send-verification', { email, redirectTo: returnAddress('auth/callback') });
  await awaitLink();
}
