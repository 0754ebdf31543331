import { type Framing, formatFraming, parseFraming } from './framing';

const CATEGORIES = ['EXTERIOR', 'INTERIOR', 'DAMAGE', 'UNASSIGNED'] as const;

export type VehicleImageCategory = (typeof CATEGORIES)[number];

interface VehicleImagePresentation extends Framing {
  /** The URL without the framing. Empty if there is no photo. */
  src: string;
  category: VehicleImageCategory;
}

const MARKER = '#vl-photo=';

/** The URL of an uploaded photo may contain a folder with the name of its category. */
function inferVehicleImageCategory(url: string): VehicleImageCategory {
  const lowerCaseUrl = url.toLowerCase();
  return CATEGORIES.find((category) => lowerCaseUrl.includes(`/${category.toLowerCase()}/`)) ?? 'UNASSIGNED';
}

/** Parses the URL of a vehicle photo, which may contain the framing and category that the seller has chosen. */
export function parseVehicleImagePresentation(
  url: string | null | undefined,
  fallbackFit?: Framing['fit'],
): VehicleImagePresentation {
  const { src, framing, extraFields } = parseFraming(url, MARKER, fallbackFit);
  const category = CATEGORIES.find((known) => known === extraFields[0]) ?? inferVehicleImageCategory(src);
  return { src, ...framing, category };
}

/** Returns the photo's URL with this framing, to be stored. Without `category`, the photo keeps its own. */
export function encodeVehicleImagePresentation(
  url: string | null | undefined,
  { category, ...framing }: Framing & { category?: VehicleImageCategory },
): string {
  const photo = parseVehicleImagePresentation(url);
  return photo.src && `${photo.src}${MARKER}${formatFraming(framing)},${category ?? photo.category}`;
}

/** Returns the photo's URL with another category, to be stored. */
export const encodeVehicleImageCategory = (
  url: string | null | undefined,
  category: VehicleImageCategory,
): string => encodeVehicleImagePresentation(url, { ...parseVehicleImagePresentation(url), category });
