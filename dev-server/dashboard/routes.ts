import type { Account } from '../accounts/records';
import { roomsOf } from '../chat/records';
import { dealerAccess } from '../dealerships/records';
import { refuse } from '../kit/refusals';
import { type Area, dealer, get, signedIn } from '../kit/routes';
import type { World } from '../kit/world';
import { actingId, listingsIn } from '../listings/records';
import { awaits, currentOffers } from '../offers/records';

const offersFor = (world: World, user: Account) =>
  currentOffers(world).filter(
    (offer) =>
      awaits(offer, 'SELLER') && listingsIn(world).get(offer.listingId)?.sellerId === actingId(world, user),
  ).length;

const unreadBy = (world: World, user: Account) =>
  roomsOf(world, user.id)
    .flatMap(({ messages }) => messages)
    .filter(({ senderId, isRead }) => senderId !== user.id && !isRead).length;

/** What waits for a person, whether they buy or sell. */
export const dashboard: Area = {
  routes: [
    get('/dashboard/unified', signedIn, {}, ({ world, user }) => ({
      buyer: {
        counteredOffersPending: currentOffers(world).filter(
          (offer) => offer.buyerId === actingId(world, user) && awaits(offer, 'BUYER'),
        ).length,
      },
      seller: { incomingOffers: offersFor(world, user) },
      unreadMessages: unreadBy(world, user),
    })),

    get('/dashboard/dealer', signedIn, {}, ({ world, user }) => {
      const access =
        dealerAccess(world, user) ?? refuse(403, 'This needs a Partner Account with a dealership.');
      return { isVerified: access.isVerified };
    }),

    get('/offers/pending-count', dealer('MANAGE_OFFERS', { unverifiedToo: true }), {}, ({ world, user }) => ({
      count: offersFor(world, user),
    })),

    get('/chat/unread', signedIn, {}, ({ world, user }) => ({ count: unreadBy(world, user) })),
  ],
};
