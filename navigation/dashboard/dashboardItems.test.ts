/*
 * Checks card widths, rounded down: 390 wide gives 167, but 350 with larger text.
 */
import { getDashboardCardWidth } from './dashboardItems';

test.each([
  [390, 1, 167],
  [359, 1, 319],
  [390, 1.3, 350],
  [1281, 1, 317],
])('in a window of width %i with font scale %f, a card has width %i', (width, fontScale, expected) => {
  expect(Math.floor(getDashboardCardWidth(width, fontScale))).toBe(expected);
});
