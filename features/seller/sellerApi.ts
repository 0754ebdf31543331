import { numberFrom } from '@/core/formats';
import { pathSegment, rethrowUnlessNotFound } from '@/core/requests/apiClient';
import { requestList, requestPage, send } from '@/core/requests/request';
import type { UserRole } from '@/core/session/accountMapping';
import type { ApiListing } from '@/data/listings/apiListing';
import { mapApiListingToCarListing } from '@/data/listings/carListing';

export interface SellerPublicProfile {
  user?: {
    firstName?: string | null;
    lastName?: string | null;
    role: UserRole;
    profileImage?: string | null;
    createdAt?: string | null;
  } | null;
  /** Only for dealerships. */
  companyName?: string | null;
  /** Whether the dealership has passed business verification. */
  isVerified?: boolean;
  profile: {
    /** The profile's own id, by which reviews are loaded. */
    id: string;
    userId: string;
    totalSales: number;
    totalListings: number;
    /** In percent. */
    responseRate?: number | null;
    /** Out of 5. */
    reliabilityScore?: number | null;
  };
  reviewCount: number;
  /** Out of 5; 0 without reviews. */
  averageRating: number;
}

export interface SellerReview {
  id: string;
  reviewer?: { firstName?: string | null; lastName?: string | null; profileImage?: string | null } | null;
  rating: number;
  comment?: string | null;
  createdAt?: string | null;
}

const getSellerPath = (id: string) => `/sellers/${pathSegment(id)}`;

/** Returns `null` if the profile doesn't exist or is hidden from the user. */
export async function getSeller(sellerId: string): Promise<SellerPublicProfile | null> {
  const seller = await send<SellerPublicProfile>('GET', getSellerPath(sellerId)).catch(rethrowUnlessNotFound);
  if (!seller?.profile) return null;
  const { responseRate, reliabilityScore } = seller.profile;
  return {
    ...seller,
    averageRating: numberFrom(seller.averageRating) ?? 0,
    reviewCount: numberFrom(seller.reviewCount) ?? 0,
    profile: {
      ...seller.profile,
      responseRate: numberFrom(responseRate),
      reliabilityScore: numberFrom(reliabilityScore),
    },
  };
}

export async function getSellerListings(sellerId: string, page: number, limit = 20) {
  const { items, ...rest } = await requestPage<ApiListing>(
    `${getSellerPath(sellerId)}/listings`,
    page,
    limit,
  );
  return { ...rest, items: items.map(mapApiListingToCarListing) };
}

/** Expects the id of the seller's profile, not of the user. */
export const getSellerReviews = (profileId: string) =>
  requestList<SellerReview>(`${getSellerPath(profileId)}/reviews?limit=5`);

/** Fails if the user (or their dealership) has completed no sale, delivery or service job with the reviewed user. */
export const sendProfileReview = (userId: string, rating: number, comment: string) =>
  send('POST', `/profiles/${pathSegment(userId)}/reviews`, { rating, comment: comment.trim() || undefined });
