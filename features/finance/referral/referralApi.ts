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

/** A buyer's wish to hear about finance for a vehicle. */
interface FinanceReferral {
  listingId: string;
  providerId: string;
  providerVersion: number;
  fullName: string;
  email: string;
  phone: string;
  consent: true;
  /** The same for a referral that is sent again unchanged. */
  requestId: string;
}

/** What finance there is for a listing, and from whom. */
export const getFinanceAvailability = (listingId: string): Promise<FinanceReferralAvailability> =>
  request<FinanceReferralAvailability>('GET', `/finance/referrals/listing/${pathSegment(listingId)}`).catch(
    rethrowAs('Could not check finance availability. Please retry.'),
  );

/** Notes the buyer's wish. Gives the address at which they apply. */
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
