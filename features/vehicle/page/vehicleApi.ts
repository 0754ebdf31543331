import { pathSegment } from '@/core/apiClient';
import { request, send } from '@/core/request';
import type { ApiListing } from '@/data/listings/apiListing';
import type { DamageRecord } from '@/features/vehicle/offered/damage/damagePins';

/** A listing by its id or its slug. */
export const getVehicle = (id: string) => request<ApiListing>('GET', `/listings/${pathSegment(id)}`);

export async function getDamage(listingId: string): Promise<DamageRecord[]> {
  const records = await request<DamageRecord[]>('GET', `/damage/${pathSegment(listingId)}`);
  // Anything else must not pass for "no damage".
  return Array.isArray(records) ? records : Promise.reject(new Error());
}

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
