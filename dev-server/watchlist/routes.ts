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

/** The listing is missing once its seller has deleted it. */
type Row = { saved: WatchlistItem; listing: Listing | undefined };

const savedBy = (state: ServerState, accountId: string): Row[] =>
  watchlistItemsIn(state)
    .filter(({ userId }) => userId === accountId)
    .map((saved) => ({ saved, listing: listingsIn(state).get(saved.listingId) }));

function savedView(state: ServerState, listing: Listing) {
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

const rowView = (state: ServerState, { saved, listing }: Row) => ({
  id: saved.id,
  listingId: saved.listingId,
  createdAt: saved.createdAt,
  listing: listing ? savedView(state, listing) : null,
});

const isAuction = ({ listing }: Row) => listing?.type === 'AUCTION';
const isLive = (state: ServerState, { saved }: Row) => auctionOf(state, saved.listingId)?.status === 'ACTIVE';

/** The cars that people save to come back to. */
export const watchlist: Router = {
  routes: [
    get(
      '/watchlist',
      requireUser,
      { ...pagingFields, type: optional(oneOf(['retail'])) },
      ({ state, user, query: { type, ...page } }) => {
        const rows = savedBy(state, user.id).filter((row) => !type || !isAuction(row));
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
        const rows = savedBy(state, user.id)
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
      const saved = watchlistItemsIn(state);
      if (saved.some(({ userId, listingId }) => userId === user.id && listingId === listing.id)) {
        throwHttpError(409, 'This car is already among your saved cars.');
      }
      const createdAt = now();
      const car = { id: randomUUID(), userId: user.id, listingId: listing.id, createdAt };
      saved.unshift(car);
      return car;
    }),

    del('/watchlist/:listingId', requireUser, {}, ({ state, user, params }) => {
      const saved = watchlistItemsIn(state);
      const index = saved.findIndex(
        ({ userId, listingId }) => userId === user.id && listingId === params.listingId,
      );
      if (index === -1) throwHttpError(404, 'This car is not among your saved cars.');
      saved.splice(index, 1);
    }),
  ],
};
