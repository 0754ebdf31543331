import type { IncomingMessage } from 'node:http';
import type { Account } from '../accounts/records';
import { takeOffAuction } from '../auctions/decisions';
import { asPounds } from '../auctions/rules';
import { number, oneOf, optional, text } from '../kit/fields';
import { refuse } from '../kit/refusals';
import { type Area, type Call, get, patch, post, signedIn } from '../kit/routes';
import { now } from '../kit/time';
import type { World } from '../kit/world';
import { noteInterest } from '../leads/records';
import { actingId, type Listing, needPermission, shownListing } from '../listings/records';
import { tell, turnOthersAway } from './agreement';
import {
  awaits,
  change,
  counter,
  currentOffers,
  isOpen,
  leastOffer,
  MAX_COUNTERS,
  newOffer,
  type Offer,
  offersIn,
  priceOnTable,
  type Side,
} from './records';
import { offeredListing, offerView } from './views';

function needAmount({ price }: Listing, amount: number): void {
  const least = leastOffer(price);
  if (amount > price) refuse(400, `An offer can be at most the asking price of ${asPounds(price)}.`);
  if (amount < least) refuse(400, `Offers start at ${asPounds(least)}, which is 70% of the asking price.`);
}

function needForSale(listing: Listing | undefined): Listing {
  if (listing?.type === 'AUCTION') {
    refuse(409, 'This vehicle is sold by auction. Place a bid there instead.');
  }
  if (listing?.status === 'OFFER_ACCEPTED') refuse(409, 'The seller has accepted another offer.');
  if (listing?.status !== 'ACTIVE') return refuse(409, 'This vehicle is no longer for sale.');
  return listing;
}

/** The offer, if this person stands on that side and may answer for it. */
function needOffer(world: World, user: Account, id: string, side: Side): Offer {
  const me = actingId(world, user);
  const offer = currentOffers(world).find((one) => one.id === id);
  const own = offer && (side === 'BUYER' ? offer.buyerId : offeredListing(world, offer)?.sellerId);
  if (!offer || own !== me) return refuse(404, 'This offer could not be found.');
  needPermission(world, user, 'MANAGE_OFFERS');
  return offer;
}

const changed = () => refuse(409, 'This offer has changed. Refresh to see how it stands.');

function accept(world: World, offer: Offer, listing: Listing, side: Side): void {
  takeOffAuction(world, listing, side);
  change(offer, { status: 'ACCEPTED', finalAmount: priceOnTable(offer) });
  listing.status = 'OFFER_ACCEPTED';
  turnOthersAway(world, listing, offer.buyerId);
}

const answer = {
  status: oneOf(['ACCEPTED', 'REJECTED', 'COUNTERED']),
  counterAmount: optional(number({ min: 1 })),
};
type Answer = { status: 'ACCEPTED' | 'REJECTED' | 'COUNTERED'; counterAmount?: number };

/** Whoever says which version of an offer they answer or change is bound to no other one. */
function needVersion({ updatedAt }: Offer, { headers }: IncomingMessage): void {
  const expected = headers['if-match'];
  if (expected && expected !== `"${updatedAt}"`) changed();
}

/** One side answers the price that the other has named. */
function respond(
  { world, user, params, body, request }: Call<'/offers/:id', typeof signedIn, undefined, Answer>,
  side: Side,
) {
  const { status, counterAmount } = body;
  const offer = needOffer(world, user, params.id, side);
  needVersion(offer, request);
  const listing = needForSale(offeredListing(world, offer));
  const other = side === 'SELLER' ? 'BUYER' : 'SELLER';
  if (!awaits(offer, side)) changed();

  const price = asPounds(priceOnTable(offer));
  if (status === 'ACCEPTED') {
    accept(world, offer, listing, side);
    const message = `${price} for the ${listing.title}. Arrange payment and collection with each other.`;
    tell(world, offer, other, { type: 'OFFER_ACCEPTED', title: 'Your price was accepted', message });
  } else if (status === 'REJECTED') {
    change(offer, { status });
    const message = `${price} for the ${listing.title}`;
    tell(world, offer, other, { type: 'OFFER_REJECTED', title: 'Your price was declined', message });
  } else {
    const amount = counterAmount ?? refuse(400, 'Say which price you suggest.');
    const attempts = side === 'SELLER' ? offer.counterAttemptsSeller : offer.counterAttemptsBuyer;
    if (attempts >= MAX_COUNTERS) {
      refuse(409, `Each side can suggest ${MAX_COUNTERS} prices. Accept or decline this one.`);
    }
    if (side === 'BUYER') {
      needAmount(listing, amount);
      if (amount >= priceOnTable(offer)) {
        refuse(400, "Your counter must be below the seller's. Accept it if you agree.");
      }
    }
    counter(offer, side, amount);
    const message = `${asPounds(amount)} for the ${listing.title}`;
    tell(world, offer, other, { type: 'OFFER_COUNTERED', title: 'There is a counter-offer', message });
  }
  if (side === 'SELLER') offer.answeredAt ??= now();
  return offer;
}

