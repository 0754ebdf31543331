/*
 * Counts what is waiting for a user: offers to answer and unread messages. The combined dashboard
 * and the small count routes call the same two functions, so their numbers agree. The counts are
 * worked out from the stored offers and chat rooms at each request, and nothing is saved here.
 */
import type { Account } from '../accounts/records';
import { roomsOf } from '../chat/records';
import { dealerAccess } from '../dealerships/records';
import { throwHttpError } from '../kit/httpError';
import { get, type Router, requireDealer, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { actingUserId, listingsIn } from '../listings/records';
import { getUpToDateOffers, isWaitingFor, type Side } from '../offers/records';

/** Leaves out offers for vehicles that are no longer for sale, because they can't be answered. */
const countOffersWaitingFor = (state: ServerState, user: Account, side: Side) =>
  getUpToDateOffers(state).filter((offer) => {
    // If the listing is gone, its status is undefined and the offer isn't counted.
    const listing = listingsIn(state).get(offer.listingId);
    // A buyer is named in the offer itself, but the seller is only known through the listing.
    const ownerId = side === 'BUYER' ? offer.buyerId : listing?.sellerId;
    // Offers are matched by actingUserId, whereas the messages below are matched by the account's
    // own id. An offer that waits for the other side is left out.
    return listing?.status === 'ACTIVE' && ownerId === actingUserId(state, user) && isWaitingFor(offer, side);
  }).length;

/**
 * Messages that the user sent don't count, even while the other person hasn't read them.
 */
const countUnreadMessages = (state: ServerState, user: Account) =>
  roomsOf(state, user.id)
    .flatMap(({ messages }) => messages)
    .filter(({ senderId, isRead }) => senderId !== user.id && !isRead).length;

/**
 * The number in /offers/pending-count is the same as seller.incomingOffers, but that route asks
 * for the MANAGE_OFFERS permission. Unverified dealers may call it too.
 */
export const dashboard: Router = {
  routes: [
    get('/dashboard/unified', requireUser, {}, ({ state, user }) => ({
      buyer: { counteredOffersPending: countOffersWaitingFor(state, user, 'BUYER') },
      seller: { incomingOffers: countOffersWaitingFor(state, user, 'SELLER') },
      unreadMessages: countUnreadMessages(state, user),
    })),

    get('/dashboard/dealer', requireUser, {}, ({ state, user }) => {
      // Without access to a dealership the request ends here with 403, so access is set on the
      // next line.
      const access =
        dealerAccess(state, user) ?? throwHttpError(403, 'This needs a Partner Account with a dealership.');
      return { isVerified: access.isVerified };
    }),

    get(
      '/offers/pending-count',
      requireDealer('MANAGE_OFFERS', { allowUnverified: true }),
      {},
      ({ state, user }) => ({
        count: countOffersWaitingFor(state, user, 'SELLER'),
      }),
    ),

    get('/chat/unread', requireUser, {}, ({ state, user }) => ({ count: countUnreadMessages(state, user) })),
  ],
};
