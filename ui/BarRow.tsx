/*
 * Shows a label and a value above a track that is filled in proportion to `share`. The value is
 * only displayed, so the caller has to keep it consistent with the share.
 */
import { type DimensionValue, StyleSheet, View } from 'react-native';
import { AppText } from './AppText';
import { Colors } from './colors';

interface BarRowProps {
  label: string;
  /** Such as "12 · 33%". */
  value: string;
  /** The filled part of the bar, from 0 to 1. */
  share: number;
}

/** A bar of a horizontal bar chart, or a progress bar. */
export function BarRow({ label, value, share }: BarRowProps) {
  // Keeps the fill within the track: 0.25 gives "25%", 1.4 gives "100%" and -0.2 gives "0%". `||
  // 0` catches NaN, which 0 divided by 0 yields and which `Math.min` and `Math.max` would pass on.
  const width: DimensionValue = `${Math.min(1, Math.max(0, share || 0)) * 100}%`;
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <AppText kind="rowTitle" style={styles.label}>
          {label}
        </AppText>
        <AppText kind="fact" style={styles.value}>
          {value}
        </AppText>
      </View>
      <View style={styles.track}>
        <View style={[styles.fill, { width }]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 6 },
  texts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  label: { flexGrow: 1, flexShrink: 1, flexBasis: 160 },
  value: { lineHeight: 20, color: Colors.textSecondary },
  track: { height: 8, overflow: 'hidden', borderRadius: 4, backgroundColor: Colors.bgSurface },
  fill: { height: 8, borderRadius: 4, backgroundColor: Colors.accent },
});
