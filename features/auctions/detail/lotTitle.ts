import type { Auction, ListingParam } from '@/data/auctions/auctionsApi';
import { vehicleName } from '@/data/listings/vehicleName';

/** What is on sale, by what opened its page until the auction itself is known. */
export const lotTitle = (auction: Auction | undefined, listing: ListingParam): string =>
  auction?.listing?.title || vehicleName(listing) || 'Vehicle';
