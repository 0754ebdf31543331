import { numberFrom } from '@/core/formats';
import { pathSegment, rethrowUnlessNotFound } from '@/core/requests/apiClient';
import { requestList, requestPage, send } from '@/core/requests/request';
import type { UserRole } from '@/core/session/accountMapping';
import type { ApiListing } from '@/data/listings/apiListing';
import { mapApiListingToCarListing } from '@/data/listings/carListing';

/** A seller as everybody may see them. */
export interface SellerPublicProfile {
  user?: {
    firstName?: string | null;
    lastName?: string | null;
    role: UserRole;
    profileImage?: string | null;
    createdAt?: string | null;
  } | null;
  /** Of a dealership. */
  companyName?: string | null;
  /** The dealership has passed business verification. */
  isVerified?: boolean;
  profile: {
    /** The record of their sales, to which the reviews belong. */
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

/** Null for somebody who isn't there, or isn't shown. */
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

/** What a seller has on offer. */
export async function getSellerListings(sellerId: string, page: number, limit = 20) {
  const { items, ...rest } = await requestPage<ApiListing>(
    `${getSellerPath(sellerId)}/listings`,
    page,
    limit,
  );
  return { ...rest, items: items.map(mapApiListingToCarListing) };
}

/** The latest reviews, by the id of the seller's record. */
export const getSellerReviews = (profileId: string) =>
  requestList<SellerReview>(`${getSellerPath(profileId)}/reviews?limit=5`);

/** Only who has dealt with the seller may review them. */
export const reviewSeller = (userId: string, rating: number, comment: string) =>
  send('POST', `/profiles/${pathSegment(userId)}/reviews`, { rating, comment: comment.trim() || undefined });
