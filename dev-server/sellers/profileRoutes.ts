import { randomUUID } from 'node:crypto';
import { type Account, accountsIn } from '../accounts/records';
import { ownDealership } from '../dealerships/records';
import { number, optional, paging, text } from '../kit/fields';
import { found, refuse } from '../kit/refusals';
import { type Area, anyone, get, pageOf, post, signedIn } from '../kit/routes';
import { now } from '../kit/time';
import type { World } from '../kit/world';
import { actingId } from '../listings/records';
import { haveDealt } from './dealings';
import { type Review, ratingOf, reviewsIn } from './reviews';
import { shownAccount } from './shownAccount';

/** The name that strangers read. */
function displayName(world: World, account: Account): string {
  const company = account.role === 'DEALER' && ownDealership(world, account.id)?.profile.companyName;
  return company || `${account.firstName} ${account.lastName.charAt(0)}`.trim();
}

function profileOf(world: World, account: Account) {
  const dealership = account.role === 'DEALER' ? ownDealership(world, account.id)?.profile : undefined;
  const badges = [
    { key: 'address', label: 'Address', verified: account.addressVerifiedAt !== null },
    ...(dealership ? [{ key: 'dealer', label: 'Dealer', verified: dealership.isVerified }] : []),
  ];
  return {
    id: account.id,
    displayName: displayName(world, account),
    role: account.role,
    profileImage: dealership?.logo || account.profileImage,
    location: account.location,
    createdAt: account.createdAt,
    rating: ratingOf(world, account.id),
    badges,
  };
}

const person = (world: World, id: string) => {
  const account = accountsIn(world).get(id);
  return account
    ? { id, displayName: displayName(world, account), profileImage: account.profileImage }
    : null;
};

/** In whose name a person deals with others: their own, or their dealership's. */
const namesOf = (world: World, user: Account) => [user.id, actingId(world, user)];

const reviewView = (world: World, { reviewerId, targetId, ...review }: Review) => ({
  ...review,
  reviewer: person(world, reviewerId),
  target: person(world, targetId),
});

/** Public profiles and the reviews that people write about each other. */
export const profiles: Area = {
  routes: [
    get('/profiles/:id', anyone, {}, ({ world, user, params }) =>
      profileOf(world, shownAccount(world, params.id, user)),
    ),

    get('/profiles/:id/reviews', anyone, paging, ({ world, user, params, query }) => {
      const { id } = shownAccount(world, params.id, user);
      const received = reviewsIn(world).filter(({ targetId }) => targetId === id);
      return pageOf(
        received.map((review) => reviewView(world, review)),
        query,
      );
    }),

    get('/profiles/me/reviews/given', signedIn, paging, ({ world, user, query }) => {
      const given = reviewsIn(world).filter(({ reviewerId }) => namesOf(world, user).includes(reviewerId));
      return pageOf(
        given.map((review) => reviewView(world, review)),
        query,
      );
    }),

    post(
      '/profiles/:id/reviews',
      signedIn,
      { rating: number({ min: 1, max: 5, whole: true }), comment: optional(text({ max: 1000 })) },
      ({ world, user, params, body }) => {
        const target = found(accountsIn(world).get(params.id), 'This person');
        if (target.id === user.id) refuse(400, 'You cannot review yourself.');
        const reviewerId =
          namesOf(world, user).find((id) => haveDealt(world, id, target.id)) ??
          refuse(
            403,
            'You can review somebody once a purchase, delivery or service between you is complete.',
          );
        const reviews = reviewsIn(world);
        const place = reviews.findIndex(
          (one) => one.reviewerId === reviewerId && one.targetId === target.id && !one.listingId,
        );
        // One review for each person, beside those of single purchases: a new one takes the place of the old.
        const [earlier] = place === -1 ? [] : reviews.splice(place, 1);
        const review = {
          id: randomUUID(),
          reviewerId,
          targetId: target.id,
          rating: body.rating,
          // Whoever gives only stars takes back nothing that they wrote.
          comment: body.comment?.trim() || earlier?.comment || null,
          createdAt: now(),
        };
        reviews.unshift(review);
        return reviewView(world, review);
      },
    ),
  ],
};
