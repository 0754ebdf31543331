/*
 * Checks the right margin that keeps pinned elements clear of the floating button.
 */
import { renderHook } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import { useFloatingButtonMargin } from './FooterBar';

afterEach(() => jest.restoreAllMocks());

// The page is at most 1024 wide. At 1100, 38 remain on each side, and 92 − 38 = 54. At 1440, 208
// remain, so the margin of 20 wins.
test.each([
  ['which covers the page’s edge', 390, 92],
  ['which is partly beside the page', 1100, 54],
  ['which is beside the page', 1440, 20],
])('leaves space for the floating button, %s in a window %i wide', (_, width, expected) => {
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height: 900, scale: 1, fontScale: 1 });
  expect(renderHook(() => useFloatingButtonMargin(20)).result.current).toBe(expected);
});
