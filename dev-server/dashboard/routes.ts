import { roomsOf } from '../chat/records';
import { type Area, get, signedIn } from '../kit/routes';
import { actingId, listingsIn } from '../listings/records';
import { offersIn } from '../offers/records';

/** What waits for a person, whether they buy or sell. */
export const dashboard: Area = {
  routes: [
    get('/dashboard/unified', signedIn, {}, ({ world, user }) => {
      const me = actingId(world, user);
      const offers = offersIn(world);
      const isMine = (listingId: string) => listingsIn(world).get(listingId)?.sellerId === me;
      const unread = roomsOf(world, user.id)
        .flatMap(({ messages }) => messages)
        .filter(({ senderId, isRead }) => senderId !== user.id && !isRead);
      return {
        buyer: {
          counteredOffersPending: offers.filter(
            ({ buyerId, status }) => buyerId === me && status === 'COUNTERED',
          ).length,
        },
        seller: {
          incomingOffers: offers.filter(({ listingId, status }) => status === 'PENDING' && isMine(listingId))
            .length,
        },
        unreadMessages: unread.length,
      };
    }),
  ],
};
