/*
 * Finds the first live listing in a list, and shares a listing's title and link with a message.
 */
import { promiseTry } from '@/core/loading/promiseTry';
import type { ApiListing } from '@/data/listings/apiListing';
import { listingTitle } from '@/data/listings/vehicleName';
import { vehicleShareUrl } from '@/features/vehicle/shared/sharing/shareVehicle';
import { share } from '@/platform/share';

/** Returns a live listing. Others are reserved, sold or not public. */
export const findShareableListing = (listings: readonly ApiListing[]): ApiListing | undefined =>
  listings.find(({ status }) => status === 'ACTIVE');

/**
 * Errors end here, from building the URL as well as from sharing, so a caller can't tell whether
 * anything was shared.
 */
export const shareListing = (listing: ApiListing, message: string): Promise<void> =>
  promiseTry(() => {
    const { id, slug, type, auction } = listing;
    // A listing without a type gets the link of a classified one.
    const url = vehicleShareUrl({ id, slug: slug ?? undefined, type: type ?? 'CLASSIFIED', auction });
    return share({ title: listingTitle(listing), message, url });
  }).catch(() => {});
