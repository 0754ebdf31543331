/*
 * Looks up what an offer refers to and builds the object that the offer routes send to clients.
 * The offer itself stores only ids, so the listing and the buyer's account are read on each call
 * and show their current data.
 */
import { accountsIn } from '../accounts/records';
import { ownedDealership } from '../dealerships/records';
import type { ServerState } from '../kit/serverState';
import { findListingOrRemoved, type Listing } from '../listings/records';
import type { Offer } from './records';

export const offeredListing = (state: ServerState, { listingId }: Offer): Listing | undefined =>
  findListingOrRemoved(state, listingId);

export function offerView(state: ServerState, offer: Offer) {
  const listing = offeredListing(state, offer);
  // If the buyer's account no longer exists, the names fall back to blanks and the offer can still
  // be shown.
  const { firstName = '', lastName = '', email = '' } = accountsIn(state).get(offer.buyerId) ?? {};
  // Dealerships see the buyer's email address at once, private sellers only once the offer is accepted.
  const isEmailVisible = offer.status === 'ACCEPTED' || ownedDealership(state, listing?.sellerId ?? '');
  // A new object, so the stored offer stays unchanged. Without a listing, the `listing` key is
  // left out altogether.
  return {
    ...offer,
    sellerId: listing?.sellerId || null,
    buyer: { id: offer.buyerId, firstName, lastName, email: isEmailVisible ? email : null },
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
