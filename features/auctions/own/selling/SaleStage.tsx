/*
 * Shows the seller's current stage of a sale as a label with a hint below it, and renders nothing
 * if no stage applies, so a parent can include it without checking first.
 */
import { StyleSheet, View } from 'react-native';
import type { Auction } from '@/data/auctions/auctionsApi';
import {
  getSellerAuctionStage,
  getSellerStageHint,
  getSellerStageLabel,
} from '@/data/auctions/sellerAuctionStage';
import { AppText } from '@/ui/AppText';

export function SaleStage({ auction }: { auction: Auction }) {
  const stage = getSellerAuctionStage(auction);
  if (stage === 'NOT_APPLICABLE') return null;
  return (
    <View style={styles.stage}>
      <AppText kind="rowTitle">{getSellerStageLabel(stage)}</AppText>
      <AppText kind="note">{getSellerStageHint(stage)}</AppText>
    </View>
  );
}

const styles = StyleSheet.create({ stage: { gap: 4 } });
