/*
 * Checks the specification rows from the API's field names to the finished texts. The facts pass
 * through the real listing mapper first, so a change in that mapping can fail these tests too.
 */
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import { getSpecSections, prettyEnum } from './vehicleSpecRules';

/**
 * Only the facts under test need to be given; the mapper fills in the rest.
 */
const vehicle = (facts: object) => mapApiListingToCarListing({ id: '1', make: 'Ford', ...facts });
/**
 * Gives undefined if the section was left out. The tone is added only where a row has one, so
 * plain rows compare as pairs.
 */
const rowsOf = (title: string, facts: object) =>
  getSpecSections(vehicle(facts), true)
    .find((section) => section.title === title)
    ?.rows.map(({ label, value, tone }) => [label, value, ...(tone ? [tone] : [])]);

test.each([
  ['FULL_MAIN_DEALER', 'Full main dealer'],
  ['EURO_6', 'Euro 6'],
  ['HGV_TRACTOR_UNIT', 'HGV tractor unit'],
  ['SUV', 'SUV'],
  ['', null],
])('shows the code %p as %p', (code, text) => expect(prettyEnum(code)).toBe(text));

// 1995 / 1000 is 1.995, shown as "2.0L". A torque of 0 is kept, while the other zeros count as
// missing and together remove the section.
test.each([
  [{ engineSize: 1995, bhp: 150 }, [['Engine', '2.0L · 150 bhp']]],
  [{ bhp: 150 }, [['Engine', '150 bhp']]],
  [{ engineSize: 0, bhp: 0, zeroTo60Mph: 0, topSpeedMph: 0 }, undefined],
  [
    { torqueNm: 0, transmission: 'CVT' },
    [
      ['Torque', '0 Nm'],
      ['Transmission', 'CVT'],
    ],
  ],
])('the performance section of %p', (facts, rows) => expect(rowsOf('PERFORMANCE', facts)).toEqual(rows));

test.each([
  [true, [['ULEZ', 'Compliant', 'good']]],
  [false, [['ULEZ', 'Not compliant', 'warn']]],
  [null, undefined],
])('the running costs if ULEZ compliance is %p', (ulezCompliant, rows) =>
  expect(rowsOf('RUNNING COSTS', { ulezCompliant })).toEqual(rows),
);

// `withExtras` is false here, so the performance and running costs sections can't appear.
test('shows "Not disclosed" for missing facts of the history, and leaves out all others', () => {
  expect(getSpecSections(vehicle({ doors: 5 }), false)).toEqual([
    {
      title: 'VEHICLE',
      rows: [
        { label: 'Doors / Seats', value: '5 / —' },
        { label: 'Condition', value: 'Used' },
      ],
    },
    {
      title: 'HISTORY',
      rows: [
        { label: 'Owners', value: 'Not disclosed' },
        { label: 'MOT until', value: 'Not disclosed' },
      ],
    },
  ]);
});
