import { pathSegment } from '@/core/apiClient';
import { request } from '@/core/request';
import { useLoad } from '@/core/useLoad';
import type { DamageRecord } from '@/features/vehicle/offered/damage/damagePins';

async function getAuctionDamage(auctionId: string): Promise<DamageRecord[]> {
  const records = await request<DamageRecord[]>('GET', `/auctions/${pathSegment(auctionId)}/damage`);
  // Anything else must not pass for "no damage".
  return Array.isArray(records) ? records : Promise.reject(new Error());
}

/** What the seller has reported as damaged. */
export const useAuctionDamage = (auctionId: string) =>
  useLoad(() => getAuctionDamage(auctionId), { key: auctionId });
