/*
 * Shows a pill that floats over the page to announce that the auction was extended. It has no
 * timer or state, so the parent decides how long it stays mounted.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Elevation, Radius } from '@/ui/tokens';

export function ExtensionToast() {
  // The offset is added to the safe area: an inset of 47 puts the pill at 131.
  const { top } = useSafeAreaInsets();
  return (
    <View role="status" aria-live="polite" style={[styles.toast, { top: top + 84 }]}>
      <Ionicons name="flash" size={16} color={Colors.vehicleImportInk} />
      <AppText kind="rowTitle" style={styles.text}>
        Anti-Snipe — Auction extended 3 min!
      </AppText>
    </View>
  );
}

/**
 * `pointerEvents: 'none'` lets touches reach whatever lies beneath the pill.
 */
const styles = StyleSheet.create({
  toast: {
    ...Elevation.card,
    position: 'absolute',
    alignSelf: 'center',
    maxWidth: '92%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderRadius: Radius.pill,
    backgroundColor: Colors.plateYellow,
    pointerEvents: 'none',
  },
  text: { flexShrink: 1, color: Colors.vehicleImportInk },
});
