import type { Account } from '../accounts/records';
import { roomsOf } from '../chat/records';
import { dealerAccess } from '../dealerships/records';
import { refuse } from '../kit/refusals';
import { type Area, dealer, get, signedIn } from '../kit/routes';
import type { World } from '../kit/world';
import { actingId, listingsIn } from '../listings/records';
import { awaits, currentOffers, type Side } from '../offers/records';

/** Offers that the person can answer on this side: nobody can once the vehicle is off sale. */
const offersFor = (world: World, user: Account, side: Side) =>
  currentOffers(world).filter((offer) => {
    const listing = listingsIn(world).get(offer.listingId);
    const own = side === 'BUYER' ? offer.buyerId : listing?.sellerId;
    return listing?.status === 'ACTIVE' && own === actingId(world, user) && awaits(offer, side);
  }).length;

const unreadBy = (world: World, user: Account) =>
  roomsOf(world, user.id)
    .flatMap(({ messages }) => messages)
    .filter(({ senderId, isRead }) => senderId !== user.id && !isRead).length;

/** What waits for a person, whether they buy or sell. */
export const dashboard: Area = {
  routes: [
    get('/dashboard/unified', signedIn, {}, ({ world, user }) => ({
      buyer: { counteredOffersPending: offersFor(world, user, 'BUYER') },
      seller: { incomingOffers: offersFor(world, user, 'SELLER') },
      unreadMessages: unreadBy(world, user),
    })),

    get('/dashboard/dealer', signedIn, {}, ({ world, user }) => {
      const access =
        dealerAccess(world, user) ?? refuse(403, 'This needs a Partner Account with a dealership.');
      return { isVerified: access.isVerified };
    }),

    get('/offers/pending-count', dealer('MANAGE_OFFERS', { unverifiedToo: true }), {}, ({ world, user }) => ({
      count: offersFor(world, user, 'SELLER'),
    })),

    get('/chat/unread', signedIn, {}, ({ world, user }) => ({ count: unreadBy(world, user) })),
  ],
};
