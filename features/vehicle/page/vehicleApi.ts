/*
 * Sends the requests of the vehicle page. Ids that go into a path pass through `pathSegment`
 * first, while the call report carries its id in the body.
 */
import { pathSegment } from '@/core/requests/apiClient';
import { request, send } from '@/core/requests/request';
import type { ApiListing } from '@/data/listings/apiListing';

/** `id` may also be a slug. */
export const getVehicle = (id: string) => request<ApiListing>('GET', `/listings/${pathSegment(id)}`);

export const reportCall = (listingId: string) => send('POST', '/dealers/leads/activity/call', { listingId });

/**
 * A response without `enabled` counts as false, but a failed request still rejects.
 */
export const getFinanceEnabled = async (listingId: string): Promise<boolean> =>
  (await request<{ enabled?: boolean }>('GET', `/finance/referrals/listing/${pathSegment(listingId)}`))
    .enabled === true;
