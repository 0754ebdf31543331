import { pathSegment } from '@/core/requests/apiClient';
import { saying } from '@/core/requests/errorText';
import { request } from '@/core/requests/request';
import { settings } from '@/core/settings';
import { isSafePage } from '@/platform/safeAddress';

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
    saying('Could not check finance availability. Please retry.'),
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
  if (redirectUrl !== applicationUrl || !isSafePage(redirectUrl)) {
    throw new Error('Could not verify the finance provider link. Please contact the team.');
  }
  return redirectUrl;
}
