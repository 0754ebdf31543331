/*
 * Turns validated query parameters into a filtered and sorted list of listings. The `filters`
 * table pairs the validator of a parameter with its test, so `searchFields` and `searchListings`
 * can't disagree about which filters exist. A listing must pass the test of every parameter that
 * is set, and the distance check. Missing numbers travel as NaN, which fails the comparisons and
 * sorts last.
 */
import { auctionOf } from '../auctions/records';
import { ownedDealership } from '../dealerships/records';
import type { ServerState } from '../kit/serverState';
import {
  boolean,
  listOf,
  number,
  oneOf,
  optional,
  pagingFields,
  text,
  ValidationError,
  type Validator,
  type ValidValues,
} from '../kit/validation';
import { milesBetween } from '../postcodes/records';
import { type Listing, listingsIn, publicGrade, publicLocation } from './records';

/**
 * `matches` is only called with a value that is set: `searchListings` leaves out the filters whose
 * parameter is undefined.
 */
type Filter<T> = {
  validator: Validator<T | undefined>;
  matches(listing: Listing, value: T, state: ServerState): boolean;
};

/**
 * Makes the parameter optional here, so that the entries of `filters` can pass a plain validator
 * and write their test for a value that exists.
 */
const filter = <T>(validator: Validator<T>, matches: Filter<T>['matches']): Filter<T> => ({
  validator: optional(validator),
  matches,
});

/** Removes accents and surrounding spaces, and converts to lower case. */
const normalizeText = (text: unknown) =>
  String(text ?? '')
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .trim();

type FieldName = keyof Listing;
const term = text({ max: 200 });
/**
 * Compares whole values without regard to case or accents: "Coupé" equals "coupe", but not "coupe
 * cabriolet". A missing field counts as empty text.
 */
const equals = (field: FieldName) =>
  filter(term, (listing, value) => normalizeText(listing[field]) === normalizeText(value));
const containsText = (field: FieldName) =>
  filter(term, (listing, value) => normalizeText(listing[field]).includes(normalizeText(value)));
/**
 * One matching value is enough here, while the `features` filter requires all of its values.
 */
const isOneOf = (field: FieldName) =>
  filter(listOf(term), (listing, value) => value.map(normalizeText).includes(normalizeText(listing[field])));
/**
 * Returns the price on the listing's card. At auction, this is the highest bid, or the starting bid if there
 * is none.
 */
function shownPrice(state: ServerState, { id, type, price }: Listing): number {
  // An auction listing that has no auction yet falls back to its own price.
  const auction = type === 'AUCTION' ? auctionOf(state, id) : undefined;
  // With a starting bid of 500 and a highest bid of 900, this is 900. The `||` also turns a price
  // of 0 or null into NaN, so a listing without a price fails both `minPrice` and `maxPrice`.
  return (auction ? (auction.bids[0]?.amount ?? auction.startingBid) : price) || Number.NaN;
}
/** Returns NaN for a missing value, so that neither `atLeast` nor `atMost` matches it. */
const getNumber = (state: ServerState, listing: Listing, field: FieldName): number =>
  field === 'price' ? shownPrice(state, listing) : Number(listing[field] ?? Number.NaN);
const atLeast = (field: FieldName) =>
  filter(number(), (listing, min, state) => getNumber(state, listing, field) >= min);
const atMost = (field: FieldName) =>
  filter(number(), (listing, max, state) => getNumber(state, listing, field) <= max);
/**
 * A flag that is null is unknown and matches neither true nor false. `motValid` differs, because
 * its comparison gives false for an empty date.
 */
const hasFlag = (getFlag: (listing: Listing) => boolean | null) =>
  filter(boolean(), (listing, value) => getFlag(listing) === value);

/**
 * Every word must occur, in any order and in any of the facts, and part of a word is enough: "est
 * blue" finds a blue estate. A blank value gives one empty word, which any text includes, so it
 * excludes nothing.
 */
