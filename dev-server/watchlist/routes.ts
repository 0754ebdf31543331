import { randomUUID } from 'node:crypto';
import { auctionOf } from '../auctions/records';
import { oneOf, optional, paging } from '../kit/fields';
import { refuse } from '../kit/refusals';
import { type Area, del, get, paged, post, signedIn } from '../kit/routes';
import { now } from '../kit/time';
import type { World } from '../kit/world';
import { type Listing, listingsIn, shownListing } from '../listings/records';
import { listingView } from '../listings/views';
import { type SavedCar, savedCarsIn } from './records';

/** The listing is missing once its seller has deleted it. */
type Row = { saved: SavedCar; listing: Listing | undefined };

const savedBy = (world: World, accountId: string): Row[] =>
  savedCarsIn(world)
    .filter(({ userId }) => userId === accountId)
    .map((saved) => ({ saved, listing: listingsIn(world).get(saved.listingId) }));

function savedView(world: World, listing: Listing) {
  const { auction, ...view } = listingView(world, listing);
  const { bids = [] } = auctionOf(world, listing.id) ?? {};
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

const rowView = (world: World, { saved, listing }: Row) => ({
  id: saved.id,
  listingId: saved.listingId,
  createdAt: saved.createdAt,
  listing: listing ? savedView(world, listing) : null,
});

const isAuction = ({ listing }: Row) => listing?.type === 'AUCTION';
const isLive = (world: World, { saved }: Row) => auctionOf(world, saved.listingId)?.status === 'ACTIVE';

/** The cars that people save to come back to. */
export const watchlist: Area = {
  routes: [
    get(
      '/watchlist',
      signedIn,
      { ...paging, type: optional(oneOf(['retail'])) },
      ({ world, user, query: { type, ...page } }) => {
        const rows = savedBy(world, user.id).filter((row) => !type || !isAuction(row));
        return paged(
          rows.map((row) => rowView(world, row)),
          page,
        );
      },
    ),

    get(
      '/watchlist/auctions',
      signedIn,
      { ...paging, view: optional(oneOf(['live', 'all'])) },
      ({ world, user, query: { view, ...page } }) => {
        const rows = savedBy(world, user.id)
          .filter(isAuction)
          .filter((row) => view !== 'live' || isLive(world, row));
        return paged(
          rows.map((row) => rowView(world, row)),
          page,
        );
      },
    ),

    post('/watchlist/:listingId', signedIn, {}, ({ world, user, params }) => {
      const listing = shownListing(world, user, params.listingId);
      const saved = savedCarsIn(world);
      if (saved.some(({ userId, listingId }) => userId === user.id && listingId === listing.id)) {
        refuse(409, 'This car is already among your saved cars.');
      }
      const createdAt = now();
      const car = { id: randomUUID(), userId: user.id, listingId: listing.id, createdAt };
      saved.unshift(car);
      return car;
    }),

    del('/watchlist/:listingId', signedIn, {}, ({ world, user, params }) => {
      const saved = savedCarsIn(world);
      const place = saved.findIndex(
        ({ userId, listingId }) => userId === user.id && listingId === params.listingId,
      );
      if (place === -1) refuse(404, 'This car is not among your saved cars.');
      saved.splice(place, 1);
    }),
  ],
};
