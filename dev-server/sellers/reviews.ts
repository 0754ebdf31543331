import { accountsIn } from '../accounts/records';
import { defineStore, type ServerState } from '../kit/serverState';

export type Review = {
  id: string;
  reviewerId: string;
  targetId: string;
  /** Id of the purchased listing, or of the service job, that the review is about. */
  listingId?: string;
  rating: number;
  comment: string | null;
  createdAt: string;
};

/** New reviews are added at the start. */
export const reviewsIn = defineStore((): Review[] => []);

/** In the API, a seller's profile has an id of its own. */
export const sellerProfileId = (accountId: string) => `seller-${accountId}`;

export const reviewsOf = (state: ServerState, accountId: string) =>
  reviewsIn(state)
    .filter(({ targetId }) => targetId === accountId)
    .map(({ id, rating, comment, createdAt, reviewerId }) => {
      const { firstName = '', lastName = '', profileImage = '' } = accountsIn(state).get(reviewerId) ?? {};
      const reviewer = { firstName, lastName: lastName.charAt(0), profileImage: profileImage || null };
      return { id, rating, comment, createdAt, reviewer };
    });

export function ratingOf(state: ServerState, accountId: string) {
  const received = reviewsIn(state).filter(({ targetId }) => targetId === accountId);
  const sum = received.reduce((total, { rating }) => total + rating, 0);
  return {
    average: received.length ? Math.round((sum / received.length) * 10) / 10 : 0,
    count: received.length,
  };
}
