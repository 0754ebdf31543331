/*
 * Builds the lists of makes, models and variants to choose from. Each search function takes the
 * catalogue's entries first, adds those of the matching listings, and passes both to
 * `mergeSearchOptions`, which removes duplicates and sorts. The order of the two lists matters,
 * since the catalogue's spelling wins only by coming first.
 */
import { normalizeOption } from '@/core/searchText';
import { CAR_MAKES, getModelsForMake } from '@/data/listings/catalogue/carModels';
import { getVariantsForModel } from '@/data/listings/catalogue/carVariants';
import { canonicalMake, sameMake } from '@/data/listings/catalogue/makeNames';
import type { VehicleSearchOption } from '@/data/listings/listingsApi';

type Missing = null | undefined;

/**
 * The fixed locale gives the same order on every device and places "É" next to "E". Digits are
 * compared as text.
 */
const { compare } = new Intl.Collator('en-GB');

/** Merges and sorts options. Keeps the first of several spellings. */
export function mergeSearchOptions(...lists: (readonly (string | Missing)[])[]): string[] {
  // Maps the normalized key to the first spelling, trimmed.
  const options = new Map<string, string>();
  for (const option of lists.flat()) {
    const key = normalizeOption(option);
    // Skips missing and blank options as well as keys already present.
    if (option && key && !options.has(key)) options.set(key, option.trim());
  }
  return [...options.values()].sort(compare);
}

/**
 * An empty type keeps all records. A chosen type also drops records that have none.
 */
const filterByType = (records: readonly VehicleSearchOption[], vehicleType: string) =>
  vehicleType ? records.filter((record) => record.vehicleType === vehicleType) : records;

/** Combines the catalogue's makes with those of current listings. Only the latter depend on `vehicleType`. */
export const searchMakes = (records: readonly VehicleSearchOption[], vehicleType = ''): string[] =>
  mergeSearchOptions(
    CAR_MAKES,
    filterByType(records, vehicleType).map((record) => canonicalMake(record.make)),
  );

/**
 * The catalogue is looked up by the canonical make, whereas records are matched with `sameMake`,
 * so listings may spell the make differently.
 */
export const searchModels = (
  records: readonly VehicleSearchOption[],
  make: string,
  vehicleType = '',
): string[] =>
  mergeSearchOptions(
    getModelsForMake(canonicalMake(make)),
    filterByType(records, vehicleType)
      .filter((record) => sameMake(record.make, make))
      .map((record) => record.model),
  );

export const searchVariants = (
  records: readonly VehicleSearchOption[],
  make: string,
  model: string,
  vehicleType = '',
): string[] =>
  mergeSearchOptions(
    getVariantsForModel(canonicalMake(make), model),
    filterByType(records, vehicleType)
      .filter(
        (record) => sameMake(record.make, make) && normalizeOption(record.model) === normalizeOption(model),
      )
      .map((record) => record.variant),
  );