function matchesText(listing: Listing, value: string): boolean {
  const { title, year, make, model, variant, fuelType, transmission, bodyType, color } = listing;
  const facts = [title, year, make, model, variant, fuelType, transmission, bodyType, color];
  // Searches the public location, not the full one, so that a match can't reveal what the public
  // view shortens. `join` writes missing facts as empty text.
  const searchedText = normalizeText(
    [...facts, publicLocation(listing), ...listing.features, listing.description].join(' '),
  );
  return normalizeText(value)
    .split(/\s+/)
    .every((word) => searchedText.includes(word));
}

/** Matches a town, a county or a postcode area: "LS8 1AA" finds all vehicles in the LS area. */
function isNearPlace(listing: Listing, value: string): boolean {
  // Hyphens become spaces here and in the listing's location, so "Stoke on Trent" and
  // "Stoke-on-Trent" are the same.
  const requested = normalizeText(value).replaceAll('-', ' ');
  // One or two letters followed directly by a digit count as a postcode: "ls8 1aa" gives "ls",
  // while "leeds" gives undefined and is treated as a name.
  const postcodeArea = /^([a-z]{1,2})\d/.exec(requested)?.[1];
  // Compares all the leading letters, so a search for "L1" doesn't find the LS area.
  if (postcodeArea) return normalizeText(/^[A-Z]+/.exec(listing.postcode)?.[0]) === postcodeArea;
  // "Chester" doesn't match Manchester, and "York" doesn't match Yorkshire.
  const searchedText = ` ${normalizeText(publicLocation(listing)).replaceAll('-', ' ')}`;
  // The space in front ties the match to the start of a word, but not to its end: "man" finds
  // Manchester. For "york", "yorkshire" is removed from the text first. A search for "yorkshire"
  // itself still works, because only "yorkshireshire" would be removed.
  return searchedText.replace(`${requested}shire`, '').includes(` ${requested}`);
}

/** The keys are query parameters. */
const filters = {
  search: filter(term, matchesText),
  make: equals('make'),
  makes: isOneOf('make'),
  model: containsText('model'),
  variant: containsText('variant'),
  vehicleType: equals('vehicleType'),
  location: filter(term, isNearPlace),
  minPrice: atLeast('price'),
  maxPrice: atMost('price'),
  minYear: atLeast('year'),
  maxYear: atMost('year'),
  minMileage: atLeast('mileage'),
  maxMileage: atMost('mileage'),
  conditions: isOneOf('condition'),
  exteriorGrades: filter(listOf(term), (listing, value) => value.includes(`${publicGrade(listing)}`)),
  writeOffCategories: isOneOf('writeOffCategory'),
  transmissions: isOneOf('transmission'),
  ulezCompliant: hasFlag(({ ulezCompliant }) => ulezCompliant),
  minBhp: atLeast('bhp'),
  maxBhp: atMost('bhp'),
  minEngine: atLeast('engineSize'),
  maxEngine: atMost('engineSize'),
  maxCo2: atMost('co2Emissions'),
  minCombinedMpg: atLeast('combinedMpg'),
  maxZeroTo60Mph: atMost('zeroTo60Mph'),
  driveType: equals('driveType'),
  deliveryAvailable: hasFlag(({ deliveryAvailable }) => deliveryAvailable),
  sellerType: filter(
    oneOf(['DEALER', 'PRIVATE']),
    ({ sellerId, garageName }, value, state) =>
      (garageName || ownedDealership(state, sellerId) ? 'DEALER' : 'PRIVATE') === value,
  ),
  listingType: equals('type'),
  color: containsText('color'),
  minDoors: atLeast('doors'),
  maxDoors: atMost('doors'),
  minSeats: atLeast('seats'),
  maxSeats: atMost('seats'),
  motValid: hasFlag(({ motExpiryDate }) => Date.parse(motExpiryDate) > Date.now()),
  taxedOnly: hasFlag(({ taxStatus }) => taxStatus === 'Taxed'),
  serviceHistories: isOneOf('serviceHistory'),
  maxOwners: atMost('owners'),
  euroStandard: equals('euroStandard'),
  features: filter(listOf(term), ({ features }, value) =>
    value.every((feature) => features.some((own) => normalizeText(own) === normalizeText(feature))),
  ),
  isImported: hasFlag(({ isImported }) => isImported),
  markedForExport: hasFlag(({ markedForExport }) => markedForExport),
  fuelTypes: isOneOf('fuelType'),
  fuelType: equals('fuelType'),
  bodyType: equals('bodyType'),
};
type Filters = typeof filters;

