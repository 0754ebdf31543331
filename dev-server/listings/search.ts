import { auctionOf } from '../auctions/records';
import { ownDealership } from '../dealerships/records';
import {
  type Check,
  FieldError,
  flag,
  listOf,
  number,
  oneOf,
  optional,
  paging,
  text,
  type Values,
} from '../kit/fields';
import type { World } from '../kit/world';
import { milesBetween } from '../postcodes/records';
import { type Listing, listingsIn, shownGrade, shownPlace } from './records';

type Filter<T> = { check: Check<T | undefined>; fits(listing: Listing, wanted: T, world: World): boolean };

const filter = <T>(check: Check<T>, fits: Filter<T>['fits']): Filter<T> => ({ check: optional(check), fits });

/** Without accents and capitals, as people type. */
const plain = (words: unknown) =>
  String(words ?? '')
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .trim();

type Fact = keyof Listing;
const term = text({ max: 200 });
const is = (fact: Fact) => filter(term, (listing, wanted) => plain(listing[fact]) === plain(wanted));
const holds = (fact: Fact) => filter(term, (listing, wanted) => plain(listing[fact]).includes(plain(wanted)));
const among = (fact: Fact) =>
  filter(listOf(term), (listing, wanted) => wanted.map(plain).includes(plain(listing[fact])));
/** The price that people read on the card: at auction, what is bid, or where the bidding begins. */
function shownPrice(world: World, { id, type, price }: Listing): number {
  const auction = type === 'AUCTION' ? auctionOf(world, id) : undefined;
  return (auction ? (auction.bids[0]?.amount ?? auction.startingBid) : price) || Number.NaN;
}
/** What the seller left open fits no limit. */
const figureOf = (world: World, listing: Listing, fact: Fact): number =>
  fact === 'price' ? shownPrice(world, listing) : Number(listing[fact] ?? Number.NaN);
const atLeast = (fact: Fact) =>
  filter(number(), (listing, least, world) => figureOf(world, listing, fact) >= least);
const atMost = (fact: Fact) =>
  filter(number(), (listing, most, world) => figureOf(world, listing, fact) <= most);
const only = (isSo: (listing: Listing) => boolean | null) =>
  filter(flag(), (listing, wanted) => isSo(listing) === wanted);

function matchesWords(listing: Listing, wanted: string): boolean {
  const { title, year, make, model, variant, fuelType, transmission, bodyType, color } = listing;
  const facts = [title, year, make, model, variant, fuelType, transmission, bodyType, color];
  const known = plain([...facts, shownPlace(listing), ...listing.features, listing.description].join(' '));
  return plain(wanted)
    .split(/\s+/)
    .every((word) => known.includes(word));
}

/** A town, a county, or any postcode of the same area: "LS8 1AA" finds what stands in Leeds. */
function isAround(listing: Listing, wanted: string): boolean {
  const asked = plain(wanted).replaceAll('-', ' ');
  const area = /^([a-z]{1,2})\d/.exec(asked)?.[1];
  if (area) return plain(/^[A-Z]+/.exec(listing.postcode)?.[0]) === area;
  // Who looks in Chester doesn't mean Manchester, and in York not all of Yorkshire.
  const known = ` ${plain(shownPlace(listing)).replaceAll('-', ' ')}`;
  return known.replace(`${asked}shire`, '').includes(` ${asked}`);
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
  exteriorGrades: filter(listOf(term), (listing, wanted) => wanted.includes(`${shownGrade(listing)}`)),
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
    ({ sellerId, garageName }, wanted, world) =>
      (garageName || ownDealership(world, sellerId) ? 'DEALER' : 'PRIVATE') === wanted,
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
  features: filter(listOf(term), ({ features }, wanted) =>
    wanted.every((feature) => features.some((own) => plain(own) === plain(feature))),
  ),
  isImported: only(({ isImported }) => isImported),
  markedForExport: only(({ markedForExport }) => markedForExport),
  fuelTypes: among('fuelType'),
  fuelType: is('fuelType'),
  bodyType: is('bodyType'),
};
type Filters = typeof filters;

type Rank = (world: World, listing: Listing) => number;

/** Whichever way the list runs, those without the figure come last. */
const by =
  (fact: Fact, direction: 1 | -1): Rank =>
  (world, listing) =>
    figureOf(world, listing, fact) * direction || Number.MAX_VALUE;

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
  ...paging,
  maxDistanceMi: optional(number({ min: 0 })),
  originLatitude: optional(number({ min: -90, max: 90 })),
  originLongitude: optional(number({ min: -180, max: 180 })),
  sortBy: optional(oneOf(Object.keys(orders) as (keyof typeof orders)[])),
};
type Search = Values<typeof searchFields>;

function reachOf({ maxDistanceMi, originLatitude, originLongitude }: Search) {
  if (maxDistanceMi === undefined) return () => true;
  if (originLatitude === undefined || originLongitude === undefined) {
    throw new FieldError('A distance needs the place from which it counts.');
  }
  const origin = { latitude: originLatitude, longitude: originLongitude };
  return (listing: Listing) => milesBetween(origin, listing) <= maxDistanceMi;
}

/** What is on offer and fits the search. */
export function searchListings(world: World, search: Search): Listing[] {
  const isNear = reachOf(search);
  const asked = Object.entries(filters).flatMap(([name, { fits }]) => {
    const wanted = search[name as keyof Filters];
    return wanted === undefined ? [] : [(listing: Listing) => fits(listing, wanted as never, world)];
  });
  const rank = orders[search.sortBy ?? 'newest'];
  return [...listingsIn(world).values()]
    .filter(({ status }) => status === 'ACTIVE' || status === 'OFFER_ACCEPTED')
    .filter((listing) => isNear(listing) && asked.every((fits) => fits(listing)))
    .map((listing) => ({ listing, place: rank(world, listing) }))
    .sort((a, b) => a.place - b.place)
    .map(({ listing }) => listing);
}
