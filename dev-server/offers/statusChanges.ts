import { declineOtherDeliveryRequests } from '../deliveries/statusChanges';
import type { ServerState } from '../kit/serverState';
import type { Listing } from '../listings/records';
import { notify } from '../notifications/records';
import {
  getLatestPrice,
  getUpToDateOffers,
  isOfferOpen,
  type Offer,
  offersIn,
  type Side,
  updateOffer,
} from './records';
import { offeredListing } from './views';

type OfferNotification = { type: string; title: string; message: string };

export function notifyOfferSide(
  state: ServerState,
  offer: Offer,
  side: Side,
  notification: OfferNotification,
): void {
  const isBuyer = side === 'BUYER';
  notify(state, isBuyer ? offer.buyerId : (offeredListing(state, offer)?.sellerId ?? ''), {
    ...notification,
    link: isBuyer ? '/dashboard/buyer/offers' : '/dashboard/seller/offers',
    entityType: 'LISTING',
    entityId: offer.listingId,
  });
}

/** Cancels open offers for a listing that has changed. With `price`, only offers above that price are cancelled. */
export function cancelOutdatedOffers(state: ServerState, { id, title }: Listing, price = 0): void {
  for (const offer of getUpToDateOffers(state)) {
    if (offer.listingId !== id || !isOfferOpen(offer) || getLatestPrice(offer) <= price) continue;
    updateOffer(offer, { status: 'CANCELLED' });
    notifyOfferSide(state, offer, 'BUYER', {
      // By default, users get no live notification or email about OFFER_REJECTED.
      type: 'OFFER_WITHDRAWN',
      title: 'Your offer was cancelled',
      message: `The ${title} listing has changed. Check it before you make a new offer.`,
    });
  }
}

/** Also declines other buyers' delivery requests. If `buyerId` is null, accepted delivery requests stay. */
export function declineOtherOffers(
  state: ServerState,
  listing: Listing,
  buyerId: string | null,
  reason = 'is going to another buyer.',
): void {
  const message = `The ${listing.title} ${reason}`;
  for (const offer of offersIn(state)) {
    if (offer.listingId !== listing.id || !isOfferOpen(offer)) continue;
    updateOffer(offer, { status: 'REJECTED' });
    notifyOfferSide(state, offer, 'BUYER', {
      type: 'OFFER_REJECTED',
      title: 'Your offer was declined',
      message,
    });
  }
  declineOtherDeliveryRequests(state, listing, buyerId, message);
}
