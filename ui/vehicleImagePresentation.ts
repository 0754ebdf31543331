import { type Framing, formatFraming, parseFraming } from './framing';

const CATEGORIES = ['EXTERIOR', 'INTERIOR', 'DAMAGE', 'UNASSIGNED'] as const;

/** The group that a vehicle's photo belongs to. */
export type VehicleImageCategory = (typeof CATEGORIES)[number];

interface VehicleImagePresentation extends Framing {
  /** The address of the photo itself; empty when there is none. */
  src: string;
  category: VehicleImageCategory;
}

const MARKER = '#vl-photo=';

/** Photos are uploaded into a folder for each group. */
function inferVehicleImageCategory(url: string): VehicleImageCategory {
  const lowerCaseUrl = url.toLowerCase();
  return CATEGORIES.find((category) => lowerCaseUrl.includes(`/${category.toLowerCase()}/`)) ?? 'UNASSIGNED';
}

/** Reads how the seller wants a vehicle's photo shown, which the photo's own address says. */
export function parseVehicleImagePresentation(
  url: string | null | undefined,
  fallbackFit?: Framing['fit'],
): VehicleImagePresentation {
  const { src, framing, extraFields } = parseFraming(url, MARKER, fallbackFit);
  const category = CATEGORIES.find((known) => known === extraFields[0]) ?? inferVehicleImageCategory(src);
  return { src, ...framing, category };
}

/** The address to store for a photo that is to be shown like this. Without a category it stays in its group. */
export function encodeVehicleImagePresentation(
  url: string | null | undefined,
  { category, ...framing }: Framing & { category?: VehicleImageCategory },
): string {
  const photo = parseVehicleImagePresentation(url);
  return photo.src && `${photo.src}${MARKER}${formatFraming(framing)},${category ?? photo.category}`;
}

/** The address to store for a photo that moves to another group. */
export const encodeVehicleImageCategory = (
  url: string | null | undefined,
  category: VehicleImageCategory,
): string => encodeVehicleImagePresentation(url, { ...parseVehicleImagePresentation(url), category });
