/*
 * Holds one rule for each field that a seller can edit: how to read it, what it starts as, whether
 * publishing needs it and when it is locked. Request validation, empty drafts, the list of missing
 * fields and the checks on changes are all derived from this table, so a new field needs just one
 * entry. `updateListing` finds the fields that really differ, runs the checks on them and then
 * writes them to the listing in place. `requireNoBuyer` is separate because damage reports need it
 * too.
 */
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

type Requirement = {
  /** Listed in the error message if the field is missing. */
  name: string;
  appliesTo: (listing: Listing) => boolean;
};
type FieldRule<T> = {
  validator: Validator<T>;
  /** Initial value. In requests, null and an empty text also mean this value. */
  emptyValue: T;
  /** Not set for fields that a listing can be published without. */
  requirement?: Requirement;
  /** Returns why the field can't change now, or false. */
  getLockReason?: (state: ServerState, listing: Listing) => string | false;
};

/**
 * `U` lets the initial value have another type than the validated one, such as null for a number.
 */
const fieldRule = <T, U>(
  validator: Validator<T>,
  emptyValue: U,
  requirement?: Requirement,
): FieldRule<T | U> => ({
  validator: {
    // Runs before the validator, so even a field with a minimum or a pattern can be cleared: an
    // empty text for `mileage` becomes null. 0 and false still reach the validator.
    read: (value, label) => (value === null || value === '' ? emptyValue : validator.read(value, label)),
  },
  emptyValue,
  requirement,
});

const getApprovedReason = (name: string) =>
  `The ${name} can no longer change, as this listing has been approved.`;

const isCaravan = ({ bodyType }: Listing) => bodyType === 'CARAVAN';
const required = (name: string): Requirement => ({ name, appliesTo: () => true });
const requiredUnlessCaravan = (name: string): Requirement => ({
  name,
  appliesTo: (listing) => !isCaravan(listing),
});
/**
 * Motorcycles and caravans can be published without these fields, but an HGV can't.
 */
const requiredWithBody = (name: string): Requirement => ({
  name,
  appliesTo: (listing) => listing.vehicleType !== 'MOTORCYCLE' && !isCaravan(listing),
});

/**
 * Empty is an empty text here but null in `optionalTextField`. The `satisfies` clauses below check
 * that it fits the type of the listing's field.
 */
const textField = (max: number, requirement?: Requirement) => fieldRule(text({ max }), '', requirement);
const optionalTextField = (max: number) => fieldRule(text({ max }), null);
/**
 * Starts as null, so 0 is a real answer: a mileage of 0 doesn't count as missing.
 */
const integerField = (min: number, max: number, requirement?: Requirement) =>
  fieldRule(number({ min, max, integer: true }), null, requirement);
const numberField = (max: number) => fieldRule(number({ min: 0, max }), null);
/**
 * Null means not answered yet. False is an answer and satisfies a requirement.
 */
const booleanField = (requirement?: Requirement) => fieldRule(boolean(), null, requirement);

/** Accepts the wizard's texts and the stored codes: "Full Main Dealer" and FULL_MAIN_DEALER. */
function codeValidator<const T extends string>(allowedCodes: readonly T[]): Validator<T> {
  // Each run of other characters becomes one underscore: "Cat. S" turns into CAT_S. Underscores
  // count as word characters, so stored codes stay the same.
  const validator = oneOf(allowedCodes);
  return {
    read: (value, label) =>
      validator.read(typeof value === 'string' ? value.toUpperCase().replace(/\W+/g, '_') : value, label),
  };
}

/** Stores "ab12cde" as "AB12 CDE". Also accepts other formats. */
const vrmValidator: Validator<string> = {
  read: (value, label) => {
    // The limit applies to the text as typed, including its spaces. If `formatVrm` doesn't know
    // the format, the normalized text is stored instead.
    const vrm = text({ max: 12 }).read(value, label);
    return formatVrm(vrm) ?? normalizeVrm(vrm);
  },
};

/** Stores "5+" as 5. */
const ownersValidator: Validator<number> = {
  // `parseInt` stops at the plus sign. A stored 5 therefore means five or more.
  read: (value, label) => Number.parseInt(oneOf(['1', '2', '3', '4', '5+']).read(value, label), 10),
};

