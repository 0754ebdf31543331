import type { Account } from '../accounts/records';
import { documentType } from '../files/documentType';
import { storePrivately } from '../files/records';
import { listOf, number, oneOf, optional, orNull, paging, text } from '../kit/fields';
import { found, refuse } from '../kit/refusals';
import { type Area, dealer, get, pageOf, patch, post, signedIn } from '../kit/routes';
import { now } from '../kit/time';
import type { World } from '../kit/world';
import { actingId, isPublic, listingsIn, needPermission, shownListing } from '../listings/records';
import { auctionView } from '../listings/views';
import { standingSale } from '../sales/records';
import { hasFoundFaults } from '../services/jobs';
import { needLive } from './bidding';
import {
  acceptBid,
  answerBuyItNow,
  askToBuyNow,
  cancelAuction,
  changeTerms,
  declineOffer,
} from './decisions';
import { closeAuction, keepTime, refuseVehicle } from './ending';
import { type Auction, auctionRoom, auctionsIn, isRunning, listingOf } from './records';
import { BUYER_FEE } from './rules';

const findAuction = (world: World, id: string) => found(auctionsIn(world).get(id), 'This auction');

/** The auction, if this person may see it: until its review, a planned one is its seller's business. */
function shownAuction(world: World, user: Account, id: string): Auction {
  const auction = findAuction(world, id);
  if (auction.status === 'SCHEDULED') shownListing(world, user, auction.listingId);
  return auction;
}

/** The auction, if the person may decide about it. */
function ownAuction(world: World, user: Account, id: string): Auction {
  const auction = findAuction(world, id);
  if (listingOf(world, auction).sellerId !== actingId(world, user)) {
    refuse(403, 'Only the seller can do this.');
  }
  needPermission(world, user, 'MANAGE_INVENTORY');
  return auction;
}

/** A sold auction whose buyer has paid the fee and still wants the vehicle. */
function needPaidSale(auction: Auction): void {
  if (!auction.winnerId || auction.buyerRefusedAt) refuse(409, 'This auction has no sale to complete.');
  if (!auction.buyerFeePaid) refuse(409, 'The buyer has yet to pay the £125 platform fee.');
}

const inState = (world: World, status: Auction['status']) =>
  [...auctionsIn(world).values()].filter(
    (auction) => auction.status === status && isPublic(listingOf(world, auction)),
  );
const byTime = (name: 'startTime' | 'endTime') => (a: Auction, b: Auction) => a[name].localeCompare(b[name]);
const latestFirst = (a: Auction, b: Auction) => b.startTime.localeCompare(a.startTime);

