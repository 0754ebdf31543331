/*
 * Lets the buyer of a listing rate its seller. A request has to pass the checks on the sale, the
 * buyer fee and earlier reviews, in this order, before a review joins the list that profiles and
 * averages are read from.
 */
import { randomUUID } from 'node:crypto';
import { throwHttpError } from '../kit/httpError';
import { post, type Router, requireUser } from '../kit/routes';
import { now } from '../kit/time';
import { number, optional, text } from '../kit/validation';
import { actingUserId } from '../listings/records';
import { dealOf } from '../sales/deals';
import { reviewsIn, sellerProfileId } from './reviews';

export const sellerReviews: Router = {
  routes: [
    post(
      '/sellers/reviews',
      requireUser,
      {
        sellerId: text({ min: 1 }),
        listingId: text({ min: 1 }),
        rating: number({ min: 1, max: 5, integer: true }),
        comment: optional(text({ min: 10, max: 500 })),
      },
      ({ state, user, body: { sellerId, listingId, rating, comment } }) => {
        const reviewerId = actingUserId(state, user);
        const sale = dealOf(state, listingId);
        // Without a sale, `buyerId` is undefined and the first comparison already refuses.
        // `sellerId` is the profile id, for example `seller-42` for the account `42`.
        if (sale?.buyerId !== reviewerId || sellerProfileId(sale.listing.sellerId) !== sellerId) {
          return throwHttpError(403, 'Only the buyer of this vehicle can review its seller.');
        }
        // A sale without an auction has no fee to wait for.
        if (sale.auction && !sale.auction.buyerFeePaid) {
          throwHttpError(409, 'You can review the seller once the buyer fee is paid.');
        }
        const reviews = reviewsIn(state);
        // The listing is part of the check, so a second purchase from the same seller can be
        // reviewed too.
        if (reviews.some((one) => one.reviewerId === reviewerId && one.listingId === listingId)) {
          throwHttpError(409, 'You have already reviewed this seller.');
        }
        const targetId = sale.listing.sellerId;
        const values = { rating, comment: comment?.trim() || null, createdAt: now() };
        const review = { id: randomUUID(), reviewerId, targetId, listingId, ...values };
        // Readers of the store don't sort it, so the newest review has to go first.
        reviews.unshift(review);
        return { id: review.id };
      },
    ),
  ],
};
