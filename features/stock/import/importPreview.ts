/*
 * Turns an import preview into display data and checks the URL typed in before it.
 */
import { formatMileage } from '@/core/formats';
import type { ListingImportPreview } from '@/data/listings/listingsApi';
import { FUEL_TYPE_LABELS, formatTransmission, parseTransmission } from '@/data/listings/vehicleCodes';
import type { Tone } from '@/ui/Badge';

/**
 * The keys must match the `platform` value of the preview exactly. Other platforms get no badge.
 */
export const IMPORT_PLATFORMS: Readonly<Record<string, { label: string; tone: Tone }>> = {
  AUTOTRADER: { label: 'AutoTrader', tone: 'waiting' },
  CARGURUS: { label: 'CarGurus', tone: 'planned' },
  CARWOW: { label: 'CarWow', tone: 'good' },
};

/**
 * Rows without a value are dropped, including a mileage, year or power of 0. An unknown fuel or
 * gearbox code is shown as received. The engine size is divided by 1000, so 1998 becomes "2.0L".
 */
export function importedSpecs(preview: ListingImportPreview): { label: string; value: string }[] {
  const { make, model, year, mileage, fuelType, transmission, color, engineSize, bhp } = preview;
  const specs = [
    ['Make', make],
    ['Model', model],
    ['Year', year],
    ['Miles', mileage && formatMileage(mileage)],
    ['Fuel', fuelType && ((FUEL_TYPE_LABELS as Record<string, string>)[fuelType] ?? fuelType)],
    ['Gearbox', parseTransmission(transmission) ? formatTransmission(transmission) : transmission],
    ['Colour', color],
    ['Engine', engineSize && `${(engineSize / 1000).toFixed(1)}L`],
    ['BHP', bhp],
  ] as const;
  return specs.flatMap(([label, value]) => (value ? { label, value: `${value}` } : []));
}

/**
 * Returns the message to show, or `null` if the input passes. Spaces around it are ignored.
 */
export function listingUrlError(url: string): string | null {
  const input = url.trim();
  if (!input) return 'Paste a listing URL to continue.';
  return input.startsWith('http') ? null : 'Enter a valid URL starting with http.';
}
