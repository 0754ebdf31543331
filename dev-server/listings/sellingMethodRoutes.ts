/*
 * Moves a vehicle between auction and Retail, or offers it on both. Conversion to Retail and
 * `/auctions` change the existing listing, while the two "also" routes create a second, linked
 * listing. The blocker functions hold the rules for leaving or extending an auction, and the
 * candidate lookup uses the same functions as the routes, so that it announces what they will
 * accept. The routes that change something start with the ownership check.
 */
import { cancelOpenAuction, declineProvisionalOffer, provisionalOffer } from '../auctions/decisions';
import { auctionOf, isReserveMet, isScheduledOrActive } from '../auctions/records';
import { auctionTermFields, scheduleAuction, validateTerms } from '../auctions/scheduling';
import { throwHttpError } from '../kit/httpError';
import { get, post, type Router, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { number, oneOf, text } from '../kit/validation';
import { findCurrentSale } from '../sales/records';
import { normalizeVrm } from '../vehicleRegister/plates';
import { changesVehicle, listingFields, updateListing } from './fields';
import { packageFor, setSellingMethod } from './packages';
import {
  actingUserId,
  createLinkedListing,
  findListing,
  type Listing,
  listingsIn,
  requireOwnListing,
} from './records';
import { requireReadyForReview, submitForReview } from './review';

/**
 * The packages that a seller can request on Retail. `FREE`, which a new auction lot gets below,
 * isn't one of them.
 */
const retailPackage = oneOf(['BASIC', 'STANDARD', 'PREMIUM']);

/** Returns why an auction listing can't move to Retail, or null. */
function getSwitchBlocker(state: ServerState, listing: Listing): string | null {
  const auction = auctionOf(state, listing.id);
  if (listing.linkedListingId) return 'This vehicle already has a Retail listing.';
  if (listing.status === 'SOLD') return 'This vehicle has been sold at auction.';
  // Only a running auction with at least one bid blocks the move. A scheduled auction, one without
  // bids, or one that ended without a sale doesn't.
  if (auction?.status === 'ACTIVE' && auction.bids.length > 0) {
    return 'Dealers have already bid on this vehicle. Close the auction or wait until it ends.';
  }
  return null;
}

/**
 * Returns why a vehicle at auction can't also be listed on Retail, or null. Bids below the reserve don't
 * prevent it.
 */
function getSecondListingBlocker(state: ServerState, listing: Listing): string | null {
  const auction = auctionOf(state, listing.id);
  // Also covers a listing that has never been at auction.
  if (!auction || !isScheduledOrActive(auction)) {
    return 'This auction is over. Publish the vehicle on Retail instead.';
  }
  if (listing.linkedListingId) return 'This vehicle already has a Retail listing.';
  return isReserveMet(auction) ? 'The reserve is met, so this vehicle will be sold at auction.' : null;
}

export const sellingMethods: Router = {
  routes: [
    get('/listings/retail-conversion-candidate', requireUser, { vrm: text() }, ({ state, user, query }) => {
      // The plate is normalized on both sides, so spacing or case in the query doesn't decide the
      // match. The check of `requestedVrm` in `find` stops an empty query from matching a listing
      // without a plate.
      const requestedVrm = normalizeVrm(query.vrm);
      const listing = [...listingsIn(state).values()]
        .filter(({ type, sellerId }) => type === 'AUCTION' && sellerId === actingUserId(state, user))
        // Ignore vehicles that a buyer has collected: the seller may have bought one back, and can list it
        // again.
        .filter(({ id }) => !findCurrentSale(state, id)?.collectedAt)
        .sort((a, b) => b.createdAt.localeCompare(a.createdAt))
        .find(({ vrm }) => requestedVrm && normalizeVrm(vrm) === requestedVrm);
      // No match is a normal answer here, not an error.
      if (!listing) return { candidate: null };
      // The two permissions are independent: a running auction with bids below the reserve can't
      // be converted, but its vehicle can get a second listing.
      const blockedReason = getSwitchBlocker(state, listing);
      const linkedListing = listing.linkedListingId && findListing(state, listing.linkedListingId);
      return {
        candidate: {
          listingId: listing.id,
          title: listing.title,
          auctionStatus: auctionOf(state, listing.id)?.status ?? null,
          canConvert: blockedReason === null,
          blockedReason,
          canAlsoListRetail: getSecondListingBlocker(state, listing) === null,
          existingRetailSlug: linkedListing ? linkedListing.slug : null,
        },
      };
    }),

    post(
      '/listings/:id/convert-to-retail',
      requireUser,
      {
        ...listingFields,
        listingType: oneOf(['CLASSIFIED']),
        status: oneOf(['DRAFT']),
        badgeTier: retailPackage,
        confirmAuctionCancellation: oneOf([true]),
      },
      ({ state, user, params, body }) => {
        const listing = requireOwnListing(state, user, params.id);
        if (listing.type !== 'AUCTION') throwHttpError(409, 'This vehicle is already a Retail listing.');
        const blocker = getSwitchBlocker(state, listing);
        if (blocker) throwHttpError(409, blocker);
        // Read before any change, since the steps below depend on the auction's state at the time
        // of the request.
        const auction = auctionOf(state, listing.id);
        // Decline the bid below the reserve if the vehicle's details change: it was made for the earlier
        // details.
        if (auction && provisionalOffer(state, auction) && changesVehicle(listing, body)) {
          declineProvisionalOffer(state, auction);
        }
        // Changes are made on a copy, so the stored listing keeps its type and status if a later
        // step throws.
        const retail: Listing = { ...listing, type: 'CLASSIFIED', status: 'DRAFT', rejectionReason: null };
        updateListing(state, retail, body);
        // Must follow the update, so that the package is chosen for the new details.
        retail.badgeTier = packageFor(retail, body.badgeTier);
        // Otherwise the vehicle would be on Retail while its auction still accepts bids. The
        // request has agreed to this with `confirmAuctionCancellation`. An auction that is over
        // needs no cancelling.
        if (auction && isScheduledOrActive(auction)) cancelOpenAuction(state, auction);
        // Writes into the existing object instead of adding a listing, so the id stays the same
        // and links to it still work.
        Object.assign(listing, retail);
        return { listingId: listing.id };
      },
    ),

    post(
      '/listings/:id/also-list-retail',
      requireUser,
      { price: number({ min: 1 }), badgeTier: retailPackage },
      ({ state, user, params, body }) => {
        const listing = requireOwnListing(state, user, params.id);
        const blocker = getSecondListingBlocker(state, listing);
        if (blocker) throwHttpError(409, blocker);
        // The auction continues, unlike in a conversion. The new listing starts as a draft, and
        // this route doesn't submit it for review.
        const retail = createLinkedListing(listing, {
          price: body.price,
          type: 'CLASSIFIED',
          status: 'DRAFT',
        });
        retail.badgeTier = packageFor(retail, body.badgeTier);
        listingsIn(state).set(retail.id, retail);
        return { linkedListingId: retail.id };
      },
    ),

    post('/listings/:id/also-auction', requireUser, auctionTermFields, ({ state, user, params, body }) => {
      const listing = requireOwnListing(state, user, params.id);
      if (listing.type !== 'CLASSIFIED' || listing.status !== 'ACTIVE') {
        throwHttpError(409, 'Only a live Retail listing can also go to auction.');
      }
      // The linked listing may be an earlier auction lot of the same vehicle. If that auction is
      // over, it doesn't block a new one, and is passed on to `scheduleAuction`.
      const latestAuction = auctionOf(state, listing.linkedListingId ?? '');
      if (latestAuction && isScheduledOrActive(latestAuction))
        throwHttpError(409, 'This vehicle is already up for auction.');
      // Comes before the lot is created, so that refused terms don't leave an extra draft in the
      // state.
      validateTerms(listing, body);
      const lot = createLinkedListing(listing, { type: 'AUCTION', badgeTier: 'FREE', status: 'DRAFT' });
      listingsIn(state).set(lot.id, lot);
      scheduleAuction(state, lot, body, latestAuction);
      submitForReview(state, lot);
    }),

    post(
      '/auctions',
      requireUser,
      { listingId: text({ min: 1 }), ...auctionTermFields },
      ({ state, user, body: { listingId, ...terms } }) => {
        const listing = requireOwnListing(state, user, listingId);
        // The listing still has its old type, so the check gets a copy that is already an auction
        // listing. This check and the one for the terms come before `setSellingMethod`, so a
        // refused request leaves the listing unchanged.
        requireReadyForReview(state, { ...listing, type: 'AUCTION' });
        validateTerms(listing, terms);
        setSellingMethod(state, listing, { listingType: 'AUCTION' });
        const { id } = scheduleAuction(state, listing, terms);
        submitForReview(state, listing);
        // `id` is the auction's id, which differs in meaning from the id of the listing.
        return { id, listingId };
      },
    ),
  ],
};
