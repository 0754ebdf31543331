/*
 * Turns a vehicle record into titled sections of label and text pairs. Each section starts as a
 * list of rows with raw or partly formatted values, and `createSection` passes them through
 * `formatValue`, which decides what counts as missing. Callers use `isCaravan` to choose between
 * the single caravan section and the full list, and both take the ownership declarations from the
 * same helper. Labels often name the source of a value, such as the seller or the DVLA, so a row
 * shouldn't be fed from another source without changing its label.
 */
import { numberFrom } from '@/core/formats';
import type { ApiListing } from '@/data/listings/apiListing';
import type { CarListing } from '@/data/listings/carListing';
import { ifSpecified } from '@/data/listings/vehicleCodes';
import type { Fact } from '@/ui/FactRow';
import { displayDate } from './displayDate';

/** The two types have different names for some fields. */
export type VehicleRecord = ApiListing | CarListing;
/**
 * Lets the code read fields that only a `CarListing` has without first finding out which type it
 * got. They are optional here, so each use needs to cope with `undefined`, for example
 * `record.color ?? record.colour`.
 */
type FactSource = ApiListing & Partial<Omit<CarListing, keyof ApiListing>>;

/**
 * The value may have any type, since `createSection` converts it to text or drops the row.
 */
type Row = [label: string, value: unknown];

/**
 * `rows` may be empty: `vehicleFacts` removes such sections, but `caravanFacts` returns its
 * section regardless.
 */
interface FactSection {
  title: string;
  rows: Fact[];
}

function formatValue(value: unknown): string | null {
  // 0 and `false` aren't missing and continue as "0" and "false". This is why 0 previous owners is
  // shown, and why flags go through one of the yes/no helpers first.
  if (value == null || (typeof value === 'number' && !Number.isFinite(value))) return null;
  // Codes become readable by replacing their underscores, so "CAT_N" is shown as "CAT N". The
  // final `||` also turns text that is blank after trimming into `null`.
  return ifSpecified(String(value))?.trim().replaceAll('_', ' ') || null;
}

const createSection = (title: string, rows: Row[]): FactSection => ({
  title,
  rows: rows.flatMap(([label, value]) => {
    // A row without text adds nothing to the result, and the others keep the order in which they
    // were listed.
    const text = formatValue(value);
    return text ? [{ label, value: text }] : [];
  }),
});

/**
 * For facts that are only worth a row when they apply: `false` and missing look the same to the
 * buyer, as no row.
 */
const yesIfTrue = (flag: unknown) => (flag === true ? 'Yes' : null);
/**
 * Keeps `false` apart from missing: `false` gives "No", and `null` or `undefined` gives no row.
 */
const yesOrNo = (flag: unknown) => (flag == null ? null : flag ? 'Yes' : 'No');
/**
 * Names the seller as the source in the value itself. Only an exact `true` counts as "Yes", and an
 * unanswered question gives no row instead of a "No".
 */
const formatDeclaration = (flag: unknown) =>
  flag == null ? null : `Seller says ${flag === true ? 'Yes' : 'No'}`;

/**
 * Gives an empty object for `null`, text or numbers, so that fields can be read from official data
 * of unknown shape without an exception. They are then `undefined`, and their rows disappear.
 */
const toRecord = (value: unknown) =>
  (value && typeof value === 'object' ? value : {}) as Record<string, unknown>;

/**
 * Checks both names of the body type, because the two listing types may keep the code in different
 * fields.
 */
export const isCaravan = ({ bodyType, bodyTypeRaw }: FactSource): boolean =>
  bodyType === 'CARAVAN' || bodyTypeRaw === 'CARAVAN';

/** Shown for every vehicle, including caravans. */
const getOwnershipRows = (record: FactSource): Row[] => [
  ['Stolen / recovered (seller)', formatDeclaration(record.stolenRecovered)],
  ['Outstanding finance (seller)', formatDeclaration(record.hasOutstandingFinance)],
  ['Registered keeper (seller)', formatDeclaration(record.isLegalRegisteredKeeper)],
  [
    "Seller's relationship to the owner (seller)",
    record.isLegalRegisteredKeeper === false ? record.notOwnerRelationship : null,
  ],
];

/** There are no DVLA records of caravans, so all details are from the seller. */
export const caravanFacts = (record: FactSource): FactSection =>
  createSection('CARAVAN DETAILS (SELLER)', [
    ['Make', record.make],
    ['Model', record.model],
    ['Year', record.year],
    ['VIN / CRiS (optional)', record.vin],
    ['Condition', record.condition],
    ['Service history', record.serviceHistory],
    ['Keys', record.numberOfKeys],
    ['Collection area', record.location],
    ['Mechanical issues (seller)', record.mechanicalIssues],
    ['Electrical issues (seller)', record.electricalIssues],
    ...getOwnershipRows(record),
  ]);

