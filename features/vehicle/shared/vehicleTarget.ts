/*
 * Picks the page for a listing: the live auction, with the auction's id added to the listing, if
 * the type is AUCTION and there is such an id, otherwise the vehicle's details.
 */
import type { RouteTarget } from '@/core/navigationRef';
import type { CarListing } from '@/data/listings/carListing';

export function vehicleTarget(listing: CarListing): RouteTarget {
  const auctionId = listing.listingType === 'AUCTION' ? listing.auction?.id : undefined;
  return auctionId
    ? { name: 'LiveAuctionDetailed', params: { listing: { ...listing, auctionId } } }
    : { name: 'VehicleDetail', params: { listing } };
}