/**
 * `isCaravan` compares with CARAVAN, so renaming it here alone would bring back the requirements
 * that caravans are exempt from.
 */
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

/** Before a change to one of these, `updateListing` calls `requireNoBuyer`. */
const vehicleFields = {
  vehicleType: fieldRule(oneOf(['CAR', 'HGV', 'MOTORCYCLE']), 'CAR'),
  bodyType: fieldRule(oneOf(bodyTypes), '', requiredWithBody('body type')),
  // Buyers may have bid on the vehicle or checked its history under this registration.
  vrm: {
    ...fieldRule(vrmValidator, '', requiredUnlessCaravan('registration')),
    // An empty registration can still be filled in on a public listing. Once it's set, it is
    // locked for as long as the listing is public.
    getLockReason: (_state, listing) =>
      listing.vrm !== '' && isPublic(listing) && getApprovedReason('registration'),
  },
  vin: fieldRule(text({ pattern: /^[A-Z\d]{17}$/i, message: 'A VIN has 17 letters and digits.' }), null),
  make: textField(60, requiredUnlessCaravan('make')),
  model: textField(60, requiredUnlessCaravan('model')),
  variant: textField(120),
  year: integerField(1900, new Date().getFullYear() + 1, requiredUnlessCaravan('year')),
  mileage: integerField(0, 3_000_000, requiredUnlessCaravan('mileage')),
  fuelType: fieldRule(oneOf(fuelTypes), '', requiredUnlessCaravan('fuel type')),
  transmission: fieldRule(
    oneOf(['AUTOMATIC', 'MANUAL', 'SEMI_AUTOMATIC', 'CVT']),
    '',
    requiredUnlessCaravan('transmission'),
  ),
  driveType: fieldRule(oneOf(['FWD', 'RWD', 'AWD', '4WD']), ''),
  color: textField(60),
  engineSize: integerField(0, 30_000),
  bhp: integerField(0, 3000),
  doors: integerField(0, 8, requiredWithBody('doors')),
  seats: integerField(0, 100, requiredWithBody('seats')),
  zeroTo60Mph: numberField(100),
  topSpeedMph: numberField(400),
  torqueNm: numberField(10_000),
  combinedMpg: numberField(1000),
  extraUrbanMpg: numberField(1000),
  co2Emissions: numberField(2000),
  euroStandard: fieldRule(oneOf(['EURO_4', 'EURO_5', 'EURO_6', 'EURO_6D']), null),
  ulezCompliant: booleanField(),
  features: fieldRule(listOf(text({ min: 1, max: 100 })), []),

  title: textField(200, required('title')),
  condition: fieldRule(
    codeValidator(['EXCELLENT', 'GOOD', 'FAIR', 'POOR']),
    '',
    requiredUnlessCaravan('condition'),
  ),
  owners: fieldRule(ownersValidator, null, requiredUnlessCaravan('number of owners')),
  numberOfKeys: integerField(0, 20),
  serviceHistory: fieldRule(
    codeValidator(['FULL_MAIN_DEALER', 'FULL_INDEPENDENT', 'PARTIAL', 'NONE']),
    '',
    requiredUnlessCaravan('service history'),
  ),
  mechanicalIssues: optionalTextField(2000),
  electricalIssues: optionalTextField(2000),
  isImported: fieldRule(boolean(), false),
  isDepartedSale: fieldRule(boolean(), false),
  departedRelationship: optionalTextField(200),
  writeOffCategory: fieldRule(
    codeValidator(['NONE', 'CAT_S', 'CAT_N', 'CAT_B', 'CAT_A']),
    '',
    required('write-off status'),
  ),
  stolenRecovered: booleanField(required('answer about theft')),
  hasOutstandingFinance: booleanField(required('answer about finance')),
  isLegalRegisteredKeeper: booleanField(required('answer about the registered keeper')),
  notOwnerRelationship: optionalTextField(200),
  images: fieldRule(listOf(text({ min: 1, max: 2000 }), { max: 100 }), [], required('photos')),
} satisfies { [FieldName in keyof Listing]?: FieldRule<Listing[FieldName]> };