/** Leaves out missing facts and empty sections. */
export function vehicleFacts(record: FactSource): FactSection[] {
  // Both levels need `toRecord`, because the official data may be missing as a whole, or present
  // with one of its parts set to `null`.
  const { dvla: dvlaRecord, mot: motRecord } = toRecord(record.officialVehicleData);
  const dvla = toRecord(dvlaRecord);
  const mot = toRecord(motRecord);
  return [
    createSection('VEHICLE IDENTITY', [
      ['Make', record.make],
      ['Model', record.model],
      ['Variant / trim', record.variant],
      ['Registration', record.vrm],
      ['VIN (recorded)', record.vin],
      ['First registered', displayDate(record.monthOfFirstRegistration)],
      ['First used', displayDate(record.firstUsedDate)],
      ['Colour', record.color ?? record.colour],
      ['First DVLA registration', displayDate(dvla.monthOfFirstDvlaRegistration)],
      ['MOT registration date', displayDate(mot.registrationDate)],
      ['Manufacture date', displayDate(mot.manufactureDate ?? dvla.manufactureDate)],
      ['Secondary colour (MOT)', mot.secondaryColour],
      ['Primary colour (MOT)', mot.primaryColour],
      ['Body type', record.bodyType ?? record.bodyTypeRaw],
      ['Drive type', record.driveType],
      ['Doors', record.doors],
      ['Seats', record.seats],
      ['Previous owners (seller)', record.owners],
      ['Keys (seller)', record.numberOfKeys],
      ['Vehicle category', record.vehicleType],
      ['Collection area', record.location],
      ['Imported (seller)', yesIfTrue(record.isImported)],
    ]),
    createSection('TECHNICAL & EMISSIONS', [
      ['Fuel', record.fuelType ?? dvla.rawFuelType],
      ['Transmission', record.transmission],
      ['Engine (cc)', record.engineSize],
      // In a `CarListing`, 0 means that the value is unknown.
      ['Power (bhp)', record.bhp || null],
      ['Euro standard', record.euroStandard ?? dvla.rawEuroStatus],
      ['CO₂ (g/km)', record.co2Emissions],
      ['Type approval', record.typeApproval],
      ['Wheelplan', record.wheelplan],
      ['Revenue weight (kg)', dvla.revenueWeight],
      ['Real-driving emissions category', dvla.realDrivingEmissions],
      ['Automated vehicle (DVLA)', yesOrNo(dvla.automatedVehicle)],
      ['Torque (Nm)', record.torqueNm],
      ['Combined MPG', record.combinedMpg],
      ['Extra-urban MPG', record.extraUrbanMpg],
      ['Top speed (mph)', record.topSpeedMph ?? (record.topSpeed || null)],
      ['0–60 mph (sec)', record.zeroTo60Mph ?? (record.zeroToSixty || null)],
    ]),
    createSection('DVLA STATUS SNAPSHOT', [
      ['MOT status (saved)', record.motStatus],
      ['MOT expiry (saved)', displayDate(record.motExpiryDate ?? record.motExpiry)],
      ['Tax status (saved)', record.taxStatus],
      ['Tax due (saved)', displayDate(record.taxDueDate)],
      ['Last V5C issued', displayDate(record.dateOfLastV5CIssued)],
      ['Additional vehicle tax rate end', displayDate(dvla.artEndDate)],
      ['Last MOT test date', displayDate(mot.lastMotTestDate)],
      ['First MOT due date', displayDate(mot.motTestDueDate)],
      ['Marked for export (saved)', yesOrNo(record.markedForExport)],
    ]),
    createSection(
      'SELLER DELIVERY OPTIONS',
      record.deliveryAvailable === true ? getDeliveryRows(record) : [],
    ),
    createSection('SELLER DECLARATIONS', [
      ['Service history (seller)', record.serviceHistory],
      ['Known mechanical issues (seller)', record.mechanicalIssues],
      ['Known electrical issues (seller)', record.electricalIssues],
      ['Vehicle condition (seller)', record.condition ?? record.conditionRaw],
      ...getOwnershipRows(record),
      ['Estate sale (seller)', yesIfTrue(record.isDepartedSale)],
      ['Features / options', Array.isArray(record.features) ? joinFeatures(record.features) : null],
      ['Write-off category (seller)', record.writeOffCategory === 'NONE' ? null : record.writeOffCategory],
    ]),
  ].filter(({ rows }) => rows.length > 0);
}

/**
 * Drops entries that are blank or aren't text, so `['ABS', ' ', 'Sunroof']` gives "ABS, Sunroof".
 * An empty list gives an empty string, which `formatValue` treats as missing.
 */
const joinFeatures = (features: unknown[]) =>
  features.filter((feature) => typeof feature === 'string' && feature.trim()).join(', ');

/**
 * Only called when delivery is offered. Otherwise a saved distance or rate would suggest an offer,
 * and the first row, which is constant, would keep the section from being empty.
 */
function getDeliveryRows({ deliveryMaxMiles, deliveryPricePerMile }: FactSource): Row[] {
  // Unlike the distance, which must already be a number, the rate is converted first. A rate of
  // 2.5 is shown as "£2.50 per mile", and one that can't be read gives no row.
  const rate = numberFrom(deliveryPricePerMile);
  return [
    ['Delivery offered', 'Yes, subject to seller terms'],
    ['Maximum delivery distance', typeof deliveryMaxMiles === 'number' ? `${deliveryMaxMiles} miles` : null],
    ['Advertised delivery rate', rate === null ? null : `£${rate.toFixed(2)} per mile`],
  ];
}
