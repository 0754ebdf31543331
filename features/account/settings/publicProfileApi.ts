import { pathSegment } from '@/core/requests/apiClient';
import { request, send } from '@/core/requests/request';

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

const loadList = async (path: string): Promise<ProfileReview[]> => {
  const page = await send<{ data: ProfileReview[] }>('GET', `${path}?limit=20`);
  if (!Array.isArray(page?.data)) throw new Error('The reply holds no list.');
  return page.data;
};

export const loadPublicProfile = (userId: string) =>
  request<PublicProfileSummary>('GET', `/profiles/${pathSegment(userId)}`);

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
