import { isDeepStrictEqual } from 'node:util';
import { accountsIn } from '../accounts/records';
import { auctionOf } from '../auctions/records';
import { throwHttpError } from '../kit/httpError';
import type { ServerState } from '../kit/serverState';
import {
  anyObject,
  boolean,
  listOf,
  number,
  oneOf,
  optional,
  partial,
  text,
  type Validator,
} from '../kit/validation';
import { findPlace } from '../postcodes/records';
import { formatVrm, normalizeVrm } from '../vehicleRegister/plates';
import { requireUploadedPhotos } from './photos';
import { isPublic, type Listing, slugOf } from './records';

type Needed = {
  /** What a listing without it is told to add. */
  name: string;
  by: (listing: Listing) => boolean;
};
type Row<T> = {
  check: Validator<T>;
  /** What stands there until the seller says something. Null and an empty text lead back to it. */
  unset: T;
  /** Missing where a listing can go live without it. */
  needed?: Needed;
  /** Why it can't change now, if so; otherwise it stays open until the vehicle is sold. */
  fixed?: (state: ServerState, listing: Listing) => string | false;
};

const row = <T, U>(check: Validator<T>, unset: U, needed?: Needed): Row<T | U> => ({
  check: {
    read: (value, label) => (value === null || value === '' ? unset : check.read(value, label)),
  },
  unset,
  needed,
});

const approved = (name: string) => `The ${name} can no longer change, as this listing has been approved.`;

const isCaravan = ({ bodyType }: Listing) => bodyType === 'CARAVAN';
const always = (name: string): Needed => ({ name, by: () => true });
const unlessCaravan = (name: string): Needed => ({ name, by: (listing) => !isCaravan(listing) });
const withBody = (name: string): Needed => ({
  name,
  by: (listing) => listing.vehicleType !== 'MOTORCYCLE' && !isCaravan(listing),
});

const words = (max: number, needed?: Needed) => row(text({ max }), '', needed);
const perhapsWords = (max: number) => row(text({ max }), null);
const whole = (min: number, max: number, needed?: Needed) =>
  row(number({ min, max, whole: true }), null, needed);
const figure = (max: number) => row(number({ min: 0, max }), null);
const answer = (needed?: Needed) => row(boolean(), null, needed);

/** One of these, as the wizard words them or as they are kept: "Full Main Dealer" or FULL_MAIN_DEALER. */
function coded<const T extends string>(codes: readonly T[]): Validator<T> {
  const check = oneOf(codes);
  return {
    read: (value, label) =>
      check.read(typeof value === 'string' ? value.toUpperCase().replace(/\W+/g, '_') : value, label),
  };
}

/** As it stands on the vehicle. What no vehicle carries may stay in a draft. */
const plate: Validator<string> = {
  read: (value, label) => {
    const written = text({ max: 12 }).read(value, label);
    return formatVrm(written) ?? normalizeVrm(written);
  },
};

/** "5+" is kept as 5. */
const owners: Validator<number> = {
  read: (value, label) => Number.parseInt(oneOf(['1', '2', '3', '4', '5+']).read(value, label), 10),
};

const bodyTypes = [
  ...['HATCHBACK', 'SEDAN', 'ESTATE', 'STATION_WAGON', 'SUV', 'CROSSOVER', 'COUPE', 'SPORTS_CAR'],
  ...['CONVERTIBLE', 'MINIVAN', 'MPV', 'VAN', 'CARAVAN', 'CAMPERVAN', 'PICKUP_TRUCK'],
  ...['HGV_TRACTOR_UNIT', 'HGV_BOX', 'HGV_CURTAIN_SIDER', 'HGV_FLATBED', 'HGV_TIPPER', 'HGV_DROPSIDE'],
  ...['HGV_TANKER', 'HGV_REFRIGERATED', 'HGV_CAR_TRANSPORTER'],
];
const fuelTypes = [
  ...['PETROL', 'DIESEL', 'ELECTRIC', 'HYBRID', 'PETROL_HYBRID', 'DIESEL_HYBRID', 'PLUGIN_HYBRID'],
  ...['PETROL_PLUGIN_HYBRID', 'DIESEL_PLUGIN_HYBRID', 'LPG', 'BI_FUEL', 'NATURAL_GAS', 'HYDROGEN_CELL'],
  'UNLISTED',
];

