/*
 * Lets dealers place and cancel bids, and shows users their bid history and their current
 * positions. Bids are stored inside their auctions, so the lists are collected by going through
 * the auctions and pairing each bid with its own. The rules for accepting and cancelling live in
 * the bidding module; the routes here find the records and shape the replies. Placing, cancelling
 * and listing all identify the bidder through `actingUserId`, and must keep doing so for users to
 * find their own bids.
 */
import type { Account } from '../accounts/records';
import { requireFound, throwHttpError } from '../kit/httpError';
import { get, pagedReply, patch, post, type Router, requireDealer, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { number, pagingFields, text } from '../kit/validation';
import { actingUserId, listingsIn } from '../listings/records';
import { cancelBid, placeBid, requireLiveAuction } from './bidding';
import { type Auction, auctionOf, auctionsIn, type Bid, listingOf } from './records';
import { BID_CANCEL_MS, minimumBid } from './rules';
import { auctionSummaryView } from './views';

type PlacedBid = { auction: Auction; bid: Bid };

/** Newest first. */
const bidsOf = (state: ServerState, bidderId: string): PlacedBid[] =>
  [...auctionsIn(state).values()]
    .flatMap((auction) => auction.bids.map((bid) => ({ auction, bid })))
    .filter(({ bid }) => bid.bidderId === bidderId)
    .sort((a, b) => b.bid.timestamp.localeCompare(a.bid.timestamp));

/**
 * Returns the highest bid. Once there is a winner, only the winner's bids count: after Buy It Now, the highest bid
 * may be another dealer's.
 */
const leadingBid = ({ bids, winnerId }: Auction): Bid | undefined =>
  bids.find(({ bidderId }) => !winnerId || bidderId === winnerId);

/**
 * Shows the auction in which the bid was placed, even if the listing has been auctioned again
 * since; `isArchived` tells the two cases apart.
 */
function bidView(state: ServerState, user: Account, { auction, bid }: PlacedBid) {
  const { id, title, images, sellerId } = listingOf(state, auction);
  return {
    ...bid,
    listingId: id,
    createdAt: bid.timestamp,
    isWinning: leadingBid(auction)?.id === bid.id,
    // Whether the listing has a later auction.
    isArchived: auctionOf(state, id)?.id !== auction.id,
    listing: { id, title, images, sellerId, auction: auctionSummaryView(state, user, auction) },
  };
}

/**
 * Expects an active auction and the caller's foremost bid in it. The amounts, the lead and the
 * next minimum are all relative to the bid at the front of the list.
 */
function activeBidView(state: ServerState, auction: Auction, ownBid: Bid) {
  const { id, title, images, year, make, model, mileage } = listingOf(state, auction);
  const [highest = ownBid] = auction.bids;
  // `cancelBid` applies the same limit. At the exact deadline, both this view and that function
  // treat the bid as no longer cancellable.
  const cancelDeadline = Date.parse(ownBid.timestamp) + BID_CANCEL_MS;
  return {
    listingId: id,
    auctionId: auction.id,
    myBidId: ownBid.id,
    listing: { title, images, year, make, model, mileage },
    isLeading: highest.id === ownBid.id,
    endTime: auction.endTime,
    myHighestBid: ownBid.amount,
    currentHighestBid: highest.amount,
    nextMinimumBid: minimumBid(auction, highest.amount),
    bidCount: auction.bids.length,
    canCancelCurrentBid: cancelDeadline > Date.now(),
    cancelDeadline: new Date(cancelDeadline).toISOString(),
  };
}

const MAX_BID = 100_000_000;

export const bids: Router = {
  routes: [
    post(
      '/bids',
      requireDealer('PLACE_BID'),
      { listingId: text({ min: 1 }), amount: number({ min: 0.01, max: MAX_BID }) },
      ({ state, user, body }) => {
        // The tolerance absorbs floating-point error: 0.29 * 100 gives 28.999999999999996, which
        // must pass, while 10.005 is about half a penny away and is refused.
        if (Math.abs(body.amount * 100 - Math.round(body.amount * 100)) > 1e-6) {
          throwHttpError(400, 'Enter a bid in pounds and whole pence.');
        }
        const listing = requireFound(listingsIn(state).get(body.listingId), 'This vehicle');
        // Turns a missing auction into a 409 before `placeBid`, which needs a definite one.
        const auction = requireLiveAuction(auctionOf(state, listing.id));
        const bid = placeBid(state, auction, actingUserId(state, user), body.amount);
        return bidView(state, user, { auction, bid });
      },
    ),

    patch('/bids/:id/cancel', requireDealer('PLACE_BID'), {}, ({ state, user, params }) => {
      // Searches only the caller's own bids, so the id of another dealer's bid counts as not
      // found. `cancelBid` itself does not compare owners.
      const placedBid = bidsOf(state, actingUserId(state, user)).find(({ bid }) => bid.id === params.id);
      const { auction, bid } = requireFound(placedBid, 'This bid');
      cancelBid(state, auction, bid);
    }),

    get('/bids/my', requireUser, pagingFields, ({ state, user, query }) =>
      pagedReply(
        bidsOf(state, actingUserId(state, user)).map((placedBid) => bidView(state, user, placedBid)),
        query,
      ),
    ),

    get('/bids/my/active', requireUser, {}, ({ state, user }) => {
      const me = actingUserId(state, user);
      const positions = [...auctionsIn(state).values()].flatMap((auction) => {
        // `placeBid` puts new bids at the front, so the first match is the caller's latest one.
        // Auctions that aren't active, or that hold no bid of the caller, add nothing.
        const ownBid = auction.status === 'ACTIVE' && auction.bids.find(({ bidderId }) => bidderId === me);
        return ownBid ? [activeBidView(state, auction, ownBid)] : [];
      });
      // Soonest end first. Comparing strings works as long as the end times share one ISO layout.
      return positions.sort((a, b) => a.endTime.localeCompare(b.endTime));
    }),
  ],
};
