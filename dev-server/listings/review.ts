/*
 * Decides whether a listing may go to review and carries out the outcome. `getReviewBlocker`
 * returns the first obstacle as text, and `requireReadyForReview` turns it into a 409. The
 * functions that submit, approve and reject don't run those checks themselves, so callers must do
 * so first. They change the `Listing` they are given in place and then notify its seller;
 * approving and rejecting also act on the listing's auction, if it has one.
 */
import { declineProvisionalOffer, provisionalOffer } from '../auctions/decisions';
import { auctionOf } from '../auctions/records';
import { scheduleApprovedAuction } from '../auctions/scheduling';
import { throwHttpError } from '../kit/httpError';
import type { ServerState } from '../kit/serverState';
import { type NotificationContent, notify } from '../notifications/records';
import { normalizeVrm } from '../vehicleRegister/plates';
import { missingFields } from './fields';
import { isPublic, type Listing, listingsIn } from './records';

const listingNotification = (
  { id }: Listing,
  type: string,
  title: string,
  message: string,
): NotificationContent => ({
  type,
  title,
  message,
  link: '/dashboard/seller/listings',
  entityType: 'LISTING',
  entityId: id,
});

/**
 * Finds another listing of this vehicle by the same seller that is live or in review. Ignores the linked
 * listing.
 */
const findDuplicate = (
  state: ServerState,
  { id, vrm, sellerId, linkedListingId }: Listing,
): Listing | undefined =>
  [...listingsIn(state).values()].find(
    (other) =>
      other.sellerId === sellerId &&
      other.id !== id &&
      other.id !== linkedListingId &&
      (other.status === 'PENDING_REVIEW' || (isPublic(other) && other.status !== 'SOLD')) &&
      vrm !== '' &&
      normalizeVrm(other.vrm) === normalizeVrm(vrm),
  );

/**
 * Checks the linked listing first, because `findDuplicate` deliberately skips it and would miss an
 * offer accepted there.
 */
function getDuplicateMessage(state: ServerState, listing: Listing): string | null {
  if (listingsIn(state).get(listing.linkedListingId ?? '')?.status === 'OFFER_ACCEPTED') {
    return 'You have accepted an offer for this vehicle. Record the sale or ask to cancel it first.';
  }
  const duplicate = findDuplicate(state, listing);
  if (!duplicate) return null;
  // A listing holds only one `linkedListingId`, so the hint is left out if the duplicate is
  // already linked, and also if it is itself an auction.
  const isOnRetailAlone = duplicate.type === 'CLASSIFIED' && !duplicate.linkedListingId;
  const hint =
    listing.type === 'AUCTION' && isOnRetailAlone
      ? ' To auction it as well, choose “Also Put in Auction” in that listing’s menu once it is live.'
      : '';
  return `You already offer this vehicle: ${duplicate.title}.${hint}`;
}

export function requireNoDuplicate(state: ServerState, listing: Listing): void {
  const duplicateMessage = getDuplicateMessage(state, listing);
  if (duplicateMessage) throwHttpError(409, duplicateMessage);
}

/** Returns why the listing can't be submitted, or null. */
export function getReviewBlocker(state: ServerState, listing: Listing): string | null {
  const { status, type, writeOffCategory } = listing;
  // `PENDING_REVIEW` passes too, so a repeated submission isn't refused here; `submitForReview`
  // then does nothing for it.
  if (status !== 'DRAFT' && status !== 'REJECTED' && status !== 'PENDING_REVIEW') {
    return 'Only a draft can be submitted for review.';
  }
  const missing = missingFields(listing);
  if (missing.length > 0) {
    return `This listing is not complete. Edit it and add: ${missing.join(', ')}.`;
  }
  // The pattern matches `CAT_A` and `CAT_B` but not, for example, `CAT_N`, which may be sold on
  // Retail.
  if (type === 'CLASSIFIED' && /CAT_[AB]/.test(writeOffCategory)) {
    return 'Cat A and Cat B write-off vehicles can only be listed via auction.';
  }
  return getDuplicateMessage(state, listing);
}

export function requireReadyForReview(state: ServerState, listing: Listing): void {
  const blocker = getReviewBlocker(state, listing);
  if (blocker) throwHttpError(409, blocker);
}

export function submitForReview(state: ServerState, listing: Listing): void {
  // Returning here keeps a repeated request from notifying the seller twice.
  if (listing.status === 'PENDING_REVIEW') return;
  listing.status = 'PENDING_REVIEW';
  listing.rejectionReason = null;
  const message = `We’re reviewing your ${listing.title} and will tell you when it’s live.`;
  notify(
    state,
    listing.sellerId,
    listingNotification(listing, 'LISTING_SUBMITTED', 'Your listing is under review', message),
  );
}

/**
 * The listing becomes `ACTIVE` at once, even if bidding starts later. Only the message to the
 * seller differs.
 */
export function approveListing(state: ServerState, listing: Listing): void {
  listing.status = 'ACTIVE';
  // `||=` can only switch the flag on: a listing that is already featured stays so on any tier.
  listing.isFeatured ||= listing.badgeTier === 'PREMIUM';
  const auction = auctionOf(state, listing.id);
  // 0 stands for "no scheduled auction". It is always in the past, so such a listing gets the "now
  // for sale" message. The start time is read from what `scheduleApprovedAuction` returns, not
  // from the auction as it was before.
  const start = auction?.status === 'SCHEDULED' ? Date.parse(scheduleApprovedAuction(auction).startTime) : 0;
  const message =
    start > Date.now()
      ? `Bidding for your ${listing.title} begins at the time that you chose.`
      : `Your ${listing.title} is now for sale.`;
  notify(
    state,
    listing.sellerId,
    listingNotification(listing, 'LISTING_APPROVED', 'Your listing is live', message),
  );
}

export function rejectListing(state: ServerState, listing: Listing, reason: string): void {
  // Decline a waiting bid below the reserve: while there is one, the seller can't correct the vehicle's details.
  // `provisionalOffer` ignores listings in review, so make this one a draft first.
  const auction = auctionOf(state, listing.id);
  // This status is temporary. The function has no `await`, so no other request can run before
  // `REJECTED` replaces it.
  listing.status = 'DRAFT';
  if (auction && provisionalOffer(state, auction)) declineProvisionalOffer(state, auction);
  listing.status = 'REJECTED';
  listing.rejectionReason = reason;
  const message = `${listing.title}: ${reason}`;
  notify(
    state,
    listing.sellerId,
    listingNotification(listing, 'LISTING_REJECTED', 'Your listing needs a change', message),
  );
}
