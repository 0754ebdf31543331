import { pathSegment } from '@/core/requests/apiClient';
import { request, send } from '@/core/requests/request';
import type { ApiListing } from '@/data/listings/apiListing';

/** A listing by its id or its slug. */
export const getVehicle = (id: string) => request<ApiListing>('GET', `/listings/${pathSegment(id)}`);

interface SellerPhone {
  phone: string | null;
  phoneAvailable: boolean;
}

/** The seller's number, or null where the seller keeps it. */
export async function getSellerPhone(sellerId: string, listingId: string): Promise<string | null> {
  const { phone, phoneAvailable } = await request<SellerPhone>(
    'GET',
    `/sellers/${pathSegment(sellerId)}/phone?listingId=${encodeURIComponent(listingId)}`,
  );
  return phoneAvailable ? phone : null;
}

export const reportCall = (listingId: string) => send('POST', '/dealers/leads/activity/call', { listingId });

/** Whether the buyer of this vehicle can apply for finance. */
export const getFinanceEnabled = async (listingId: string): Promise<boolean> =>
  (await request<{ enabled?: boolean }>('GET', `/finance/referrals/listing/${pathSegment(listingId)}`))
    .enabled === true;
