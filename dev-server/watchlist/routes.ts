/*
 * Lets a signed-in user list, save and remove cars. A saved item holds just the listing's id, so
 * every read joins it with the current listing and auction, and changes to them show at once. Both
 * list routes filter first and page afterwards, so the totals count the filtered rows. The order
 * is that of the stored array, which is why saving adds at the front and nothing sorts later.
 */
import { randomUUID } from 'node:crypto';
import { auctionOf } from '../auctions/records';
import { throwHttpError } from '../kit/httpError';
import { del, get, pagedReply, post, type Router, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { oneOf, optional, pagingFields } from '../kit/validation';
import { type Listing, listingsIn, requireVisibleListing } from '../listings/records';
import { listingView } from '../listings/views';
import { type WatchlistItem, watchlistItemsIn } from './records';

/** `listing` is undefined if its seller has deleted it. */
type Row = { item: WatchlistItem; listing: Listing | undefined };

/**
 * A deleted listing doesn't remove the row, so the user can still see the entry and delete it.
 */
const getRows = (state: ServerState, accountId: string): Row[] =>
  watchlistItemsIn(state)
    .filter(({ userId }) => userId === accountId)
    .map((item) => ({ item, listing: listingsIn(state).get(item.listingId) }));

/**
 * Takes the auction out of the general view and puts back five of its fields, with the bids beside
 * it. Bids are stored highest first, so the first one is the leading bid. A listing without an
 * auction gets an empty list and a count of 0.
 */
function savedListingView(state: ServerState, listing: Listing) {
  const { auction, ...view } = listingView(state, listing);
  const { bids = [] } = auctionOf(state, listing.id) ?? {};
  return {
    ...view,
    auction: auction && {
      id: auction.id,
      status: auction.status,
      startTime: auction.startTime,
      endTime: auction.endTime,
      startingBid: auction.startingBid,
    },
    bids: bids.slice(0, 1).map(({ amount }) => ({ amount })),
    _count: { bids: bids.length },
  };
}

/**
 * Null is used for a deleted listing because JSON would leave out an undefined field altogether.
 */
const rowView = (state: ServerState, { item, listing }: Row) => ({
  id: item.id,
  listingId: item.listingId,
  createdAt: item.createdAt,
  listing: listing ? savedListingView(state, listing) : null,
});

/**
 * False for a deleted listing, whose type is no longer known. Such a row therefore appears in the
 * retail list but not among the auctions.
 */
const isAuction = ({ listing }: Row) => listing?.type === 'AUCTION';
const isLive = (state: ServerState, { item }: Row) => auctionOf(state, item.listingId)?.status === 'ACTIVE';

export const watchlist: Router = {
  routes: [
    get(
      '/watchlist',
      requireUser,
      { ...pagingFields, type: optional(oneOf(['retail'])) },
      ({ state, user, query: { type, ...page } }) => {
        const rows = getRows(state, user.id).filter((row) => !type || !isAuction(row));
        return pagedReply(
          rows.map((row) => rowView(state, row)),
          page,
        );
      },
    ),

    get(
      '/watchlist/auctions',
      requireUser,
      { ...pagingFields, view: optional(oneOf(['live', 'all'])) },
      ({ state, user, query: { view, ...page } }) => {
        // Without a `view`, the result is the same as for `all`.
        const rows = getRows(state, user.id)
          .filter(isAuction)
          .filter((row) => view !== 'live' || isLive(state, row));
        return pagedReply(
          rows.map((row) => rowView(state, row)),
          page,
        );
      },
    ),

    post('/watchlist/:listingId', requireUser, {}, ({ state, user, params }) => {
      const listing = requireVisibleListing(state, user, params.listingId);
      const items = watchlistItemsIn(state);
      // Keeps the rule of one item per user and listing, on which the removal below relies when it
      // stops at the first match.
      if (items.some(({ userId, listingId }) => userId === user.id && listingId === listing.id)) {
        throwHttpError(409, 'You’ve already saved this car.');
      }
      const createdAt = now();
      const car = { id: randomUUID(), userId: user.id, listingId: listing.id, createdAt };
      items.unshift(car);
      return car;
    }),

    del('/watchlist/:listingId', requireUser, {}, ({ state, user, params }) => {
      const items = watchlistItemsIn(state);
      // Searches the saved items and doesn't ask for a visible listing, so a car that has been
      // withdrawn or deleted can still be removed.
      const index = items.findIndex(
        ({ userId, listingId }) => userId === user.id && listingId === params.listingId,
      );
      if (index === -1) throwHttpError(404, 'This car isn’t in your saved cars.');
      // Changes the stored array in place. A filtered copy would leave the state as it was.
      items.splice(index, 1);
    }),
  ],
};
