import {
  encodeVehicleImageCategory,
  parseVehicleImagePresentation,
  type VehicleImageCategory,
} from '@/ui/vehicleImagePresentation';
import type { SellForm } from './sellForm';
import { isCaravan } from './vehicleValues';

export const MAX_PHOTOS = 100;
export const getMinPhotos = (form: Pick<SellForm, 'bodyType'>): number => (isCaravan(form) ? 1 : 10);

/** Removes the `#vl-photo=…` fragment, which stores the photo's framing and category. */
export const getPhotoUrl = (photo: string): string => parseVehicleImagePresentation(photo).src;

export const getPhotoCategory = (photo: string): VehicleImageCategory =>
  parseVehicleImagePresentation(photo).category;

/** Sorts `images` by `order`. Images that `order` doesn't contain come last. Removes duplicate URLs. */
function orderedVehicleImages(images: readonly string[], order: readonly string[]): string[] {
  const photosByUrl = new Map(images.map((photo) => [getPhotoUrl(photo), photo]));
  const urls = new Set([...order, ...images].map(getPhotoUrl));
  return [...urls].flatMap((url) => photosByUrl.get(url) ?? []);
}

interface OldDraftPhotos {
  exteriorImages?: string[];
  interiorImages?: string[];
  damageImages?: string[];
  photoOrder?: string[];
}

/**
 * Reads the photos from a draft of an older app version, which has a list for each category, and a separate
 * order.
 */
export function getOldDraftPhotos(draft: OldDraftPhotos): string[] {
  const withCategory = (photos: string[] | undefined, category: VehicleImageCategory) =>
    (photos ?? []).map((photo) => encodeVehicleImageCategory(photo, category));
  return orderedVehicleImages(
    [
      ...withCategory(draft.exteriorImages, 'EXTERIOR'),
      ...withCategory(draft.interiorImages, 'INTERIOR'),
      ...withCategory(draft.damageImages, 'DAMAGE'),
    ],
    draft.photoOrder ?? [],
  );
}
