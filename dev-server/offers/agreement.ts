import { declineOtherDeliveries } from '../deliveries/answers';
import type { World } from '../kit/world';
import type { Listing } from '../listings/records';
import { notify } from '../notifications/records';
import { change, isOpen, type Offer, offersIn, type Side } from './records';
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
