import { photoCategory } from '@/features/sell/wizard/form/photos';
import type { VehicleImageCategory } from '@/ui/vehicleImagePresentation';

export const PHOTO_TABS = ['Exterior', 'Interior', 'Damage'] as const;
export type PhotoTab = (typeof PHOTO_TABS)[number];

export const categoryOfTab = (tab: PhotoTab) => tab.toUpperCase() as VehicleImageCategory;

/** Photos of older listings may belong to no group: they stand with those of the outside. */
function tabOf(photo: string): PhotoTab {
  const category = photoCategory(photo);
  return PHOTO_TABS.find((tab) => categoryOfTab(tab) === category) ?? 'Exterior';
}

export const photosOfTab = (images: readonly string[], tab: PhotoTab): string[] =>
  images.filter((photo) => tabOf(photo) === tab);

/** Exchanges two photos of a tab, by their places in it. Those of other tabs stay where they are. */
export function swapPhotos(images: string[], tab: PhotoTab, from: number, to: number): string[] {
  const shown = photosOfTab(images, tab);
  const [first, second] = [shown[from], shown[to]];
  if (!first || !second) return images;
  return images.map((photo) => (photo === first ? second : photo === second ? first : photo));
}

/** The same photos with this one as the cover. */
export const withCover = (images: readonly string[], cover: string): string[] => [
  cover,
  ...images.filter((photo) => photo !== cover),
];

/**
 * Puts a photo that has arrived among the others. They were picked in an order, which `numbers` tells, but arrive in
 * any. What has no number stays where it is.
 */
export function insertPhoto(
  images: readonly string[],
  photo: string,
  numbers: ReadonlyMap<string, number>,
): string[] {
  const number = numbers.get(photo) ?? 0;
  const next = images.findIndex((other) => (numbers.get(other) ?? 0) > number);
  return next < 0 ? [...images, photo] : [...images.slice(0, next), photo, ...images.slice(next)];
}
