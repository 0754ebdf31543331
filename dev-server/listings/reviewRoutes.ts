/*
 * Gives administrators the queue of listings in review and the two decisions on them. Both
 * decisions load the listing through `requireWaitingListing` before handing it to `approveListing`
 * or `rejectListing`, which don't check the status themselves.
 */
import { accountsIn } from '../accounts/records';
import { auctionOf } from '../auctions/records';
import { historyReportStatus } from '../historyChecks/records';
import { requireFound, throwHttpError } from '../kit/httpError';
import { get, post, type Router, requireRole } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { text } from '../kit/validation';
import { findListing, type Listing, listingsIn } from './records';
import { approveListing, rejectListing } from './review';
import { listingView } from './views';

/**
 * Extends the usual listing view with what a reviewer needs. `seller` is taken out and rebuilt to
 * add the email, which is null for a seller without an account; without an auction, `bids` is an
 * empty list.
 */
function reviewView(state: ServerState, listing: Listing) {
  const { seller, ...shown } = listingView(state, listing, true);
  return {
    ...shown,
    seller: { ...seller, email: accountsIn(state).get(listing.sellerId)?.email ?? null },
    bids: auctionOf(state, listing.id)?.bids ?? [],
    hpiReport: historyReportStatus(state, listing),
  };
}

/**
 * Once a listing is approved or rejected, a second decision gets a 409, for example when two
 * administrators have the same queue open.
 */
function requireWaitingListing(state: ServerState, id: string): Listing {
  const listing = requireFound(findListing(state, id), 'This listing');
  if (listing.status !== 'PENDING_REVIEW') throwHttpError(409, 'This listing is not waiting for a review.');
  return listing;
}

export const listingReview: Router = {
  routes: [
    get('/admin/listings/pending-review', requireRole('ADMIN'), {}, ({ state }) =>
      [...listingsIn(state).values()]
        .filter(({ status }) => status === 'PENDING_REVIEW')
        .sort((a, b) => a.createdAt.localeCompare(b.createdAt))
        .map((listing) => reviewView(state, listing)),
    ),

    post('/admin/listings/:id/approve', requireRole('ADMIN'), {}, ({ state, params }) =>
      approveListing(state, requireWaitingListing(state, params.id)),
    ),

    post(
      '/admin/listings/:id/reject',
      requireRole('ADMIN'),
      { reason: text({ min: 10, max: 1000 }) },
      ({ state, params, body }) =>
        rejectListing(state, requireWaitingListing(state, params.id), body.reason.trim()),
    ),
  ],
};
