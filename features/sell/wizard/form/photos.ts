import {
  encodeVehicleImageCategory,
  parseVehicleImagePresentation,
  type VehicleImageCategory,
} from '@/ui/vehicleImagePresentation';
import type { SellForm } from './sellForm';
import { isCaravan } from './vehicleWords';

export const MAX_PHOTOS = 100;
export const getMinPhotos = (form: Pick<SellForm, 'bodyType'>): number => (isCaravan(form) ? 1 : 10);

/** A photo's own address, without the mark that says how to frame it. */
export const photoSource = (photo: string): string => parseVehicleImagePresentation(photo).src;

export const photoCategory = (photo: string): VehicleImageCategory =>
  parseVehicleImagePresentation(photo).category;

/** The images in the given order, then those that it doesn't mention. Each address once, as `images` has it. */
function orderedVehicleImages(images: readonly string[], order: readonly string[]): string[] {
  const known = new Map(images.map((photo) => [photoSource(photo), photo]));
  const sources = new Set([...order, ...images].map(photoSource));
  return [...sources].flatMap((source) => known.get(source) ?? []);
}

interface PhotosOfOldDraft {
  exteriorImages?: string[];
  interiorImages?: string[];
  damageImages?: string[];
  photoOrder?: string[];
}

/** Drafts once had a list for each group, and the order in a fourth. */
export function photosOfOldDraft(draft: PhotosOfOldDraft): string[] {
  const marked = (photos: string[] | undefined, category: VehicleImageCategory) =>
    (photos ?? []).map((photo) => encodeVehicleImageCategory(photo, category));
  return orderedVehicleImages(
    [
      ...marked(draft.exteriorImages, 'EXTERIOR'),
      ...marked(draft.interiorImages, 'INTERIOR'),
      ...marked(draft.damageImages, 'DAMAGE'),
    ],
    draft.photoOrder ?? [],
  );
}
