/*
 * Checks the text that buyers see for saved vehicle data: dates, odometer readings, MOT tests and
 * the labelled facts. Inputs include missing, malformed and placeholder values, because the code
 * under test has to leave these out or show them as they were saved.
 */
import type { ApiListing } from '@/data/listings/apiListing';
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import { displayDate } from './displayDate';
import { motOdometer, readMotTests } from './motTests';
import { type VehicleRecord, vehicleFacts } from './vehicleFacts';

/**
 * Merges all sections into one object from label to value. A left-out fact has no key at all, so
 * `toEqual` also fails if a row appears that shouldn't.
 */
const facts = (record: VehicleRecord) =>
  Object.fromEntries(
    vehicleFacts(record).flatMap(({ rows }) => rows.map(({ label, value }) => [label, value])),
  );
const listing = (fields: Partial<ApiListing>): ApiListing => ({ id: 'car', ...fields });

test.each([
  ['2021-03-05', '5 Mar 2021'],
  ['2021-03-05T23:30:00+00:00', '5 Mar 2021'],
  ['2021-03', 'Mar 2021'],
  ['2021-02-30', '2021-02-30'],
  ['2021-13', '2021-13'],
  ['March 2021', 'March 2021'],
  [' ', null],
  [null, null],
])('shows the saved date %p as %p', (saved, shown) => {
  // A day or month that doesn't exist comes back as it was saved, not moved to another date, and
  // only a blank or missing value gives `null`.
  expect(displayDate(saved)).toBe(shown);
});

test('shows saved values, and leaves out missing ones and empty sections', () => {
  const record = listing({
    owners: 0,
    make: '',
    doors: Number.NaN,
    writeOffCategory: 'CAT_N',
    isLegalRegisteredKeeper: false,
    notOwnerRelationship: 'Daughter',
    stolenRecovered: null,
    markedForExport: false,
    deliveryAvailable: false,
    deliveryMaxMiles: 50,
    features: ['ABS', ' ', 'Sunroof'],
    officialVehicleData: { dvla: { manufactureDate: '2020-01-02', automatedVehicle: false }, mot: null },
  });
  // The maximum of 50 miles is missing because delivery isn't offered. `false` still gives "No"
  // for the export marker and the automated vehicle, whereas the unanswered theft question gives
  // no row.
  expect(facts(record)).toEqual({
    'Previous owners (seller)': '0',
    'Manufacture date': '2 Jan 2020',
    'Automated vehicle (DVLA)': 'No',
    'Marked for export (saved)': 'No',
    'Registered keeper (seller)': 'Seller says No',
    "Seller's relationship to the owner (seller)": 'Daughter',
    'Features / options': 'ABS, Sunroof',
    'Write-off category (seller)': 'CAT N',
  });
  // The rate is padded to two decimals, and no row for the distance appears because none was
  // given.
  expect(facts(listing({ deliveryAvailable: true, deliveryPricePerMile: 2.5 }))).toEqual({
    'Delivery offered': 'Yes, subject to seller terms',
    'Advertised delivery rate': '£2.50 per mile',
  });
});

test('leaves out the placeholders that a `CarListing` has for missing values', () => {
  // The mapped listing goes through the same function as a raw one, which has to read the fields
  // under either name. "Used" is in the result although the input has no condition.
  const short = mapApiListingToCarListing(listing({ color: 'Red', motExpiryDate: '2027-01-02' }));
  expect(facts(short)).toEqual({
    Colour: 'Red',
    'MOT expiry (saved)': '2 Jan 2027',
    'Vehicle condition (seller)': 'Used',
  });
});

test.each([
  [{ odometerValue: 45000, odometerUnit: 'mi' }, '45,000 miles'],
  [{ odometerValue: '120500', odometerUnit: 'KM' }, '120,500 km'],
  [{ odometerValue: 0 }, '0 units (unspecified)'],
  [{ odometerValue: -1, odometerUnit: 'MI' }, null],
  [{ odometerValue: 'unreadable', odometerUnit: 'MI' }, null],
  [{ odometerValue: '' }, null],
])('shows the odometer reading %p as %p', (test, shown) => {
  // A reading of 0 is shown even without a unit, but a negative, empty or unreadable one gives
  // `null`.
  expect(motOdometer(test)).toBe(shown);
});

test('lists finished tests from newest to oldest, and ignores invalid entries', () => {
  const saved = [
    { completedDate: '2023-05-01', testResult: 'PASSED', motTestNumber: '1', defects: 'none' },
    {
      completedDate: '2025-05-01T09:00:00Z',
      testResult: 'FAILED',
      defects: [{ type: 'MAJOR', text: 'Brakes' }, {}, null],
    },
    { completedDate: '2024-05-01', testResult: 'ABANDONED' },
    { testResult: 'PASSED' },
    null,
  ];
  // Arrays must have equal lengths in `toMatchObject`, so this also proves that the abandoned
  // test, the one without a date and `null` were dropped. A `defects` value that isn't an array
  // becomes an empty list.
  expect(readMotTests(saved)).toMatchObject([
    { result: 'FAILED', date: '1 May 2025', defects: [{ text: 'Brakes', isSerious: true }] },
    { id: '1', result: 'PASSED', defects: [] },
  ]);
  expect(readMotTests('none')).toEqual([]);
});
