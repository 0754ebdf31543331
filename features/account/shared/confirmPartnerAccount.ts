import { useAuthStore } from '@/core/session/authStore';
import { confirm } from '@/platform/dialog';

/** Before an account becomes a business one, which a provider of services can't take back. */
export function confirmPartnerAccount(): Promise<boolean> {
  const isProvider = useAuthStore.getState().accountRole === 'contractor';
  const message =
    'One business login with Dealer, Delivery, Inspection and Warranty add-ons. Finance providers must contact the team directly. Dealer features unlock after business verification.';
  const loss =
    'Until then, your services get no new jobs, and customers can’t accept your quotes. You can’t go back to your present account.';
  return confirm({
    title: 'Create Partner Account?',
    message: isProvider ? `${message} ${loss}` : message,
    action: 'Create',
  });
}
