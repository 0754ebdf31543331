/**
 * Describes the questions of the warranty form as data: their keys, labels, input kinds and
 * choices, plus the cover options and extras. `fieldError` in `warrantyQuote.ts` checks answers
 * against these entries, and the key types at the end are derived from the arrays, so a new entry
 * also extends `WarrantyForm`. Option values are strings, like the answers they're compared with.
 */
interface Option {
  value: string;
  label: string;
}

/**
 * An answer is required unless `optional` is set. `options` lists the accepted values, which
 * `fieldError` compares with the trimmed answer.
 */
interface Field {
  key: string;
  label: string;
  kind: 'text' | 'number' | 'date' | 'option';
  options?: readonly Option[];
  optional?: true;
}

/**
 * Object keys become strings, so 1000 gives the value "1000". Whole-number keys come out in
 * ascending order whatever order they're written in; other keys keep their written order.
 */
const options = (labels: Record<string, string>): readonly Option[] =>
  Object.entries(labels).map(([value, label]) => ({ value, label }));

/**
 * The order matters: `warrantyPayload` reports the first invalid field from the top. `as const`
 * keeps the literal keys for `VehicleFieldKey`, while `satisfies` still checks each entry against
 * `Field`.
 */
export const vehicleFields = [
  { key: 'vrm', label: 'Vehicle registration', kind: 'text' },
  { key: 'make', label: 'Make', kind: 'text' },
  { key: 'model', label: 'Model', kind: 'text' },
  {
    key: 'vehicleCategory',
    label: 'Vehicle category',
    kind: 'option',
    options: options({ CAR: 'Car', SUV: 'SUV' }),
  },
  { key: 'mileage', label: 'Current mileage (miles)', kind: 'number' },
  { key: 'engineCc', label: 'Engine size (cc; 0 for electric)', kind: 'number' },
  {
    key: 'fuelType',
    label: 'Fuel',
    kind: 'option',
    options: options({
      PETROL: 'Petrol',
      DIESEL: 'Diesel',
      HYBRID: 'Hybrid',
      ELECTRIC: 'Electric',
      OTHER: 'Other',
    }),
  },
  { key: 'firstRegistrationDate', label: 'First registration date', kind: 'date' },
  { key: 'manufactureDate', label: 'Manufacture date', kind: 'date', optional: true },
  { key: 'retailValue', label: 'Purchase / retail value (£)', kind: 'number' },
  {
    key: 'origin',
    label: 'Origin',
    kind: 'option',
    options: options({ UK: 'UK', EU: 'European import', JAPAN: 'Japanese import', OTHER: 'Other import' }),
  },
  {
    key: 'serviceHistory',
    label: 'Service history',
    kind: 'option',
    options: options({
      FULL: 'Full',
      PART: 'Part',
      LAST_SERVICE_ONLY: 'Last service only',
      UNKNOWN: 'Unknown',
    }),
  },
  { key: 'lastServiceDate', label: 'Last service date', kind: 'date', optional: true },
  { key: 'lastServiceMileage', label: 'Mileage at last service', kind: 'number', optional: true },
  { key: 'purchaseDate', label: 'Purchase / expected purchase date', kind: 'date' },
  { key: 'requestedStartDate', label: 'Requested warranty start date', kind: 'date' },
  {
    key: 'knownFaults',
    label: 'Known faults or warning lights',
    kind: 'option',
    options: options({ NONE: 'No known faults', KNOWN: 'Yes, describe below' }),
  },
] as const satisfies readonly Field[];

/**
 * `warrantyPayload` builds the customer from this list, so an entry added here is also sent to the
 * server. Vehicle fields are picked there one by one instead.
 */
export const customerFields = [
  {
    key: 'title',
    label: 'Title',
    kind: 'option',
    options: ['Mr', 'Mrs', 'Miss', 'Ms', 'Mx', 'Dr', 'Other'].map((value) => ({ value, label: value })),
  },
  { key: 'firstName', label: 'First name', kind: 'text' },
  { key: 'lastName', label: 'Last name', kind: 'text' },
  { key: 'email', label: 'Email address', kind: 'text' },
  { key: 'phone', label: 'Phone number', kind: 'text' },
  { key: 'addressLine1', label: 'Residential address line 1', kind: 'text' },
  { key: 'addressLine2', label: 'Address line 2', kind: 'text', optional: true },
  { key: 'town', label: 'Town / city', kind: 'text' },
  { key: 'county', label: 'County', kind: 'text', optional: true },
  { key: 'postcode', label: 'Postcode', kind: 'text' },
] as const satisfies readonly Field[];

/**
 * These labels only describe the price change. The estimate takes its amounts from
 * `REPAIR_LIMIT_PENCE`, so change both together.
 */
export const REPAIR_LIMIT_OPTIONS = options({
  1000: '£1,000 — £30 less',
  2000: '£2,000 — standard',
});

/**
 * The keys must match those of `LABOUR_SHARE`, or the estimate stays `null` for the chosen rate.
 */
export const LABOUR_RATE_OPTIONS = options({
  75: '£75 included',
  100: '£100 — add 50%',
  150: '£150 — add 75%',
  200: '£200 — add 100%',
});

/**
 * The estimate adds `pence`, while the label repeats the amount as text: 2000 pence is the "+£20".
 */
export const WARRANTY_EXTRAS = [
  { code: 'AIRBAGS', label: 'Airbag protection +£20', pence: 2000 },
  { code: 'DRIVER_ASSISTANCE', label: 'Driver assistance +£20', pence: 2000 },
  { code: 'EMISSIONS', label: 'Emissions +£20', pence: 2000 },
  { code: 'MULTIMEDIA', label: 'Multimedia +£80', pence: 8000 },
] as const;

export type WarrantyExtra = (typeof WARRANTY_EXTRAS)[number]['code'];

export type VehicleFieldKey = (typeof vehicleFields)[number]['key'];
export type CustomerFieldKey = (typeof customerFields)[number]['key'];
/**
 * Gives every entry the same shape, including `options` and `optional`, which the literal types
 * have only where they're written.
 */
export type WarrantyField = Omit<Field, 'key'> & { key: VehicleFieldKey | CustomerFieldKey };

/**
 * Holds the answers as typed, numbers and dates included. A missing key means that the question
 * hasn't been answered.
 */
export type WarrantyForm = Partial<
  Record<VehicleFieldKey | CustomerFieldKey | 'repairLimit' | 'labourRate' | 'faultDetails', string>
>;
