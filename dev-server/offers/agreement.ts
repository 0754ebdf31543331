import { declineOtherDeliveries } from '../deliveries/answers';
import type { World } from '../kit/world';
import type { Listing } from '../listings/records';
import { notify } from '../notifications/records';
import { change, currentOffers, isOpen, type Offer, offersIn, priceOnTable, type Side } from './records';
import { offeredListing } from './views';

type News = { type: string; title: string; message: string };

/** Tells one side of an offer, with a link to the page where it answers. */
export function tell(world: World, offer: Offer, side: Side, news: News): void {
  const isBuyer = side === 'BUYER';
  notify(world, isBuyer ? offer.buyerId : (offeredListing(world, offer)?.sellerId ?? ''), {
    ...news,
    link: isBuyer ? '/dashboard/buyer/offers' : '/dashboard/seller/offers',
    entityType: 'LISTING',
    entityId: offer.listingId,
  });
}

/**
 * Nobody is bound to a vehicle that they haven't seen as it is. Where only its price has fallen, they aren't bound to pay
 * more than that.
 */
export function releaseBuyers(world: World, { id, title }: Listing, price = 0): void {
  for (const offer of currentOffers(world)) {
    if (offer.listingId !== id || !isOpen(offer) || priceOnTable(offer) <= price) continue;
    change(offer, { status: 'CANCELLED' });
    tell(world, offer, 'BUYER', {
      // News of declined offers is for those who want it.
      type: 'OFFER_WITHDRAWN',
      title: 'The advert has changed',
      message: `Your offer for the ${title} no longer stands. Look at the vehicle again, and make a new offer.`,
    });
  }
}

/** Nobody but its buyer waits for an answer about a vehicle that is gone. */
export function turnOthersAway(
  world: World,
  listing: Listing,
  buyerId: string | null,
  why = 'goes to somebody else.',
): void {
  const message = `The ${listing.title} ${why}`;
  for (const offer of offersIn(world)) {
    if (offer.listingId !== listing.id || !isOpen(offer)) continue;
    change(offer, { status: 'REJECTED' });
    tell(world, offer, 'BUYER', { type: 'OFFER_REJECTED', title: 'Your offer was declined', message });
  }
  declineOtherDeliveries(world, listing, buyerId, message);
}
