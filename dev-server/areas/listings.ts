/*
 * Serves the vehicles on offer to visitors and lets sellers move a vehicle between retail and
 * auction. Public routes take their listings from searchListings, the seller's routes from
 * ownListings or ownListing, and most answers pass through listingView. A vehicle can be offered
 * both ways at once as two listings joined by linkedListingId, or an auction listing can itself be
 * turned into a retail one. The changing routes make their checks first and write to the world
 * last, so a refused request leaves the records as they were.
 */
import { randomUUID } from 'node:crypto';
import { flag, number, oneOf, optional, paging, text } from '../kit/fields';
import { type Area, anyone, get, paged, post, refuse, signedIn } from '../kit/routes';
import type { World } from '../kit/world';
import type { Account } from '../records/accounts';
import { AUCTION_RUNS_MS, asPounds, openingBid } from '../records/auctionRules';
import { auctionOf, auctionsIn, isRunning } from '../records/auctions';
import {
  actingId,
  findListing,
  type Listing,
  listingsIn,
  needPermission,
  ownListing,
  shownListing,
} from '../records/listings';
import { newAuction } from '../records/newAuction';
import { alsoOffer } from '../records/newListing';
import { listingView } from '../records/views';
import { listingFields, writeFields } from './listingFields';
import { searchFields, searchListings } from './listingSearch';

/**
 * Goes by actingId and not by the user's own id, as a user may act for another account. The newest
 * listing comes first.
 */
const ownListings = (world: World, user: Account): Listing[] =>
  [...listingsIn(world).values()]
    .filter(({ sellerId }) => sellerId === actingId(world, user))
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));

/**
 * Lets plates match however they were typed: 'ab12 cde' becomes 'AB12CDE'.
 */
const plainPlate = (vrm: string) => vrm.replace(/\s/g, '').toUpperCase();

/**
 * Each amount is checked by itself here. How they relate to one another and to the retail price is
 * checked in the also-auction route.
 */
const prices = {
  reservePrice: number({ min: 1 }),
  startingBid: number({ min: 1 }),
  minIncrement: number({ min: 1 }),
  buyItNowPrice: optional(number({ min: 1 })),
};

/**
 * Fields with a single allowed value make the app state what it is about to do: without a
 * confirmation of exactly true, the request fails before the handler runs.
 */
const conversionFields = {
  ...listingFields,
  listingType: oneOf(['CLASSIFIED']),
  status: oneOf(['DRAFT']),
  badgeTier: oneOf(['BASIC', 'STANDARD', 'PREMIUM']),
  confirmAuctionCancellation: oneOf([true]),
};

/** Why an auction listing can't become a retail one, if so. */
function obstacleTo(world: World, listing: Listing): string | null {
  // The first reason that applies is the one given, and null means the way is free. Bids stand in
  // the way only while the auction is ACTIVE; after an end without a sale they no longer matter.
  const auction = auctionOf(world, listing.id);
  if (listing.linkedListingId) return 'This vehicle already has a Retail listing.';
  if (listing.status === 'SOLD') return 'This vehicle has been sold at auction.';
  if (auction?.status === 'ACTIVE' && auction.bids.length > 0) {
    return 'Dealers have already bid for this vehicle. Close the auction or wait for its end.';
  }
  return null;
}

