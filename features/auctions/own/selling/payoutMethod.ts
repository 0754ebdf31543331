import { request } from '@/core/requests/request';
import { getPayoutAccountStatus } from '@/data/payments/payoutAccount';

/** The seller needs a Stripe account or bank details to receive a bonus. */
export async function hasPayoutMethod(): Promise<boolean> {
  if ((await getPayoutAccountStatus()).onboardingComplete) return true;
  const { bankAccountNumber } = await request<{ bankAccountNumber?: string | null }>('GET', '/users/me');
  return Boolean(bankAccountNumber);
}
