/*
 * Shows a card with one text about the market, worked out by `getMarketInsight` from the live
 * auctions it is given.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import type { LiveAuctionItem } from './liveAuctionItem';
import { getMarketInsight } from './liveRules';

/** Based on all live auctions, whatever the search and the filters are. */
export function MarketInsight({ live }: { live: readonly LiveAuctionItem[] }) {
  // Without an insight nothing is rendered, not even an empty card, so the caller can place this
  // component unconditionally.
  const insight = getMarketInsight(live);
  return insight ? (
    <Card padded style={styles.card}>
      <Ionicons name="bulb-outline" size={20} color={Colors.warningLight} />
      <View style={styles.texts}>
        <AppText kind="caption">MARKET INSIGHT</AppText>
        <AppText kind="note">{insight}</AppText>
      </View>
    </Card>
  ) : null;
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: 12 },
  texts: { flex: 1, gap: 4 },
});
