import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLargeText } from './useLargeText';

interface MediaRowProps {
  /** `null` for a row without a picture. */
  picture: ReactNode;
  trailing?: ReactNode;
  children: ReactNode;
}

/** Text next to a picture, or below it with large text. */
export function MediaRow({ picture, trailing, children }: MediaRowProps) {
  const isStacked = useLargeText() && picture !== null;
  return isStacked ? (
    <View style={styles.stack}>
      <View style={[styles.row, styles.spread]}>
        {picture}
        {trailing}
      </View>
      {children}
    </View>
  ) : (
    <View style={styles.row}>
      {picture}
      <View style={styles.texts}>{children}</View>
      {trailing}
    </View>
  );
}

const styles = StyleSheet.create({
  stack: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  spread: { justifyContent: 'space-between' },
  texts: { flex: 1 },
});
