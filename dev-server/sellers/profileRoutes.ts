/*
 * Serves people's profiles and the reviews about them, and lets signed-in users write reviews.
 * Reviews are stored with the ids of writer and target, and a view replaces both with a name and
 * picture at the time of reading. Writing needs a completed deal between the two, checked by
 * haveTraded. A later review by the same writer about the same person takes the place of the
 * earlier general one.
 */
import { randomUUID } from 'node:crypto';
import { type Account, accountsIn } from '../accounts/records';
import { ownedDealership } from '../dealerships/records';
import { requireFound, throwHttpError } from '../kit/httpError';
import { anyone, get, paginate, post, type Router, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { number, optional, pagingFields, text } from '../kit/validation';
import { actingUserId } from '../listings/records';
import { haveTraded } from './haveTraded';
import { requirePublicAccount } from './publicAccount';
import { type Review, ratingOf, reviewsIn } from './reviews';

function displayName(state: ServerState, account: Account): string {
  const company = account.role === 'DEALER' && ownedDealership(state, account.id)?.profile.companyName;
  // Shortens a surname to its initial, so Ann Lee becomes Ann L. The trim removes the space that
  // an empty surname would leave. Dealers without a company name are shown in this way too.
  return company || `${account.firstName} ${account.lastName.charAt(0)}`.trim();
}

function profileOf(state: ServerState, account: Account) {
  const dealership = account.role === 'DEALER' ? ownedDealership(state, account.id)?.profile : undefined;
  // The address badge is listed even when unverified, with its flag set to false. The dealer badge
  // appears only if there is a dealership.
  const badges = [
    { key: 'address', label: 'Address', verified: account.addressVerifiedAt !== null },
    ...(dealership ? [{ key: 'dealer', label: 'Dealer', verified: dealership.isVerified }] : []),
  ];
  return {
    id: account.id,
    displayName: displayName(state, account),
    role: account.role,
    profileImage: dealership?.logo || account.profileImage,
    location: account.location,
    createdAt: account.createdAt,
    rating: ratingOf(state, account.id),
    badges,
  };
}

/**
 * Gives null for an account that no longer exists, so its reviews can still be shown.
 */
const personView = (state: ServerState, id: string) => {
  const account = accountsIn(state).get(id);
  return account
    ? { id, displayName: displayName(state, account), profileImage: account.profileImage }
    : null;
};

/** Staff can write reviews in their own name or in their dealership's. */
const getReviewerIds = (state: ServerState, user: Account) => [user.id, actingUserId(state, user)];

const reviewView = (state: ServerState, { reviewerId, targetId, ...review }: Review) => ({
  ...review,
  reviewer: personView(state, reviewerId),
  target: personView(state, targetId),
});

export const profiles: Router = {
  routes: [
    get('/profiles/:id', anyone, {}, ({ state, user, params }) =>
      profileOf(state, requirePublicAccount(state, params.id, user)),
    ),

    get('/profiles/:id/reviews', anyone, pagingFields, ({ state, user, params, query }) => {
      // Settles whether this reader may see the profile before its reviews are read.
      const { id } = requirePublicAccount(state, params.id, user);
      const received = reviewsIn(state).filter(({ targetId }) => targetId === id);
      return paginate(
        received.map((review) => reviewView(state, review)),
        query,
      );
    }),

    get('/profiles/me/reviews/given', requireUser, pagingFields, ({ state, user, query }) => {
      // Includes what a staff member wrote for the dealership, as either id matches.
      const reviews = reviewsIn(state).filter(({ reviewerId }) =>
        getReviewerIds(state, user).includes(reviewerId),
      );
      return paginate(
        reviews.map((review) => reviewView(state, review)),
        query,
      );
    }),

    post(
      '/profiles/:id/reviews',
      requireUser,
      { rating: number({ min: 1, max: 5, integer: true }), comment: optional(text({ max: 1000 })) },
      ({ state, user, params, body }) => {
        const target = requireFound(accountsIn(state).get(params.id), 'This person');
        if (target.id === user.id) throwHttpError(400, 'You cannot review yourself.');
        // The user's own id is tried first, then the one they act for. The first with a completed
        // deal signs the review, so staff who bought nothing themselves write as their dealership.
        const reviewerId =
          getReviewerIds(state, user).find((id) => haveTraded(state, id, target.id)) ??
          throwHttpError(
            403,
            'You can review someone once a purchase, delivery or service between you is complete.',
          );
        // Must be the stored array itself, since the splice and unshift below change it in place.
        const reviews = reviewsIn(state);
        // Reviews with a listing id are passed over, so they are neither replaced nor a source for
        // the kept comment.
        const index = reviews.findIndex(
          (one) => one.reviewerId === reviewerId && one.targetId === target.id && !one.listingId,
        );
        // A new review replaces the earlier one. Reviews about a purchase or service stay.
        const [previousReview] = index === -1 ? [] : reviews.splice(index, 1);
        // A comment of spaces trims to nothing and counts as missing. After an earlier 'Great', it
        // leaves 'Great'; with no earlier comment it gives null. The id and date are new even for
        // a replacement.
        const review = {
          id: randomUUID(),
          reviewerId,
          targetId: target.id,
          rating: body.rating,
          // A rating without a comment keeps the earlier comment.
          comment: body.comment?.trim() || previousReview?.comment || null,
          createdAt: now(),
        };
        // Goes to the front, so the latest review comes first.
        reviews.unshift(review);
        return reviewView(state, review);
      },
    ),
  ],
};
