import { request } from '@/core/requests/request';

/** The account at the payment provider to which payouts go. */
interface PayoutAccountStatus {
  accountId?: string;
  payoutsEnabled: boolean;
  onboardingComplete: boolean;
}

export const getPayoutStatus = () => request<PayoutAccountStatus>('GET', '/users/stripe-connect/status');
