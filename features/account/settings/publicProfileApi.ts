/*
 * Loads a user's public profile and reviews, and passes their ratings through `numberFrom` before
 * callers see them. `loadOwnReviews` combines the rating with the received and the given reviews;
 * its three requests run in parallel, and if one fails, the whole call fails.
 */
import { numberFrom } from '@/core/formats';
import { ApiError, pathSegment } from '@/core/requests/apiClient';
import { request, send } from '@/core/requests/request';

interface Rating {
  /** Out of 5. */
  average: number;
  count: number;
}

interface PublicProfileSummary {
  rating?: Rating;
  badges?: { key: string; label: string; verified: boolean }[];
}

interface ReviewUser {
  displayName?: string | null;
}

export interface ProfileReview {
  id: string;
  /** Out of 5. */
  rating: number | null;
  comment?: string | null;
  createdAt: string;
  reviewer?: ReviewUser | null;
  target?: ReviewUser | null;
}

const loadReviews = async (path: string): Promise<ProfileReview[]> => {
  const page = await send<{ data: ProfileReview[] }>('GET', `${path}?limit=20`);
  // Without this check, a response that has no list would fail at `map` with a `TypeError` instead
  // of an `ApiError`.
  if (!Array.isArray(page?.data)) throw new ApiError('INVALID_API_RESPONSE');
  return page.data.map((review) => ({ ...review, rating: numberFrom(review.rating) }));
};

export async function loadPublicProfile(userId: string): Promise<PublicProfileSummary> {
  const profile = await request<PublicProfileSummary>('GET', `/profiles/${pathSegment(userId)}`);
  const average = numberFrom(profile.rating?.average);
  const count = numberFrom(profile.rating?.count) ?? 0;
  // Without an average there is no rating at all, even if a count was sent. An average without a
  // count keeps a count of 0.
  return { ...profile, rating: average === null ? undefined : { average, count } };
}

export async function loadOwnReviews(userId: string) {
  const [{ rating }, received, given] = await Promise.all([
    loadPublicProfile(userId),
    loadReviews(`/profiles/${pathSegment(userId)}/reviews`),
    loadReviews('/profiles/me/reviews/given'),
  ]);
  return { rating, received, given };
}
