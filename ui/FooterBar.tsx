import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors } from './colors';
import { pageColumn, useSpaceBesidePage } from './pageColumn';

/** The space at the window's right edge that the floating assistant button needs. */
const FLOATING_BUTTON_SPACE = 92;

/** Returns the space that a pinned element needs at its right to stay clear of the floating assistant button. */
export function useFloatingButtonMargin(margin: number): number {
  return Math.max(margin, FLOATING_BUTTON_SPACE - useSpaceBesidePage());
}

interface FooterBarProps {
  margin?: number;
  /** Leaves space at the right, because the floating assistant button would cover part of a high bar. */
  avoidsFloatingButton?: boolean;
  children: ReactNode;
}

/** A bar for the main buttons of a page. Pass it as `pinnedFooter`, or place it after your own `ScrollView`. */
export function FooterBar({ margin = 20, avoidsFloatingButton = false, children }: FooterBarProps) {
  const { bottom } = useSafeAreaInsets();
  const floatingButtonMargin = useFloatingButtonMargin(margin);
  const paddingRight = avoidsFloatingButton ? floatingButtonMargin : margin;
  return (
    <View style={[styles.bar, { paddingBottom: bottom + 12 }]}>
      <View style={[pageColumn, styles.content, { paddingLeft: margin, paddingRight }]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    paddingTop: 12,
    borderTopWidth: 1,
    borderTopColor: Colors.border,
    backgroundColor: Colors.bgElevated,
  },
  content: { gap: 8 },
});
