import { chartTicks, getVisibleLabelIndexes } from './chartScale';

test.each([
  ['sums', [51010, 12400, 45909], [0, 20000, 40000, 60000]],
  ['small sums', [3.2, 9.9], [0, 2.5, 5, 7.5, 10]],
  ['cars sold, of which there are no halves', [1, 3, 10], [0, 5, 10]],
  ['one car', [1, 0], [0, 1]],
  ['nothing', [0, 0, 0], [0, 1]],
  ['no months', [], [0, 1]],
  ['a loss', [-120, 260], [-200, -100, 0, 100, 200, 300]],
  ['exact steps', [400], [0, 100, 200, 300, 400]],
])('%s have round figures beside them', (_case, values, ticks) => expect(chartTicks(values)).toEqual(ticks));

test.each([
  [3, 6, [0, 1, 2]],
  [12, 12, [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11]],
  [12, 7, [1, 3, 5, 7, 9, 11]],
  [12, 5, [2, 5, 8, 11]],
  [1, 0, [0]],
])('of %i labels with room for %i, these show', (count, max, places) =>
  expect(getVisibleLabelIndexes(count, max)).toEqual(places),
);
