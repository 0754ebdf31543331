/*
 * Shows facts as a grid of boxes, each with a label above its value. The boxes get a minimum share
 * of the row and grow to fill it, so an incomplete last row leaves no hole. With large text, each
 * box takes a whole row.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { Radius } from '@/ui/tokens';
import { useLargeText } from '@/ui/useLargeText';
import { ListingText } from './cards/ListingText';

interface GridFact {
  /**
   * Also the React key, so labels must be unique within a grid.
   */
  label: string;
  value: string;
  tone?: keyof typeof textColors;
}

interface FactGridProps {
  facts: readonly GridFact[];
  perRow: 2 | 3;
}

export function FactGrid({ facts, perRow }: FactGridProps) {
  // The shares stay below 1/2 and 1/3 to leave room for the gaps: three boxes of 40% don't fit in
  // a row, so two remain and grow.
  const width = useLargeText() ? styles.whole : perRow === 2 ? styles.half : styles.third;
  return (
    <View style={styles.grid}>
      {facts.map(({ label, value, tone = 'plain' }) => (
        <View key={label} style={[styles.box, width]}>
          <ListingText kind="caption">{label}</ListingText>
          <ListingText kind="rowTitle" style={{ color: textColors[tone] }}>
            {value}
          </ListingText>
        </View>
      ))}
    </View>
  );
}

const textColors = { good: Colors.successLight, warn: Colors.warningLight, plain: Colors.textPrimary };

const styles = StyleSheet.create({
  // The background shows through the gaps, as lines between the boxes.
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 1,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.card,
    backgroundColor: Colors.border,
  },
  box: { flexGrow: 1, gap: 4, paddingHorizontal: 12, paddingVertical: 14, backgroundColor: Colors.bgCard },
  // The minimum width keeps long words on one line. On small phones, only two boxes then fit in a row.
  third: { flexBasis: '30%', minWidth: 104, paddingHorizontal: 10 },
  half: { flexBasis: '40%', paddingHorizontal: 16 },
  whole: { flexBasis: '100%' },
});
