/*
 * Lets sellers move a vehicle between Retail and auction, or offer it both ways. The handlers that
 * change something fetch the listing through `ownListing`, run their checks and refuse with 409
 * before they write. Converting keeps the same listing and changes its type, while the two "also"
 * routes create a second listing, and `linkedListingId` ties the pair together. Both routes to
 * auction end by submitting for review, but both routes to Retail leave a draft.
 */
import { callOffAuction, declineOffer, provisionalOffer } from '../auctions/decisions';
import { agreeTerms, auctionTerms, planAuction } from '../auctions/plans';
import { auctionOf, isRunning, reserveMet } from '../auctions/records';
import { number, oneOf, text } from '../kit/fields';
import { refuse } from '../kit/refusals';
import { type Area, get, post, signedIn } from '../kit/routes';
import type { World } from '../kit/world';
import { standingSale } from '../sales/records';
import { plainPlate } from '../vehicleRegister/plates';
import { changesVehicle, listingFields, writeListing } from './fields';
import { chooseMethod, packageFor } from './packages';
import { actingId, alsoOffer, findListing, type Listing, listingsIn, ownListing } from './records';
import { needReady, submitForReview } from './review';

/**
 * FREE is left out because it is the package of auctions, so a request for Retail can't name it.
 */
const retailPackage = oneOf(['BASIC', 'STANDARD', 'PREMIUM']);

/** Why an auction listing can't become a retail one, if so. */
function obstacleToSwitch(world: World, listing: Listing): string | null {
  const auction = auctionOf(world, listing.id);
  if (listing.linkedListingId) return 'This vehicle already has a Retail listing.';
  if (listing.status === 'SOLD') return 'This vehicle has been sold at auction.';
  // Only an active auction with bids blocks the switch. One without bids can still be called off,
  // and one that ended without a sale no longer matters.
  if (auction?.status === 'ACTIVE' && auction.bids.length > 0) {
    return 'Dealers have already bid for this vehicle. Close the auction or wait for its end.';
  }
  return null;
}

/** Why a retail listing can't stand beside the running auction, if so. Bids alone don't matter. */
function obstacleToBoth(world: World, listing: Listing): string | null {
  const auction = auctionOf(world, listing.id);
  // A listing with no auction at all gets this answer too.
  if (!auction || !isRunning(auction)) {
    return 'This auction is over. Publish the vehicle on Retail instead.';
  }
  if (listing.linkedListingId) return 'This vehicle already has a Retail listing.';
  // Bids below the reserve don't commit the seller to a sale, so they leave Retail open.
  return reserveMet(auction) ? 'The reserve is met, so this vehicle will be sold at auction.' : null;
}

