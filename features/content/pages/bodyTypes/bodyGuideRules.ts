/*
 * Chooses the cars, button text and fact line for a body type guide. These are pure functions: the
 * listings passed in are filtered into a new array and never changed.
 */
import type { CarListing } from '@/data/listings/carListing';
import { FUEL_TYPE_LABELS, TRANSMISSION_LABELS } from '@/data/listings/vehicleCodes';

/**
 * Filtering comes before the cut, so unsuitable cars don't use up the eight places. Input order is
 * kept.
 */
export const bodyGuidePreview = (listings: readonly CarListing[]): CarListing[] =>
  listings
    .filter(
      ({ listingType, status, id, title, price }) =>
        listingType === 'CLASSIFIED' && status === 'ACTIVE' && id && title && Number(price) > 0,
    )
    .slice(0, 8);

/** For example, "Browse used hatchbacks", but "Browse used SUVs". */
export const browseLabel = (name: string): string =>
  `Browse used ${/^[A-Z]{2}/.test(name) ? name : name.toLowerCase()}`;

/**
 * An unknown code is shown as it stands. The fallback is for a null or empty code.
 */
const getLabel = (labels: Partial<Record<string, string>>, code: string | null, fallback: string) =>
  code ? (labels[code] ?? code) : fallback;

/**
 * The first place is null when the year is missing or already in the title, so the caller must
 * drop empty entries before joining.
 */
export const getCarFacts = (car: CarListing) => [
  car.year && !car.title?.includes(String(car.year)) ? String(car.year) : null,
  getLabel(FUEL_TYPE_LABELS, car.fuelTypeRaw, car.fuelType),
  getLabel(TRANSMISSION_LABELS, car.transmissionRaw, car.transmission),
];
