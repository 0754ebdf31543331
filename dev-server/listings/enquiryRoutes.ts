/*
 * Lists the confirmed guest enquiries about the acting seller's own listings, newest first.
 * Enquiries are filtered by seller and age before they are sorted and cut, so the limit drops the
 * oldest ones.
 */
import { get, type Router, requireUser } from '../kit/routes';
import { daysAgo } from '../kit/time';
import { enquiriesIn } from './enquiries';
import { actingUserId, listingsIn, requirePermission } from './records';

const MAX_ENQUIRIES = 100;
const MAX_AGE_DAYS = 90;

/** Guests send these enquiries with a form on the website. */
export const guestEnquiries: Router = {
  routes: [
    get('/listing-enquiries/mine', requireUser, {}, ({ state, user }) => {
      requirePermission(state, user, 'MANAGE_CRM');
      const since = daysAgo(MAX_AGE_DAYS);
      return enquiriesIn(state)
        .flatMap(({ listingId, ...enquiry }) => {
          // An enquiry whose listing no longer exists is left out, as `sellerId` is then
          // undefined.
          const listing = listingsIn(state).get(listingId);
          const isShown = listing?.sellerId === actingUserId(state, user) && enquiry.verifiedAt >= since;
          return isShown ? [{ ...enquiry, listing: { title: listing.title, slug: listing.slug } }] : [];
        })
        .sort((a, b) => b.verifiedAt.localeCompare(a.verifiedAt))
        .slice(0, MAX_ENQUIRIES);
    }),
  ],
};
