/*
 * Connects HTTP requests and the '/auctions' socket namespace to the auction rules. A handler
 * first fetches its auction through a helper that throws an HTTP error when the auction is missing
 * or the caller may not use it, then passes the change to the bidding, decision or ending
 * functions, or edits the record in place. Listings and the seller's edits answer with a view
 * built for the asking user. After a sale the steps depend on each other: the buyer's fee, then
 * the seller's confirmation of funds, then the handover proof, with refusal open to the buyer only
 * before the handover.
 */
import type { Account } from '../accounts/records';
import { detectDocumentType } from '../files/detectDocumentType';
import { savePrivateFile } from '../files/records';
import { requireFound, throwHttpError } from '../kit/httpError';
import { get, paginate, patch, post, type Router, requireDealer, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { listOf, nullable, number, oneOf, optional, pagingFields, text } from '../kit/validation';
import {
  actingUserId,
  isPublic,
  listingsIn,
  requirePermission,
  requireVisibleListing,
} from '../listings/records';
import { findCurrentSale } from '../sales/records';
import { hasFoundFaults } from '../services/jobs';
import { requireLiveAuction } from './bidding';
import {
  acceptBid,
  cancelAuction,
  declineProvisionalOffer,
  requestBuyItNow,
  respondToBuyItNow,
  updateTerms,
} from './decisions';
import { closeAuction, refuseVehicle, updateAuctionStatuses } from './ending';
import { type Auction, auctionRoom, auctionsIn, isScheduledOrActive, listingOf } from './records';
import { BUYER_FEE } from './rules';
import { auctionView } from './views';

/**
 * Checks only that the auction exists. A handler that calls this directly must decide itself who
 * may go on, as the refusal route does by comparing the winner.
 */
const findAuction = (state: ServerState, id: string) =>
  requireFound(auctionsIn(state).get(id), 'This auction');

/** A scheduled auction is only visible to those who can see its listing, which may not be approved yet. */
function requireVisibleAuction(state: ServerState, user: Account, id: string): Auction {
  const auction = findAuction(state, id);
  // The auction is looked up first because its status decides whether the listing has to be
  // checked at all.
  if (auction.status === 'SCHEDULED') requireVisibleListing(state, user, auction.listingId);
  return auction;
}

/**
 * Guards the seller's routes. Ownership comes from the listing, since the auction is tied to its
 * seller only through listingId.
 */
function requireOwnAuction(state: ServerState, user: Account, id: string): Auction {
  const auction = findAuction(state, id);
  // Compare with the id from actingUserId, not user.id: the winner checks and the "my" lists use
  // the same id, so mixing the two could give one user different answers.
  if (listingOf(state, auction).sellerId !== actingUserId(state, user)) {
    throwHttpError(403, 'Only the seller can do this.');
  }
  requirePermission(state, user, 'MANAGE_INVENTORY');
  return auction;
}

/**
 * Shared precondition of refusal, funds confirmation and handover. A refused sale can still carry
 * its winnerId, so a winner alone does not prove that there is a sale to complete.
 */
function requirePaidSale(auction: Auction): void {
  if (!auction.winnerId || auction.buyerRefusedAt)
    throwHttpError(409, 'This auction has no sale to complete.');
  if (!auction.buyerFeePaid) throwHttpError(409, 'The buyer has yet to pay the £125 platform fee.');
}

/**
 * Spreading the map's values makes a new array, so callers can sort the result in place without
 * touching the stored order.
 */
const getPublicAuctions = (state: ServerState, status: Auction['status']) =>
  [...auctionsIn(state).values()].filter(
    (auction) => auction.status === status && isPublic(listingOf(state, auction)),
  );
/**
 * Times are compared as text, which gives the right order only while all of them are written in
 * the same ISO format and time zone.
 */
const byTime = (name: 'startTime' | 'endTime') => (a: Auction, b: Auction) => a[name].localeCompare(b[name]);
const latestFirst = (a: Auction, b: Auction) => b.startTime.localeCompare(a.startTime);

/**
 * Keep the fixed paths 'active' and 'scheduled' ahead of '/auctions/:id'. That pattern fits them
 * too, and a router that takes the first match would look for an auction whose id is 'active'.
 */
export const auctions: Router = {
  onTick: updateAuctionStatuses,
  routes: [
    get('/auctions/active', requireUser, {}, ({ state, user }) =>
      getPublicAuctions(state, 'ACTIVE')
        .sort(byTime('endTime'))
        .map((auction) => auctionView(state, user, auction)),
    ),

    get('/auctions/scheduled', requireUser, pagingFields, ({ state, user, query }) => {
      // Sort, then cut out the page, then build views: sorting later would order only one page,
      // and building views earlier would do the work for auctions that are not returned.
      const upcoming = paginate(getPublicAuctions(state, 'SCHEDULED').sort(byTime('startTime')), query);
      return { ...upcoming, data: upcoming.data.map((auction) => auctionView(state, user, auction)) };
    }),

    get('/auctions/my/list', requireUser, pagingFields, ({ state, user, query }) => {
      requirePermission(state, user, 'VIEW_INVENTORY');
      const me = actingUserId(state, user);
      // The optional chaining leaves out an auction whose listing no longer exists, where a
      // throwing lookup would fail the whole list.
      const own = [...auctionsIn(state).values()].filter(
        (auction) => listingsIn(state).get(auction.listingId)?.sellerId === me,
      );
      const page = paginate(own.sort(latestFirst), query);
      return { ...page, data: page.data.map((auction) => auctionView(state, user, auction)) };
    }),

    get('/auctions/my/won', requireUser, pagingFields, ({ state, user, query }) => {
      requirePermission(state, user, 'VIEW_PURCHASES');
      const me = actingUserId(state, user);
      // Only winnerId counts here, so a sale that was refused stays in the list for as long as its
      // winner is recorded.
      const won = [...auctionsIn(state).values()].filter(({ winnerId }) => winnerId === me);
      const page = paginate(won.sort(latestFirst), query);
      return { ...page, data: page.data.map((auction) => auctionView(state, user, auction)) };
    }),

    get('/auctions/:id', requireUser, {}, ({ state, user, params }) =>
      auctionView(state, user, requireVisibleAuction(state, user, params.id)),
    ),

    patch(
      '/auctions/:id',
      requireUser,
      { reservePrice: number({ min: 1 }), minIncrement: number({ min: 1 }) },
      ({ state, user, params, body }) => {
        const auction = requireOwnAuction(state, user, params.id);
        updateTerms(state, auction, body);
        return auctionView(state, user, auction);
      },
    ),

    patch('/auctions/:id/cancel', requireUser, {}, ({ state, user, params }) => {
      const auction = requireOwnAuction(state, user, params.id);
      cancelAuction(state, auction);
      return auctionView(state, user, auction);
    }),

    patch(
      '/auctions/:id/digest',
      requireUser,
      {
        customTags: listOf(text({ min: 1, max: 30 }), { max: 10 }),
        sellerSelfRating: nullable(number({ min: 1, max: 5, integer: true })),
      },
      ({ state, user, params, body }) => {
        const auction = requireOwnAuction(state, user, params.id);
        if (!isScheduledOrActive(auction))
          throwHttpError(409, 'This auction is over, so its digest can no longer change.');
        // Trimming comes before the Set, so 'Two keys' and 'Two keys ' become one tag. The first
        // occurrence sets the order, and tags that differ in case both stay.
        const customTags = [...new Set(body.customTags.map((tag) => tag.trim()))];
        // Both fields are replaced together: an empty list removes the tags and null removes the
        // rating.
        Object.assign(auction, { customTags, sellerSelfRating: body.sellerSelfRating });
        return { customTags, sellerSelfRating: auction.sellerSelfRating };
      },
    ),

    get(
      '/auctions/:id/damage',
      requireUser,
      {},
      ({ state, user, params }) => listingOf(state, requireVisibleAuction(state, user, params.id)).damage,
    ),

    post('/auctions/:id/bin-trigger', requireDealer('PLACE_BID'), {}, ({ state, user, params }) => ({
      responseDeadline: requestBuyItNow(state, findAuction(state, params.id), actingUserId(state, user)),
    })),

    post('/auctions/:id/bin-confirm', requireUser, {}, ({ state, user, params }) =>
      respondToBuyItNow(state, requireOwnAuction(state, user, params.id), true),
    ),

    post('/auctions/:id/bin-decline', requireUser, {}, ({ state, user, params }) =>
      respondToBuyItNow(state, requireOwnAuction(state, user, params.id), false),
    ),

    post('/auctions/:id/close', requireUser, {}, ({ state, user, params }) =>
      closeAuction(state, requireLiveAuction(requireOwnAuction(state, user, params.id))),
    ),

    post(
      '/auctions/:id/accept-bid',
      requireUser,
      { bidId: text({ min: 1 }) },
      ({ state, user, params, body }) =>
        acceptBid(state, requireOwnAuction(state, user, params.id), body.bidId),
    ),

    post('/auctions/:id/decline-provisional', requireUser, {}, ({ state, user, params }) =>
      declineProvisionalOffer(state, requireOwnAuction(state, user, params.id)),
    ),

    post(
      '/auctions/:id/refuse-after-inspection',
      requireUser,
      { reason: optional(text({ max: 5000 })) },
      ({ state, user, params }) => {
        // The buyer acts here, so requireOwnAuction, which accepts only the seller, cannot be
        // used.
        const auction = findAuction(state, params.id);
        if (auction.winnerId !== actingUserId(state, user))
          throwHttpError(403, 'Only the buyer can refuse the vehicle.');
        requirePermission(state, user, 'PAY_AUCTION_FEE');
        const outcome = { refused: true, refundedAmount: BUYER_FEE };
        // A retry after a lost response must not fail.
        if (auction.buyerRefusedAt) return outcome;
        // Must follow the retry check above, because requirePaidSale answers 409 once
        // buyerRefusedAt is set.
        requirePaidSale(auction);
        // Either sign of a handover is enough: proof sent in by the seller, or a collection
        // recorded on the current sale.
        if (auction.handoverSubmittedAt || findCurrentSale(state, auction.listingId)?.collectedAt) {
          throwHttpError(409, 'The vehicle has already been handed over. Ask to cancel the sale instead.');
        }
        if (!hasFoundFaults(state, auction.id, auction.winnerId)) {
          throwHttpError(
            409,
            'Only a finished inspection that has found faults lets you refuse the vehicle.',
          );
        }
        refuseVehicle(state, auction, auction.winnerId);
        return outcome;
      },
    ),

    post(
      '/auctions/:id/seller-funds-confirmation',
      requireUser,
      { confirmed: oneOf([true]) },
      ({ state, user, params }) => {
        const auction = requireOwnAuction(state, user, params.id);
        requirePaidSale(auction);
        // Keeps the time of the first confirmation when the request is repeated.
        auction.sellerFundsConfirmedAt ??= now();
      },
    ),

    post('/auctions/:id/handover-proof/document', requireUser, {}, ({ state, user, params, files }) => {
      const auction = requireOwnAuction(state, user, params.id);
      requirePaidSale(auction);
      if (!auction.sellerFundsConfirmedAt) throwHttpError(409, 'Confirm first that the buyer has paid you.');
      // A new proof is accepted only while handoverSubmittedAt is empty, so a seller can send
      // another after a rejection only if that field was cleared.
      if (auction.handoverSubmittedAt) throwHttpError(409, 'Your handover proof is already with our team.');
      // Uses the first uploaded file and ignores others. A missing field and an empty list both
      // end in the 400 below.
      const [file] = files.file ?? [];
      if (!file) return throwHttpError(400, 'Choose a photo of the handover.');
      // The type is read from the bytes, and it later replaces the type that came with the upload.
      // An unrecognised file has no type and gets the same 415 as a file that is not an image.
      const type = detectDocumentType(file.bytes);
      if (!type?.startsWith('image/')) return throwHttpError(415, 'The handover proof must be a photo.');
      // Saving comes first, so if it throws, the auction keeps its earlier state and the seller
      // can try again.
      auction.handoverProofPath = savePrivateFile(state, 'handovers', { ...file, type });
      auction.handoverSubmittedAt = now();
      // Clears an earlier rejection, or the new proof would count as waiting and rejected at once.
      auction.handoverRejectedAt = null;
      auction.handoverRejectionReason = null;
    }),
  ],

  onConnection: {
    '/auctions': (socket, _user, state) => {
      // Remembers the rooms of this connection, because Socket.IO has already taken the socket out
      // of them when 'disconnect' fires. Being a set, it announces a room once even after repeated
      // joins.
      const joinedRooms = new Set<string>();
      const emitViewerCount = (room: string) => {
        // Counts sockets, not people: two tabs of one user make two viewers. A room disappears
        // with its last socket, hence the 0.
        const count = socket.nsp.adapter.rooms.get(room)?.size ?? 0;
        state.sockets.emit('/auctions', { room }, 'auction:viewers', { count });
      };
      socket.on('auction:join', (auctionId: string) => {
        // Unknown ids are ignored, so clients cannot open rooms for auctions that do not exist.
        if (!auctionsIn(state).has(auctionId)) return;
        const room = auctionRoom(auctionId);
        joinedRooms.add(room);
        socket.join(room);
        // Has to come after the join, so that the new viewer is included in the count.
        emitViewerCount(room);
      });
      // The departing socket is no longer counted here, so those who remain receive the lowered
      // number.
      socket.on('disconnect', () => joinedRooms.forEach(emitViewerCount));
    },
  },
};
