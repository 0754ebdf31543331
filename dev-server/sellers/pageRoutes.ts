import type { Account } from '../accounts/records';
import { dealershipOf, ownDealership } from '../dealerships/records';
import { paging } from '../kit/fields';
import { type Area, anyone, get, paged } from '../kit/routes';
import type { World } from '../kit/world';
import { listingsIn } from '../listings/records';
import { listingView, sellerRecord } from '../listings/views';
import { ratingOf, reviewsOf, sellerProfileId } from './reviews';
import { shownAccount, shownSurname } from './shownAccount';

/** Who sells under this account: for whoever works at a dealership, its owner. */
const sellerOf = (world: World, id: string, reader: Account | null): Account =>
  shownAccount(world, dealershipOf(world, id)?.ownerId ?? id, reader);

const onOffer = (world: World, sellerId: string) =>
  [...listingsIn(world).values()]
    .filter((listing) => listing.sellerId === sellerId && listing.status === 'ACTIVE')
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));

function pageAbout(world: World, seller: Account, reader: Account | null) {
  const { id, firstName, role, profileImage, createdAt } = seller;
  const dealership = role === 'DEALER' ? ownDealership(world, id)?.profile : undefined;
  const { reviews, ...record } = sellerRecord(world, id);
  const { average, count } = ratingOf(world, id);
  return {
    user: {
      firstName,
      lastName: shownSurname(world, seller, reader?.id === id),
      role,
      profileImage: dealership?.logo || profileImage || null,
      createdAt,
    },
    companyName: dealership?.companyName ?? null,
    isVerified: dealership?.isVerified ?? false,
    profile: { ...record, userId: id, totalListings: onOffer(world, id).length },
    averageRating: average,
    reviewCount: count,
  };
}

/** The pages on which sellers present themselves to everybody. */
export const sellerPages: Area = {
  routes: [
    get('/sellers/:id', anyone, {}, ({ world, user, params }) =>
      pageAbout(world, sellerOf(world, params.id, user), user),
    ),

    get('/sellers/:id/listings', anyone, paging, ({ world, user, params, query }) =>
      paged(
        onOffer(world, sellerOf(world, params.id, user).id).map((listing) => listingView(world, listing)),
        query,
      ),
    ),

    // Reviews belong to the record of what somebody has sold, which has an id of its own.
    get('/sellers/:profileId/reviews', anyone, paging, ({ world, user, params, query }) => {
      const id = params.profileId.replace(sellerProfileId(''), '');
      const isRecord = sellerProfileId(id) === params.profileId;
      return paged(reviewsOf(world, shownAccount(world, isRecord ? id : '', user).id), query);
    }),
  ],
};
