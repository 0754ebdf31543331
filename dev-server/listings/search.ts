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

type Filter<T> = {
  check: Validator<T | undefined>;
  fits(listing: Listing, value: T, state: ServerState): boolean;
};

const filter = <T>(check: Validator<T>, fits: Filter<T>['fits']): Filter<T> => ({
  check: optional(check),
  fits,
});

/** Without accents and capitals, as people type. */
const plain = (words: unknown) =>
  String(words ?? '')
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .trim();

type Fact = keyof Listing;
const term = text({ max: 200 });
const is = (fact: Fact) => filter(term, (listing, value) => plain(listing[fact]) === plain(value));
const holds = (fact: Fact) => filter(term, (listing, value) => plain(listing[fact]).includes(plain(value)));
const among = (fact: Fact) =>
  filter(listOf(term), (listing, value) => value.map(plain).includes(plain(listing[fact])));
/** The price that people read on the card: at auction, what is bid, or where the bidding begins. */
function shownPrice(state: ServerState, { id, type, price }: Listing): number {
  const auction = type === 'AUCTION' ? auctionOf(state, id) : undefined;
  return (auction ? (auction.bids[0]?.amount ?? auction.startingBid) : price) || Number.NaN;
}
/** What the seller left open fits no limit. */
const figureOf = (state: ServerState, listing: Listing, fact: Fact): number =>
  fact === 'price' ? shownPrice(state, listing) : Number(listing[fact] ?? Number.NaN);
const atLeast = (fact: Fact) =>
  filter(number(), (listing, min, state) => figureOf(state, listing, fact) >= min);
const atMost = (fact: Fact) =>
  filter(number(), (listing, max, state) => figureOf(state, listing, fact) <= max);
const only = (isSo: (listing: Listing) => boolean | null) =>
  filter(boolean(), (listing, value) => isSo(listing) === value);

function matchesWords(listing: Listing, value: string): boolean {
  const { title, year, make, model, variant, fuelType, transmission, bodyType, color } = listing;
  const facts = [title, year, make, model, variant, fuelType, transmission, bodyType, color];
  const known = plain(
    [...facts, publicLocation(listing), ...listing.features, listing.description].join(' '),
  );
  return plain(value)
    .split(/\s+/)
    .every((word) => known.includes(word));
}

/** A town, a county, or any postcode of the same area: "LS8 1AA" finds what stands in Leeds. */
function isAround(listing: Listing, value: string): boolean {
  const requested = plain(value).replaceAll('-', ' ');
  const area = /^([a-z]{1,2})\d/.exec(requested)?.[1];
  if (area) return plain(/^[A-Z]+/.exec(listing.postcode)?.[0]) === area;
  // Who looks in Chester doesn't mean Manchester, and in York not all of Yorkshire.
  const known = ` ${plain(publicLocation(listing)).replaceAll('-', ' ')}`;
  return known.replace(`${requested}shire`, '').includes(` ${requested}`);
}

