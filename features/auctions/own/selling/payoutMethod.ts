import { request } from '@/core/requests/request';
import { getPayoutStatus } from '@/data/payments/payoutAccount';

/** Whether a seller's bonus has anywhere to go: an account at the payment provider, or bank details in its stead. */
export async function hasPayoutMethod(): Promise<boolean> {
  if ((await getPayoutStatus()).onboardingComplete) return true;
  const { bankAccountNumber } = await request<{ bankAccountNumber?: string | null }>('GET', '/users/me');
  return Boolean(bankAccountNumber);
}