/** Dealer auctions: what is on, what people bid, and what follows a sale. */
export const auctions: Area = {
  keepTime,
  routes: [
    get('/auctions/active', signedIn, {}, ({ world, user }) =>
      inState(world, 'ACTIVE')
        .sort(byTime('endTime'))
        .map((auction) => auctionView(world, user, auction)),
    ),

    get('/auctions/scheduled', signedIn, paging, ({ world, user, query }) => {
      const upcoming = pageOf(inState(world, 'SCHEDULED').sort(byTime('startTime')), query);
      return { ...upcoming, data: upcoming.data.map((auction) => auctionView(world, user, auction)) };
    }),

    get('/auctions/my/list', signedIn, paging, ({ world, user, query }) => {
      needPermission(world, user, 'VIEW_INVENTORY');
      const me = actingId(world, user);
      const own = [...auctionsIn(world).values()].filter(
        (auction) => listingsIn(world).get(auction.listingId)?.sellerId === me,
      );
      const page = pageOf(own.sort(latestFirst), query);
      return { ...page, data: page.data.map((auction) => auctionView(world, user, auction)) };
    }),

    get('/auctions/my/won', signedIn, paging, ({ world, user, query }) => {
      needPermission(world, user, 'VIEW_PURCHASES');
      const me = actingId(world, user);
      const won = [...auctionsIn(world).values()].filter(({ winnerId }) => winnerId === me);
      const page = pageOf(won.sort(latestFirst), query);
      return { ...page, data: page.data.map((auction) => auctionView(world, user, auction)) };
    }),

    get('/auctions/:id', signedIn, {}, ({ world, user, params }) =>
      auctionView(world, user, shownAuction(world, user, params.id)),
    ),

    patch(
      '/auctions/:id',
      signedIn,
      { reservePrice: number({ min: 1 }), minIncrement: number({ min: 1 }) },
      ({ world, user, params, body }) => {
        const auction = ownAuction(world, user, params.id);
        changeTerms(world, auction, body);
        return auctionView(world, user, auction);
      },
    ),

    patch('/auctions/:id/cancel', signedIn, {}, ({ world, user, params }) => {
      const auction = ownAuction(world, user, params.id);
      cancelAuction(world, auction);
      return auctionView(world, user, auction);
    }),

    patch(
      '/auctions/:id/digest',
      signedIn,
      {
        customTags: listOf(text({ min: 1, max: 30 }), { max: 10 }),
        sellerSelfRating: orNull(number({ min: 1, max: 5, whole: true })),
      },
      ({ world, user, params, body }) => {
        const auction = ownAuction(world, user, params.id);
        if (!isRunning(auction)) refuse(409, 'This auction is over, so its digest can no longer change.');
        const customTags = [...new Set(body.customTags.map((tag) => tag.trim()))];
        Object.assign(auction, { customTags, sellerSelfRating: body.sellerSelfRating });
        return { customTags, sellerSelfRating: auction.sellerSelfRating };
      },
    ),

    get(
      '/auctions/:id/damage',
      signedIn,
      {},
      ({ world, user, params }) => listingOf(world, shownAuction(world, user, params.id)).damage,
    ),

    post('/auctions/:id/bin-trigger', dealer('PLACE_BID'), {}, ({ world, user, params }) => ({
      responseDeadline: askToBuyNow(world, findAuction(world, params.id), actingId(world, user)),
    })),

    post('/auctions/:id/bin-confirm', signedIn, {}, ({ world, user, params }) =>
      answerBuyItNow(world, ownAuction(world, user, params.id), true),
    ),

    post('/auctions/:id/bin-decline', signedIn, {}, ({ world, user, params }) =>
      answerBuyItNow(world, ownAuction(world, user, params.id), false),
    ),

    post('/auctions/:id/close', signedIn, {}, ({ world, user, params }) =>
      closeAuction(world, needLive(ownAuction(world, user, params.id))),
    ),

    post('/auctions/:id/accept-bid', signedIn, { bidId: text({ min: 1 }) }, ({ world, user, params, body }) =>
      acceptBid(world, ownAuction(world, user, params.id), body.bidId),
    ),

    post('/auctions/:id/decline-provisional', signedIn, {}, ({ world, user, params }) =>
      declineOffer(world, ownAuction(world, user, params.id)),
    ),

    post(
      '/auctions/:id/refuse-after-inspection',
      signedIn,
      { reason: optional(text({ max: 5000 })) },
      ({ world, user, params }) => {
        const auction = findAuction(world, params.id);
        if (auction.winnerId !== actingId(world, user)) refuse(403, 'Only the buyer can refuse the vehicle.');
        needPermission(world, user, 'PAY_AUCTION_FEE');
        const outcome = { refused: true, refundedAmount: BUYER_FEE };
        // The answer to an earlier attempt may have been lost.
        if (auction.buyerRefusedAt) return outcome;
        needPaidSale(auction);
        if (auction.handoverSubmittedAt || standingSale(world, auction.listingId)?.collectedAt) {
          refuse(409, 'The vehicle has already been handed over. Ask to cancel the sale instead.');
        }
        if (!hasFoundFaults(world, auction.id, auction.winnerId)) {
          refuse(409, 'Only a finished inspection that has found faults lets you refuse the vehicle.');
        }
        refuseVehicle(world, auction, auction.winnerId);
        return outcome;
      },
    ),

    post(
      '/auctions/:id/seller-funds-confirmation',
      signedIn,
      { confirmed: oneOf([true]) },
      ({ world, user, params }) => {
        const auction = ownAuction(world, user, params.id);
        needPaidSale(auction);
        auction.sellerFundsConfirmedAt ??= now();
      },
    ),

    post('/auctions/:id/handover-proof/document', signedIn, {}, ({ world, user, params, files }) => {
      const auction = ownAuction(world, user, params.id);
      needPaidSale(auction);
      if (!auction.sellerFundsConfirmedAt) refuse(409, 'Confirm first that the buyer has paid you.');
      if (auction.handoverSubmittedAt) refuse(409, 'Your handover proof is already with our team.');
      const [file] = files.file ?? [];
      if (!file) return refuse(400, 'Choose a photo of the handover.');
      const type = documentType(file.bytes);
      if (!type?.startsWith('image/')) return refuse(415, 'The handover proof must be a photo.');
      auction.handoverProofPath = storePrivately(world, 'handovers', { ...file, type });
      auction.handoverSubmittedAt = now();
      auction.handoverRejectedAt = null;
      auction.handoverRejectionReason = null;
    }),
  ],

  live: {
    '/auctions': (socket, _user, world) => {
      const followed = new Set<string>();
      const tellViewers = (room: string) => {
        const count = socket.nsp.adapter.rooms.get(room)?.size ?? 0;
        world.live.tell('/auctions', { room }, 'auction:viewers', { count });
      };
      socket.on('auction:join', (auctionId: string) => {
        if (!auctionsIn(world).has(auctionId)) return;
        const room = auctionRoom(auctionId);
        followed.add(room);
        socket.join(room);
        tellViewers(room);
      });
      socket.on('disconnect', () => followed.forEach(tellViewers));
    },
  },
};
