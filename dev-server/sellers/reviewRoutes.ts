import { randomUUID } from 'node:crypto';
import { number, optional, text } from '../kit/fields';
import { refuse } from '../kit/refusals';
import { type Area, post, signedIn } from '../kit/routes';
import { now } from '../kit/time';
import { actingId } from '../listings/records';
import { dealOf } from '../sales/deals';
import { reviewsIn, sellerProfileId } from './reviews';

/** What buyers say of a purchase. It stands among the other reviews of the seller. */
export const sellerReviews: Area = {
  routes: [
    post(
      '/sellers/reviews',
      signedIn,
      {
        sellerId: text({ min: 1 }),
        listingId: text({ min: 1 }),
        rating: number({ min: 1, max: 5, whole: true }),
        comment: optional(text({ min: 10, max: 500 })),
      },
      ({ world, user, body: { sellerId, listingId, rating, comment } }) => {
        const reviewerId = actingId(world, user);
        const sale = dealOf(world, listingId);
        if (sale?.buyerId !== reviewerId || sellerProfileId(sale.listing.sellerId) !== sellerId) {
          return refuse(403, 'Only the buyer of this vehicle can review its seller.');
        }
        if (sale.auction && !sale.auction.buyerFeePaid) {
          refuse(409, 'You can review the seller once the buyer fee is paid.');
        }
        const reviews = reviewsIn(world);
        if (reviews.some((one) => one.reviewerId === reviewerId && one.listingId === listingId)) {
          refuse(409, 'You have already reviewed this seller.');
        }
        const targetId = sale.listing.sellerId;
        const written = { rating, comment: comment?.trim() || null, createdAt: now() };
        const review = { id: randomUUID(), reviewerId, targetId, listingId, ...written };
        reviews.unshift(review);
        return { id: review.id };
      },
    ),
  ],
};
