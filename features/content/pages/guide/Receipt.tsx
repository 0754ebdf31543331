/*
 * Shows a sample bill for one side of an auction sale, with its rows followed by a total. The
 * figures are finished strings from the guide's content, and nothing is added up here.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { GUIDE_CONTENT } from './guideContent';

const { RECEIPTS } = GUIDE_CONTENT.marketplace;

interface ReceiptRowProps {
  name: string;
  figure: string;
  /**
   * The total is drawn without one.
   */
  note?: string;
  isTotal?: boolean;
}

/**
 * For an ordinary row the style conditions give false, which React Native ignores, so one
 * component serves both kinds of row.
 */
const ReceiptRow = ({ name, figure, note, isTotal = false }: ReceiptRowProps) => (
  <View style={[styles.line, isTotal && styles.total]}>
    <View style={styles.texts}>
      <AppText kind="rowTitle">{name}</AppText>
      {note ? <AppText kind="fact">{note}</AppText> : null}
    </View>
    <AppText kind="figure" style={isTotal && styles.sum}>
      {figure}
    </AppText>
  </View>
);

/**
 * The accepted kinds come from the content itself, so another receipt added there can be used here
 * without a change. Row names serve as keys and must differ within a receipt.
 */
export function Receipt({ kind }: { kind: keyof typeof RECEIPTS }) {
  const { label, rows, total } = RECEIPTS[kind];
  return (
    <Card padded style={styles.receipt}>
      <AppText kind="caption">{label}</AppText>
      {rows.map(({ k, v, note }) => (
        <ReceiptRow key={k} name={k} figure={v} note={note} />
      ))}
      <ReceiptRow isTotal name={total.k} figure={total.v} />
      <AppText kind="note">
        Example figures only: not live bids, a confirmed valuation, or a guarantee of sale proceeds.
      </AppText>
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
