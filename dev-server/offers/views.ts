import { accountsIn } from '../accounts/records';
import { ownDealership } from '../dealerships/records';
import type { World } from '../kit/world';
import { type Listing, recordedListing } from '../listings/records';
import type { Offer } from './records';

export const offeredListing = (world: World, { listingId }: Offer): Listing | undefined =>
  recordedListing(world, listingId);

/** An offer as both sides read it. */
export function offerView(world: World, offer: Offer) {
  const listing = offeredListing(world, offer);
  const { firstName = '', lastName = '', email = '' } = accountsIn(world).get(offer.buyerId) ?? {};
  // Private sellers get the address once the price is agreed.
  const isKnown = offer.status === 'ACCEPTED' || ownDealership(world, listing?.sellerId ?? '');
  return {
    ...offer,
    sellerId: listing?.sellerId || null,
    buyer: { id: offer.buyerId, firstName, lastName, email: isKnown ? email : null },
    ...(listing && {
      listing: {
        id: listing.id,
        title: listing.title,
        price: listing.price,
        status: listing.status,
        images: listing.images,
        deliveryAvailable: listing.deliveryAvailable,
        deliveryMaxMiles: listing.deliveryMaxMiles,
      },
    }),
  };
}