/** Vehicles on offer, and what their sellers do with them. */
export const listings: Area = {
  routes: [
    get('/listings', anyone, searchFields, ({ world, query }) =>
      paged(
        searchListings(world, query).map((listing) => listingView(world, listing)),
        query,
      ),
    ),

    get('/listings/featured', anyone, {}, ({ world }) =>
      searchListings(world, { listingType: 'CLASSIFIED' })
        .filter(({ isFeatured }) => isFeatured)
        .slice(0, 12)
        .map((listing) => listingView(world, listing)),
    ),

    get('/listings/facets/makes', anyone, {}, ({ world }) => {
      const counts = new Map<string, number>();
      for (const { make } of searchListings(world, {})) counts.set(make, (counts.get(make) ?? 0) + 1);
      // Sorting without a comparison function compares each pair as text, such as 'Audi,3', which
      // puts the makes in alphabetical order.
      return [...counts].sort().map(([make, count]) => ({ make, count }));
    }),

    get('/listings/facets/search-options', signedIn, {}, ({ world }) => {
      const options = searchListings(world, {}).map(({ make, model, variant, vehicleType }) => ({
        make,
        model,
        variant,
        vehicleType,
      }));
      // Keeps one entry for each combination of make, model, variant and vehicle type. Equal
      // combinations share a joined key, so a later one replaces the earlier in the Map.
      return [...new Map(options.map((option) => [Object.values(option).join('|'), option])).values()];
    }),

    get(
      '/listings/my',
      signedIn,
      { ...paging, includeSold: optional(flag()) },
      ({ world, user, query: { includeSold, ...page } }) => {
        needPermission(world, user, 'VIEW_INVENTORY');
        // Sold vehicles are dropped before the paging, so the pages are cut from what is really
        // shown.
        const shown = ownListings(world, user).filter(({ status }) => includeSold || status !== 'SOLD');
        return paged(
          shown.map((listing) => listingView(world, listing)),
          page,
        );
      },
    ),

    get('/listings/retail-conversion-candidate', signedIn, { vrm: text() }, ({ world, user, query }) => {
      const plate = plainPlate(query.vrm);
      // An entry of nothing but spaces becomes an empty plate. The check on plate stops it from
      // matching a listing that has no plate either.
      const listing = ownListings(world, user).find(
        ({ type, vrm }) => plate && type === 'AUCTION' && plainPlate(vrm) === plate,
      );
      // Finding nothing is a normal answer here, not an error.
      if (!listing) return { candidate: null };
      const blockedReason = obstacleTo(world, listing);
      // With a linked listing the conversion is blocked, and the slug of that listing lets the app
      // lead the seller to it.
      const twin = listing.linkedListingId && findListing(world, listing.linkedListingId);
      return {
        candidate: {
          listingId: listing.id,
          title: listing.title,
          auctionStatus: auctionOf(world, listing.id)?.status ?? null,
          canConvert: blockedReason === null,
          blockedReason,
          existingRetailSlug: twin ? twin.slug : null,
        },
      };
    }),

    get('/listings/:idOrSlug', anyone, {}, ({ world, user, params }) => {
      const listing = shownListing(world, user, params.idOrSlug);
      // Visitors and other accounts count as views, the seller's own visits don't. The number goes
      // up before the view is built, so the answer already includes this visit.
      if (!user || listing.sellerId !== actingId(world, user)) listing.viewCount += 1;
      return listingView(world, listing);
    }),

    get(
      '/damage/:listingId',
      anyone,
      {},
      ({ world, user, params }) => shownListing(world, user, params.listingId).damage,
    ),

    post('/listings/:id/convert-to-retail', signedIn, conversionFields, ({ world, user, params, body }) => {
      const listing = ownListing(world, user, params.id);
      if (listing.type !== 'AUCTION') refuse(409, 'This vehicle is already a Retail listing.');
      // The same test that the candidate route reports is made again, since a bid may have come in
      // since the app asked.
      const obstacle = obstacleTo(world, listing);
      if (obstacle) refuse(409, obstacle);
      const auction = auctionOf(world, listing.id);
      // An ACTIVE auction with bids was already refused above, so no bidder loses a standing bid
      // through this.
      if (auction && isRunning(auction)) auction.status = 'CANCELLED';
      // writeFields copies whatever it is given, so the fields that steer the conversion are taken
      // out first. The confirmation has done its work and is stored nowhere.
      const { listingType, status, badgeTier, confirmAuctionCancellation, ...written } = body;
      writeFields(listing, written);
      Object.assign(listing, { type: listingType, status, badgeTier });
      return { listingId: listing.id };
    }),

    post(
      '/listings/:id/also-list-retail',
      signedIn,
      { price: number({ min: 1 }), badgeTier: oneOf(['BASIC', 'STANDARD', 'PREMIUM']) },
      ({ world, user, params, body }) => {
        const listing = ownListing(world, user, params.id);
        const auction = auctionOf(world, listing.id);
        if (!auction || !isRunning(auction))
          refuse(409, 'This auction is over. Publish the vehicle on Retail instead.');
        if (listing.linkedListingId) refuse(409, 'This vehicle already has a Retail listing.');
        // The auction listing goes on as it is. The retail offer is a second listing, starts as a
        // draft and is found by others only once it is in the world's map.
        const retail = alsoOffer(listing, { ...body, type: 'CLASSIFIED', status: 'DRAFT' });
        listingsIn(world).set(retail.id, retail);
        return { linkedListingId: retail.id };
      },
    ),

    post(
      '/listings/:id/also-auction',
      signedIn,
      { startTime: text({ min: 10 }), ...prices },
      ({ world, user, params, body }) => {
        const listing = ownListing(world, user, params.id);
        const start = Date.parse(body.startTime);
        // The retail price sets the ceiling for the starting bid.
        const most = openingBid(listing.price);
        if (listing.type !== 'CLASSIFIED' || listing.status !== 'ACTIVE') {
          refuse(409, 'Only a live Retail listing can also go to auction.');
        }
        // A linked auction that is over doesn't count, so the vehicle can go to auction again.
        const twin = listing.linkedListingId && auctionOf(world, listing.linkedListingId);
        if (twin && isRunning(twin)) refuse(409, 'This vehicle is already up for auction.');
        // Written as a negation on purpose of unreadable dates: Date.parse gives NaN for them, and
        // NaN is greater than nothing, so they are refused too. With start <= Date.now() they
        // would pass and toISOString would throw further down.
        if (!(start > Date.now())) refuse(400, 'The start time must be in the future.');
        if (body.startingBid > most) refuse(400, `The starting bid can be at most ${asPounds(most)}.`);
        // Equal is allowed: with a reserve of 8,000, a Buy It Now price of 7,999 is refused and
        // 8,000 accepted. Without a Buy It Now price there is nothing to compare.
        if (body.buyItNowPrice && body.buyItNowPrice < body.reservePrice) {
          refuse(400, 'The Buy It Now price must be equal to or higher than the reserve price.');
        }
        const lot = alsoOffer(listing, { type: 'AUCTION', badgeTier: 'FREE' });
        // The body is spread first, so the start time as the seller sent it gives way to the
        // normalised one. The end follows from the start and is not the seller's to choose.
        const auction = newAuction({
          ...body,
          id: randomUUID(),
          listingId: lot.id,
          startTime: new Date(start).toISOString(),
          endTime: new Date(start + AUCTION_RUNS_MS).toISOString(),
        });
        // Listing and auction are stored together, after the last check, so neither exists without
        // the other.
        listingsIn(world).set(lot.id, lot);
        auctionsIn(world).set(auction.id, auction);
        return { id: auction.id, listingId: lot.id };
      },
    ),
  ],
};
