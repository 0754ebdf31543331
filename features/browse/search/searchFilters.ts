/*
 * Turns the state of the search screen into API parameters and counts how many filters are active.
 * The state keeps values as the controls hold them, largely as text, so small converters map each
 * to a number, code or boolean, or to `undefined` if there is nothing to send. `buildParams`
 * gathers the results and then drops what is empty in a single pass. The counting functions read
 * the raw state instead, comparing each field with its value in `NO_FILTERS`, so a changed default
 * must be changed in those comparisons too.
 */
import { getOwnValue } from '@/core/getOwnValue';
import type { SearchParams } from '@/data/listings/listingsApi';
import type { UserLocation } from '@/data/location/userLocation';
import { SEARCH_FUEL_CODES } from './filterOptions';
import { readNumber } from './readNumber';

/** The filters of the search screen. `buildParams` converts them to the API's parameters. */
export interface SearchFilterState {
  /**
   * Sent trimmed. Text of spaces alone is neither sent nor counted.
   */
  searchText: string;
  /**
   * A single make is sent as `make`, several as `makes`.
   */
  makes: string[];
  model: string;
  variant: string;
  /**
   * 'CAR' is the default: it is sent like other types, but not counted as an active filter.
   */
  vehicleType: string;
  location: string;
  /**
   * `null` means no limit, whereas 0 is a real limit and is sent.
   */
  maxPrice: number | null;
  /** 0 means no limit. */
  minPrice: number;
  bodyType: string;
  /**
   * Labels as the sheet shows them. `buildParams` translates them to the API's codes.
   */
  fuelLabels: string[];
  /** "Any", or up to four digits. */
  minYear: string;
  maxYear: string;
  /** "Any" or a number, which may be in thousands, such as "10k". */
  minMileage: string;
  maxMileage: string;
  conditions: string[];
  /**
   * Sent only together with the user's coordinates, since a distance needs an origin.
   */
  maxDistanceMi: number | null;
  exteriorGrades: number[];
  writeOffCategories: string[];
  transmissions: string[];
  /**
   * Here 'no' is a filter of its own and is sent as `false`.
   */
  ulezCompliant: YesOrNo;
  /**
   * Whole number as text, empty for no limit. Decimals are cut off, so "150.9" is sent as 150.
   */
  minBhp: string;
  maxBhp: string;
  minEngine: string;
  maxEngine: string;
  maxCo2: string;
  /**
   * Read as a decimal, so "45.5" stays 45.5.
   */
  minCombinedMpg: string;
  maxZeroTo60Mph: string;
  driveType: string;
  /**
   * `false` means no preference and is left out, so this can't ask for cars without delivery.
   */
  deliveryAvailable: boolean;
  sellerType: string;
  color: string;
  minDoors: string;
  minSeats: string;
  motValid: boolean;
  taxedOnly: boolean;
  serviceHistories: string[];
  /**
   * `null` means no limit. 0 is sent and counts as a filter.
   */
  maxOwners: number | null;
  euroStandard: string;
  features: string[];
  /** Narrows the list of features in the sheet, not the search. */
  featureQuery: string;
  isImported: YesOrNo;
  sortBy: string;
  /** `custom` after a press on "VIEW RESULTS", or if the search was opened with route parameters. */
  quickFilter: 'all' | 'custom';
  /** The reply of the AI search that suggested these filters. */
  aiExplanation: string;
}

/**
 * Three states in one string: the empty one means no preference and leaves the parameter out.
 */
export type YesOrNo = '' | 'yes' | 'no';

/**
 * With these values `activeFilterCount` is 0, yet `buildParams` still sends the vehicle type, the
 * sort order, the page and the limit. The object and its arrays are shared by whoever spreads it,
 * so replace an array to change it and never push to it.
 */
