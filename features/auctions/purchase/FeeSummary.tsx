import { StyleSheet, View } from 'react-native';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Words } from '@/ui/Words';

interface Item {
  label: string;
  figure: string;
  note?: string;
}

interface FeeSummaryProps {
  title: string;
  items: readonly Item[];
  total: Item;
  /** What is paid elsewhere. */
  remark?: string;
}

/** What a purchase costs, and what of it is due. */
export const FeeSummary = ({ title, items, total, remark }: FeeSummaryProps) => (
  <View style={styles.section}>
    <Words kind="section">{title}</Words>
    <Card padded style={styles.card}>
      {items.map(({ label, figure, note }) => (
        <View key={label} style={styles.item}>
          <View style={styles.line}>
            <Words kind="rowTitle" style={styles.label}>
              {label}
            </Words>
            <Words kind="figure">{figure}</Words>
          </View>
          {note ? <Words kind="note">{note}</Words> : null}
        </View>
      ))}
      <View style={[styles.line, styles.total]}>
        <Words kind="caption" style={styles.label}>
          {total.label}
        </Words>
        <Words kind="price">{total.figure}</Words>
      </View>
      {remark ? <Words kind="note">{remark}</Words> : null}
    </Card>
  </View>
);

const styles = StyleSheet.create({
  section: { gap: 12 },
  card: { gap: 12 },
  item: { gap: 4 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12 },
  label: { flexGrow: 1 },
  total: { paddingTop: 12, borderTopWidth: 1, borderTopColor: Colors.border },
});
