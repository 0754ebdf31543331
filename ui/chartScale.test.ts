/*
 * Checks axis ticks and label thinning with tables of inputs and exact results.
 */
import { chartTicks, getVisibleLabelIndexes } from './chartScale';

// For -120 to 260, a quarter of the range is 95, so the step becomes 100 and the ticks run from
// -200 to 300.
test.each([
  ['large amounts', [51010, 12400, 45909], [0, 20000, 40000, 60000]],
  ['small amounts', [3.2, 9.9], [0, 2.5, 5, 7.5, 10]],
  ['whole numbers, without fractions', [1, 3, 10], [0, 5, 10]],
  ['a maximum of 1', [1, 0], [0, 1]],
  ['zeros', [0, 0, 0], [0, 1]],
  ['no values', [], [0, 1]],
  ['negative values', [-120, 260], [-200, -100, 0, 100, 200, 300]],
  ['a value that is a multiple of the step', [400], [0, 100, 200, 300, 400]],
])('returns round ticks for %s', (_case, values, ticks) => expect(chartTicks(values)).toEqual(ticks));

// Twelve labels in five places give ceil(12 / 5) = 3, so every third index is kept, counting back
// from 11.
test.each([
  [3, 6, [0, 1, 2]],
  [12, 12, [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11]],
  [12, 7, [1, 3, 5, 7, 9, 11]],
  [12, 5, [2, 5, 8, 11]],
  [1, 0, [0]],
])('with %i labels and space for %i, always includes the last one', (count, max, places) =>
  expect(getVisibleLabelIndexes(count, max)).toEqual(places),
);
