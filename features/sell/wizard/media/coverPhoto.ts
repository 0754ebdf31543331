import { request } from '@/core/requests/request';
import { getPhotoUrl } from '@/features/sell/wizard/form/photos';
import { withCover } from './photoRules';

const MAX_PHOTOS_SENT = 30;
const TIMEOUT_MS = 30_000;
const MIN_CONFIDENCE = 0.6;

interface Recommendation {
  recommendedIndex?: number;
  confidence?: number;
  /** "front", or another word for other angles. */
  view?: string;
}

const recommendVehicleCoverPhoto = (imageUrls: string[]): Promise<Recommendation> =>
  request('POST', '/listings/photo-cover-recommendation', { imageUrls }, { timeoutMs: TIMEOUT_MS });

/**
 * Moves the recommended cover photo to the first place if `confidence` is high enough. `message` tells the
 * seller the result, or is empty if there are fewer than two photos.
 */
export async function selectAutomaticVehicleCover(
  images: string[],
): Promise<{ images: string[]; message: string }> {
  if (images.length < 2) return { images, message: '' };
  const imageUrls = images.slice(0, MAX_PHOTOS_SENT).map(getPhotoUrl);
  const recommendation = await recommendVehicleCoverPhoto(imageUrls).catch(() => null);
  if (!recommendation)
    return { images, message: 'Photos uploaded. You can choose the cover manually below.' };

  const { recommendedIndex = -1, confidence = 0, view } = recommendation;
  const cover =
    confidence >= MIN_CONFIDENCE && recommendedIndex < imageUrls.length && images[recommendedIndex];
  if (!cover) {
    return { images, message: 'No clear front photo was found. You can choose the cover manually below.' };
  }
  if (recommendedIndex === 0) {
    return { images, message: 'Your current first photo is already the best front cover.' };
  }
  const kind = view === 'front' ? 'Front photo' : 'Best front-angle photo';
  return { images: withCover(images, cover), message: `${kind} selected automatically as the cover.` };
}