/** What sellers say of the vehicle itself. Whoever is bound to buy it is bound to this. */
const vehicle = {
  vehicleType: row(oneOf(['CAR', 'HGV', 'MOTORCYCLE']), 'CAR'),
  bodyType: row(oneOf(bodyTypes), '', withBody('body type')),
  // People have bought, bid for and checked the vehicle with this plate.
  vrm: {
    ...row(plate, '', unlessCaravan('registration')),
    fixed: (_world, listing) => listing.vrm !== '' && isPublic(listing) && approved('registration'),
  },
  vin: row(text({ matches: /^[A-Z\d]{17}$/i, says: 'A VIN has 17 letters and digits.' }), null),
  make: words(60, unlessCaravan('make')),
  model: words(60, unlessCaravan('model')),
  variant: words(120),
  year: whole(1900, new Date().getFullYear() + 1, unlessCaravan('year')),
  mileage: whole(0, 3_000_000, unlessCaravan('mileage')),
  fuelType: row(oneOf(fuelTypes), '', unlessCaravan('fuel type')),
  transmission: row(
    oneOf(['AUTOMATIC', 'MANUAL', 'SEMI_AUTOMATIC', 'CVT']),
    '',
    unlessCaravan('transmission'),
  ),
  driveType: row(oneOf(['FWD', 'RWD', 'AWD', '4WD']), ''),
  color: words(60),
  engineSize: whole(0, 30_000),
  bhp: whole(0, 3000),
  doors: whole(0, 8, withBody('doors')),
  seats: whole(0, 100, withBody('seats')),
  zeroTo60Mph: figure(100),
  topSpeedMph: figure(400),
  torqueNm: figure(10_000),
  combinedMpg: figure(1000),
  extraUrbanMpg: figure(1000),
  co2Emissions: figure(2000),
  euroStandard: row(oneOf(['EURO_4', 'EURO_5', 'EURO_6', 'EURO_6D']), null),
  ulezCompliant: answer(),
  features: row(listOf(text({ min: 1, max: 100 })), []),

  title: words(200, always('title')),
  condition: row(coded(['EXCELLENT', 'GOOD', 'FAIR', 'POOR']), '', unlessCaravan('condition')),
  owners: row(owners, null, unlessCaravan('number of owners')),
  numberOfKeys: whole(0, 20),
  serviceHistory: row(
    coded(['FULL_MAIN_DEALER', 'FULL_INDEPENDENT', 'PARTIAL', 'NONE']),
    '',
    unlessCaravan('service history'),
  ),
  mechanicalIssues: perhapsWords(2000),
  electricalIssues: perhapsWords(2000),
  isImported: row(boolean(), false),
  isDepartedSale: row(boolean(), false),
  departedRelationship: perhapsWords(200),
  writeOffCategory: row(coded(['NONE', 'CAT_S', 'CAT_N', 'CAT_B', 'CAT_A']), '', always('write-off status')),
  stolenRecovered: answer(always('answer about theft')),
  hasOutstandingFinance: answer(always('answer about finance')),
  isLegalRegisteredKeeper: answer(always('answer about the registered keeper')),
  notOwnerRelationship: perhapsWords(200),
  images: row(listOf(text({ min: 1, max: 2000 }), { max: 100 }), [], always('photos')),
} satisfies { [Name in keyof Listing]?: Row<Listing[Name]> };

/** What sellers can add and correct at any time until the vehicle is sold. */
const advert = {
  description: words(20_000, unlessCaravan('description')),
  location: words(200, always('location')),
  videoUrls: row(
    listOf(text({ max: 2000, matches: /^https:\/\/\S+$/, says: 'Video links must begin with https://.' }), {
      max: 5,
    }),
    [],
  ),
  // The opening bid follows from it.
  price: {
    ...row(number({ min: 0, max: 10_000_000 }), 0, always('price')),
    fixed: (_world, listing) => listing.type === 'AUCTION' && isPublic(listing) && approved('price'),
  },
  priceMin: figure(10_000_000),
  bannerLabel: perhapsWords(40),
  deliveryAvailable: row(boolean(), false),
  deliveryMaxMiles: figure(2000),
  deliveryPricePerMile: figure(1000),

  motStatus: words(60),
  motExpiryDate: words(40),
  taxStatus: words(60),
  taxDueDate: words(40),
  monthOfFirstRegistration: words(40),
  firstUsedDate: words(40),
  dateOfLastV5CIssued: words(40),
  wheelplan: words(100),
  typeApproval: words(40),
  markedForExport: row(boolean(), false),
  motHistory: row(listOf(anyObject()) as Validator<Listing['motHistory']>, []),
  officialVehicleData: row(anyObject() as Validator<Listing['officialVehicleData']>, null),
} satisfies { [Name in keyof Listing]?: Row<Listing[Name]> };

/**
 * Everything that sellers write, under the names of the listing. The rest of a listing is the marketplace's own: who
 * sells, how it stands and what is paid.
 */
