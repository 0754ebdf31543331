/*
 * Asks the user to confirm the creation of a partner account, and passes on the answer of the
 * dialog.
 */
import { useAuthStore } from '@/core/session/authStore';
import { confirm } from '@/platform/dialog';

export function confirmPartnerAccount(): Promise<boolean> {
  // Read once through `getState`, as this is a plain function and not a hook. Only the
  // `contractor` role sees the added warning about jobs and quotes.
  const isProvider = useAuthStore.getState().accountRole === 'contractor';
  const message =
    'One business login with Dealer, Delivery, Inspection and Warranty add-ons. Finance providers must contact the team directly. Dealer features unlock after business verification.';
  const warning =
    'Until then, you won’t get new jobs and customers can’t accept your quotes. You can’t switch back to your current account type.';
  return confirm({
    title: 'Create Partner Account?',
    message: isProvider ? `${message} ${warning}` : message,
    action: 'Create',
  });
}
