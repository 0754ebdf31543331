/*
 * Pins down the feature table, the search over it and the defect grading. The counts and the first
 * and last names are written out here, so adding or removing a feature means updating them too.
 */
import { computeExteriorGradeFromDefectCount, EXTERIOR_GRADE_OPTIONS } from './exteriorGrades';
import { findFeatures, VEHICLE_FEATURE_GROUPS, VEHICLE_FEATURES } from './vehicleFeatures';

test('has 108 different features in six groups', () => {
  expect(Object.entries(VEHICLE_FEATURE_GROUPS).map(([name, features]) => [name, features.length])).toEqual([
    ['Comfort & interior', 23],
    ['Media & connectivity', 17],
    ['Parking & driver assistance', 22],
    ['Safety & lighting', 17],
    ['Exterior & practicality', 15],
    ['Performance & EV', 14],
  ]);
  // Lower-casing makes names that differ only in case count as duplicates; 108 is the sum of the
  // six group sizes.
  expect(new Set(VEHICLE_FEATURES.map((name) => name.toLowerCase())).size).toBe(108);
  expect([VEHICLE_FEATURES[0], VEHICLE_FEATURES.at(-1)]).toEqual(['Air Conditioning', 'One-Pedal Driving']);
});

test('finds features by part of their name', () => {
  expect(findFeatures(' camera ')).toEqual([
    { name: 'Parking & driver assistance', features: ['Reverse Camera', '360 Camera'] },
  ]);
  // Every name contains the empty string, so no group drops out.
  expect(findFeatures('')).toHaveLength(6);
  expect(findFeatures('sofa')).toEqual([]);
});

test.each([
  [0, 1],
  [1, 1],
  [1.9, 1],
  [2, 2],
  [3.5, 2],
  [5, 3],
  [7.99, 4],
  [8, 5],
  [100, 5],
  [-3, 1],
  ['3', 1],
  [Number.NaN, 1],
  [Number.POSITIVE_INFINITY, 1],
  [undefined, 1],
])('grades %p reported defects as %p', (count, grade) => {
  expect(computeExteriorGradeFromDefectCount(count)).toBe(grade);
  // Looks the option up by position, which holds only while the options stay in grade order
  // without gaps.
  expect(EXTERIOR_GRADE_OPTIONS[grade - 1]?.value).toBe(grade);
});
