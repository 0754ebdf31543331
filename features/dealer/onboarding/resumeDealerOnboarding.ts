import { elevateAccount } from '@/core/session/accountApi';
import { useAuthStore } from '@/core/session/authStore';
import { continueAsDealer } from '@/data/dealership/continueAsDealer';
import { getMyCapabilities, getPartnerProfile } from '@/data/services/servicesApi';

export interface DealerOnboardingState {
  /** Set where there is nothing left to ask: "back" for a verified dealership, else its verification. */
  nextStep?: 'back' | 'verification';
  /** What a provider of services has told before. */
  businessName: string;
  phone: string;
}

const emptyState = { businessName: '', phone: '' };

/** Finds out how far this account has come on its way to a dealership, and gives it back its role. */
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
