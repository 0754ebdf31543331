/*
 * Turns loosely typed search parameters into a complete set of search filters. Small converters
 * first reduce each value to a text, list, number or yes/no answer, and option texts are then
 * matched against the filter options, whatever their spelling. Most options keep a text that
 * matches nothing, but the seller type and sort order return to their defaults. No converter reads
 * the current filters, so the result depends on the parameters and the defaults alone.
 */
import { normalizeOption } from '@/core/searchText';
import { CAR_MAKES } from '@/data/listings/catalogue/carModels';
import { canonicalMake } from '@/data/listings/catalogue/makeNames';
import { formatTransmission, toBackendBodyType } from '@/data/listings/vehicleCodes';
import {
  DRIVE_TYPE_OPTIONS,
  type FilterOption,
  ListingSortOrder,
  MAX_SEARCH_LENGTH,
  SEARCH_BODY_TYPE_OPTIONS,
  SEARCH_CONDITION_OPTIONS,
  SEARCH_EURO_STANDARD_OPTIONS,
  SEARCH_FUEL_CODES,
  SEARCH_SERVICE_HISTORY_OPTIONS,
  SEARCH_TRANSMISSION_OPTIONS,
  SEARCH_WRITE_OFF_OPTIONS,
  SELLER_TYPE_OPTIONS,
  VEHICLE_TYPE_OPTIONS,
} from './filterOptions';
import { readNumber } from './readNumber';
import { NO_FILTERS, type SearchFilterState, type YesOrNo } from './searchFilters';

type RawSearchParams = Record<string, unknown>;

/**
 * Values of other types, such as arrays, objects and booleans, become an empty text.
 */
const toText = (value: unknown) => (['string', 'number'].includes(typeof value) ? `${value}`.trim() : '');

/**
 * Trims before cutting, so surrounding spaces don't use up the allowed length.
 */
const toSearchText = (value: unknown) => toText(value).slice(0, MAX_SEARCH_LENGTH);

/** Accepts an array or a comma-separated text. */
const toList = (value: unknown) =>
  (Array.isArray(value) ? value.join(',') : toText(value))
    .split(',')
    .map((part) => part.trim())
    .filter(Boolean);

/**
 * A 0 from `readNumber` stays "0", because `??` uses the fallback only for null and undefined.
 */
const toNumberText = (value: unknown, fallback = '') => readNumber(value)?.toString() ?? fallback;
/**
 * Needs exactly four digits: 2015 and "2015" are kept, while "15" and "2015-06" become "Any".
 */
const toYear = (value: unknown) => (/^\d{4}$/.test(toText(value)) ? toText(value) : 'Any');

/**
 * The template text lets the boolean `true` match like the text "true". Any other value sets
 * neither answer.
 */
function toYesOrNo(value: unknown): YesOrNo {
  if (/^(true|yes)$/i.test(`${value}`)) return 'yes';
  return /^(false|no)$/i.test(`${value}`) ? 'no' : '';
}

/** Returns the same text for spellings such as "Plug-in Hybrid" and "PLUGIN_HYBRID". */
const normalise = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[^a-z0-9]/gi, '')
    .toLowerCase();

/**
 * Compares both the value and the label, so "price_asc" and "Price Asc" both find `price_asc`, as
 * does its label. Returns undefined if nothing matches, which lets callers choose the fallback.
 */
const findOptionValue = (options: readonly FilterOption[], text: string) =>
  options.find(({ value, label }) => [value, label].map(normalise).includes(normalise(text)))?.value;

/** Keeps unknown texts, because the API may know more values than `options`. */
const toOptionValue = (options: readonly FilterOption[]) => (text: string) =>
  findOptionValue(options, text) ?? text;

/**
 * The label is the `value` here, because the filters store fuel labels. "HYDROGEN_CELL" therefore
 * becomes "Hydrogen", and "plug-in hybrid" becomes "Plug-in Hybrid".
 */
const toFuelLabel = toOptionValue(
  Object.entries(SEARCH_FUEL_CODES).map(([value, label]) => ({ value, label })),
);

/** `formatTransmission` knows more spellings, such as "auto" and "semi auto". */
const toTransmission = (text: string) =>
  SEARCH_TRANSMISSION_OPTIONS.find(({ label }) => label === formatTransmission(text))?.value ?? text;

/**
 * Prefers the spelling in `CAR_MAKES`, so a make from a link equals the one in the list of makes.
 * An unknown make is kept.
 */
const toMakeName = (text: string) => {
  const make = canonicalMake(text);
  return CAR_MAKES.find((carMake) => normalizeOption(carMake) === normalizeOption(make)) ?? make;
};

