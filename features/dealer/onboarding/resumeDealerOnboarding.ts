import { elevateAccount } from '@/core/session/accountApi';
import { useAuthStore } from '@/core/session/authStore';
import { continueAsDealer } from '@/data/dealership/continueAsDealer';
import { getMyCapabilities, getPartnerProfile } from '@/data/services/servicesApi';

export interface DealerOnboardingState {
  /** Set where there is nothing left to ask: "back" for a verified dealership, else its verification. */
  leadsOn?: 'back' | 'verification';
  /** What a provider of services has told before. */
  businessName: string;
  phone: string;
}

const nothing = { businessName: '', phone: '' };

/** Finds out how far this account has come on its way to a dealership, and gives it back its role. */
export async function resumeDealerOnboarding(): Promise<DealerOnboardingState> {
  const { user, accountRole } = useAuthStore.getState();
  if (user?.isVerified) {
    if (accountRole !== 'dealer') {
      await elevateAccount('DEALER');
      await continueAsDealer({ name: 'Tabs', params: { screen: 'DealerHome' } });
    }
    return { ...nothing, leadsOn: 'back' };
  }
  const { role, dealerProfile } = await getPartnerProfile();
  if (dealerProfile) {
    if (role !== 'DEALER' || accountRole !== 'dealer') {
      await elevateAccount('DEALER');
      await continueAsDealer({ name: 'DealerKYC' });
    }
    return { ...nothing, leadsOn: 'verification' };
  }
  if (role !== 'CONTRACTOR') return nothing;
  const { profile } = await getMyCapabilities();
  return { businessName: profile?.businessName ?? '', phone: profile?.phone ?? '' };
}
