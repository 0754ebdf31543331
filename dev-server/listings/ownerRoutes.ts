/*
 * Lets sellers withdraw, relist and delete their listings, and gives them statistics about stock,
 * offers and sales. The changing routes get the listing from `requireOwnListing`, then run their
 * checks, which throw 409, before they write. Deals, auctions and offers have their own modules,
 * which are called so that those records follow the listing's state. The reading routes start from
 * a seller's stock and derive offers and views from it.
 */
import type { Account } from '../accounts/records';
import { declineProvisionalOffer } from '../auctions/decisions';
import { auctionOf, isScheduledOrActive } from '../auctions/records';
import { throwHttpError } from '../kit/httpError';
import { roundToTenth } from '../kit/rounding';
import { del, get, patch, type Router, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { daysAgo } from '../kit/time';
import { oneOf, optional } from '../kit/validation';
import { averageResponseHours, getUpToDateOffers, type Offer } from '../offers/records';
import { declineOtherOffers } from '../offers/statusChanges';
import { offerView } from '../offers/views';
import { cancelDeal, dealOf } from '../sales/deals';
import { paidSales, revenueOf, salesOf } from '../sales/earnings';
import { findCurrentSale } from '../sales/records';
import { ratingOf } from '../sellers/reviews';
import { watchlistItemsIn } from '../watchlist/records';
import { paidPackage } from './packages';
import {
  actingUserId,
  type Listing,
  listingsIn,
  removeListing,
  requireOwnListing,
  requirePermission,
} from './records';
import { requireNoDuplicate } from './review';
import { ownListingView } from './views';

/**
 * Newest first, which the ten recent listings in `/listings/performance` rely on. `filter` returns
 * a new array, so sorting it in place is harmless.
 */
const listingsOf = (state: ServerState, sellerId: string): Listing[] =>
  [...listingsIn(state).values()]
    .filter((listing) => listing.sellerId === sellerId)
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));

/**
 * Offers hold only a listing id, so they are matched by the ids of the given stock. A set keeps
 * this quick for long lists.
 */
const getOffersFor = (state: ServerState, stock: Listing[]): Offer[] => {
  const own = new Set(stock.map(({ id }) => id));
  return getUpToDateOffers(state).filter(({ listingId }) => own.has(listingId));
};

const countViews = (stock: Listing[]) => stock.reduce((sum, { viewCount }) => sum + viewCount, 0);

/**
 * Checks the type as well, so a Retail listing isn't held back by an auction stored under its own
 * id.
 */
function requireNoOpenAuction(state: ServerState, listing: Listing): void {
  const auction = auctionOf(state, listing.id);
  if (listing.type === 'AUCTION' && auction && isScheduledOrActive(auction)) {
    throwHttpError(409, 'This vehicle is up for auction. Cancel or close its auction first.');
  }
}

function withdraw(state: ServerState, listing: Listing): void {
  // A SOLD or DRAFT listing is refused here, before its auction is looked at.
  if (listing.status !== 'ACTIVE') throwHttpError(409, 'Only a live listing can be withdrawn.');
  requireNoOpenAuction(state, listing);
  listing.status = 'WITHDRAWN';
}

/** Makes a listing active again, without another fee or review. */
function relist(state: ServerState, listing: Listing): void {
  const sale = findCurrentSale(state, listing.id);
  // Only a sale with a buyer blocks. A car that the seller merely marked as sold has none and can
  // return.
  if (sale?.buyerId) {
    throwHttpError(409, 'This vehicle has a buyer. Ask to cancel the sale before you offer it again.');
  }
  // Leaves only Retail listings that are WITHDRAWN or SOLD. Drafts and rejected listings would
  // otherwise go live without review.
  if (listing.type === 'AUCTION' || (listing.status !== 'WITHDRAWN' && listing.status !== 'SOLD')) {
    throwHttpError(409, 'This listing cannot go live without a review. Publish it instead.');
  }
  // Relisting charges nothing, so a package must already be recorded as paid under this listing's
  // id.
  if (!paidPackage(state, listing))
    throwHttpError(409, 'The fee for this listing has not been paid. Publish it instead.');
  requireNoDuplicate(state, listing);
  // No status is set in this function: `cancelDeal` makes the listing active again, for withdrawn
  // cars as well as sold ones.
  cancelDeal(state, { listing, buyerId: null });
}

/**
 * The refusals written out here come before the first change, so a 409 from them leaves the
 * listing, its auction and its offers as they were.
 */
function remove(state: ServerState, listing: Listing): void {
  const auction = auctionOf(state, listing.id);
  // A draft or rejected lot may have a scheduled auction and still be deleted. It skips the check
  // for open auctions, and its auction is cancelled further down.
  const isSubmitted = listing.status !== 'DRAFT' && listing.status !== 'REJECTED';
  if (isSubmitted) requireNoOpenAuction(state, listing);
  const deal = dealOf(state, listing.id);
  if (deal?.auction) throwHttpError(409, 'This vehicle was sold at auction, so its listing stays on record.');
  // A deal without a sale is an accepted offer, so somebody is still waiting for this vehicle.
  if (deal && !deal.sale) {
    throwHttpError(
      409,
      'You have accepted an offer for this vehicle. Record the sale or ask to cancel it first.',
    );
  }
  // A sale without a buyer passes, as nobody has to collect the vehicle. With a buyer,
  // `collectedAt` must be set.
  if (deal?.buyerId && !deal.sale?.collectedAt) {
    throwHttpError(
      409,
      'The sale of this vehicle is under way. Its listing can be deleted once it is collected.',
    );
  }
  // Happens before the listing goes, so that no scheduled auction is left without one.
  if (auction?.status === 'SCHEDULED') auction.status = 'CANCELLED';
  if (auction?.provisionalOfferBidId) {
    // `declineProvisionalOffer` fails for some other statuses, such as WITHDRAWN.
    listing.status = 'DRAFT';
    declineProvisionalOffer(state, auction);
  }
  // This also declines delivery requests. If the vehicle isn't sold, pass the seller's id: null would keep accepted
  // ones.
  declineOtherOffers(state, listing, deal ? deal.buyerId : listing.sellerId, 'is no longer for sale.');
  // Comes last, because the steps above still need the listing.
  removeListing(state, listing);
}

