import { useAction } from '@/core/loading/useAction';
import { elevateAccount } from '@/core/session/accountApi';
import { useAuthStore } from '@/core/session/authStore';
import { continueAsDealer } from '@/data/dealership/continueAsDealer';
import { confirmPartnerAccount } from '@/features/account/shared/confirmPartnerAccount';
import { alert, confirm } from '@/platform/dialog';

const confirmPersonalAccount = () =>
  confirm({
    title: 'Switch to Personal Account?',
    message:
      'Your dealer tools will be hidden until you switch back. Your business details and verification are kept.',
    action: 'Switch',
  });

/** Switches between a personal and a partner account, after asking for confirmation. */
export function useAccountTypeSwitch() {
  const { busy, run } = useAction({
    title: 'Could not change your account type',
    fallbackMessage: 'Please try again.',
  });

  async function switchAccountType(newRole: 'BUYER' | 'DEALER') {
    if (!(await (newRole === 'DEALER' ? confirmPartnerAccount() : confirmPersonalAccount()))) return;
    const isSwitched = await run(async () => {
      await elevateAccount(newRole);
      if (newRole === 'DEALER') return continueAsDealer({ name: 'PartnerDashboard' });
      const { setPostLoginRedirect, initializeAuth } = useAuthStore.getState();
      // While the partner agreement is shown, a redirect to a dealer page may still be pending. Discard it, because
      // the account is now personal.
      setPostLoginRedirect(null);
      await initializeAuth();
      // If the profile couldn't be reloaded, the app still has the old account type: ask the user to try
      // again.
      if (useAuthStore.getState().accountRole === 'dealer') throw new Error();
    });
    if (isSwitched && newRole === 'BUYER') {
      await alert({
        title: 'Account updated',
        message: 'Your account is now set up as a Personal Account.',
      });
    }
  }

  return { busy, switchAccountType };
}