const table = { ...vehicle, ...advert };

type Name = keyof typeof table;
type Written = { [N in Name]: Listing[N] };
const rows = Object.entries(table) as [Name, Row<unknown>][];
const column = <T>(read: (row: Row<unknown>) => unknown) =>
  Object.fromEntries(rows.map(([name, row]) => [name, read(row)])) as T;

/** What a request may carry. `priceMax` repeats the price. */
export const listingFields = {
  ...partial(column<{ [N in Name]: Validator<Written[N]> }>(({ check }) => check)),
  priceMax: optional(number({ min: 0 })),
};

/** A listing about which its seller has said nothing yet. */
export const createEmptyFields = (): Written => column(({ unset }) => unset);

/** Where distances are counted from when nobody knows where a vehicle stands. */
const CHARING_CROSS = 'WC2N 5DU';

function placeOf(state: ServerState, { location, sellerId }: Listing) {
  const home = accountsIn(state).get(sellerId)?.postcode ?? '';
  const { postcode, latitude, longitude } =
    findPlace(location) ??
    findPlace(home) ??
    findPlace(CHARING_CROSS) ??
    throwHttpError(500, 'No place was found.');
  return { postcode, latitude, longitude };
}

/** What such a listing needs, if that is missing. */
function lacks(listing: Listing, { unset, needed }: Row<unknown>, value: unknown): string | undefined {
  const isMissing = value === unset || (Array.isArray(value) && value.length === 0);
  return isMissing && needed?.by(listing) ? needed.name : undefined;
}

/** What the listing lacks to go live. */
export const missingFields = (listing: Listing): string[] =>
  rows.flatMap(([name, row]) => lacks(listing, row, listing[name]) ?? []);

/** Refuses to change a vehicle on which somebody counts: by a bid, by asking to buy it, or by an agreed price. */
export function requireNoBuyer(state: ServerState, { id, status }: Listing): void {
  const auction = auctionOf(state, id);
  if (status === 'DRAFT' && auction?.provisionalOfferBidId) {
    throwHttpError(
      409,
      'A bid below your reserve waits for your answer. Accept or decline it in My Auctions first.',
    );
  }
  const isWanted =
    auction?.status === 'ACTIVE' && (auction.bids.length > 0 || auction.buyItNowPendingBuyerId !== null);
  if (isWanted || auction?.provisionalOfferBidId || status === 'OFFER_ACCEPTED') {
    throwHttpError(
      409,
      'Somebody has bid for this vehicle, asked to buy it or agreed a price. Until that is settled it stays as they saw it, but for its description, location, delivery, videos, MOT and tax.',
    );
  }
}

const changesOf = (listing: Listing, written: Partial<Written>) =>
  rows.filter(([name]) => written[name] !== undefined && !isDeepStrictEqual(written[name], listing[name]));

/** Whether the vehicle itself would no longer be the one that people have seen. */
export const changesVehicle = (listing: Listing, written: Partial<Written>): boolean =>
  changesOf(listing, written).some(([name]) => name in vehicle);

const worth = [
  ...(['mileage', 'writeOffCategory', 'stolenRecovered', 'hasOutstandingFinance'] as const),
  ...(['mechanicalIssues', 'electricalIssues'] as const),
];

/** Older listings say nothing of faults until their sellers next change them, and then that none are known. */
const told = (value: unknown) => (value === 'No known faults' ? null : value);

/** Whether buyers would now offer another price. */
export const changesValue = (before: Listing, after: Listing): boolean =>
  worth.some((name) => told(before[name]) !== told(after[name]));

/** Keeps what the seller wrote; what the request leaves out stays as it is. */
export function updateListing(state: ServerState, listing: Listing, written: Partial<Written>): void {
  if (listing.status === 'SOLD')
    throwHttpError(409, 'This vehicle is sold, so its listing can no longer change.');
  const changes = changesOf(listing, written);
  if (changesVehicle(listing, written)) requireNoBuyer(state, listing);
  const fixed = changes.map(([, row]) => row.fixed?.(state, listing)).find(Boolean);
  if (fixed) throwHttpError(409, fixed);
  const emptied = changes.map(([name, row]) => lacks(listing, row, written[name])).find(Boolean);
  if (emptied && isPublic(listing))
    throwHttpError(409, `This listing cannot stay live without its ${emptied}.`);
  requireUploadedPhotos(state, written.images ?? []);
  Object.assign(listing, Object.fromEntries(changes.map(([name]) => [name, written[name]])));
  if (written.location) Object.assign(listing, placeOf(state, listing));
  // Links to what is live must not break.
  if (!isPublic(listing)) listing.slug = slugOf(listing);
}
