import type { RouteTarget } from '@/core/navigationRef';
import type { CarListing } from '@/data/listings/carListing';

/** Returns the route of the vehicle's page, or of its auction if it is an auction listing. */
export function vehicleTarget(listing: CarListing): RouteTarget {
  const auctionId = listing.listingType === 'AUCTION' ? listing.auction?.id : undefined;
  return auctionId
    ? { name: 'LiveAuctionDetailed', params: { listing: { ...listing, auctionId } } }
    : { name: 'VehicleDetail', params: { listing } };
}
