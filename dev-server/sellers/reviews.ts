import { accountsIn } from '../accounts/records';
import { defineStore, type ServerState } from '../kit/serverState';

export type Review = {
  id: string;
  reviewerId: string;
  targetId: string;
  /** The purchase or the service job that it is about, if any. */
  listingId?: string;
  rating: number;
  comment: string | null;
  createdAt: string;
};

/** What people write about each other, the latest first. */
export const reviewsIn = defineStore((): Review[] => []);

/** What a seller sold and how well is a record of its own, and has an id of its own. */
export const sellerProfileId = (accountId: string) => `seller-${accountId}`;

/** What buyers say of a seller, as everybody reads it. */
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
