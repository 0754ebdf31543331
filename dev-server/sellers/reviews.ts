import { accountsIn } from '../accounts/records';
import { keeps, type World } from '../kit/world';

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
export const reviewsIn = keeps((): Review[] => []);

/** What a seller sold and how well is a record of its own, and has an id of its own. */
export const sellerProfileId = (accountId: string) => `seller-${accountId}`;

/** What buyers say of a seller, as everybody reads it. */
export const reviewsOf = (world: World, accountId: string) =>
  reviewsIn(world)
    .filter(({ targetId }) => targetId === accountId)
    .map(({ id, rating, comment, createdAt, reviewerId }) => {
      const { firstName = '', lastName = '', profileImage = '' } = accountsIn(world).get(reviewerId) ?? {};
      const reviewer = { firstName, lastName: lastName.charAt(0), profileImage: profileImage || null };
      return { id, rating, comment, createdAt, reviewer };
    });

export function ratingOf(world: World, accountId: string) {
  const given = reviewsIn(world).filter(({ targetId }) => targetId === accountId);
  const sum = given.reduce((total, { rating }) => total + rating, 0);
  return { average: given.length ? Math.round((sum / given.length) * 10) / 10 : 0, count: given.length };
}
