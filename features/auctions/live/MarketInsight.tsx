import { StyleSheet, View } from 'react-native';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Words } from '@/ui/Words';
import type { LiveAuctionItem } from './liveAuctionItem';
import { marketInsight } from './liveRules';

/** What dealers pay most for at the moment, whatever the viewer looks for. */
export function MarketInsight({ live }: { live: readonly LiveAuctionItem[] }) {
  const insight = marketInsight(live);
  return insight ? (
    <Card padded style={styles.card}>
      <Ionicons name="bulb-outline" size={20} color={Colors.warningLight} />
      <View style={styles.texts}>
        <Words kind="caption">MARKET INSIGHT</Words>
        <Words kind="note">{insight}</Words>
      </View>
    </Card>
  ) : null;
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: 12 },
  texts: { flex: 1, gap: 4 },
});
