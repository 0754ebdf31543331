import { type Area, get, signedIn } from '../kit/routes';
import { daysAgo } from '../kit/time';
import { enquiriesIn } from './enquiries';
import { actingId, listingsIn, needPermission } from './records';

const SHOWN = 100;
const SHOWN_DAYS = 90;

/** What guests ask sellers by the website's form. */
export const guestEnquiries: Area = {
  routes: [
    get('/listing-enquiries/mine', signedIn, {}, ({ world, user }) => {
      needPermission(world, user, 'MANAGE_CRM');
      const since = daysAgo(SHOWN_DAYS);
      return enquiriesIn(world)
        .flatMap(({ listingId, ...enquiry }) => {
          const listing = listingsIn(world).get(listingId);
          const isShown = listing?.sellerId === actingId(world, user) && enquiry.verifiedAt >= since;
          return isShown ? [{ ...enquiry, listing: { title: listing.title, slug: listing.slug } }] : [];
        })
        .sort((a, b) => b.verifiedAt.localeCompare(a.verifiedAt))
        .slice(0, SHOWN);
    }),
  ],
};
