import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts/records';
import { auctionTerms, planAuction } from '../auctions/plans';
import { auctionOf } from '../auctions/records';
import { openingBid } from '../auctions/rules';
import { flag, oneOf, optional, readFields, text } from '../kit/fields';
import { refuse } from '../kit/refusals';
import { type Area, patch, post, signedIn } from '../kit/routes';
import { now } from '../kit/time';
import type { World } from '../kit/world';
import { releaseBuyers } from '../offers/agreement';
import { changesWorth, listingFields, unwritten, writeListing } from './fields';
import { chooseMethod, isFeeBeingConfirmed, paidPackage } from './packages';
import { copyPhotos } from './photos';
import { actingId, type Listing, listingsIn, needPermission, ownListing } from './records';
import { needReady, submitForReview } from './review';
import { ownListingView } from './views';

const methodFields = {
  listingType: optional(oneOf(['CLASSIFIED', 'AUCTION'])),
  badgeTier: optional(oneOf(['FREE', 'BASIC', 'STANDARD', 'PREMIUM'])),
};

/** The terms of the auction that is planned together with a new listing. */
const planFields = {
  auctionStartTime: optional(auctionTerms.startTime),
  auctionReservePrice: optional(auctionTerms.reservePrice),
  auctionStartingBid: optional(auctionTerms.startingBid),
  auctionMinIncrement: optional(auctionTerms.minIncrement),
  auctionBuyItNowPrice: auctionTerms.buyItNowPrice,
};

/** What the seller has read about the partner that may show this listing. */
const disclosureFields = {
  partnerDistributionAccepted: optional(flag()),
  partnerDisclosureVersion: optional(text({ min: 1, max: 40 })),
  partnerDisclosureSha256: optional(text({ matches: /^[\da-f]{64}$/ })),
  partnerDisclosureChannel: optional(oneOf(['ANDROID', 'IOS', 'WEB'])),
};

function draftOf(world: World, user: Account): Listing {
  const id = randomUUID();
  return {
    ...unwritten(),
    id,
    slug: id,
    sellerId: actingId(world, user),
    type: 'CLASSIFIED',
    status: 'DRAFT',
    rejectionReason: null,
    postcode: '',
    latitude: 0,
    longitude: 0,
    exteriorGrade: 1,
    damage: [],
    badgeTier: 'BASIC',
    isFeatured: false,
    importedFromUrl: null,
    importedSource: null,
    linkedListingId: null,
    viewCount: 0,
    createdAt: now(),
  };
}

const outcome = (is: 'activated' | 'pendingReview' | 'requiresPayment' | 'paymentConfirmationPending') => ({
  activated: false,
  pendingReview: false,
  requiresPayment: false,
  paymentConfirmationPending: false,
  [is]: true,
});

/** Sellers write their listings here and hand them in. */
export const listingWrites: Area = {
  routes: [
    post(
      '/listings',
      signedIn,
      {
        ...listingFields,
        ...methodFields,
        ...planFields,
        ...disclosureFields,
        status: optional(oneOf(['DRAFT'])),
      },
      ({ world, user, body }) => {
        needPermission(world, user, 'MANAGE_INVENTORY');
        const listing = draftOf(world, user);
        // A file of vehicles names photos where its owner keeps them.
        if (body.status && body.images) body.images = copyPhotos(world, body.images, body.vrm);
        writeListing(world, listing, body);
        chooseMethod(world, listing, body);
        if (listing.type === 'AUCTION' && body.auctionReservePrice !== undefined) {
          const terms = {
            startTime: body.auctionStartTime,
            reservePrice: body.auctionReservePrice,
            startingBid: body.auctionStartingBid,
            minIncrement: body.auctionMinIncrement,
            buyItNowPrice: body.auctionBuyItNowPrice,
          };
          planAuction(world, listing, readFields(auctionTerms, terms));
        }
        listingsIn(world).set(listing.id, listing);
        return ownListingView(world, listing);
      },
    ),

    patch(
      '/listings/:id',
      signedIn,
      { ...listingFields, ...methodFields },
      ({ world, user, params, body }) => {
        const listing = ownListing(world, user, params.id);
        // All of it or nothing.
        const changed = { ...listing };
        writeListing(world, changed, body);
        chooseMethod(world, changed, body);
        if (changesWorth(listing, changed)) releaseBuyers(world, changed);
        else if (changed.price < listing.price) releaseBuyers(world, changed, changed.price);
        Object.assign(listing, changed);
        const auction = auctionOf(world, listing.id);
        if (auction?.status === 'SCHEDULED') auction.startingBid = openingBid(listing.price);
        return ownListingView(world, listing);
      },
    ),

    post('/listings/:id/publish', signedIn, {}, ({ world, user, params }) => {
      const listing = ownListing(world, user, params.id);
      // The answer to an earlier attempt may have been lost.
      if (listing.status === 'ACTIVE') return outcome('activated');
      if (listing.status === 'PENDING_REVIEW') return outcome('pendingReview');
      needReady(world, listing);
      if (listing.type === 'AUCTION') {
        if (auctionOf(world, listing.id)?.status !== 'SCHEDULED') {
          refuse(409, 'Set the start and the reserve of the auction first.');
        }
      } else if (!paidPackage(world, listing)) {
        return outcome(
          isFeeBeingConfirmed(world, listing) ? 'paymentConfirmationPending' : 'requiresPayment',
        );
      }
      submitForReview(world, listing);
      return outcome('pendingReview');
    }),
  ],
};
