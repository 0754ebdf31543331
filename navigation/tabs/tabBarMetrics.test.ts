/*
 * Checks the bar's height on both sides of the 1.3 step and with a negative inset, which counts as
 * zero.
 */
import { getBottomTabBarHeight } from './tabBarMetrics';

test.each([
  [1, 0, 64],
  [1, -20, 64],
  [1.29, 34, 98],
  [1.3, 34, 114],
  [1.6, 0, 92],
])('at font scale %p with a bottom inset of %p, the tab bar has height %p', (fontScale, inset, height) => {
  expect(getBottomTabBarHeight(fontScale, inset)).toBe(height);
});
