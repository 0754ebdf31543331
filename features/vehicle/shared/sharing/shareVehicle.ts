/*
 * Builds the link and texts for a vehicle and hands them to the platform's share dialog. The
 * payload is built inside the guarded callback, so a vehicle without a link and a failed share
 * both end in the same alert.
 */
import { promiseTry } from '@/core/loading/promiseTry';
import { settings } from '@/core/settings';
import type { ListingType } from '@/data/listings/apiListing';
import { alert } from '@/platform/dialog';
import { type SharedLink, share } from '@/platform/share';

export interface ShareableVehicle {
  id: string;
  slug?: string;
  title?: string;
  type: ListingType;
  auction?: { id: string } | null;
}

/** Returns the website's URL for the vehicle or its auction. The app itself can't open `/vehicle` URLs. */
export function vehicleShareUrl({ id, slug, type, auction }: ShareableVehicle, auctionId?: string): string {
  // An empty `auctionId` counts as none. A given one wins for every type, while the vehicle's own
  // auction needs the type AUCTION.
  const sharedAuctionId = auctionId || (type === 'AUCTION' && auction?.id);
  if (sharedAuctionId)
    return `${settings.WEBSITE_BASE_URL}/auctions/live/${encodeURIComponent(sharedAuctionId)}`;
  // An empty slug also falls back to the id.
  const vehicle = slug || id;
  if (!vehicle) throw new Error('This vehicle does not have a shareable link yet.');
  const folder = type === 'AUCTION' ? 'vehicle' : 'buy-cars';
  return `${settings.WEBSITE_BASE_URL}/${folder}/${encodeURIComponent(vehicle)}`;
}

/**
 * The title is trimmed before the fallback applies, so one that consists of spaces becomes
 * "Vehicle".
 */
function nativeVehicleSharePayload(vehicle: ShareableVehicle, auctionId?: string): SharedLink {
  const title = vehicle.title?.trim() || 'Vehicle';
  return { title, message: `${title} on Velostra`, url: vehicleShareUrl(vehicle, auctionId) };
}

export const shareVehicle = (vehicle: ShareableVehicle, auctionId?: string): Promise<void> =>
  promiseTry(() => share(nativeVehicleSharePayload(vehicle, auctionId))).catch(() =>
    alert({
      title: 'Unable to share',
      message: 'Your device could not open sharing. Please try again.',
    }),
  );
