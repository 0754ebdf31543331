/*
 * Lays out a titled card of amounts with a separate total and an optional remark. It does no
 * arithmetic: figures arrive as finished text, so the caller must make sure that the total fits
 * the items.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';

/**
 * Also the type of the total, but a `note` given there isn't shown.
 */
interface Item {
  label: string;
  figure: string;
  note?: string;
}

interface FeeSummaryProps {
  title: string;
  items: readonly Item[];
  total: Item;
  /** Shown below the total. */
  remark?: string;
}

/**
 * Each label doubles as the React key, so labels must be unique within `items`.
 */
export const FeeSummary = ({ title, items, total, remark }: FeeSummaryProps) => (
  <View style={styles.section}>
    <AppText kind="section">{title}</AppText>
    <Card padded style={styles.card}>
      {items.map(({ label, figure, note }) => (
        <View key={label} style={styles.item}>
          <View style={styles.row}>
            <AppText kind="rowTitle" style={styles.label}>
              {label}
            </AppText>
            <AppText kind="figure">{figure}</AppText>
          </View>
          {note ? <AppText kind="note">{note}</AppText> : null}
        </View>
      ))}
      <View style={[styles.row, styles.total]}>
        <AppText kind="caption" style={styles.label}>
          {total.label}
        </AppText>
        <AppText kind="price">{total.figure}</AppText>
      </View>
      {remark ? <AppText kind="note">{remark}</AppText> : null}
    </Card>
  </View>
);

/**
 * The growing label pushes the figure to the far end, and wrapping lets a figure that doesn't fit
 * move to the next line.
 */
const styles = StyleSheet.create({
  section: { gap: 12 },
  card: { gap: 12 },
  item: { gap: 4 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12 },
  label: { flexGrow: 1 },
  total: { paddingTop: 12, borderTopWidth: 1, borderTopColor: Colors.border },
});
