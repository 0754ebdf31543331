/*
 * Serves the public page of a seller, their active listings and their reviews. The first two
 * routes exchange a staff member's id for that of the dealership's owner. The reviews route skips
 * this exchange and takes a profile id. All three pass through requirePublicAccount with the
 * reader, before anything is collected.
 */
import type { Account } from '../accounts/records';
import { dealershipOf, ownedDealership } from '../dealerships/records';
import { anyone, get, pagedReply, type Router } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { pagingFields } from '../kit/validation';
import { listingsIn } from '../listings/records';
import { listingView, sellerProfileView } from '../listings/views';
import { publicSurname, requirePublicAccount } from './publicAccount';
import { ratingOf, reviewsOf, sellerProfileId } from './reviews';

/** For staff, returns the owner of their dealership. */
const requireSeller = (state: ServerState, id: string, reader: Account | null): Account =>
  requirePublicAccount(state, dealershipOf(state, id)?.ownerId ?? id, reader);

/**
 * The spread makes a new array, so sorting leaves the stored order alone. The newest come first.
 */
const getActiveListings = (state: ServerState, sellerId: string) =>
  [...listingsIn(state).values()]
    .filter((listing) => listing.sellerId === sellerId && listing.status === 'ACTIVE')
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));

function sellerPageView(state: ServerState, seller: Account, reader: Account | null) {
  const { id, firstName, role, profileImage, createdAt } = seller;
  // Stays undefined for other roles, which then get no company name and count as unverified.
  const dealership = role === 'DEALER' ? ownedDealership(state, id)?.profile : undefined;
  // Takes the reviews out so that the spread below doesn't send them with the page.
  const { reviews, ...sellerProfile } = sellerProfileView(state, id);
  const { average, count } = ratingOf(state, id);
  return {
    user: {
      firstName,
      lastName: publicSurname(state, seller, reader?.id === id),
      role,
      profileImage: dealership?.logo || profileImage || null,
      createdAt,
    },
    companyName: dealership?.companyName ?? null,
    isVerified: dealership?.isVerified ?? false,
    profile: { ...sellerProfile, userId: id, totalListings: getActiveListings(state, id).length },
    averageRating: average,
    reviewCount: count,
  };
}

export const sellerPages: Router = {
  routes: [
    get('/sellers/:id', anyone, {}, ({ state, user, params }) =>
      sellerPageView(state, requireSeller(state, params.id, user), user),
    ),

    get('/sellers/:id/listings', anyone, pagingFields, ({ state, user, params, query }) =>
      pagedReply(
        getActiveListings(state, requireSeller(state, params.id, user).id).map((listing) =>
          listingView(state, listing),
        ),
        query,
      ),
    ),

    // `profileId` comes from `sellerProfileId`. It isn't the account's id.
    get('/sellers/:profileId/reviews', anyone, pagingFields, ({ state, user, params, query }) => {
      // An empty id yields the bare prefix, which is cut off here: seller-7 becomes 7.
      const id = params.profileId.replace(sellerProfileId(''), '');
      // Building the profile id again proves the form. A bare 7 would become seller-7, which
      // differs from what was asked for.
      const isRecord = sellerProfileId(id) === params.profileId;
      return pagedReply(reviewsOf(state, requirePublicAccount(state, isRecord ? id : '', user).id), query);
    }),
  ],
};
