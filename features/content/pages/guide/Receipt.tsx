import { StyleSheet, View } from 'react-native';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Words } from '@/ui/Words';
import { GUIDE_CONTENT } from './guideContent';

const { RECEIPTS } = GUIDE_CONTENT.marketplace;

interface LineProps {
  name: string;
  figure: string;
  note?: string;
  isTotal?: boolean;
}

const Line = ({ name, figure, note, isTotal = false }: LineProps) => (
  <View style={[styles.line, isTotal && styles.total]}>
    <View style={styles.texts}>
      <Words kind="rowTitle">{name}</Words>
      {note ? <Words kind="fact">{note}</Words> : null}
    </View>
    <Words kind="figure" style={isTotal && styles.sum}>
      {figure}
    </Words>
  </View>
);

/** What a sale at auction comes to for one of its two sides, by an example. */
export function Receipt({ kind }: { kind: keyof typeof RECEIPTS }) {
  const { label, rows, total } = RECEIPTS[kind];
  return (
    <Card padded style={styles.receipt}>
      <Words kind="caption">{label}</Words>
      {rows.map(({ k, v, note }) => (
        <Line key={k} name={k} figure={v} note={note} />
      ))}
      <Line isTotal name={total.k} figure={total.v} />
      <Words kind="note">
        Example figures only: not live bids, a confirmed valuation, or a guarantee of sale proceeds.
      </Words>
    </Card>
  );
}

const styles = StyleSheet.create({
  receipt: { gap: 14 },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  total: { paddingTop: 14, borderTopWidth: 1, borderTopColor: Colors.border },
  texts: { flex: 1, gap: 2 },
  sum: { color: Colors.errorLight },
});
