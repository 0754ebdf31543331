import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors } from './colors';

/** From the right edge: what floats above the pages stands there. */
export const FLOATING_BUTTON_SPACE = 92;

interface FooterBarProps {
  /** That of the page, so that their edges meet. */
  margin?: number;
  /** It's so high, or stands so high, that what floats in the right corner would lie on it: it leaves that free. */
  avoidsFloatingButton?: boolean;
  children: ReactNode;
}

/** Pins the main action of a long page to its foot. Stands after the page's scroller. */
export function FooterBar({ margin = 20, avoidsFloatingButton = false, children }: FooterBarProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View
      style={[
        styles.bar,
        {
          paddingLeft: margin,
          paddingRight: avoidsFloatingButton ? FLOATING_BUTTON_SPACE : margin,
          paddingBottom: bottom + 12,
        },
      ]}
    >
      {children}
    </View>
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
