/*
 * Draws the initials of a name in a small square. It is hidden from screen readers, so whoever
 * places it must give the name as text as well.
 */
import { StyleSheet, View } from 'react-native';
import { getInitials } from '@/core/session/accountMapping';
import { Colors } from '@/ui/colors';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';

/** Stands in for a picture of somebody who has none. */
export const InitialsBadge = ({ name }: { name: string }) => (
  <View aria-hidden style={styles.badge}>
    <Words kind="rowTitle" maxFontSizeMultiplier={1.3}>
      {getInitials(name)}
    </Words>
  </View>
);

/**
 * The size is fixed, which is why the text may grow to 1.3 times at most.
 */
const styles = StyleSheet.create({
  badge: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.chip,
    backgroundColor: Colors.bgSurface,
  },
});
