import { type ApiEnvelope, apiClient, pathSegment } from '@/core/apiClient';

export interface Rating {
  /** The mean number of stars, out of 5. */
  average: number;
  count: number;
}

/** What others see of a person, as far as the settings show it. */
export interface PublicProfileSummary {
  rating?: Rating;
  badges?: { key: string; label: string; verified: boolean }[];
}

interface Person {
  displayName?: string | null;
}

export interface ProfileReview {
  id: string;
  rating: number;
  comment?: string | null;
  createdAt: string;
  reviewer?: Person | null;
  target?: Person | null;
}

type Reply<T> = ApiEnvelope<T> | undefined;

const loadList = async (path: string): Promise<ProfileReview[]> => {
  const reply = await apiClient<Reply<{ data: ProfileReview[] }>>(`${path}?limit=20`);
  if (!Array.isArray(reply?.data?.data)) throw new Error('The reply holds no list.');
  return reply.data.data;
};

export async function loadPublicProfile(userId: string): Promise<PublicProfileSummary> {
  const reply = await apiClient<Reply<PublicProfileSummary>>(`/profiles/${pathSegment(userId)}`);
  return reply?.data ?? {};
}

/** A person's rating with the newest reviews about them and by them. */
export async function loadOwnReviews(userId: string) {
  const [{ rating }, received, given] = await Promise.all([
    loadPublicProfile(userId),
    loadList(`/profiles/${pathSegment(userId)}/reviews`),
    loadList('/profiles/me/reviews/given'),
  ]);
  if (!rating) throw new Error('The profile holds no rating.');
  return { rating, received, given };
}