/** `updateListing` doesn't call `requireNoBuyer` for these. */
const otherFields = {
  description: textField(20_000, requiredUnlessCaravan('description')),
  location: textField(200, required('location')),
  videoUrls: fieldRule(
    listOf(
      text({ max: 2000, pattern: /^https:\/\/\S+$/, message: 'Video links must begin with https://.' }),
      {
        max: 5,
      },
    ),
    [],
  ),
  // An auction's starting bid depends on the price.
  price: {
    ...fieldRule(number({ min: 0, max: 10_000_000 }), 0, required('price')),
    // The price of a public classified listing stays editable.
    getLockReason: (_state, listing) =>
      listing.type === 'AUCTION' && isPublic(listing) && getApprovedReason('price'),
  },
  priceMin: numberField(10_000_000),
  bannerLabel: optionalTextField(40),
  deliveryAvailable: fieldRule(boolean(), false),
  deliveryMaxMiles: numberField(2000),
  deliveryPricePerMile: numberField(1000),

  motStatus: textField(60),
  motExpiryDate: textField(40),
  taxStatus: textField(60),
  taxDueDate: textField(40),
  monthOfFirstRegistration: textField(40),
  firstUsedDate: textField(40),
  dateOfLastV5CIssued: textField(40),
  wheelplan: textField(100),
  typeApproval: textField(40),
  markedForExport: fieldRule(boolean(), false),
  motHistory: fieldRule(listOf(anyObject()) as Validator<Listing['motHistory']>, []),
  officialVehicleData: fieldRule(anyObject() as Validator<Listing['officialVehicleData']>, null),
} satisfies { [FieldName in keyof Listing]?: FieldRule<Listing[FieldName]> };

/**
 * Keep each field in one group only. In both, the rule from `otherFields` would win here, while
 * `changesVehicle` would still treat it as a vehicle field.
 */
const sellerFields = { ...vehicleFields, ...otherFields };

type FieldName = keyof typeof sellerFields;
type FieldValues = { [N in FieldName]: Listing[N] };
const fieldRules = Object.entries(sellerFields) as [FieldName, FieldRule<unknown>][];
/**
 * Builds an object with the same field names and one part of each rule. The cast to `T` isn't
 * checked, so callers must name the type that `read` really returns.
 */
const mapFields = <T>(read: (fieldRule: FieldRule<unknown>) => unknown) =>
  Object.fromEntries(fieldRules.map(([name, fieldRule]) => [name, read(fieldRule)])) as T;

/** The app also sends the price as `priceMax`. */
export const listingFields = {
  ...partial(mapFields<{ [N in FieldName]: Validator<FieldValues[N]> }>(({ validator }) => validator)),
  priceMax: optional(number({ min: 0 })),
};

/**
 * Lists such as `features` and `images` are the rule's own array, shared by all listings that
 * start with it. Replace them instead of pushing to them.
 */
export const createEmptyFields = (): FieldValues => mapFields(({ emptyValue }) => emptyValue);

/** Used if `findPlace` finds neither the listing's location nor the seller's postcode. */
const CHARING_CROSS = 'WC2N 5DU';

/**
 * Tries the typed location, then the seller's home postcode, then the fixed one. The result has no
 * `location`, so the seller's text is kept even if the coordinates come from a fallback.
 */
function findLocation(state: ServerState, { location, sellerId }: Listing) {
  const home = accountsIn(state).get(sellerId)?.postcode ?? '';
  const { postcode, latitude, longitude } =
    findPlace(location) ??
    findPlace(home) ??
    findPlace(CHARING_CROSS) ??
    throwHttpError(500, 'No place was found.');
  return { postcode, latitude, longitude };
}

function getMissingFieldName(
  listing: Listing,
  { emptyValue, requirement }: FieldRule<unknown>,
  value: unknown,
): string | undefined {
  // Lists are checked by length, because another empty array isn't identical to `emptyValue`. A
  // price of 0 is missing, as 0 is the initial value of that rule.
  const isMissing = value === emptyValue || (Array.isArray(value) && value.length === 0);
  return isMissing && requirement?.appliesTo(listing) ? requirement.name : undefined;
}

/**
 * Names come in the order of the table. The empty array makes `flatMap` drop the fields that
 * aren't missing.
 */
export const missingFields = (listing: Listing): string[] =>
  fieldRules.flatMap(([name, fieldRule]) => getMissingFieldName(listing, fieldRule, listing[name]) ?? []);

/**
 * Throws while someone has a claim on the vehicle as it's described now. Without an auction, just
 * the status OFFER_ACCEPTED counts.
 */
