import { request } from '@/core/requests/request';
import { getPayoutStatus } from '@/data/payments/payoutAccount';

/** The seller needs a Stripe account or bank details to receive a bonus. */
export async function hasPayoutMethod(): Promise<boolean> {
  if ((await getPayoutStatus()).onboardingComplete) return true;
  const { bankAccountNumber } = await request<{ bankAccountNumber?: string | null }>('GET', '/users/me');
  return Boolean(bankAccountNumber);
}
