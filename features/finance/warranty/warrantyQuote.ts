/*
 * Turns the typed answers of the warranty form into a price estimate, error messages and the body
 * of a quote request. `warrantyPayload` checks the whole form with the same functions that check a
 * single field, and converts answers only once all checks have passed. Lookup results go the other
 * way: `toVehicleAnswers` makes them into form answers, and `clearPrefilled` can empty them again.
 * Amounts are in pence, except the retail value in the form, which is in pounds.
 */
import { isIsoDate, parseAmount } from '@/core/formats';
import { isEmail } from '@/core/validation';
import type { VehicleLookupResult } from '@/data/listings/vehicleLookup';
import { normalizeVrm } from '@/data/listings/vehicleName';
import {
  type CustomerFieldKey,
  customerFields,
  type VehicleFieldKey,
  vehicleFields,
  WARRANTY_EXTRAS,
  type WarrantyExtra,
  type WarrantyField,
  type WarrantyForm,
} from './warrantyFields';

/** Formats pence without a thousands separator: "£1030.00". */
export const money = (pence: number): string =>
  `${pence < 0 ? '-' : ''}£${(Math.abs(pence) / 100).toFixed(2)}`;

const BASE_PENCE: Record<string, number> = { CAR: 36_000, SUV: 44_500 };
/**
 * Amounts to add to the base price, so the lower limit is negative.
 */
const REPAIR_LIMIT_PENCE: Record<string, number> = { 1000: -3000, 2000: 0 };
/** The share of the base price that each labour rate adds. */
const LABOUR_SHARE: Record<string, number> = { 75: 0, 100: 0.5, 150: 0.75, 200: 1 };

/** Returns an estimate in pence, or `null` until the cover is chosen. The server calculates the actual price. */
export function warrantyEstimate(
  { vehicleCategory = '', repairLimit = '', labourRate = '' }: WarrantyForm,
  extras: readonly WarrantyExtra[],
): number | null {
  const base = BASE_PENCE[vehicleCategory];
  const limit = REPAIR_LIMIT_PENCE[repairLimit];
  const share = LABOUR_SHARE[labourRate];
  // Compare with `undefined`, since 0 is a valid amount here: the £2,000 limit and the £75 rate
  // both give 0.
  if (base === undefined || limit === undefined || share === undefined) return null;
  // Filtering the price list, not `extras`, counts an extra once even if it's given twice.
  const chosen = WARRANTY_EXTRAS.filter(({ code }) => extras.includes(code));
  // The share applies to the base price alone, before the limit and extras. A car at £150 with the
  // £1,000 limit and multimedia costs 36,000 - 3000 + 27,000 + 8000 = 68,000.
  return base + limit + base * share + chosen.reduce((sum, { pence }) => sum + pence, 0);
}

/** Leaves out values that the lookup hasn't found. */
export function toVehicleAnswers({
  make,
  model,
  fuelType,
  engineSize,
  firstUsedDate,
}: VehicleLookupResult): WarrantyForm {
  // Takes the date as written at the start of a timestamp, without converting time zones. Any
  // other format gives `undefined`.
  const firstRegistrationDate = /^\d{4}-\d\d-\d\d/.exec(firstUsedDate ?? '')?.[0];
  // The engine size becomes text here so that 0 turns into "0", which the filter below keeps. A
  // missing size turns into an empty string and is dropped.
  const answers = { make, model, fuelType, engineCc: `${engineSize ?? ''}`, firstRegistrationDate };
  return Object.fromEntries(Object.entries(answers).filter(([, answer]) => answer));
}

/** Returns empty values for the filled-in fields that the user hasn't changed. */
export const clearPrefilled = (form: WarrantyForm, filled: WarrantyForm): WarrantyForm =>
  Object.fromEntries(
    Object.entries(filled)
      .filter(([key, answer]) => form[key as keyof WarrantyForm] === answer)
      .map(([key]) => [key, '']),
  );

/** Rejects numbers with a unit such as "miles", which `parseAmount` accepts. */
const parseFigure = (input: string): number | null => (/[a-z]/i.test(input) ? null : parseAmount(input));

