import { accountsIn } from '../accounts/records';
import { auctionOf } from '../auctions/records';
import { reportOf } from '../historyChecks/records';
import { text } from '../kit/fields';
import { found, refuse } from '../kit/refusals';
import { type Area, get, only, post } from '../kit/routes';
import type { World } from '../kit/world';
import { findListing, type Listing, listingsIn } from './records';
import { approve, reject } from './review';
import { listingView } from './views';

/** A listing as an administrator sees it before anybody else does. */
function reviewView(world: World, listing: Listing) {
  const { seller, ...shown } = listingView(world, listing, true);
  return {
    ...shown,
    seller: { ...seller, email: accountsIn(world).get(listing.sellerId)?.email ?? null },
    bids: auctionOf(world, listing.id)?.bids ?? [],
    hpiReport: reportOf(world, listing),
  };
}

function waitingListing(world: World, id: string): Listing {
  const listing = found(findListing(world, id), 'This listing');
  if (listing.status !== 'PENDING_REVIEW') refuse(409, 'This listing is not waiting for a review.');
  return listing;
}

/** Nothing goes live before an administrator has seen it. */
export const listingReview: Area = {
  routes: [
    get('/admin/listings/pending-review', only('ADMIN'), {}, ({ world }) =>
      [...listingsIn(world).values()]
        .filter(({ status }) => status === 'PENDING_REVIEW')
        .sort((a, b) => a.createdAt.localeCompare(b.createdAt))
        .map((listing) => reviewView(world, listing)),
    ),

    post('/admin/listings/:id/approve', only('ADMIN'), {}, ({ world, params }) =>
      approve(world, waitingListing(world, params.id)),
    ),

    post(
      '/admin/listings/:id/reject',
      only('ADMIN'),
      { reason: text({ min: 10, max: 1000 }) },
      ({ world, params, body }) => reject(world, waitingListing(world, params.id), body.reason.trim()),
    ),
  ],
};
