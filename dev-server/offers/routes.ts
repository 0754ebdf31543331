import { type Account, accountsIn } from '../accounts/records';
import { auctionOf, isRunning } from '../auctions/records';
import { asPounds } from '../auctions/rules';
import { number, oneOf, optional, text } from '../kit/fields';
import { type Area, get, patch, post, refuse, signedIn } from '../kit/routes';
import type { World } from '../kit/world';
import { actingId, type Listing, listingsIn, needPermission, shownListing } from '../listings/records';
import { notify } from '../notifications/records';
import { newOffer } from './newOffer';
import {
  change,
  counter,
  currentOffers,
  isOpen,
  leastOffer,
  MAX_COUNTERS,
  type Offer,
  offersIn,
  priceOnTable,
  type Side,
} from './records';

const listingOf = (world: World, { listingId }: Offer) => listingsIn(world).get(listingId);

function offerView(world: World, offer: Offer) {
  const listing = listingOf(world, offer);
  const { firstName = '', lastName = '', email = '' } = accountsIn(world).get(offer.buyerId) ?? {};
  // Strangers get each other's address once they have agreed.
  const address = offer.status === 'ACCEPTED' ? { email } : {};
  return {
    ...offer,
    sellerId: listing?.sellerId || null,
    buyer: { id: offer.buyerId, firstName, lastName, ...address },
    ...(listing && {
      listing: {
        id: listing.id,
        title: listing.title,
        price: listing.price,
        status: listing.status,
        images: listing.images,
        deliveryAvailable: listing.deliveryAvailable,
        deliveryMaxMiles: listing.deliveryMaxMiles,
      },
    }),
  };
}

type News = { type: string; title: string; message: string };

/** Tells the other side, with a link to the page where it answers. */
function tell(world: World, offer: Offer, side: Side, news: News): void {
  const listing = listingOf(world, offer);
  const isBuyer = side === 'BUYER';
  notify(world, isBuyer ? offer.buyerId : (listing?.sellerId ?? ''), {
    ...news,
    link: isBuyer ? '/dashboard/buyer/offers' : '/dashboard/seller/offers',
    entityType: 'LISTING',
    entityId: offer.listingId,
  });
}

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
  const own = offer && (side === 'BUYER' ? offer.buyerId : listingOf(world, offer)?.sellerId);
  if (!offer || own !== me) return refuse(404, 'This offer could not be found.');
  needPermission(world, user, 'MANAGE_OFFERS');
  return offer;
}

const changed = () => refuse(409, 'This offer has changed. Refresh to see how it stands.');

function accept(world: World, offer: Offer, listing: Listing): void {
  const auction = auctionOf(world, listing.linkedListingId ?? '');
  if (auction?.status === 'ACTIVE' && auction.bids.length > 0) {
    refuse(409, 'Dealers are bidding for this vehicle. Close its auction before an offer is accepted.');
  }
  if (auction && isRunning(auction)) auction.status = 'CANCELLED';
  change(offer, { status: 'ACCEPTED', finalAmount: priceOnTable(offer) });
  listing.status = 'OFFER_ACCEPTED';
  for (const other of offersIn(world)) {
    if (other.listingId !== listing.id || !isOpen(other)) continue;
    change(other, { status: 'REJECTED' });
    const message = `The ${listing.title} goes to somebody else.`;
    tell(world, other, 'BUYER', { type: 'OFFER_REJECTED', title: 'Your offer was declined', message });
  }
}

const answer = {
  status: oneOf(['ACCEPTED', 'REJECTED', 'COUNTERED']),
  counterAmount: optional(number({ min: 1 })),
};
type Answer = { status: 'ACCEPTED' | 'REJECTED' | 'COUNTERED'; counterAmount?: number };

/** One side answers the price that the other has named. */
function respond(world: World, user: Account, id: string, side: Side, { status, counterAmount }: Answer) {
  const offer = needOffer(world, user, id, side);
  const listing = needForSale(listingOf(world, offer));
  const other = side === 'SELLER' ? 'BUYER' : 'SELLER';
  const isMyTurn =
    offer.status === 'COUNTERED'
      ? offer.lastCounteredBy === other
      : offer.status === 'PENDING' && side === 'SELLER';
  if (!isMyTurn) changed();

  const price = asPounds(priceOnTable(offer));
  if (status === 'ACCEPTED') {
    accept(world, offer, listing);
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
  return offerView(world, offer);
}

const message = optional(text({ max: 2000 }));
const noteOf = (written: string) => written.trim() || null;

/** Buyers and sellers of Retail vehicles agree on a price. */
export const offers: Area = {
  routes: [
    get('/offers/my', signedIn, {}, ({ world, user }) =>
      currentOffers(world)
        .filter(({ buyerId }) => buyerId === actingId(world, user))
        .map((offer) => offerView(world, offer)),
    ),

    get('/offers/received', signedIn, {}, ({ world, user }) => {
      needPermission(world, user, 'MANAGE_OFFERS');
      return currentOffers(world)
        .filter((offer) => listingOf(world, offer)?.sellerId === actingId(world, user))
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
      ({ world, user, params, body }) => {
        const offer = needOffer(world, user, params.id, 'BUYER');
        if (offer.status !== 'PENDING') changed();
        const listing = needForSale(listingOf(world, offer));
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
      const news = `${asPounds(offer.amount)} for your ${listingOf(world, offer)?.title}`;
      tell(world, offer, 'SELLER', {
        type: 'OFFER_WITHDRAWN',
        title: 'An offer was withdrawn',
        message: news,
      });
      return offerView(world, offer);
    }),

    patch('/offers/:id/respond', signedIn, answer, ({ world, user, params, body }) =>
      respond(world, user, params.id, 'SELLER', body),
    ),

    patch('/offers/:id/respond-counter', signedIn, answer, ({ world, user, params, body }) =>
      respond(world, user, params.id, 'BUYER', body),
    ),
  ],
};
