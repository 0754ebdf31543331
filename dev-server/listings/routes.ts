/*
 * Serves the public search, its filter options, a seller's own list and the page of a single
 * listing. Public lists come from `searchListings` and are turned into replies by `listingView`,
 * while sellers get `ownListingView` for their own listings. `actingUserId` decides what counts as
 * their own, so members of a dealership work with its owner's listings.
 */
import type { Account } from '../accounts/records';
import { anyone, get, pagedReply, type Router, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { boolean, optional, pagingFields } from '../kit/validation';
import { leadsOf } from '../leads/records';
import { getUpToDateOffers } from '../offers/records';
import { actingUserId, type Listing, listingsIn, requirePermission, requireVisibleListing } from './records';
import { searchFields, searchListings } from './search';
import { listingView, ownListingView } from './views';

/**
 * Newest first.
 */
const getOwnListings = (state: ServerState, user: Account): Listing[] =>
  [...listingsIn(state).values()]
    .filter(({ sellerId }) => sellerId === actingUserId(state, user))
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));

/**
 * For example, the ids a, b, a give a 2 and b 1. Entries without an id share the key `undefined`,
 * which no listing looks up.
 */
function countById(ids: (string | undefined)[]): Map<string | undefined, number> {
  const counts = new Map<string | undefined, number>();
  for (const id of ids) counts.set(id, (counts.get(id) ?? 0) + 1);
  return counts;
}

/** The view for `GET /listings/:idOrSlug`, whose `auction` has fewer fields. */
function detailView<View extends ReturnType<typeof listingView>>(view: View) {
  if (!view.auction) return view;
  // The four named fields are picked out only to leave them out of the rest, `auction`.
  const { hasBids, currentBid, reserveMet, buyItNowPrice, ...auction } = view.auction;
  return { ...view, auction };
}

export const listings: Router = {
  routes: [
    get('/listings', anyone, searchFields, ({ state, query }) =>
      pagedReply(
        searchListings(state, query).map((listing) => listingView(state, listing)),
        query,
      ),
    ),

    get('/listings/featured', anyone, {}, ({ state }) =>
      searchListings(state, { listingType: 'CLASSIFIED' })
        .filter(({ isFeatured }) => isFeatured)
        .slice(0, 12)
        .map((listing) => listingView(state, listing)),
    ),

    get('/listings/facets/makes', anyone, {}, ({ state }) => {
      const counts = new Map<string, number>();
      for (const { make } of searchListings(state, {})) counts.set(make, (counts.get(make) ?? 0) + 1);
      // Without a comparator, the pairs are sorted as text such as "Audi,3", which puts the makes
      // in order.
      return [...counts].sort().map(([make, count]) => ({ make, count }));
    }),

    get('/listings/facets/search-options', requireUser, {}, ({ state }) => {
      const options = searchListings(state, {}).map(({ make, model, variant, vehicleType }) => ({
        make,
        model,
        variant,
        vehicleType,
      }));
      // The joined values serve as the map's key, so ten identical cars give one option.
      return [...new Map(options.map((option) => [Object.values(option).join('|'), option])).values()];
    }),

    get(
      '/listings/my',
      requireUser,
      { ...pagingFields, includeSold: optional(boolean()) },
      ({ state, user, query: { includeSold, ...page } }) => {
        // Dealership members need this permission; private sellers pass without any.
        requirePermission(state, user, 'VIEW_INVENTORY');
        const shown = getOwnListings(state, user).filter(({ status }) => includeSold || status !== 'SOLD');
        // Leads and offers are each counted once for the whole list, instead of being searched
        // again for every listing.
        const leads = countById(leadsOf(state, actingUserId(state, user)).map(({ vehicle }) => vehicle?.id));
        const offers = countById(getUpToDateOffers(state).map(({ listingId }) => listingId));
        return pagedReply(
          shown.map((listing) => ({
            ...ownListingView(state, listing),
            _count: { leads: leads.get(listing.id) ?? 0, offers: offers.get(listing.id) ?? 0 },
          })),
          page,
        );
      },
    ),

    get('/listings/:idOrSlug', anyone, {}, ({ state, user, params }) => {
      const listing = requireVisibleListing(state, user, params.idOrSlug);
      // Returns before the counter below, so views by the seller or the seller's dealership don't
      // raise `viewCount`. Every other request does, including repeated ones and those from
      // guests.
      if (user && listing.sellerId === actingUserId(state, user))
        return detailView(ownListingView(state, listing));
      listing.viewCount += 1;
      return detailView(listingView(state, listing));
    }),
  ],
};
