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
import { normalizeOption } from './searchOptions';

type Asked = Record<string, unknown>;

const textIn = (value: unknown) => (['string', 'number'].includes(typeof value) ? `${value}`.trim() : '');

const wordsIn = (value: unknown) => textIn(value).slice(0, MAX_SEARCH_LENGTH);

/** The parts of a list, or of a text with commas. */
const listIn = (value: unknown) =>
  (Array.isArray(value) ? value.join(',') : textIn(value))
    .split(',')
    .map((part) => part.trim())
    .filter(Boolean);

const figureTextIn = (value: unknown, none = '') => readNumber(value)?.toString() ?? none;
const yearIn = (value: unknown) => (/^\d{4}$/.test(textIn(value)) ? textIn(value) : 'Any');

function answerIn(value: unknown): YesOrNo {
  if (/^(true|yes)$/i.test(`${value}`)) return 'yes';
  return /^(false|no)$/i.test(`${value}`) ? 'no' : '';
}

/** What two spellings of one word have in common: "Plug-in Hybrid" and "PLUGIN_HYBRID". */
const plain = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[^a-z0-9]/gi, '')
    .toLowerCase();

/** The option that a text names by its value or its label. */
const knownFrom = (options: readonly FilterOption[], text: string) =>
  options.find(({ value, label }) => [value, label].map(plain).includes(plain(text)))?.value;

/** The same where the marketplace may know a word that isn't among them. */
const valueFrom = (options: readonly FilterOption[]) => (text: string) => knownFrom(options, text) ?? text;

const fuelLabel = valueFrom(Object.entries(SEARCH_FUEL_CODES).map(([value, label]) => ({ value, label })));

/** People write gearboxes in more ways than others: "auto", "semi auto". */
const gearbox = (text: string) =>
  SEARCH_TRANSMISSION_OPTIONS.find(({ label }) => label === formatTransmission(text))?.value ?? text;

const makeName = (text: string) => {
  const make = canonicalMake(text);
  return CAR_MAKES.find((known) => normalizeOption(known) === normalizeOption(make)) ?? make;
};

/** The marketplace knows caravans and campervans as cars with such a body. */
const bodyOf = (vehicleType: string, bodyType: string) =>
  vehicleType === 'LEISURE'
    ? { vehicleType: 'CAR', bodyType: bodyType || 'CARAVAN' }
    : { vehicleType, bodyType };

/** The filters that a link, the assistant or another screen asks for, in place of any that were set. */
export function applySearchParams(asked: Asked): SearchFilterState {
  const listOf = (several: string, one: string) =>
    listIn(asked[several]).length > 0 ? listIn(asked[several]) : [textIn(asked[one])].filter(Boolean);
  const oneOf = (options: readonly FilterOption[], name: string, none = '') =>
    valueFrom(options)(textIn(asked[name]) || none);

  const vehicleType = oneOf(VEHICLE_TYPE_OPTIONS, 'vehicleType', NO_FILTERS.vehicleType);
  const bodyType = valueFrom(SEARCH_BODY_TYPE_OPTIONS)(toBackendBodyType(textIn(asked.bodyType)) ?? '');

  return {
    ...NO_FILTERS,
    quickFilter: 'custom',
    searchText: wordsIn(asked.search),
    makes: listOf('makes', 'make').map(makeName),
    model: wordsIn(asked.model),
    variant: wordsIn(asked.variant),
    fuelLabels: listOf('fuelTypes', 'fuelType').map(fuelLabel),
    transmissions: listOf('transmissions', 'transmission').map(gearbox),
    maxPrice: readNumber(asked.maxPrice),
    minPrice: readNumber(asked.minPrice) ?? 0,
    minYear: yearIn(asked.minYear),
    maxYear: yearIn(asked.maxYear),
    minMileage: figureTextIn(asked.minMileage, 'Any'),
    maxMileage: figureTextIn(asked.maxMileage, 'Any'),
    color: wordsIn(asked.color),
    minDoors: figureTextIn(asked.minDoors || null),
    minSeats: figureTextIn(asked.minSeats || null),
    minEngine: figureTextIn(asked.minEngine),
    maxEngine: figureTextIn(asked.maxEngine),
    maxCo2: figureTextIn(asked.maxCo2),
    minBhp: figureTextIn(asked.minBhp),
    maxBhp: figureTextIn(asked.maxBhp),
    minCombinedMpg: figureTextIn(asked.minCombinedMpg),
    maxZeroTo60Mph: figureTextIn(asked.maxZeroTo60Mph),
    driveType: oneOf(DRIVE_TYPE_OPTIONS, 'driveType'),
    location: wordsIn(asked.location),
    ...bodyOf(vehicleType, bodyType),
    sellerType: knownFrom(SELLER_TYPE_OPTIONS, textIn(asked.sellerType)) ?? NO_FILTERS.sellerType,
    sortBy: knownFrom(ListingSortOrder, textIn(asked.sortBy)) ?? NO_FILTERS.sortBy,
    ulezCompliant: answerIn(asked.ulezCompliant),
    isImported: answerIn(asked.isImported),
    deliveryAvailable: answerIn(asked.deliveryAvailable) === 'yes',
    motValid: answerIn(asked.motValid) === 'yes',
    taxedOnly: answerIn(asked.taxedOnly) === 'yes',
    euroStandard: oneOf(SEARCH_EURO_STANDARD_OPTIONS, 'euroStandard'),
    maxOwners: readNumber(asked.maxOwners),
    conditions: listIn(asked.conditions).map(valueFrom(SEARCH_CONDITION_OPTIONS)),
    writeOffCategories: listIn(asked.writeOffCategories).map(valueFrom(SEARCH_WRITE_OFF_OPTIONS)),
    serviceHistories: listIn(asked.serviceHistories).map(valueFrom(SEARCH_SERVICE_HISTORY_OPTIONS)),
    features: listIn(asked.features),
    exteriorGrades: listIn(asked.exteriorGrades).flatMap((grade) => readNumber(grade) ?? []),
  };
}
