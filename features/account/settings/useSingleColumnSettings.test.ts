/*
 * Checks both limits at their edges: a width of 360 still allows more columns, while a font scale
 * of 1.5 doesn't.
 */
import { useSingleColumnSettings } from './useSingleColumnSettings';

test.each([
  [359, 1, true],
  [360, 1.49, false],
  [360, 1.5, true],
])('settings with width %p at font scale %p have one column: %p', (width, fontScale, isSingle) => {
  expect(useSingleColumnSettings(width, fontScale)).toBe(isSingle);
});