export const NO_FILTERS: SearchFilterState = {
  searchText: '',
  makes: [],
  model: '',
  variant: '',
  vehicleType: 'CAR',
  location: '',
  maxPrice: null,
  minPrice: 0,
  bodyType: '',
  fuelLabels: [],
  minYear: 'Any',
  maxYear: 'Any',
  minMileage: 'Any',
  maxMileage: 'Any',
  conditions: [],
  maxDistanceMi: null,
  exteriorGrades: [],
  writeOffCategories: [],
  transmissions: [],
  ulezCompliant: '',
  minBhp: '',
  maxBhp: '',
  minEngine: '',
  maxEngine: '',
  maxCo2: '',
  minCombinedMpg: '',
  maxZeroTo60Mph: '',
  driveType: '',
  deliveryAvailable: false,
  sellerType: '',
  color: '',
  minDoors: '',
  minSeats: '',
  motValid: false,
  taxedOnly: false,
  serviceHistories: [],
  maxOwners: null,
  euroStandard: '',
  features: [],
  featureQuery: '',
  isImported: '',
  sortBy: 'newest',
  quickFilter: 'all',
  aiExplanation: '',
};

/**
 * Sent as `limit` and also used by `formatResultRange`, so that the range shown matches the page
 * that was requested.
 */
export const PAGE_SIZE = 10;

/**
 * The comparison is also false for NaN, so text without a number gives `undefined` just as "-5"
 * does. 0 is kept.
 */
const unlessNegative = (number: number) => (number >= 0 ? number : undefined);
/**
 * `parseInt` stops at the first character that isn't a digit: "1600cc" gives 1600 and "1.6" gives
 * 1.
 */
const toInteger = (text: string) => unlessNegative(Number.parseInt(text, 10));
const toDecimal = (text: string) => unlessNegative(Number.parseFloat(text));
/**
 * Accepts exactly four digits. "Any" and a year that is still being typed, such as "20", give
 * `undefined`.
 */
const toYear = (text: string) => (/^\d{4}$/.test(text) ? Number(text) : undefined);
/** Keeps unknown labels, since links may contain fuels that the filter sheet doesn't offer. */
const toFuelCode = (label: string) => getOwnValue(SEARCH_FUEL_CODES, label) || label;
/**
 * The empty string must become `undefined` rather than `false`, because `isSet` keeps `false` and
 * "no preference" would then be sent as "no".
 */
const toBoolean = (value: YesOrNo) => (value ? value === 'yes' : undefined);

/**
 * Keeps 0 and `false`, so a field in which these mean "no filter" has to be turned into
 * `undefined` beforehand, as `buildParams` does with `|| undefined`.
 */
const isSet = (value: unknown) => value != null && value !== '' && !(Array.isArray(value) && !value.length);

