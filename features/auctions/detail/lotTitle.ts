import type { Auction, ListingParam } from '@/data/auctions/auctionsApi';
import { vehicleName } from '@/data/listings/vehicleName';

/** Falls back to the route's listing, for example until the auction has loaded. */
export const lotTitle = (auction: Auction | undefined, listing: ListingParam): string =>
  auction?.listing?.title || vehicleName(listing) || 'Vehicle';
