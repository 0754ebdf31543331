import type { Account } from '../accounts/records';
import { number, paging, text } from '../kit/fields';
import { found, refuse } from '../kit/refusals';
import { type Area, dealer, get, paged, patch, post, signedIn } from '../kit/routes';
import type { World } from '../kit/world';
import { actingId, listingsIn } from '../listings/records';
import { outcomeView } from '../listings/views';
import { cancelBid, needLive, placeBid } from './bidding';
import { type Auction, auctionOf, auctionsIn, type Bid, listingOf } from './records';
import { BID_CANCEL_MS, minimumBid } from './rules';

type Placed = { auction: Auction; bid: Bid };

/** The bids of one bidder, the latest first. */
const bidsOf = (world: World, bidderId: string): Placed[] =>
  [...auctionsIn(world).values()]
    .flatMap((auction) => auction.bids.map((bid) => ({ auction, bid })))
    .filter(({ bid }) => bid.bidderId === bidderId)
    .sort((a, b) => b.bid.timestamp.localeCompare(a.bid.timestamp));

/** The bid that leads, or that has won. Whoever bought outright, above all bids, has won with their latest. */
const leadingBid = ({ bids, winnerId }: Auction): Bid | undefined =>
  bids.find(({ bidderId }) => !winnerId || bidderId === winnerId);

function bidView(world: World, user: Account, { auction, bid }: Placed) {
  const { id, title, images, sellerId } = listingOf(world, auction);
  return {
    ...bid,
    listingId: id,
    createdAt: bid.timestamp,
    isWinning: leadingBid(auction)?.id === bid.id,
    // The vehicle has been put up again since.
    isArchived: auctionOf(world, id)?.id !== auction.id,
    listing: { id, title, images, sellerId, auction: outcomeView(world, user, auction) },
  };
}

/** How a bidder stands in an auction that runs. */
function positionOf(world: World, auction: Auction, own: Bid) {
  const { id, title, images, year, make, model, mileage } = listingOf(world, auction);
  const [highest = own] = auction.bids;
  const cancelDeadline = Date.parse(own.timestamp) + BID_CANCEL_MS;
  return {
    listingId: id,
    auctionId: auction.id,
    myBidId: own.id,
    listing: { title, images, year, make, model, mileage },
    isLeading: highest.id === own.id,
    endTime: auction.endTime,
    myHighestBid: own.amount,
    currentHighestBid: highest.amount,
    nextMinimumBid: minimumBid(auction, highest.amount),
    bidCount: auction.bids.length,
    canCancelCurrentBid: cancelDeadline > Date.now(),
    cancelDeadline: new Date(cancelDeadline).toISOString(),
  };
}

const MOST = 100_000_000;

/** What dealers bid. */
export const bids: Area = {
  routes: [
    post(
      '/bids',
      dealer('PLACE_BID'),
      { listingId: text({ min: 1 }), amount: number({ min: 0.01, max: MOST }) },
      ({ world, user, body }) => {
        if (Math.abs(body.amount * 100 - Math.round(body.amount * 100)) > 1e-6) {
          refuse(400, 'Enter a bid in pounds and whole pence.');
        }
        const listing = found(listingsIn(world).get(body.listingId), 'This vehicle');
        const auction = needLive(auctionOf(world, listing.id));
        const bid = placeBid(world, auction, actingId(world, user), body.amount);
        return bidView(world, user, { auction, bid });
      },
    ),

    patch('/bids/:id/cancel', dealer('PLACE_BID'), {}, ({ world, user, params }) => {
      const placed = bidsOf(world, actingId(world, user)).find(({ bid }) => bid.id === params.id);
      const { auction, bid } = found(placed, 'This bid');
      cancelBid(world, auction, bid);
    }),

    get('/bids/my', signedIn, paging, ({ world, user, query }) =>
      paged(
        bidsOf(world, actingId(world, user)).map((placed) => bidView(world, user, placed)),
        query,
      ),
    ),

    get('/bids/my/active', signedIn, {}, ({ world, user }) => {
      const me = actingId(world, user);
      const positions = [...auctionsIn(world).values()].flatMap((auction) => {
        const own = auction.status === 'ACTIVE' && auction.bids.find(({ bidderId }) => bidderId === me);
        return own ? [positionOf(world, auction, own)] : [];
      });
      // What ends first needs the bidder first.
      return positions.sort((a, b) => a.endTime.localeCompare(b.endTime));
    }),
  ],
};
