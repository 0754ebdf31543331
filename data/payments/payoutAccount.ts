/*
 * Asks the API how far the user’s Stripe Connect payout account is set up.
 */
import { request } from '@/core/requests/request';

interface PayoutAccountStatus {
  accountId?: string;
  payoutsEnabled: boolean;
  onboardingComplete: boolean;
}

export const getPayoutAccountStatus = () =>
  request<PayoutAccountStatus>('GET', '/users/stripe-connect/status');
