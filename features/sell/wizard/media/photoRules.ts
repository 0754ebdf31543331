import { getPhotoCategory } from '@/features/sell/wizard/form/photos';
import type { VehicleImageCategory } from '@/ui/vehicleImagePresentation';

export const PHOTO_TABS = ['Exterior', 'Interior', 'Damage'] as const;
export type PhotoTab = (typeof PHOTO_TABS)[number];

export const getTabCategory = (tab: PhotoTab) => tab.toUpperCase() as VehicleImageCategory;

/** Photos may have no category. They are then shown under "Exterior". */
function getPhotoTab(photo: string): PhotoTab {
  const category = getPhotoCategory(photo);
  return PHOTO_TABS.find((tab) => getTabCategory(tab) === category) ?? 'Exterior';
}

export const photosOfTab = (images: readonly string[], tab: PhotoTab): string[] =>
  images.filter((photo) => getPhotoTab(photo) === tab);

/** `from` and `to` are positions within the tab. Photos of other tabs keep their place. */
export function swapPhotos(images: string[], tab: PhotoTab, from: number, to: number): string[] {
  const tabPhotos = photosOfTab(images, tab);
  const [first, second] = [tabPhotos[from], tabPhotos[to]];
  if (!first || !second) return images;
  return images.map((photo) => (photo === first ? second : photo === second ? first : photo));
}

export const withCover = (images: readonly string[], cover: string): string[] => [
  cover,
  ...images.filter((photo) => photo !== cover),
];

/**
 * Inserts an uploaded photo before the first one that was picked later, as uploads finish in any order.
 * Ignores photos that aren't in `pickOrders`.
 */
export function insertPhoto(
  images: readonly string[],
  photo: string,
  pickOrders: ReadonlyMap<string, number>,
): string[] {
  const pickOrder = pickOrders.get(photo) ?? 0;
  const next = images.findIndex((other) => (pickOrders.get(other) ?? 0) > pickOrder);
  return next < 0 ? [...images, photo] : [...images.slice(0, next), photo, ...images.slice(next)];
}
