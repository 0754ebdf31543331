/*
 * Checks both sides of each width limit, the switch to one column for large text, and a shorter
 * last row.
 */
import { carColumns, splitIntoRows } from './columnRules';

test.each([
  [639, 1, 1],
  [640, 1, 2],
  [1023, 1, 2],
  [1024, 1, 3],
  [1024, 1.3, 1],
])('a window of %i points with text of scale %f has %i columns', (width, fontScale, columns) => {
  expect(carColumns(width, fontScale)).toBe(columns);
});

test('the last row may have fewer items', () =>
  expect(splitIntoRows([1, 2, 3, 4, 5], 3)).toEqual([
    [1, 2, 3],
    [4, 5],
  ]));