/** For the API, caravans and campervans are cars with that body type. */
const toVehicleAndBodyType = (vehicleType: string, bodyType: string) =>
  vehicleType === 'LEISURE'
    ? { vehicleType: 'CAR', bodyType: bodyType || 'CARAVAN' }
    : { vehicleType, bodyType };

/** Converts the parameters of a link, the assistant or another screen. The result replaces all current filters. */
export function applySearchParams(params: RawSearchParams): SearchFilterState {
  // The plural parameter wins if it has any entry. The singular one is a single value and isn't
  // split at commas.
  const readList = (pluralName: string, singularName: string) =>
    toList(params[pluralName]).length > 0
      ? toList(params[pluralName])
      : [toText(params[singularName])].filter(Boolean);
  // `||` makes a blank parameter use the fallback too, which is then matched like any other text.
  const readOption = (options: readonly FilterOption[], name: string, fallback = '') =>
    toOptionValue(options)(toText(params[name]) || fallback);

  const vehicleType = readOption(VEHICLE_TYPE_OPTIONS, 'vehicleType', NO_FILTERS.vehicleType);
  // Converts to the API's body type before matching. An unconverted type becomes an empty text.
  const bodyType = toOptionValue(SEARCH_BODY_TYPE_OPTIONS)(toBackendBodyType(toText(params.bodyType)) ?? '');

  // Starting from `NO_FILTERS` resets each filter that the parameters leave out. The vehicle and
  // body type are set together: "LEISURE" without a body type becomes "CAR" with "CARAVAN". For
  // doors and seats, `|| null` keeps a numeric 0 from being read as a minimum. `flatMap` drops
  // grades that aren't numbers, since an empty array adds nothing to the list.
  return {
    ...NO_FILTERS,
    quickFilter: 'custom',
    searchText: toSearchText(params.search),
    makes: readList('makes', 'make').map(toMakeName),
    model: toSearchText(params.model),
    variant: toSearchText(params.variant),
    fuelLabels: readList('fuelTypes', 'fuelType').map(toFuelLabel),
    transmissions: readList('transmissions', 'transmission').map(toTransmission),
    maxPrice: readNumber(params.maxPrice),
    minPrice: readNumber(params.minPrice) ?? 0,
    minYear: toYear(params.minYear),
    maxYear: toYear(params.maxYear),
    minMileage: toNumberText(params.minMileage, 'Any'),
    maxMileage: toNumberText(params.maxMileage, 'Any'),
    color: toSearchText(params.color),
    minDoors: toNumberText(params.minDoors || null),
    minSeats: toNumberText(params.minSeats || null),
    minEngine: toNumberText(params.minEngine),
    maxEngine: toNumberText(params.maxEngine),
    maxCo2: toNumberText(params.maxCo2),
    minBhp: toNumberText(params.minBhp),
    maxBhp: toNumberText(params.maxBhp),
    minCombinedMpg: toNumberText(params.minCombinedMpg),
    maxZeroTo60Mph: toNumberText(params.maxZeroTo60Mph),
    driveType: readOption(DRIVE_TYPE_OPTIONS, 'driveType'),
    location: toSearchText(params.location),
    ...toVehicleAndBodyType(vehicleType, bodyType),
    sellerType: findOptionValue(SELLER_TYPE_OPTIONS, toText(params.sellerType)) ?? NO_FILTERS.sellerType,
    sortBy: findOptionValue(ListingSortOrder, toText(params.sortBy)) ?? NO_FILTERS.sortBy,
    ulezCompliant: toYesOrNo(params.ulezCompliant),
    isImported: toYesOrNo(params.isImported),
    deliveryAvailable: toYesOrNo(params.deliveryAvailable) === 'yes',
    motValid: toYesOrNo(params.motValid) === 'yes',
    taxedOnly: toYesOrNo(params.taxedOnly) === 'yes',
    euroStandard: readOption(SEARCH_EURO_STANDARD_OPTIONS, 'euroStandard'),
    maxOwners: readNumber(params.maxOwners),
    conditions: toList(params.conditions).map(toOptionValue(SEARCH_CONDITION_OPTIONS)),
    writeOffCategories: toList(params.writeOffCategories).map(toOptionValue(SEARCH_WRITE_OFF_OPTIONS)),
    serviceHistories: toList(params.serviceHistories).map(toOptionValue(SEARCH_SERVICE_HISTORY_OPTIONS)),
    features: toList(params.features),
    exteriorGrades: toList(params.exteriorGrades).flatMap((grade) => readNumber(grade) ?? []),
  };
}