const message = optional(text({ max: 2000 }));
const noteOf = (written: string) => written.trim() || null;

/** Buyers and sellers of Retail vehicles agree on a price. */
export const offers: Area = {
  routes: [
    get('/offers/my', signedIn, {}, ({ world, user }) => {
      needPermission(world, user, 'MANAGE_OFFERS', 'VIEW_PURCHASES');
      return currentOffers(world)
        .filter(({ buyerId }) => buyerId === actingId(world, user))
        .map((offer) => offerView(world, offer));
    }),

    get('/offers/received', signedIn, {}, ({ world, user }) => {
      needPermission(world, user, 'MANAGE_OFFERS');
      return currentOffers(world)
        .filter((offer) => offeredListing(world, offer)?.sellerId === actingId(world, user))
        .map((offer) => offerView(world, offer));
    }),

    get('/offers/my/:listingId', signedIn, {}, ({ world, user, params }) => {
      const offer = currentOffers(world).find(
        ({ buyerId, listingId }) => buyerId === actingId(world, user) && listingId === params.listingId,
      );
      return offer ? offerView(world, offer) : null;
    }),

    post(
      '/offers',
      signedIn,
      { listingId: text({ min: 1 }), amount: number({ min: 1 }), message },
      ({ world, user, body }) => {
        const buyerId = actingId(world, user);
        const shown = shownListing(world, user, body.listingId);
        if (shown.sellerId === buyerId) refuse(403, 'This is your own vehicle.');
        needPermission(world, user, 'MANAGE_OFFERS');
        const listing = needForSale(shown);
        if (!listing.sellerId) {
          refuse(409, 'This seller has no Velostra account, so nobody would receive your offer.');
        }
        if (!listing.price) refuse(409, 'The seller has not named a price. Send a message instead.');
        needAmount(listing, body.amount);
        const isWaiting = currentOffers(world).some(
          (offer) => offer.buyerId === buyerId && offer.listingId === listing.id && isOpen(offer),
        );
        if (isWaiting) refuse(409, 'You already have an open offer for this vehicle. Change that one.');
        const offer = newOffer({
          listingId: listing.id,
          buyerId,
          amount: body.amount,
          message: noteOf(body.message ?? ''),
        });
        offersIn(world).unshift(offer);
        noteInterest(world, listing, buyerId, 'offer');
        const news = `${asPounds(offer.amount)} for your ${listing.title}`;
        tell(world, offer, 'SELLER', {
          type: 'OFFER_RECEIVED',
          title: 'You have a new offer',
          message: news,
        });
        return offerView(world, offer);
      },
    ),

    patch(
      '/offers/:id/amend',
      signedIn,
      {
        amount: number({ min: 1 }),
        // The offers page names the amount as a range as well.
        amountMin: optional(number()),
        amountMax: optional(number()),
        message,
      },
      ({ world, user, params, body, request }) => {
        const offer = needOffer(world, user, params.id, 'BUYER');
        needVersion(offer, request);
        if (offer.status !== 'PENDING') changed();
        const listing = needForSale(offeredListing(world, offer));
        needAmount(listing, body.amount);
        const note = body.message === undefined ? offer.message : noteOf(body.message);
        change(offer, { amount: body.amount, message: note });
        const news = `Now ${asPounds(offer.amount)} for your ${listing.title}`;
        tell(world, offer, 'SELLER', {
          type: 'OFFER_RECEIVED',
          title: 'An offer has changed',
          message: news,
        });
        return offerView(world, offer);
      },
    ),

    patch('/offers/:id/withdraw', signedIn, {}, ({ world, user, params }) => {
      const offer = needOffer(world, user, params.id, 'BUYER');
      if (offer.status !== 'PENDING') changed();
      change(offer, { status: 'WITHDRAWN' });
      const news = `${asPounds(offer.amount)} for your ${offeredListing(world, offer)?.title}`;
      tell(world, offer, 'SELLER', {
        type: 'OFFER_WITHDRAWN',
        title: 'An offer was withdrawn',
        message: news,
      });
      return offerView(world, offer);
    }),

    patch('/offers/:id/respond', signedIn, answer, (call) => respond(call, 'SELLER')),

    patch('/offers/:id/respond-counter', signedIn, answer, (call) => respond(call, 'BUYER')),
  ],
};