export function requireNoBuyer(state: ServerState, { id, status }: Listing): void {
  const auction = auctionOf(state, id);
  // Must come first: the general check below also covers a provisional offer, but its message
  // doesn't say where to reply.
  if (status === 'DRAFT' && auction?.provisionalOfferBidId) {
    throwHttpError(
      409,
      'A bid below your reserve is waiting for your reply. Accept or decline it in My Auctions first.',
    );
  }
  // Bids matter here while the auction is active. After that, the provisional offer and the
  // listing's status decide.
  const hasBidOrRequest =
    auction?.status === 'ACTIVE' && (auction.bids.length > 0 || auction.buyItNowPendingBuyerId !== null);
  if (hasBidOrRequest || auction?.provisionalOfferBidId || status === 'OFFER_ACCEPTED') {
    throwHttpError(
      409,
      'Someone has bid on this vehicle, asked to buy it or agreed a price. Until that’s settled, you can’t change its details, photos or damage. You can still edit its description, location, delivery, videos, MOT and tax.',
    );
  }
}

/**
 * Fields sent back with their current value aren't changes, so the app may send a whole form even
 * if some of its fields are locked.
 */
const getChanges = (listing: Listing, values: Partial<FieldValues>) =>
  fieldRules.filter(
    ([name]) => values[name] !== undefined && !isDeepStrictEqual(values[name], listing[name]),
  );

/**
 * New mileage makes this true. A new description alone doesn't, and neither does the same mileage
 * sent again.
 */
export const changesVehicle = (listing: Listing, values: Partial<FieldValues>): boolean =>
  getChanges(listing, values).some(([name]) => name in vehicleFields);

/** A change to one of these cancels the open offers for the listing. */
const valueFieldNames = [
  ...(['mileage', 'writeOffCategory', 'stolenRecovered', 'hasOutstandingFinance'] as const),
  ...(['mechanicalIssues', 'electricalIssues'] as const),
];

/** Older listings have null where the app now sends "No known faults". */
const withoutNoFaultsText = (value: unknown) => (value === 'No known faults' ? null : value);

/**
 * `updateListing` changes the listing in place, so `before` must be a copy made earlier. Going
 * from null to "No known faults" changes nothing, but going from null to "Oil leak" does.
 */
export const changesValue = (before: Listing, after: Listing): boolean =>
  valueFieldNames.some((name) => withoutNoFaultsText(before[name]) !== withoutNoFaultsText(after[name]));

/**
 * The order matters: a request that fails one of the checks must leave the listing as it was, so
 * they all come before the first `Object.assign`.
 */
export function updateListing(state: ServerState, listing: Listing, values: Partial<FieldValues>): void {
  if (listing.status === 'SOLD')
    throwHttpError(409, 'This vehicle is sold, so its listing can no longer change.');
  const changes = getChanges(listing, values);
  if (changesVehicle(listing, values)) requireNoBuyer(state, listing);
  // Asks the changed fields alone, and reads the listing before the change. That is why an empty
  // registration isn't locked yet when it gets its first value.
  const lockReason = changes.map(([, fieldRule]) => fieldRule.getLockReason?.(state, listing)).find(Boolean);
  if (lockReason) throwHttpError(409, lockReason);
  // Looks at changed fields only, so a live listing that already lacks something else can still be
  // edited. Clearing the mileage gives null, which equals its initial value, so a public listing
  // is refused and a draft is not.
  const missingName = changes
    .map(([name, fieldRule]) => getMissingFieldName(listing, fieldRule, values[name]))
    .find(Boolean);
  if (missingName && isPublic(listing))
    throwHttpError(409, `This listing cannot stay live without its ${missingName}.`);
  requireUploadedPhotos(state, values.images ?? []);
  // Writes the changed fields and leaves the other properties of the listing alone.
  Object.assign(listing, Object.fromEntries(changes.map(([name]) => [name, values[name]])));
  // Must follow the assignment above, because `findLocation` reads the new location from the
  // listing. A cleared location skips this, so the listing keeps its previous coordinates.
  if (values.location) Object.assign(listing, findLocation(state, listing));
  // Don't change the slug of a public listing, because links to it must keep working.
  if (!isPublic(listing)) listing.slug = slugOf(listing);
}
