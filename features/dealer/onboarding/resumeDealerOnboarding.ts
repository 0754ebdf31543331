import { elevateAccount } from '@/core/session/accountApi';
import { useAuthStore } from '@/core/session/authStore';
import { continueAsDealer } from '@/data/dealership/continueAsDealer';
import { getMyCapabilities, getPartnerProfile } from '@/data/services/servicesApi';

export interface DealerOnboardingState {
  /** Set if the form isn't needed: "back" for a verified dealership, or else "verification". */
  nextStep?: 'back' | 'verification';
  /** `businessName` and `phone` fill in the form for service providers. They are empty for other accounts. */
  businessName: string;
  phone: string;
}

const emptyState = { businessName: '', phone: '' };

/**
 * Returns the account's next onboarding step. Restores the dealer role if the account already has a
 * dealership.
 */
export async function resumeDealerOnboarding(): Promise<DealerOnboardingState> {
  const { user, accountRole } = useAuthStore.getState();
  if (user?.isVerified) {
    if (accountRole !== 'dealer') {
      await elevateAccount('DEALER');
      await continueAsDealer({ name: 'Tabs', params: { screen: 'DealerHome' } });
    }
    return { ...emptyState, nextStep: 'back' };
  }
  const { role, dealerProfile } = await getPartnerProfile();
  if (dealerProfile) {
    if (role !== 'DEALER' || accountRole !== 'dealer') {
      await elevateAccount('DEALER');
      await continueAsDealer({ name: 'DealerKYC' });
    }
    return { ...emptyState, nextStep: 'verification' };
  }
  if (role !== 'CONTRACTOR') return emptyState;
  const { profile } = await getMyCapabilities();
  return { businessName: profile?.businessName ?? '', phone: profile?.phone ?? '' };
}
