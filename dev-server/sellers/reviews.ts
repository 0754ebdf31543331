import { keeps, type World } from '../kit/world';
import { sampleReviews } from './sampleReviews';

export type Review = {
  id: string;
  reviewerId: string;
  targetId: string;
  /** The purchase that it is about, if any. */
  listingId?: string;
  rating: number;
  comment: string | null;
  createdAt: string;
};

/** What people write about each other, the latest first. */
export const reviewsIn = keeps((world): Review[] => sampleReviews(world));

/** What a seller sold and how well is a record of its own, and has an id of its own. */
export const sellerProfileId = (accountId: string) => `seller-${accountId}`;

export function ratingOf(world: World, accountId: string) {
  const given = reviewsIn(world).filter(({ targetId }) => targetId === accountId);
  const sum = given.reduce((total, { rating }) => total + rating, 0);
  return { average: given.length ? Math.round((sum / given.length) * 10) / 10 : 0, count: given.length };
}