/** Retail or auction: how a vehicle changes from one to the other, or is offered both ways. */
export const listingMethods: Area = {
  routes: [
    get('/listings/retail-conversion-candidate', signedIn, { vrm: text() }, ({ world, user, query }) => {
      // The lookup below also tests `plate` for emptiness, so that a blank query can't match a
      // listing with a blank plate.
      const plate = plainPlate(query.vrm);
      const listing = [...listingsIn(world).values()]
        .filter(({ type, sellerId }) => type === 'AUCTION' && sellerId === actingId(world, user))
        // A vehicle that was sold and handed over may have come back to its seller, who offers it anew.
        .filter(({ id }) => !standingSale(world, id)?.collectedAt)
        .sort((a, b) => b.createdAt.localeCompare(a.createdAt))
        .find(({ vrm }) => plate && plainPlate(vrm) === plate);
      if (!listing) return { candidate: null };
      const blockedReason = obstacleToSwitch(world, listing);
      const twin = listing.linkedListingId && findListing(world, listing.linkedListingId);
      // The two answers are independent. An active, running auction with two bids, both under the
      // reserve, gives `canConvert: false` but `canAlsoListRetail: true`.
      return {
        candidate: {
          listingId: listing.id,
          title: listing.title,
          auctionStatus: auctionOf(world, listing.id)?.status ?? null,
          canConvert: blockedReason === null,
          blockedReason,
          canAlsoListRetail: obstacleToBoth(world, listing) === null,
          existingRetailSlug: twin ? twin.slug : null,
        },
      };
    }),

    post(
      '/listings/:id/convert-to-retail',
      signedIn,
      {
        ...listingFields,
        listingType: oneOf(['CLASSIFIED']),
        status: oneOf(['DRAFT']),
        badgeTier: retailPackage,
        confirmAuctionCancellation: oneOf([true]),
      },
      ({ world, user, params, body }) => {
        const listing = ownListing(world, user, params.id);
        if (listing.type !== 'AUCTION') refuse(409, 'This vehicle is already a Retail listing.');
        // Checked again here, since a bid may have arrived after the seller looked up the
        // candidate.
        const obstacle = obstacleToSwitch(world, listing);
        if (obstacle) refuse(409, obstacle);
        const auction = auctionOf(world, listing.id);
        // Who offered too little at auction did so for the vehicle as it stood there.
        if (auction && provisionalOffer(world, auction) && changesVehicle(listing, body)) {
          declineOffer(world, auction);
        }
        // The changes go into a copy, so if `writeListing` throws, the stored listing keeps its
        // type and status.
        const retail: Listing = { ...listing, type: 'CLASSIFIED', status: 'DRAFT', rejectionReason: null };
        writeListing(world, retail, body);
        // Must follow `writeListing`, because the choice depends on the body type: a caravan for
        // which PREMIUM is requested gets BASIC.
        retail.badgeTier = packageFor(retail, body.badgeTier);
        if (auction && isRunning(auction)) callOffAuction(world, auction);
        // Updates the existing object, so the listing keeps its id. As this comes last, the values
        // in `retail` win over anything `callOffAuction` wrote to the listing.
        Object.assign(listing, retail);
        return { listingId: listing.id };
      },
    ),

    post(
      '/listings/:id/also-list-retail',
      signedIn,
      { price: number({ min: 1 }), badgeTier: retailPackage },
      ({ world, user, params, body }) => {
        const listing = ownListing(world, user, params.id);
        const obstacle = obstacleToBoth(world, listing);
        if (obstacle) refuse(409, obstacle);
        // `alsoOffer` also writes the new id into the original listing, so the refusal has to come
        // first. The price applies to the Retail listing alone.
        const retail = alsoOffer(listing, { price: body.price, type: 'CLASSIFIED', status: 'DRAFT' });
        retail.badgeTier = packageFor(retail, body.badgeTier);
        listingsIn(world).set(retail.id, retail);
        return { linkedListingId: retail.id };
      },
    ),

    post('/listings/:id/also-auction', signedIn, auctionTerms, ({ world, user, params, body }) => {
      const listing = ownListing(world, user, params.id);
      if (listing.type !== 'CLASSIFIED' || listing.status !== 'ACTIVE') {
        refuse(409, 'Only a live Retail listing can also go to auction.');
      }
      // The linked listing may have an earlier auction. It blocks a new one only while it runs;
      // otherwise it is handed to `planAuction` below.
      const last = auctionOf(world, listing.linkedListingId ?? '');
      if (last && isRunning(last)) refuse(409, 'This vehicle is already up for auction.');
      // Has to precede `alsoOffer`: if the terms are refused, the Retail listing must not be left
      // with a link to a lot that was not stored.
      agreeTerms(listing, body);
      const lot = alsoOffer(listing, { type: 'AUCTION', badgeTier: 'FREE', status: 'DRAFT' });
      listingsIn(world).set(lot.id, lot);
      planAuction(world, lot, body, last);
      submitForReview(world, lot);
    }),

    post(
      '/auctions',
      signedIn,
      { listingId: text({ min: 1 }), ...auctionTerms },
      ({ world, user, body: { listingId, ...terms } }) => {
        const listing = ownListing(world, user, listingId);
        // Readiness is judged on a copy that is already an auction, so a refusal leaves the stored
        // listing's type alone.
        needReady(world, { ...listing, type: 'AUCTION' });
        agreeTerms(listing, terms);
        // The listing itself becomes the lot here, unlike in the route above, which creates a
        // second one.
        chooseMethod(world, listing, { listingType: 'AUCTION' });
        const { id } = planAuction(world, listing, terms);
        submitForReview(world, listing);
        return { id, listingId };
      },
    ),
  ],
};
