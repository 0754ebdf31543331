import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors } from './colors';
import { pageColumn } from './pageColumn';

/** The space at the right edge that the floating assistant button needs. */
export const FLOATING_BUTTON_SPACE = 92;

interface FooterBarProps {
  margin?: number;
  /** Leaves space at the right, because the floating assistant button would cover part of a high bar. */
  avoidsFloatingButton?: boolean;
  children: ReactNode;
}

/** A bar for the main buttons of a page. Place it after the page's `ScrollView`. */
export function FooterBar({ margin = 20, avoidsFloatingButton = false, children }: FooterBarProps) {
  const { bottom } = useSafeAreaInsets();
  const paddingRight = avoidsFloatingButton ? FLOATING_BUTTON_SPACE : margin;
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
