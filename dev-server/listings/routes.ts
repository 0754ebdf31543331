import type { Account } from '../accounts/records';
import { flag, optional, paging } from '../kit/fields';
import { type Area, anyone, get, paged, signedIn } from '../kit/routes';
import type { World } from '../kit/world';
import { leadsOf } from '../leads/records';
import { currentOffers } from '../offers/records';
import { actingId, type Listing, listingsIn, needPermission, shownListing } from './records';
import { searchFields, searchListings } from './search';
import { listingView, ownListingView } from './views';

const ownListings = (world: World, user: Account): Listing[] =>
  [...listingsIn(world).values()]
    .filter(({ sellerId }) => sellerId === actingId(world, user))
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));

function counted(ids: (string | undefined)[]): Map<string | undefined, number> {
  const counts = new Map<string | undefined, number>();
  for (const id of ids) counts.set(id, (counts.get(id) ?? 0) + 1);
  return counts;
}

/** Search results alone tell how the bidding stands. */
function singleView<View extends ReturnType<typeof listingView>>(view: View) {
  if (!view.auction) return view;
  const { hasBids, currentBid, reserveMet, buyItNowPrice, ...auction } = view.auction;
  return { ...view, auction };
}

/** Vehicles on offer. */
export const listings: Area = {
  routes: [
    get('/listings', anyone, searchFields, ({ world, query }) =>
      paged(
        searchListings(world, query).map((listing) => listingView(world, listing)),
        query,
      ),
    ),

    get('/listings/featured', anyone, {}, ({ world }) =>
      searchListings(world, { listingType: 'CLASSIFIED' })
        .filter(({ isFeatured }) => isFeatured)
        .slice(0, 12)
        .map((listing) => listingView(world, listing)),
    ),

    get('/listings/facets/makes', anyone, {}, ({ world }) => {
      const counts = new Map<string, number>();
      for (const { make } of searchListings(world, {})) counts.set(make, (counts.get(make) ?? 0) + 1);
      return [...counts].sort().map(([make, count]) => ({ make, count }));
    }),

    get('/listings/facets/search-options', signedIn, {}, ({ world }) => {
      const options = searchListings(world, {}).map(({ make, model, variant, vehicleType }) => ({
        make,
        model,
        variant,
        vehicleType,
      }));
      return [...new Map(options.map((option) => [Object.values(option).join('|'), option])).values()];
    }),

    get(
      '/listings/my',
      signedIn,
      { ...paging, includeSold: optional(flag()) },
      ({ world, user, query: { includeSold, ...page } }) => {
        needPermission(world, user, 'VIEW_INVENTORY');
        const shown = ownListings(world, user).filter(({ status }) => includeSold || status !== 'SOLD');
        const leads = counted(leadsOf(world, actingId(world, user)).map(({ vehicle }) => vehicle?.id));
        const offers = counted(currentOffers(world).map(({ listingId }) => listingId));
        return paged(
          shown.map((listing) => ({
            ...ownListingView(world, listing),
            _count: { leads: leads.get(listing.id) ?? 0, offers: offers.get(listing.id) ?? 0 },
          })),
          page,
        );
      },
    ),

    get('/listings/:idOrSlug', anyone, {}, ({ world, user, params }) => {
      const listing = shownListing(world, user, params.idOrSlug);
      if (user && listing.sellerId === actingId(world, user))
        return singleView(ownListingView(world, listing));
      listing.viewCount += 1;
      return singleView(listingView(world, listing));
    }),
  ],
};
