/*
 * Fetches the damage records of a listing or of an auction. Both requests go through `readDamage`,
 * which rejects unless the answer is an array, so callers can take an empty array as "no records".
 */
import { pathSegment } from '@/core/apiClient';
import { request } from '@/core/request';
import type { DamageRecord } from './damagePins';

async function readDamage(path: string): Promise<DamageRecord[]> {
  const records = await request<DamageRecord[]>('GET', path);
  // Anything else must not pass for "no damage".
  return Array.isArray(records) ? records : Promise.reject(new Error());
}

export const getDamage = (listingId: string) => readDamage(`/damage/${pathSegment(listingId)}`);

export const getAuctionDamage = (auctionId: string) =>
  readDamage(`/auctions/${pathSegment(auctionId)}/damage`);
