import { promiseTry } from '@/core/loading/promiseTry';
import type { ApiListing } from '@/data/listings/apiListing';
import { listingTitle } from '@/data/listings/vehicleName';
import { vehicleShareUrl } from '@/features/vehicle/shared/sharing/shareVehicle';
import { share } from '@/platform/share';

/** Only what buyers can open is worth a link. */
export const findShareableListing = (listings: readonly ApiListing[]): ApiListing | undefined =>
  listings.find(({ status }) => status === 'ACTIVE');

/** Shares a link to an own listing, with words of the seller's. */
export const shareListing = (listing: ApiListing, message: string): Promise<void> =>
  promiseTry(() => {
    const { id, slug, type, auction } = listing;
    const url = vehicleShareUrl({ id, slug: slug ?? undefined, type: type ?? 'CLASSIFIED', auction });
    return share({ title: listingTitle(listing), message, url });
  }).catch(() => {});