/** Every way to narrow the search, by its name in the address. */
const filters = {
  search: filter(term, matchesWords),
  make: is('make'),
  makes: among('make'),
  model: holds('model'),
  variant: holds('variant'),
  vehicleType: is('vehicleType'),
  location: filter(term, isAround),
  minPrice: atLeast('price'),
  maxPrice: atMost('price'),
  minYear: atLeast('year'),
  maxYear: atMost('year'),
  minMileage: atLeast('mileage'),
  maxMileage: atMost('mileage'),
  conditions: among('condition'),
  exteriorGrades: filter(listOf(term), (listing, value) => value.includes(`${publicGrade(listing)}`)),
  writeOffCategories: among('writeOffCategory'),
  transmissions: among('transmission'),
  ulezCompliant: only(({ ulezCompliant }) => ulezCompliant),
  minBhp: atLeast('bhp'),
  maxBhp: atMost('bhp'),
  minEngine: atLeast('engineSize'),
  maxEngine: atMost('engineSize'),
  maxCo2: atMost('co2Emissions'),
  minCombinedMpg: atLeast('combinedMpg'),
  maxZeroTo60Mph: atMost('zeroTo60Mph'),
  driveType: is('driveType'),
  deliveryAvailable: only(({ deliveryAvailable }) => deliveryAvailable),
  sellerType: filter(
    oneOf(['DEALER', 'PRIVATE']),
    ({ sellerId, garageName }, value, state) =>
      (garageName || ownedDealership(state, sellerId) ? 'DEALER' : 'PRIVATE') === value,
  ),
  listingType: is('type'),
  color: holds('color'),
  minDoors: atLeast('doors'),
  maxDoors: atMost('doors'),
  minSeats: atLeast('seats'),
  maxSeats: atMost('seats'),
  motValid: only(({ motExpiryDate }) => Date.parse(motExpiryDate) > Date.now()),
  taxedOnly: only(({ taxStatus }) => taxStatus === 'Taxed'),
  serviceHistories: among('serviceHistory'),
  maxOwners: atMost('owners'),
  euroStandard: is('euroStandard'),
  features: filter(listOf(term), ({ features }, value) =>
    value.every((feature) => features.some((own) => plain(own) === plain(feature))),
  ),
  isImported: only(({ isImported }) => isImported),
  markedForExport: only(({ markedForExport }) => markedForExport),
  fuelTypes: among('fuelType'),
  fuelType: is('fuelType'),
  bodyType: is('bodyType'),
};
type Filters = typeof filters;

type Rank = (state: ServerState, listing: Listing) => number;

/** Whichever way the list runs, those without the figure come last. */
const by =
  (fact: Fact, direction: 1 | -1): Rank =>
  (state, listing) =>
    figureOf(state, listing, fact) * direction || Number.MAX_VALUE;

const orders = {
  newest: ((_world, { createdAt }) => -Date.parse(createdAt)) as Rank,
  price_asc: by('price', 1),
  price_desc: by('price', -1),
  mileage_asc: by('mileage', 1),
  mileage_desc: by('mileage', -1),
  year_asc: by('year', 1),
  year_desc: by('year', -1),
};

export const searchFields = {
  ...(Object.fromEntries(Object.entries(filters).map(([name, { check }]) => [name, check])) as {
    [Name in keyof Filters]: Filters[Name]['check'];
  }),
  ...pagingFields,
  maxDistanceMi: optional(number({ min: 0 })),
  originLatitude: optional(number({ min: -90, max: 90 })),
  originLongitude: optional(number({ min: -180, max: 180 })),
  sortBy: optional(oneOf(Object.keys(orders) as (keyof typeof orders)[])),
};
type Search = ValidValues<typeof searchFields>;

function reachOf({ maxDistanceMi, originLatitude, originLongitude }: Search) {
  if (maxDistanceMi === undefined) return () => true;
  if (originLatitude === undefined || originLongitude === undefined) {
    throw new ValidationError('A distance needs the place from which it counts.');
  }
  const origin = { latitude: originLatitude, longitude: originLongitude };
  return (listing: Listing) => milesBetween(origin, listing) <= maxDistanceMi;
}

/** What is on offer and fits the search. */
export function searchListings(state: ServerState, search: Search): Listing[] {
  const isNear = reachOf(search);
  const asked = Object.entries(filters).flatMap(([name, { fits }]) => {
    const value = search[name as keyof Filters];
    return value === undefined ? [] : [(listing: Listing) => fits(listing, value as never, state)];
  });
  const rank = orders[search.sortBy ?? 'newest'];
  return [...listingsIn(state).values()]
    .filter(({ status }) => status === 'ACTIVE' || status === 'OFFER_ACCEPTED')
    .filter((listing) => isNear(listing) && asked.every((fits) => fits(listing)))
    .map((listing) => ({ listing, place: rank(state, listing) }))
    .sort((a, b) => a.place - b.place)
    .map(({ listing }) => listing);
}
