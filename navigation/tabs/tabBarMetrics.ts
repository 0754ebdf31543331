import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

export function getBottomTabItemHeight(fontScale: number): number {
  if (fontScale >= 1.6) return 76;
  return fontScale >= 1.3 ? 64 : 48;
}

export const getBottomTabBarHeight = (fontScale: number, bottomInset = 0): number =>
  getBottomTabItemHeight(fontScale) + 16 + Math.max(bottomInset, 0);

/** Returns the bottom padding that keeps the end of a scrolling screen above the tab bar. */
export function useTabBarClearance(extra = 16): number {
  const { fontScale } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  return getBottomTabBarHeight(fontScale, bottom) + extra;
}

/** Returns the bottom padding with which a page's last row can be scrolled clear of the floating assistant button. */
export function usePageBottomPadding(hasPinnedAction = false): number {
  const clearance = useTabBarClearance(120);
  return hasPinnedAction ? 120 : clearance;
}
