import { StyleSheet, View } from 'react-native';
import { AppText } from './AppText';
import { Colors } from './colors';

export interface Fact {
  label: string;
  value: string;
  tone?: 'good' | 'warn';
}

interface FactRowProps extends Fact {
  /** Reduces the row's height. */
  dense?: boolean;
}

export const FactRow = ({ label, value, tone, dense }: FactRowProps) => (
  <View style={[styles.row, dense && styles.dense]}>
    <AppText selectable kind="note">
      {label}
    </AppText>
    <AppText selectable kind="rowTitle" style={[styles.value, tone && { color: valueColors[tone] }]}>
      {value}
    </AppText>
  </View>
);

const valueColors = { good: Colors.successLight, warn: Colors.warningLight };

const styles = StyleSheet.create({
  row: {
    minHeight: 52,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    // By default, React Native aligns wrapped lines to the top.
    alignContent: 'center',
    justifyContent: 'space-between',
    columnGap: 16,
    paddingVertical: 12,
  },
  dense: { minHeight: 40, paddingVertical: 8 },
  // Stays at the right even on its own line. Long words, such as an email address, can wrap.
  value: { flexShrink: 1, minWidth: 0, marginLeft: 'auto', textAlign: 'right' },
});
