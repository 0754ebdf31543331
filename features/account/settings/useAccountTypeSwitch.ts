import { useAction } from '@/core/loading/useAction';
import { elevateAccount } from '@/core/session/accountApi';
import { useAuthStore } from '@/core/session/authStore';
import { alert, confirm } from '@/platform/dialog';

const questions = {
  BUYER: {
    title: 'Switch to Personal Account?',
    message:
      'Your dealer tools will be hidden until you switch back. Your business details and verification are kept.',
    action: 'Switch',
  },
  DEALER: {
    title: 'Create Partner Account?',
    message:
      'One business login with Dealer, Delivery, Inspection and Warranty add-ons. Finance providers must contact the team directly. Dealer features unlock after business verification.',
    action: 'Create',
  },
};

/** Makes a private account a business one, or the other way round, once its owner has said so. */
export function useAccountTypeSwitch() {
  const { busy, run } = useAction({
    title: 'Could not change your account type',
    failure: 'Please try again.',
  });

  async function switchAccountType(newRole: 'BUYER' | 'DEALER') {
    if (!(await confirm(questions[newRole]))) return;
    const isSwitched = await run(async () => {
      await elevateAccount(newRole);
      // The dashboard that waits for the partner agreement isn't for a private person.
      if (newRole === 'BUYER') useAuthStore.getState().setPostLoginRedirect(null);
      await useAuthStore.getState().initializeAuth();
      // Without the new profile the app would go on with the old account type. Trying again does no harm.
      const { accountRole } = useAuthStore.getState();
      if ((accountRole === 'dealer') !== (newRole === 'DEALER')) throw new Error();
    });
    if (!isSwitched) return;
    const { setRole, setPostLoginRedirect } = useAuthStore.getState();
    setRole(newRole === 'DEALER' ? 'dealer' : 'buyer');
    if (newRole === 'BUYER') {
      await alert({
        title: 'Account updated',
        message: 'Your account is now set up as a Personal Account.',
      });
    } else {
      // The partner agreement takes the place of every screen first.
      setPostLoginRedirect({ name: 'PartnerDashboard' });
    }
  }

  return { busy, switchAccountType };
}