/**
 * The lowest key comes first, so descending orders use negative keys.
 */
type GetSortKey = (state: ServerState, listing: Listing) => number;

/** Puts listings without a value, or with the value 0, last in both directions. */
const sortBy =
  (field: FieldName, direction: 1 | -1): GetSortKey =>
  (state, listing) =>
    getNumber(state, listing, field) * direction || Number.MAX_VALUE;

/**
 * For `year_desc`, 2020 becomes -2020 and comes before -2018. `newest` negates the creation time
 * in the same way.
 */
const sortKeys = {
  newest: ((_state, { createdAt }) => -Date.parse(createdAt)) as GetSortKey,
  price_asc: sortBy('price', 1),
  price_desc: sortBy('price', -1),
  mileage_asc: sortBy('mileage', 1),
  mileage_desc: sortBy('mileage', -1),
  year_asc: sortBy('year', 1),
  year_desc: sortBy('year', -1),
};

/**
 * The fields below the spread aren't in `filters`, because they have no test of their own for a
 * single listing: they set the page, the order, or together the distance.
 */
export const searchFields = {
  ...(Object.fromEntries(Object.entries(filters).map(([name, { validator }]) => [name, validator])) as {
    /**
     * `Object.fromEntries` loses the link between a name and its validator. This type restores it,
     * so that `Search` has the right value type for each parameter.
     */
    [Name in keyof Filters]: Filters[Name]['validator'];
  }),
  ...pagingFields,
  maxDistanceMi: optional(number({ min: 0 })),
  originLatitude: optional(number({ min: -90, max: 90 })),
  originLongitude: optional(number({ min: -180, max: 180 })),
  sortBy: optional(oneOf(Object.keys(sortKeys) as (keyof typeof sortKeys)[])),
};
type Search = ValidValues<typeof searchFields>;

/**
 * Prepares the distance check once per search. Without a maximum distance every listing passes,
 * even if an origin is given. A distance without a complete origin is an error, as ignoring it
 * would return vehicles from everywhere.
 */
function createDistanceFilter({ maxDistanceMi, originLatitude, originLongitude }: Search) {
  if (maxDistanceMi === undefined) return () => true;
  if (originLatitude === undefined || originLongitude === undefined) {
    throw new ValidationError('Choose a place to measure the distance from.');
  }
  const origin = { latitude: originLatitude, longitude: originLongitude };
  return (listing: Listing) => milesBetween(origin, listing) <= maxDistanceMi;
}

export function searchListings(state: ServerState, search: Search): Listing[] {
  const isNear = createDistanceFilter(search);
  const activeFilters = Object.entries(filters).flatMap(([name, { matches }]) => {
    // Only undefined means "not set". Values such as false and 0 are real filters, so a truthiness
    // check would drop `ulezCompliant=false`.
    const value = search[name as keyof Filters];
    // The loop loses which value type belongs to which filter, so TypeScript accepts no ordinary
    // type here. The validators have already ensured that the value fits.
    return value === undefined ? [] : [(listing: Listing) => matches(listing, value as never, state)];
  });
  const getSortKey = sortKeys[search.sortBy ?? 'newest'];
  // Listings with an accepted offer stay in the results. The sort key is computed once per
  // listing, not in each comparison, and listings with equal keys keep their order in the state.
  // The result holds all matches: the paging fields aren't applied here.
  return [...listingsIn(state).values()]
    .filter(({ status }) => status === 'ACTIVE' || status === 'OFFER_ACCEPTED')
    .filter((listing) => isNear(listing) && activeFilters.every((matches) => matches(listing)))
    .map((listing) => ({ listing, sortKey: getSortKey(state, listing) }))
    .sort((a, b) => a.sortKey - b.sortKey)
    .map(({ listing }) => listing);
}
