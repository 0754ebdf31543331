/*
 * Handles the requests that create, edit and publish a listing. Creating builds a draft, fills it
 * from the validated body, may schedule an auction for it, and stores it as the last step. Editing
 * prepares the changes on a copy before it touches the stored listing. Publishing checks that the
 * listing is complete, and then that it has a scheduled auction or a paid package, before it goes
 * to review.
 */
import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts/records';
import { auctionOf } from '../auctions/records';
import { openingBid } from '../auctions/rules';
import { auctionTermFields, scheduleAuction } from '../auctions/scheduling';
import { throwHttpError } from '../kit/httpError';
import { patch, post, type Router, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { boolean, oneOf, optional, text, validateFields } from '../kit/validation';
import { cancelOutdatedOffers } from '../offers/statusChanges';
import { changesValue, createEmptyFields, listingFields, updateListing } from './fields';
import { isFeeBeingConfirmed, paidPackage, setSellingMethod } from './packages';
import { copyPhotos } from './photos';
import { actingUserId, type Listing, listingsIn, requireOwnListing, requirePermission } from './records';
import { requireReadyForReview, submitForReview } from './review';
import { ownListingView } from './views';

/**
 * Kept apart from the other fields because setSellingMethod applies them, not updateListing.
 */
const methodFields = {
  listingType: optional(oneOf(['CLASSIFIED', 'AUCTION'])),
  badgeTier: optional(oneOf(['FREE', 'BASIC', 'STANDARD', 'PREMIUM'])),
};

/** The terms of an auction that is created together with the listing. */
const auctionPlanFields = {
  auctionStartTime: optional(auctionTermFields.startTime),
  auctionReservePrice: optional(auctionTermFields.reservePrice),
  auctionStartingBid: optional(auctionTermFields.startingBid),
  auctionMinIncrement: optional(auctionTermFields.minIncrement),
  auctionBuyItNowPrice: auctionTermFields.buyItNowPrice,
};

/** Which version of the partner disclosure the seller has accepted. Only its format is checked. */
const disclosureFields = {
  partnerDistributionAccepted: optional(boolean()),
  partnerDisclosureVersion: optional(text({ min: 1, max: 40 })),
  partnerDisclosureSha256: optional(text({ pattern: /^[\da-f]{64}$/ })),
  partnerDisclosureChannel: optional(oneOf(['ANDROID', 'IOS', 'WEB'])),
};

/**
 * Builds the draft without storing it; the caller does that once its checks have passed. The
 * seller is the account that the user acts for, which needn't be the user's own. Grade 1 belongs
 * to the empty damage list.
 */
function createDraft(state: ServerState, user: Account): Listing {
  const id = randomUUID();
  return {
    ...createEmptyFields(),
    id,
    slug: id,
    sellerId: actingUserId(state, user),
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

/**
 * Answers with all four flags, exactly one of them true. The computed key comes last so that it
 * overrides its false default: 'requiresPayment' gives true for that flag and false for the other
 * three.
 */
const publishOutcome = (
  result: 'activated' | 'pendingReview' | 'requiresPayment' | 'paymentConfirmationPending',
) => ({
  activated: false,
  pendingReview: false,
  requiresPayment: false,
  paymentConfirmationPending: false,
  [result]: true,
});

export const listingWrites: Router = {
  routes: [
    post(
      '/listings',
      requireUser,
      {
        ...listingFields,
        ...methodFields,
        ...auctionPlanFields,
        ...disclosureFields,
        status: optional(oneOf(['DRAFT'])),
      },
      ({ state, user, body }) => {
        requirePermission(state, user, 'MANAGE_INVENTORY');
        const listing = createDraft(state, user);
        // A draft from an imported file may have photos on other websites.
        if (body.status && body.images) body.images = copyPhotos(state, body.images, body.vrm);
        // Fills in the price and the other details first, because the method and the auction terms
        // are then applied to this listing.
        updateListing(state, listing, body);
        setSellingMethod(state, listing, body);
        // The reserve decides whether an auction is planned. Without it the other terms are
        // ignored, and an auction listing stays a draft that can't be published yet.
        if (listing.type === 'AUCTION' && body.auctionReservePrice !== undefined) {
          const terms = {
            startTime: body.auctionStartTime,
            reservePrice: body.auctionReservePrice,
            startingBid: body.auctionStartingBid,
            minIncrement: body.auctionMinIncrement,
            buyItNowPrice: body.auctionBuyItNowPrice,
          };
          // The body allowed most terms to be absent, so they are validated again with the
          // stricter fields of a real auction.
          scheduleAuction(state, listing, validateFields(auctionTermFields, terms));
        }
        // Stored only now, so a check that throws above leaves no listing behind.
        listingsIn(state).set(listing.id, listing);
        return ownListingView(state, listing);
      },
    ),

    patch(
      '/listings/:id',
      requireUser,
      { ...listingFields, ...methodFields },
      ({ state, user, params, body }) => {
        const listing = requireOwnListing(state, user, params.id);
        // Change a copy, so that a failed check leaves the listing unchanged.
        const changed = { ...listing };
        // The copy is shallow: lists such as the images are shared with the stored listing and
        // have to be replaced, not changed in place.
        updateListing(state, changed, body);
        setSellingMethod(state, changed, body);
        // Has to run before the changes are assigned, while the listing still holds the old values
        // to compare with. If only the price falls, say from 5200 to 5000, the new price is passed
        // along as well; a mere increase cancels nothing here.
        if (changesValue(listing, changed)) cancelOutdatedOffers(state, changed);
        else if (changed.price < listing.price) cancelOutdatedOffers(state, changed, changed.price);
        // Writes into the existing object instead of replacing it in the map, so other references
        // to the listing see the changes.
        Object.assign(listing, changed);
        const auction = auctionOf(state, listing.id);
        // Until the auction starts, its starting bid follows the price of the listing. In any
        // other status it is left alone.
        if (auction?.status === 'SCHEDULED') auction.startingBid = openingBid(listing.price);
        return ownListingView(state, listing);
      },
    ),

    post('/listings/:id/publish', requireUser, {}, ({ state, user, params }) => {
      const listing = requireOwnListing(state, user, params.id);
      // A retry after a lost response must not fail.
      if (listing.status === 'ACTIVE') return publishOutcome('activated');
      if (listing.status === 'PENDING_REVIEW') return publishOutcome('pendingReview');
      // Comes before the question of payment, so a seller isn't asked to pay for a listing that is
      // incomplete or already offered.
      requireReadyForReview(state, listing);
      // An auction needs no fee, but it must have a start and a reserve. Other listings need a
      // paid package.
      if (listing.type === 'AUCTION') {
        if (auctionOf(state, listing.id)?.status !== 'SCHEDULED') {
          throwHttpError(409, 'Set the start and the reserve of the auction first.');
        }
      } else if (!paidPackage(state, listing)) {
        // Both cases are ordinary answers, not errors, and leave the listing as it is. A payment
        // that awaits confirmation is reported separately, so that the client needn't start
        // another.
        return publishOutcome(
          isFeeBeingConfirmed(state, listing) ? 'paymentConfirmationPending' : 'requiresPayment',
        );
      }
      submitForReview(state, listing);
      return publishOutcome('pendingReview');
    }),
  ],
};
