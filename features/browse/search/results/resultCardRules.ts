/*
 * Works out the texts, letters and colours of a result card from its listing, with no state and no
 * rendering. Unknown codes and labels lead to a fallback or are left out, and where several rules
 * fit, the first one wins.
 */
import { formatMileage } from '@/core/formats';
import { getOwnValue } from '@/core/getOwnValue';
import type { CarListing } from '@/data/listings/carListing';
import {
  BODY_TYPE_LABELS,
  FUEL_TYPE_LABELS,
  NOT_SPECIFIED,
  TRANSMISSION_LABELS,
} from '@/data/listings/vehicleCodes';
import { Colors } from '@/ui/colors';

/**
 * Gives `undefined` for an unknown code, which `??` or the final filter then deals with.
 */
const getLabel = (labels: Record<string, string>, code: string) => labels[code];

/** Leaves out unknown facts. */
export const getResultFacts = (listing: CarListing, milesAway: number | null): string[] =>
  [
    listing.year && `${listing.year}`,
    listing.mileage === null ? null : formatMileage(listing.mileage),
    listing.fuelTypeRaw ? getLabel(FUEL_TYPE_LABELS, listing.fuelTypeRaw) : listing.fuelType,
    getLabel(TRANSMISSION_LABELS, listing.transmissionRaw ?? '') ?? listing.transmission,
    listing.bodyTypeRaw ? getLabel(BODY_TYPE_LABELS, listing.bodyTypeRaw) : listing.category,
    distanceText(listing, milesAway),
  ].filter((fact): fact is string => Boolean(fact) && fact !== NOT_SPECIFIED);

/** Returns the town if the distance is unknown. */
export function distanceText({ location }: Pick<CarListing, 'location'>, milesAway: number | null): string {
  // "Leeds, West Yorkshire" becomes "Leeds". An empty location gives an empty text, which
  // `getResultFacts` drops.
  if (milesAway === null) return location.split(',')[0]?.trim() ?? '';
  // Rounding turns 1.5 into 2, but would turn 0.4 into 0 without the first case.
  return milesAway < 1 ? '< 1 mi away' : `${Math.round(milesAway)} mi away`;
}

/** Returns `null` without a write-off, and for the older categories C and D, which cards don't show. */
export function writeOffLetter({
  writeOffCategory,
  conditionRaw,
}: Pick<CarListing, 'writeOffCategory' | 'conditionRaw'>): string | null {
  const category = (writeOffCategory ?? '').toUpperCase().replace(/^CAT_/, '');
  // `CAT_C` is reduced to `C` and fails here, as does an empty category, so both go on to the
  // condition.
  if (/^[SNAB]$/.test(category)) return category;
  return /^CAT_([SNAB])$/.exec(conditionRaw ?? '')?.[1] ?? null;
}

const SAVING_COLOR = '#059669';

const ribbonColors: Record<string, string> = {
  'Special Offer': '#dc2626',
  'Limited Time Offer': '#e11d48',
  "Manager's Special": '#d97706',
  'Below Market Value': SAVING_COLOR,
  'Weekend Deal': '#7c3aed',
  '5% Discount': SAVING_COLOR,
  '10% Discount': SAVING_COLOR,
  '15% Discount': SAVING_COLOR,
  'Save £500': SAVING_COLOR,
  'Save £1,000': SAVING_COLOR,
};

/**
 * Looks at own keys only, so inherited names get the accent colour too.
 */
export const ribbonColor = (label: string): string => getOwnValue(ribbonColors, label) ?? Colors.accent;

export function mainButtonLabel({ status, listingType }: Pick<CarListing, 'status' | 'listingType'>): string {
  // Must come first, or a sold auction would still say "View auction".
  if (status === 'SOLD') return 'View Sold Vehicle';
  if (listingType === 'AUCTION') return 'View auction';
  return status === 'OFFER_ACCEPTED' ? 'View Sale Pending' : 'View Details';
}
