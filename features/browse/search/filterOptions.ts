/*
 * Defines the choices offered by the search filters, along with the codes and limits that go with
 * them. Most lists pair a stored value with the label to show, and their order here is the order
 * of the options. Fuels are the exception: their labels are the stored values, and a separate
 * table maps them to codes. `applySearchParams` matches incoming texts against these same lists,
 * so changing a value or label also changes which links are understood.
 */
import type { BodyType, FuelType, TransmissionType } from '@/data/listings/vehicleCodes';
import { BODY_TYPE_ICONS } from '@/features/vehicle/shared/cards/bodyTypeIcons';

export interface FilterOption<Value extends string | number = string> {
  value: Value;
  label: string;
}

/** The API rejects longer texts. */
export const MAX_SEARCH_LENGTH = 200;

/**
 * `Object.entries` keeps the written order, except that keys such as "2" would move to the front.
 * "4WD" isn't an integer, so it stays in place.
 */
const optionsFrom = <Value extends string>(labels: Partial<Record<Value, string>>) =>
  Object.entries(labels).map(([value, label]) => ({ value, label })) as FilterOption<Value>[];

/** `SearchFilterState` contains the labels of fuels. Requests contain these codes instead. */
export const SEARCH_FUEL_CODES: Readonly<Record<string, FuelType>> = {
  Petrol: 'PETROL',
  Diesel: 'DIESEL',
  Hybrid: 'HYBRID',
  'Plug-in Hybrid': 'PLUGIN_HYBRID',
  Electric: 'ELECTRIC',
  LPG: 'LPG',
  Hydrogen: 'HYDROGEN_CELL',
  'Bi Fuel': 'BI_FUEL',
  'Natural Gas': 'NATURAL_GAS',
  'Petrol Hybrid': 'PETROL_HYBRID',
  'Diesel Hybrid': 'DIESEL_HYBRID',
  'Petrol Plug-in Hybrid': 'PETROL_PLUGIN_HYBRID',
  'Diesel Plug-in Hybrid': 'DIESEL_PLUGIN_HYBRID',
  Unlisted: 'UNLISTED',
};

/**
 * Labels, not codes, as in `SearchFilterState`.
 */
export const SEARCH_FUEL_OPTIONS = Object.keys(SEARCH_FUEL_CODES);

/**
 * Sets only the order. The options themselves come from `BODY_TYPE_ICONS`, and a type that is
 * missing here has index -1, so it would come first.
 */
const bodyTypes: readonly BodyType[] = [
  ...(['SUV', 'SEDAN', 'HATCHBACK', 'ESTATE', 'STATION_WAGON', 'COUPE', 'SPORTS_CAR'] as const),
  ...(['CONVERTIBLE', 'CROSSOVER', 'MINIVAN', 'MPV', 'VAN', 'CARAVAN', 'CAMPERVAN', 'PICKUP_TRUCK'] as const),
];
/**
 * Sorts a copy, because `sort` would otherwise reorder the shared `BODY_TYPE_ICONS`.
 */
export const SEARCH_BODY_TYPE_OPTIONS = [...BODY_TYPE_ICONS].sort(
  (one, other) => bodyTypes.indexOf(one.value) - bodyTypes.indexOf(other.value),
);

/** For users, caravans and campervans are a vehicle type. For the API, they are body types of cars. */
export const isLeisure = (bodyType: string) => bodyType === 'CARAVAN' || bodyType === 'CAMPERVAN';

export const ListingSortOrder = optionsFrom({
  newest: 'Newest first',
  price_asc: 'Price: low → high',
  price_desc: 'Price: high → low',
  mileage_asc: 'Mileage: low → high',
  mileage_desc: 'Mileage: high → low',
  year_asc: 'Year: oldest first',
  year_desc: 'Year: newest first',
});

export const SEARCH_TRANSMISSION_OPTIONS = optionsFrom<TransmissionType>({
  AUTOMATIC: 'Automatic',
  MANUAL: 'Manual',
  SEMI_AUTOMATIC: 'Semi-Automatic',
  CVT: 'CVT',
});

export const SEARCH_CONDITION_OPTIONS = optionsFrom({
  EXCELLENT: 'Excellent',
  GOOD: 'Good',
  FAIR: 'Fair',
  POOR: 'Poor',
});

export const SEARCH_WRITE_OFF_OPTIONS = optionsFrom({
  NONE: 'No write-off declared',
  CAT_S: 'Cat S — structural',
  CAT_N: 'Cat N — non-structural',
  CAT_C: 'Cat C — historical',
  CAT_D: 'Cat D — historical',
  CAT_A: 'Cat A — auction salvage',
  CAT_B: 'Cat B — auction salvage',
});

export const SEARCH_SERVICE_HISTORY_OPTIONS = optionsFrom({
  FULL_MAIN_DEALER: 'Full main dealer',
  FULL_INDEPENDENT: 'Full independent',
  PARTIAL: 'Partial',
  NONE: 'None',
});

export const SEARCH_EURO_STANDARD_OPTIONS = optionsFrom({
  EURO_4: 'Euro 4',
  EURO_5: 'Euro 5',
  EURO_6: 'Euro 6',
  EURO_6D: 'Euro 6d',
});

export const VEHICLE_TYPE_OPTIONS = optionsFrom({
  '': 'All',
  CAR: 'Car',
  LEISURE: 'Caravan / Campervan',
  HGV: 'HGV',
  MOTORCYCLE: 'Motorcycle',
});

export const DRIVE_TYPE_OPTIONS = optionsFrom({ FWD: 'FWD', RWD: 'RWD', AWD: 'AWD', '4WD': '4WD' });
export const SELLER_TYPE_OPTIONS = optionsFrom({ '': 'All', DEALER: 'Dealer', PRIVATE: 'Private' });
export const ULEZ_OPTIONS = optionsFrom({ '': 'Any', yes: 'Compliant', no: 'Not compliant' });
export const IMPORT_OPTIONS = optionsFrom({ '': 'Any', yes: 'Imported only', no: 'Hide imported' });

/**
 * Read once, when the module loads, so a running app keeps its list of years past New Year.
 */
const thisYear = new Date().getFullYear();
/**
 * In 2026 the length is 8, which gives 2019 to 2026. In 2018 or earlier the list is empty.
 */
const recentYears = Array.from({ length: thisYear - 2018 }, (_, index) => `${2019 + index}`);
/**
 * The recent years continue after 2018 without a gap or a repeat. `applySearchParams` accepts any
 * four digits, so a filter may hold a year that isn't offered here, such as 1995.
 */
export const SEARCH_YEAR_CHOICES = ['Any', '1990', '2000', '2010', '2015', '2018', ...recentYears];

export const SEARCH_MIN_MILEAGE_CHOICES = ['Any', '5k', '10k', '20k', '30k', '40k', '60k', '80k'];
export const SEARCH_MAX_MILEAGE_CHOICES = ['Any', '10k', '20k', '30k', '40k', '60k', '80k', '100k'];
export const SEARCH_DOOR_CHOICES = ['2', '3', '4', '5'];
export const SEARCH_SEAT_CHOICES = ['2', '4', '5', '7'];
/**
 * Numbers, unlike the doors and seats above, because `maxOwners` is read as a number.
 */
export const SEARCH_OWNER_CHOICES = [1, 2, 3, 4];
export const SEARCH_CO2_CHOICES = ['100', '120', '150', '200'];
/** In miles. */
export const SEARCH_DISTANCE_CHOICES = [10, 25, 50, 100, 200];
