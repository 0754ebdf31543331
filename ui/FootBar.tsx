import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors } from './colors';

interface FootBarProps {
  /** That of the page, so that their edges meet. */
  margin?: number;
  children: ReactNode;
}

/** Pins the main action of a long page to its foot. Stands after the page's scroller. */
export function FootBar({ margin = 20, children }: FootBarProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { paddingHorizontal: margin, paddingBottom: bottom + 12 }]}>{children}</View>
  );
}

const styles = StyleSheet.create({
  bar: {
    gap: 8,
    paddingTop: 12,
    borderTopWidth: 1,
    borderTopColor: Colors.border,
    backgroundColor: Colors.bgElevated,
  },
});
