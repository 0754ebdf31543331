import { StyleSheet, View } from 'react-native';
import { ListingText } from '@/features/vehicle/offered/cards/ListingText';
import { Colors } from '@/ui/colors';

export interface Fact {
  label: string;
  value: string;
  tone?: 'good' | 'warn';
}

interface FactRowProps extends Fact {
  /** For a long table that people skim. */
  dense?: boolean;
}

/** One fact of a vehicle in a card of rows. */
export const FactRow = ({ label, value, tone, dense }: FactRowProps) => (
  <View style={[styles.row, dense && styles.dense]}>
    <ListingText kind="note">{label}</ListingText>
    <ListingText kind="rowTitle" style={[styles.value, tone && { color: inks[tone] }]}>
      {value}
    </ListingText>
  </View>
);

const inks = { good: Colors.successLight, warn: Colors.warningLight };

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
  value: { flexShrink: 1, textAlign: 'right' },
});