/** Leaves out empty parameters. */
export function buildParams(
  filters: SearchFilterState,
  { latitude, longitude }: Pick<UserLocation, 'latitude' | 'longitude'>,
  page = 1,
): SearchParams {
  const { makes, maxDistanceMi } = filters;
  // Compares with `null` because a coordinate of 0 is valid. Without a position the distance is
  // left out too, even if the user chose one.
  const hasPosition = maxDistanceMi !== null && latitude !== null && longitude !== null;
  // May hold empty values at this point. With no makes chosen, `makes[0]` is `undefined`, and the
  // last step removes `make`.
  const params: SearchParams = {
    search: filters.searchText.trim(),
    ...(makes.length > 1 ? { makes } : { make: makes[0] }),
    model: filters.model.trim(),
    variant: filters.variant.trim(),
    vehicleType: filters.vehicleType,
    location: filters.location.trim(),
    maxPrice: filters.maxPrice,
    minPrice: filters.minPrice || undefined,
    bodyType: filters.bodyType,
    fuelTypes: filters.fuelLabels.map(toFuelCode),
    minYear: toYear(filters.minYear),
    maxYear: toYear(filters.maxYear),
    minMileage: readNumber(filters.minMileage),
    maxMileage: readNumber(filters.maxMileage),
    conditions: filters.conditions,
    ...(hasPosition && { maxDistanceMi, originLatitude: latitude, originLongitude: longitude }),
    exteriorGrades: filters.exteriorGrades,
    writeOffCategories: filters.writeOffCategories,
    transmissions: filters.transmissions,
    ulezCompliant: toBoolean(filters.ulezCompliant),
    minBhp: toInteger(filters.minBhp),
    maxBhp: toInteger(filters.maxBhp),
    minEngine: toInteger(filters.minEngine),
    maxEngine: toInteger(filters.maxEngine),
    maxCo2: toInteger(filters.maxCo2),
    minCombinedMpg: toDecimal(filters.minCombinedMpg),
    maxZeroTo60Mph: toDecimal(filters.maxZeroTo60Mph),
    driveType: filters.driveType,
    deliveryAvailable: filters.deliveryAvailable || undefined,
    sellerType: filters.sellerType,
    color: filters.color.trim(),
    minDoors: toInteger(filters.minDoors),
    minSeats: toInteger(filters.minSeats),
    motValid: filters.motValid || undefined,
    taxedOnly: filters.taxedOnly || undefined,
    serviceHistories: filters.serviceHistories,
    maxOwners: filters.maxOwners,
    euroStandard: filters.euroStandard,
    features: filters.features,
    isImported: toBoolean(filters.isImported),
    sortBy: filters.sortBy,
    page,
    limit: PAGE_SIZE,
  };
  // Removes the keys themselves rather than leaving them `undefined`, so two searches with the
  // same effective filters give equal objects.
  return Object.fromEntries(Object.entries(params).filter(([, value]) => isSet(value)));
}

/**
 * The search text and the filters that the sheet always shows. A minimum and maximum count as one filter,
 * except for years and mileage.
 */
const mainFilters = (filters: SearchFilterState) => [
  filters.searchText.trim() !== '',
  filters.makes.length > 0,
  filters.model !== '',
  filters.variant !== '',
  filters.minPrice > 0 || filters.maxPrice !== null,
  filters.bodyType !== '',
  filters.fuelLabels.length > 0,
  filters.minYear !== 'Any',
  filters.maxYear !== 'Any',
  filters.minMileage !== 'Any',
  filters.maxMileage !== 'Any',
  filters.transmissions.length > 0,
];

/** The filters under "More filters". */
const moreFilters = (filters: SearchFilterState) => [
  filters.exteriorGrades.length > 0,
  filters.conditions.length > 0,
  filters.writeOffCategories.length > 0,
  filters.minBhp !== '' || filters.maxBhp !== '',
  filters.minEngine !== '' || filters.maxEngine !== '',
  filters.maxCo2 !== '',
  filters.minCombinedMpg !== '' || filters.maxZeroTo60Mph !== '' || filters.driveType !== '',
  filters.vehicleType !== 'CAR',
  filters.color !== '',
  filters.minDoors !== '',
  filters.minSeats !== '',
  filters.motValid,
  filters.taxedOnly,
  filters.serviceHistories.length > 0,
  filters.maxOwners !== null,
  filters.euroStandard !== '',
  filters.features.length > 0,
  filters.location !== '',
  filters.maxDistanceMi !== null,
  filters.sellerType !== '',
  filters.ulezCompliant !== '',
  filters.deliveryAvailable,
  filters.isImported !== '',
];

/**
 * Each entry of the list adds at most one, however many values its filter holds: three makes still
 * count as one.
 */
const countSet = (filters: boolean[]) => filters.filter(Boolean).length;

export const moreFiltersCount = (filters: SearchFilterState) => countSet(moreFilters(filters));
/**
 * A price from 5000 to 10000 adds 1, but years from 2015 to 2020 add 2. `sortBy`, `featureQuery`,
 * `quickFilter` and `aiExplanation` are in neither list and so never count.
 */
export const activeFilterCount = (filters: SearchFilterState) =>
  countSet(mainFilters(filters)) + moreFiltersCount(filters);
