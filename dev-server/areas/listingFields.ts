/*
 * Describes which facts a seller may send about a vehicle and copies the checked values onto a
 * listing. Routes spread listingFields into their own body rules, and writeFields takes the
 * result, so a fact added to the table is accepted and stored without further code.
 */
import { anyRecord, flag, listOf, number, oneOf, optional, orNull, text, type Values } from '../kit/fields';
import type { Listing } from '../records/listings';

const words = optional(text());
/**
 * May be left out, sent as null or sent as a number from 0 up. A negative number is refused.
 */
const figure = optional(orNull(number({ min: 0 })));
const answer = optional(orNull(flag()));

/** What sellers write about a vehicle, as the sell wizard sends it. */
export const listingFields = {
  vehicleType: oneOf(['CAR', 'HGV', 'MOTORCYCLE']),
  vrm: text({ max: 10 }),
  vin: words,
  make: text({ min: 1, max: 60 }),
  model: text({ min: 1, max: 60 }),
  variant: words,
  year: figure,
  bodyType: words,
  location: words,
  mileage: figure,
  fuelType: words,
  transmission: words,
  color: words,
  engineSize: figure,
  bhp: figure,
  doors: figure,
  seats: figure,
  driveType: words,
  serviceHistory: words,
  mechanicalIssues: words,
  electricalIssues: words,
  numberOfKeys: figure,
  zeroTo60Mph: figure,
  topSpeedMph: figure,
  torqueNm: figure,
  combinedMpg: figure,
  extraUrbanMpg: figure,
  ulezCompliant: answer,
  euroStandard: words,
  co2Emissions: figure,
  features: optional(listOf(text({ max: 60 }))),
  title: words,
  description: words,
  condition: words,
  owners: optional(oneOf(['1', '2', '3', '4', '5+'])),
  isImported: optional(flag()),
  markedForExport: optional(flag()),
  isDepartedSale: optional(flag()),
  departedRelationship: words,
  writeOffCategory: words,
  stolenRecovered: answer,
  hasOutstandingFinance: answer,
  isLegalRegisteredKeeper: answer,
  notOwnerRelationship: words,
  images: optional(listOf(text({ max: 2000 }))),
  videoUrls: optional(listOf(text({ max: 2000 }))),
  priceMin: figure,
  price: number({ min: 0 }),
  priceMax: figure,
  bannerLabel: words,
  deliveryAvailable: optional(flag()),
  deliveryMaxMiles: figure,
  deliveryPricePerMile: figure,
  motStatus: words,
  taxStatus: words,
  motExpiryDate: words,
  taxDueDate: words,
  monthOfFirstRegistration: words,
  firstUsedDate: words,
  dateOfLastV5CIssued: words,
  wheelplan: words,
  typeApproval: words,
  motHistory: optional(listOf(anyRecord())),
  officialVehicleData: optional(anyRecord()),
};

/** Takes over what the seller wrote. Who sells, how and in which state is never theirs to write. */
export function writeFields(listing: Listing, written: Values<typeof listingFields>): void {
  // The upper price is accepted from the app but not stored. The number of owners is taken out
  // because it comes as text and is kept as a number.
  const { priceMax, owners, ...facts } = written;
  // Copies each key it is given, so a caller must first take out whatever is not a vehicle fact.
  // Parsing stops at the first character that is no digit, so '5+' is stored as 5. Without owners
  // the last argument is undefined, which Object.assign skips, and the stored number stays.
  Object.assign(listing, facts, owners && { owners: Number.parseInt(owners, 10) });
}
