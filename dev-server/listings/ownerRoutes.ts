import type { Account } from '../accounts/records';
import { declineOffer } from '../auctions/decisions';
import { auctionOf, isRunning } from '../auctions/records';
import { toTenths } from '../kit/amounts';
import { oneOf, optional } from '../kit/fields';
import { refuse } from '../kit/refusals';
import { type Area, del, get, patch, signedIn } from '../kit/routes';
import { daysAgo } from '../kit/time';
import type { World } from '../kit/world';
import { turnOthersAway } from '../offers/agreement';
import { currentOffers, type Offer, responseHours } from '../offers/records';
import { offerView } from '../offers/views';
import { cancelDeal, dealOf } from '../sales/deals';
import { paidSales, revenueOf, salesOf } from '../sales/earnings';
import { standingSale } from '../sales/records';
import { ratingOf } from '../sellers/reviews';
import { savedCarsIn } from '../watchlist/records';
import { paidPackage } from './packages';
import { actingId, type Listing, listingsIn, needPermission, ownListing, removeListing } from './records';
import { needNoDouble } from './review';
import { ownListingView } from './views';

const listingsOf = (world: World, sellerId: string): Listing[] =>
  [...listingsIn(world).values()]
    .filter((listing) => listing.sellerId === sellerId)
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));

const offersFor = (world: World, stock: Listing[]): Offer[] => {
  const own = new Set(stock.map(({ id }) => id));
  return currentOffers(world).filter(({ listingId }) => own.has(listingId));
};

const viewsOf = (stock: Listing[]) => stock.reduce((sum, { viewCount }) => sum + viewCount, 0);

/** A vehicle under the hammer is its auction's: what becomes of it is decided there. */
function needNoAuction(world: World, listing: Listing): void {
  const auction = auctionOf(world, listing.id);
  if (listing.type === 'AUCTION' && auction && isRunning(auction)) {
    refuse(409, 'This vehicle is up for auction. Cancel or close its auction first.');
  }
}

function withdraw(world: World, listing: Listing): void {
  if (listing.status !== 'ACTIVE') refuse(409, 'Only a live listing can be withdrawn.');
  needNoAuction(world, listing);
  listing.status = 'WITHDRAWN';
}

/** Back on offer, without another fee or review, if it has been there before. */
function relist(world: World, listing: Listing): void {
  const sale = standingSale(world, listing.id);
  if (sale?.buyerId) {
    refuse(409, 'This vehicle has a buyer. Ask to cancel the sale before you offer it again.');
  }
  if (listing.type === 'AUCTION' || (listing.status !== 'WITHDRAWN' && listing.status !== 'SOLD')) {
    refuse(409, 'This listing cannot go live without a review. Publish it instead.');
  }
  if (!paidPackage(world, listing))
    refuse(409, 'The fee for this listing has not been paid. Publish it instead.');
  needNoDouble(world, listing);
  cancelDeal(world, { listing, buyerId: null });
}

function remove(world: World, listing: Listing): void {
  const auction = auctionOf(world, listing.id);
  const isSubmitted = listing.status !== 'DRAFT' && listing.status !== 'REJECTED';
  if (isSubmitted) needNoAuction(world, listing);
  const deal = dealOf(world, listing.id);
  if (deal?.auction) refuse(409, 'This vehicle was sold at auction, so its listing stays on record.');
  if (deal && !deal.sale) {
    refuse(409, 'You have accepted an offer for this vehicle. Record the sale or ask to cancel it first.');
  }
  if (deal?.buyerId && !deal.sale?.collectedAt) {
    refuse(409, 'The sale of this vehicle is under way. Its listing can be deleted once it is collected.');
  }
  if (auction?.status === 'SCHEDULED') auction.status = 'CANCELLED';
  if (auction?.provisionalOfferBidId) {
    // Only on a draft can it be declined.
    listing.status = 'DRAFT';
    declineOffer(world, auction);
  }
  // Where nobody has bought it, a promised delivery ends, too.
  turnOthersAway(world, listing, deal ? deal.buyerId : listing.sellerId, 'is no longer for sale.');
  removeListing(world, listing);
}

const periodDays = { '7d': 7, '30d': 30 };

const figures = (world: World, user: Account, personal: boolean) => {
  const sales = salesOf(world, user, personal ? { scope: 'personal' } : {});
  const sellerId = personal ? user.id : actingId(world, user);
  const stock = listingsOf(world, sellerId);
  return { sales, sellerId, stock, offers: offersFor(world, stock) };
};

/** What sellers do with their own listings once these stand, and what the listings have brought them. */
export const ownListings: Area = {
  routes: [
    patch(
      '/listings/:id/status',
      signedIn,
      { status: oneOf(['ACTIVE', 'WITHDRAWN']) },
      ({ world, user, params, body: { status } }) => {
        const listing = ownListing(world, user, params.id);
        // The answer to an earlier attempt may have been lost.
        if (listing.status !== status) (status === 'ACTIVE' ? relist : withdraw)(world, listing);
        return ownListingView(world, listing);
      },
    ),

    del('/listings/:id', signedIn, {}, ({ world, user, params }) =>
      remove(world, ownListing(world, user, params.id)),
    ),

    get('/listings/stats', signedIn, {}, ({ world, user }) => {
      const { sales, stock, offers } = figures(world, user, false);
      return {
        activeListings: stock.filter(({ status }) => status === 'ACTIVE').length,
        totalViews: viewsOf(stock),
        offersReceived: offers.length,
        soldListings: sales.length,
        totalRevenue: revenueOf(paidSales(world, sales)),
      };
    }),

    get(
      '/listings/performance',
      signedIn,
      { scope: optional(oneOf(['personal'])) },
      ({ world, user, query }) => {
        const { sales, sellerId, stock, offers } = figures(world, user, query.scope === 'personal');
        const sold = new Set(sales.map(({ listingId }) => listingId));
        // Those that are sold and deleted since have been on offer, too.
        const offered = new Set([
          ...sold,
          ...stock.filter(({ status }) => status !== 'DRAFT').map(({ id }) => id),
        ]);
        const { average, count } = ratingOf(world, sellerId);
        return {
          totalListings: stock.length,
          totalViews: viewsOf(stock),
          totalRevenue: revenueOf(paidSales(world, sales)),
          conversionRate: offered.size ? toTenths((sold.size / offered.size) * 100) : 0,
          avgResponseHours: responseHours(offers),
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
      signedIn,
      { period: optional(oneOf(['7d', '30d'])) },
      ({ world, user, query: { period = '30d' } }) => {
        needPermission(world, user, 'MANAGE_OFFERS');
        const stock = listingsOf(world, actingId(world, user));
        const offers = offersFor(world, stock);
        const since = daysAgo(periodDays[period]);
        const isOwn = (listingId: string) => stock.some(({ id }) => id === listingId);
        return {
          offers: offers.slice(0, 10).map((offer) => offerView(world, offer)),
          offerCount: offers.filter(({ createdAt }) => createdAt >= since).length,
          savedCount: savedCarsIn(world).filter(
            ({ listingId, createdAt }) => createdAt >= since && isOwn(listingId),
          ).length,
        };
      },
    ),
  ],
};
