import { send } from '@/core/requests/request';

interface SellerReview {
  /** The id of the seller's profile, not of their account. */
  sellerId: string;
  listingId: string;
  rating: number;
  comment?: string;
}

export const reviewSeller = (review: SellerReview) => send('POST', '/sellers/reviews', review);
