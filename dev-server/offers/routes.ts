/*
 * Serves the routes with which buyers make, amend and withdraw offers on listings, and both sides
 * answer them. A handler that changes an existing offer first finds it through requireOwnOffer,
 * then checks its state, then calls updateOffer or counterOffer, and last notifies the other side.
 * Sellers and buyers answer through the same respond function, which differs only by the side
 * passed in. Checks come before writes because state is changed in place, so a request refused by
 * a check leaves the offer as it was. Offers are mostly read through getUpToDateOffers rather than
 * offersIn, and leave as an offerView except from respond.
 */
import type { IncomingMessage } from 'node:http';
import type { Account } from '../accounts/records';
import { withdrawFromAuction } from '../auctions/decisions';
import { formatPounds } from '../kit/formatPounds';
import { throwHttpError } from '../kit/httpError';
import { get, type HandlerContext, patch, post, type Router, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { number, oneOf, optional, text } from '../kit/validation';
import { recordInterest } from '../leads/records';
import { actingUserId, type Listing, requirePermission, requireVisibleListing } from '../listings/records';
import {
  counterOffer,
  getLatestPrice,
  getMinOffer,
  getUpToDateOffers,
  isOfferOpen,
  isWaitingFor,
  MAX_COUNTERS,
  newOffer,
  type Offer,
  offersIn,
  type Side,
  updateOffer,
} from './records';
import { declineOtherOffers, notifyOfferSide } from './statusChanges';
import { offeredListing, offerView } from './views';

/**
 * Both bounds are inclusive. If getMinOffer gives 7,000 for a price of 10,000, then 7,000 and
 * 10,000 pass, while 6,999 and 10,001 get a 400.
 */
function requireValidAmount({ price }: Listing, amount: number): void {
  const min = getMinOffer(price);
  if (amount > price)
    throwHttpError(400, `An offer can be at most the asking price of ${formatPounds(price)}.`);
  if (amount < min)
    throwHttpError(400, `Offers start at ${formatPounds(min)}, which is 70% of the asking price.`);
}

/**
 * The two specific refusals come first, because the last check would also catch an accepted
 * listing, but with a vaguer message. A missing listing passes both optional chains and ends at
 * the last check, so callers always get a defined, active listing that is not an auction.
 */
function requireForSale(listing: Listing | undefined): Listing {
  if (listing?.type === 'AUCTION') {
    throwHttpError(409, 'This vehicle is sold by auction. Place a bid there instead.');
  }
  if (listing?.status === 'OFFER_ACCEPTED') throwHttpError(409, 'The seller has accepted another offer.');
  if (listing?.status !== 'ACTIVE') return throwHttpError(409, 'This vehicle is no longer for sale.');
  return listing;
}

/**
 * For a buyer the owner is stored on the offer, for a seller it is looked up through the listing.
 * Someone else's offer gives the same 404 as an unknown id, so the reply does not reveal that it
 * exists. The permission is checked after ownership for the same reason.
 */
function requireOwnOffer(state: ServerState, user: Account, id: string, side: Side): Offer {
  const me = actingUserId(state, user);
  const offer = getUpToDateOffers(state).find((one) => one.id === id);
  const ownerId = offer && (side === 'BUYER' ? offer.buyerId : offeredListing(state, offer)?.sellerId);
  if (!offer || ownerId !== me) return throwHttpError(404, 'This offer could not be found.');
  requirePermission(state, user, 'MANAGE_OFFERS');
  return offer;
}

const throwOfferChanged = () =>
  throwHttpError(409, 'This offer has changed. Refresh to see the latest status.');

/**
 * Withdrawing from the auction goes first, so that if it throws, the offer and listing are still
 * unchanged. The offer must be ACCEPTED before declineOtherOffers runs, because that function
 * rejects every offer on the listing that is still open and makes no exception for this buyer's.
 */
function accept(state: ServerState, offer: Offer, listing: Listing, side: Side): void {
  withdrawFromAuction(state, listing, side);
  updateOffer(offer, { status: 'ACCEPTED', finalAmount: getLatestPrice(offer) });
  listing.status = 'OFFER_ACCEPTED';
  declineOtherOffers(state, listing, offer.buyerId);
}

/**
 * The amount is optional here because only COUNTERED needs it. The respond function refuses a
 * counter without one.
 */
const responseFields = {
  status: oneOf(['ACCEPTED', 'REJECTED', 'COUNTERED']),
  counterAmount: optional(number({ min: 1 })),
};
type OfferResponse = { status: 'ACCEPTED' | 'REJECTED' | 'COUNTERED'; counterAmount?: number };

/** Clients can send the `updatedAt` of the offer that the user has seen, in the If-Match header. */
function requireExpectedVersion({ updatedAt }: Offer, { headers }: IncomingMessage): void {
  // The header value includes the double quotes around the timestamp. Without the header the check
  // is skipped, so clients that don't send it can still answer or amend.
  const expected = headers['if-match'];
  if (expected && expected !== `"${updatedAt}"`) throwOfferChanged();
}

/**
 * Checks run from general to specific: ownership (404), the version the user saw, whether the
 * vehicle is for sale, and whose turn it is (all 409). Nothing is written until these pass.
 */
function respond(
  {
    state,
    user,
    params,
    body,
    request,
  }: HandlerContext<'/offers/:id', typeof requireUser, undefined, OfferResponse>,
  side: Side,
) {
  const { status, counterAmount } = body;
  const offer = requireOwnOffer(state, user, params.id, side);
  requireExpectedVersion(offer, request);
  const listing = requireForSale(offeredListing(state, offer));
  const other = side === 'SELLER' ? 'BUYER' : 'SELLER';
  // A side can't answer its own latest price. This also stops a second answer after the first one
  // has moved the offer on.
  if (!isWaitingFor(offer, side)) throwOfferChanged();

  // Read before any update, so the notification names the price that was answered.
  const price = formatPounds(getLatestPrice(offer));
  if (status === 'ACCEPTED') {
    accept(state, offer, listing, side);
    const message = `${price} for the ${listing.title}. Arrange payment and collection with each other.`;
    notifyOfferSide(state, offer, other, {
      type: 'OFFER_ACCEPTED',
      title: 'Your price was accepted',
      message,
    });
  } else if (status === 'REJECTED') {
    updateOffer(offer, { status });
    const message = `${price} for the ${listing.title}`;
    notifyOfferSide(state, offer, other, {
      type: 'OFFER_REJECTED',
      title: 'Your price was declined',
      message,
    });
  } else {
    const amount = counterAmount ?? throwHttpError(400, 'Say which price you suggest.');
    const attempts = side === 'SELLER' ? offer.counterAttemptsSeller : offer.counterAttemptsBuyer;
    // Counters are limited for each side separately. The limit applies only in this branch, so a
    // side that has used up its counters can still accept or decline.
    if (attempts >= MAX_COUNTERS) {
      throwHttpError(409, `Each side can suggest ${MAX_COUNTERS} prices. Accept or decline this one.`);
    }
    if (side === 'BUYER') {
      requireValidAmount(listing, amount);
      // On the buyer's turn the latest price is the seller's. If that is 9,500, a counter of 9,500
      // is refused, because agreeing must go through ACCEPTED, which also closes the other offers.
      if (amount >= getLatestPrice(offer)) {
        throwHttpError(400, "Your counter must be below the seller's. Accept it if you agree.");
      }
    }
    counterOffer(offer, side, amount);
    const message = `${formatPounds(amount)} for the ${listing.title}`;
    notifyOfferSide(state, offer, other, {
      type: 'OFFER_COUNTERED',
      title: 'You have a counter-offer',
      message,
    });
  }
  // Keeps the time of the seller's first answer of any kind. Later answers leave it alone, and the
  // buyer's never set it.
  if (side === 'SELLER') offer.answeredAt ??= now();
  return offer;
}

const message = optional(text({ max: 2000 }));
/**
 * A note of only spaces is stored as null, the same as no note.
 */
const toNote = (text: string) => text.trim() || null;

export const offers: Router = {
  routes: [
    get('/offers/my', requireUser, {}, ({ state, user }) => {
      requirePermission(state, user, 'MANAGE_OFFERS', 'VIEW_PURCHASES');
      return getUpToDateOffers(state)
        .filter(({ buyerId }) => buyerId === actingUserId(state, user))
        .map((offer) => offerView(state, offer));
    }),

    get('/offers/received', requireUser, {}, ({ state, user }) => {
      requirePermission(state, user, 'MANAGE_OFFERS');
      return getUpToDateOffers(state)
        .filter((offer) => offeredListing(state, offer)?.sellerId === actingUserId(state, user))
        .map((offer) => offerView(state, offer));
    }),

    get('/offers/my/:listingId', requireUser, {}, ({ state, user, params }) => {
      // Takes the first match. New offers go to the front of the list, so a buyer who has offered
      // more than once gets the latest one.
      const offer = getUpToDateOffers(state).find(
        ({ buyerId, listingId }) => buyerId === actingUserId(state, user) && listingId === params.listingId,
      );
      // Having made no offer is a normal answer here, so it gives null and not a 404.
      return offer ? offerView(state, offer) : null;
    }),

    post(
      '/offers',
      requireUser,
      { listingId: text({ min: 1 }), amount: number({ min: 1 }), message },
      ({ state, user, body }) => {
        const buyerId = actingUserId(state, user);
        const shown = requireVisibleListing(state, user, body.listingId);
        if (shown.sellerId === buyerId) throwHttpError(403, 'This is your own vehicle.');
        requirePermission(state, user, 'MANAGE_OFFERS');
        const listing = requireForSale(shown);
        if (!listing.sellerId) {
          throwHttpError(409, 'This seller has no Velostra account, so nobody would receive your offer.');
        }
        // This has to come before requireValidAmount. With a price of 0, any amount would fail
        // there with a misleading message about the asking price.
        if (!listing.price) throwHttpError(409, 'The seller has not named a price. Send a message instead.');
        requireValidAmount(listing, body.amount);
        // Only open offers block a new one. After a closed offer, such as a withdrawn one, the
        // buyer can offer again for the same vehicle.
        const isWaiting = getUpToDateOffers(state).some(
          (offer) => offer.buyerId === buyerId && offer.listingId === listing.id && isOfferOpen(offer),
        );
        if (isWaiting)
          throwHttpError(409, 'You already have an open offer for this vehicle. Change that offer instead.');
        const offer = newOffer({
          listingId: listing.id,
          buyerId,
          amount: body.amount,
          message: toNote(body.message ?? ''),
        });
        // Adding at the front keeps the newest offer first, which the lookup by listing depends
        // on.
        offersIn(state).unshift(offer);
        recordInterest(state, listing, buyerId, 'offer');
        const notificationText = `${formatPounds(offer.amount)} for your ${listing.title}`;
        notifyOfferSide(state, offer, 'SELLER', {
          type: 'OFFER_RECEIVED',
          title: 'You have a new offer',
          message: notificationText,
        });
        return offerView(state, offer);
      },
    ),

    patch(
      '/offers/:id/amend',
      requireUser,
      {
        amount: number({ min: 1 }),
        // The app also sends the amount as a range.
        amountMin: optional(number()),
        amountMax: optional(number()),
        message,
      },
      ({ state, user, params, body, request }) => {
        const offer = requireOwnOffer(state, user, params.id, 'BUYER');
        requireExpectedVersion(offer, request);
        // Once the seller has countered, the buyer can no longer amend and has to answer through
        // respond-counter.
        if (offer.status !== 'PENDING') throwOfferChanged();
        const listing = requireForSale(offeredListing(state, offer));
        requireValidAmount(listing, body.amount);
        // Leaving out the message keeps the old note, a blank one clears it, and other text
        // replaces it.
        const note = body.message === undefined ? offer.message : toNote(body.message);
        updateOffer(offer, { amount: body.amount, message: note });
        const notificationText = `Now ${formatPounds(offer.amount)} for your ${listing.title}`;
        notifyOfferSide(state, offer, 'SELLER', {
          type: 'OFFER_RECEIVED',
          title: 'An offer has changed',
          message: notificationText,
        });
        return offerView(state, offer);
      },
    ),

    patch('/offers/:id/withdraw', requireUser, {}, ({ state, user, params }) => {
      // There is no check that the vehicle is still for sale, so a buyer can take back a pending
      // offer regardless of the listing's status.
      const offer = requireOwnOffer(state, user, params.id, 'BUYER');
      if (offer.status !== 'PENDING') throwOfferChanged();
      updateOffer(offer, { status: 'WITHDRAWN' });
      const notificationText = `${formatPounds(offer.amount)} for your ${offeredListing(state, offer)?.title}`;
      notifyOfferSide(state, offer, 'SELLER', {
        type: 'OFFER_WITHDRAWN',
        title: 'An offer was withdrawn',
        message: notificationText,
      });
      return offerView(state, offer);
    }),

    patch('/offers/:id/respond', requireUser, responseFields, (context) => respond(context, 'SELLER')),

    patch('/offers/:id/respond-counter', requireUser, responseFields, (context) => respond(context, 'BUYER')),
  ],
};