/**
 * The keys must match the periods that `/dashboard/seller` accepts, since its query value is used
 * as the index.
 */
const periodDays = { '7d': 7, '30d': 30 };

/**
 * `personal` narrows both sales and stock to the user's own account. Otherwise the stock is that
 * of the account `actingUserId` returns, which may differ from `user.id`.
 */
const getSellerStats = (state: ServerState, user: Account, personal: boolean) => {
  const sales = salesOf(state, user, personal ? { scope: 'personal' } : {});
  const sellerId = personal ? user.id : actingUserId(state, user);
  const stock = listingsOf(state, sellerId);
  return { sales, sellerId, stock, offers: getOffersFor(state, stock) };
};

export const ownListings: Router = {
  routes: [
    patch(
      '/listings/:id/status',
      requireUser,
      { status: oneOf(['ACTIVE', 'WITHDRAWN']) },
      ({ state, user, params, body: { status } }) => {
        // Ownership is checked first, so even a request that changes nothing is refused for
        // somebody else's listing.
        const listing = requireOwnListing(state, user, params.id);
        // A retry after a lost response must not fail.
        if (listing.status !== status) (status === 'ACTIVE' ? relist : withdraw)(state, listing);
        return ownListingView(state, listing);
      },
    ),

    del('/listings/:id', requireUser, {}, ({ state, user, params }) =>
      remove(state, requireOwnListing(state, user, params.id)),
    ),

    get('/listings/stats', requireUser, {}, ({ state, user }) => {
      // `soldListings` counts all these sales, but `totalRevenue` adds up only those that
      // `paidSales` lets through, so the two can cover different sales.
      const { sales, stock, offers } = getSellerStats(state, user, false);
      return {
        activeListings: stock.filter(({ status }) => status === 'ACTIVE').length,
        totalViews: countViews(stock),
        offersReceived: offers.length,
        soldListings: sales.length,
        totalRevenue: revenueOf(paidSales(state, sales)),
      };
    }),

    get(
      '/listings/performance',
      requireUser,
      { scope: optional(oneOf(['personal'])) },
      ({ state, user, query }) => {
        const { sales, sellerId, stock, offers } = getSellerStats(state, user, query.scope === 'personal');
        // A set, so that a vehicle sold twice under one listing counts once. Because these ids
        // also go into `publishedIds`, the conversion rate can't exceed 100. Say two listings were
        // sold, one of them since deleted, and the stock holds the other and one live car: that is
        // 2 of 3, or 66.7.
        const sold = new Set(sales.map(({ listingId }) => listingId));
        // Includes listings that were deleted after their sale.
        const publishedIds = new Set([
          ...sold,
          ...stock.filter(({ status }) => status !== 'DRAFT').map(({ id }) => id),
        ]);
        // With no reviews the rating is sent as null, so that it can't be mistaken for a real
        // score.
        const { average, count } = ratingOf(state, sellerId);
        return {
          totalListings: stock.length,
          totalViews: countViews(stock),
          totalRevenue: revenueOf(paidSales(state, sales)),
          conversionRate: publishedIds.size ? roundToTenth((sold.size / publishedIds.size) * 100) : 0,
          avgResponseHours: averageResponseHours(offers),
          sellerRating: count ? average : null,
          totalReviews: count,
          recentListingViews: stock
            .slice(0, 10)
            .map(({ id, title, viewCount }) => ({ id, title, views: viewCount })),
        };
      },
    ),

    get(
      '/dashboard/seller',
      requireUser,
      { period: optional(oneOf(['7d', '30d'])) },
      ({ state, user, query: { period = '30d' } }) => {
        // Comes before anything is read, since the answer contains offers.
        requirePermission(state, user, 'MANAGE_OFFERS');
        const stock = listingsOf(state, actingUserId(state, user));
        const offers = getOffersFor(state, stock);
        // Compared with `createdAt` by `>=`, which works only while both use the same sortable
        // format. The period limits the two counts, but not the list of up to ten offers: with
        // `7d`, an offer from three weeks ago can be listed without being counted.
        const since = daysAgo(periodDays[period]);
        // The watchlist store holds the saved vehicles of other users too, so entries are matched
        // against this seller's stock.
        const isOwn = (listingId: string) => stock.some(({ id }) => id === listingId);
        return {
          offers: offers.slice(0, 10).map((offer) => offerView(state, offer)),
          offerCount: offers.filter(({ createdAt }) => createdAt >= since).length,
          savedCount: watchlistItemsIn(state).filter(
            ({ listingId, createdAt }) => createdAt >= since && isOwn(listingId),
          ).length,
        };
      },
    ),
  ],
};