/**
 * Returns the first problem or `null`. Blank answers are settled first, so an optional field may
 * be empty but must be valid once it's filled in.
 */
export function fieldError({ label, kind, options, optional }: WarrantyField, input = ''): string | null {
  const value = input.trim();
  if (!value) return optional ? null : `Complete ${label}.`;
  // Compare with `null`, as 0 is a valid figure.
  if (kind === 'number' && parseFigure(value) === null) return `Check ${label}.`;
  if (kind === 'date' && !isIsoDate(value)) return `Enter ${label} as YYYY-MM-DD.`;
  if (options && !options.some((option) => option.value === value)) return `Select ${label}.`;
  return null;
}

export const emailError = (email = ''): string | null =>
  isEmail(email) ? null : 'Enter a valid email address.';

/**
 * Spaces at the ends don't count towards the five characters.
 */
export const faultDetailsError = ({ knownFaults, faultDetails = '' }: WarrantyForm): string | null =>
  knownFaults === 'KNOWN' && faultDetails.trim().length < 5 ? 'Describe the known faults.' : null;

/** Throws an error if the form is invalid. */
export function warrantyPayload(
  form: WarrantyForm,
  extras: readonly WarrantyExtra[],
  detailsConfirmed: boolean,
  consent: boolean,
) {
  const rows: readonly WarrantyField[] = [...vehicleFields, ...customerFields];
  // Finds one error at a time: fields in list order, then the confirmations, then the email
  // address and the faults.
  const error =
    rows.map((field) => fieldError(field, form[field.key])).find(Boolean) ??
    (detailsConfirmed && consent
      ? (emailError(form.email) ?? faultDetailsError(form))
      : 'Confirm the vehicle details and agree to the warranty order and privacy notices.');
  if (error) throw new Error(error);

  const text = (key: keyof WarrantyForm) => form[key]?.trim() ?? '';
  // Required figures have passed `parseFigure` by now, so the 0 isn't used for them.
  const figure = (key: VehicleFieldKey) => parseFigure(text(key)) ?? 0;
  // `undefined` keeps an unanswered field out of the JSON, where an empty string would be sent.
  const filled = (key: VehicleFieldKey) => text(key) || undefined;
  // The retail value shifts its decimal point as text: 19.99 becomes "19.99e2", which is read as
  // 1999.
  return {
    customer: Object.fromEntries(customerFields.map(({ key }) => [key, text(key)])) as Record<
      CustomerFieldKey,
      string
    >,
    vehicle: {
      vrm: normalizeVrm(form.vrm),
      make: text('make'),
      model: text('model'),
      mileage: figure('mileage'),
      engineCc: figure('engineCc'),
      fuelType: text('fuelType'),
      firstRegistrationDate: text('firstRegistrationDate'),
      manufactureDate: filled('manufactureDate'),
      // Don't multiply by 100: 1.005 * 100 is slightly less than 100.5.
      retailValuePence: Math.round(Number(`${figure('retailValue')}e2`)),
      origin: text('origin'),
      serviceHistory: text('serviceHistory'),
      lastServiceDate: filled('lastServiceDate'),
      lastServiceMileage: text('lastServiceMileage') ? figure('lastServiceMileage') : undefined,
      purchaseDate: text('purchaseDate'),
      requestedStartDate: text('requestedStartDate'),
      knownFaults: text('knownFaults'),
      // Leave out faults that were typed before the user chose "No known faults".
      faultDetails: form.knownFaults === 'KNOWN' ? (form.faultDetails ?? '') : '',
      detailsConfirmed: true,
    },
    selection: {
      vehicleCategory: text('vehicleCategory'),
      months: 12,
      repairLimit: Number(form.repairLimit),
      labourRate: Number(form.labourRate),
      extras,
    },
    consent: true,
  };
}

/**
 * Derived from the returned object, so a change there also changes what the quote requester
 * accepts.
 */
export type WarrantyPayload = ReturnType<typeof warrantyPayload>;
