import { StyleSheet, useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** The least height of one item, which grows with the person's text size. */
export function getBottomTabItemHeight(fontScale: number): number {
  if (fontScale >= 1.6) return 76;
  return fontScale >= 1.3 ? 64 : 48;
}

/** How much of the screen's bottom the bar covers. */
export const getBottomTabBarHeight = (fontScale: number, bottomInset = 0): number =>
  getBottomTabItemHeight(fontScale) + 16 + Math.max(bottomInset, 0);

/** The bottom padding with which a scrolling screen's last content clears the bar. */
export function useTabBarClearance(extra = 16): number {
  const { fontScale } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  return getBottomTabBarHeight(fontScale, bottom) + extra;
}

/** The bottom padding of a page: its last row can be scrolled from under the assistant's button. */
export function usePageBottomPadding(hasPinnedAction = false): number {
  const clearance = useTabBarClearance(120);
  return hasPinnedAction ? 120 : clearance;
}

/** Settings show one column where two would squeeze their texts. */
export const useSingleColumnSettings = (width: number, fontScale: number): boolean =>
  width < 360 || fontScale >= 1.5;

export const Layout = StyleSheet.create({
  /** Keeps a horizontal scroller at its own height inside a column. */
  hScroll: { flexGrow: 0, flexShrink: 0 },
});
