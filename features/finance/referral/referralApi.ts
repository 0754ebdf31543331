import { pathSegment } from '@/core/requests/apiClient';
import { rethrowAs } from '@/core/requests/errorMessages';
import { request } from '@/core/requests/request';
import { settings } from '@/core/settings';
import { isSecureUrl } from '@/platform/safeUrl';

export interface FinanceProvider {
  id: string;
  version: number;
  name: string;
  disclosure: string;
  applicationUrl: string;
}

interface FinanceReferralAvailability {
  enabled: boolean;
  title: string;
  provider?: FinanceProvider | null;
}

interface FinanceReferral {
  listingId: string;
  providerId: string;
  providerVersion: number;
  fullName: string;
  email: string;
  phone: string;
  consent: true;
  /** If the user sends an unchanged form again, the id stays the same, so that the server records only one referral. */
  requestId: string;
}

export const getFinanceAvailability = (listingId: string): Promise<FinanceReferralAvailability> =>
  request<FinanceReferralAvailability>('GET', `/finance/referrals/listing/${pathSegment(listingId)}`).catch(
    rethrowAs('Could not check finance availability. Please retry.'),
  );

/** Sends the referral, and returns the URL of the provider's application page. */
export async function sendFinanceReferral(
  referral: FinanceReferral,
  { applicationUrl }: FinanceProvider,
): Promise<string> {
  const headers = { 'X-CSRF-Token': settings.FINANCE_SENDER };
  const { redirectUrl } = await request<{ redirectUrl: string }>('POST', '/finance/referrals', referral, {
    headers,
  });
  if (redirectUrl !== applicationUrl || !isSecureUrl(redirectUrl)) {
    throw new Error('Could not verify the finance provider link. Please contact the team.');
  }
  return redirectUrl;
}
