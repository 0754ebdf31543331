import { StyleSheet, View } from 'react-native';
import { AppText } from './AppText';
import { Colors } from './colors';

export interface Fact {
  label: string;
  value: string;
  tone?: 'good' | 'warn';
}

interface FactRowProps extends Fact {
  /** For a long table that people skim. */
  dense?: boolean;
}

/** One fact in a table or a card of rows. People may want to copy it. */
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
    // On phones, lines of a row that may wrap stand at its top.
    alignContent: 'center',
    justifyContent: 'space-between',
    columnGap: 16,
    paddingVertical: 12,
  },
  dense: { minHeight: 40, paddingVertical: 8 },
  // At the right, also on a line of its own. A long address without a gap breaks where it must.
  value: { flexShrink: 1, minWidth: 0, marginLeft: 'auto', textAlign: 'right' },
});
