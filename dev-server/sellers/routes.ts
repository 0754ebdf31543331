/*
 * Gives out sellers' phone numbers and records that a user is calling a dealership. Owning a
 * dealership matters to both routes: it opens the number to guests, and without it a call is
 * refused. The calls already notified are kept in the server state, apart from the interest that
 * is recorded for the lead.
 */
import { type Account, accountsIn } from '../accounts/records';
import { ownedDealership } from '../dealerships/records';
import { requireFound, throwHttpError } from '../kit/httpError';
import { anyone, get, post, type Router, requireUser } from '../kit/routes';
import { defineStore, type ServerState } from '../kit/serverState';
import { optional, text } from '../kit/validation';
import { recordInterest } from '../leads/records';
import { actingUserId, type Listing, listingsIn, requireVisibleListing } from '../listings/records';
import { notify } from '../notifications/records';

/** Pairs of user and listing ids. The dealership is only notified of a user's first call about a listing. */
const callsIn = defineStore(() => new Set<string>());

/** Excludes auctions: `auctionView` shows the winner the phone number once the buyer fee is paid. */
const isOnRetail = ({ type, status }: Listing) =>
  type === 'CLASSIFIED' && (status === 'ACTIVE' || status === 'OFFER_ACCEPTED');

/**
 * Dealerships show their number to everyone, private sellers only to signed-in users. Both need a listing on
 * Retail.
 */
function phoneOf(
  state: ServerState,
  seller: Account,
  reader: Account | null,
  listingId?: string,
): string | null {
  // Without a listing id, any listing of the seller on Retail is enough. With one, the listing
  // must belong to this seller, so the id of somebody else's listing gives null.
  const listings = [...listingsIn(state).values()].filter(
    ({ id, sellerId }) => sellerId === seller.id && (!listingId || id === listingId),
  );
  if (!listings.some(isOnRetail)) return null;
  const dealership = ownedDealership(state, seller.id)?.profile;
  // `!dealership` keeps an owner's private number hidden when the dealership has none. The final
  // `|| null` also turns false and empty values into null, which the route relies on when it
  // compares with null.
  return dealership?.phone || (reader && !dealership && seller.phone) || null;
}

export const sellers: Router = {
  routes: [
    get(
      '/sellers/:id/phone',
      anyone,
      { listingId: optional(text({ max: 100 })) },
      ({ state, user, params, query }) => {
        const seller = requireFound(accountsIn(state).get(params.id), 'This seller');
        const phone = phoneOf(state, seller, user, query.listingId);
        return { phoneAvailable: phone !== null, phone };
      },
    ),

    post(
      '/dealers/leads/activity/call',
      requireUser,
      { listingId: text({ min: 1 }) },
      ({ state, user, body }) => {
        const listing = requireVisibleListing(state, user, body.listingId);
        const { id, sellerId, title } = listing;
        if (!ownedDealership(state, sellerId)) throwHttpError(409, 'Only calls to dealerships are recorded.');
        // Calling about one's own listing ends here without an error, a recorded interest or a
        // notification.
        if (sellerId === actingUserId(state, user)) return;
        // Comes before the check for repeated calls, so interest is recorded on every call, even
        // though the dealership is notified once.
        recordInterest(state, listing, user.id, 'phone');
        // The same user calling about another listing makes a new key, and therefore a new
        // notification.
        const call = `${user.id} ${id}`;
        if (callsIn(state).has(call)) return;
        callsIn(state).add(call);
        notify(state, sellerId, {
          type: 'LEAD_CALL',
          title: `${user.firstName} ${user.lastName.charAt(0)} is calling you`,
          message: `About the ${title}`,
          link: '/dashboard/dealer/inventory',
          entityType: 'LISTING',
          entityId: id,
        });
      },
    ),
  ],
};
