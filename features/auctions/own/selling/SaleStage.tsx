import { StyleSheet, View } from 'react-native';
import type { Auction } from '@/data/auctions/auctionsApi';
import {
  getSellerAuctionStage,
  getSellerStageHint,
  getSellerStageLabel,
} from '@/data/auctions/sellerAuctionStage';
import { Words } from '@/ui/Words';

/** How far the sale has come, and what that means for the seller. Nothing without a sale. */
export function SaleStage({ auction }: { auction: Auction }) {
  const stage = getSellerAuctionStage(auction);
  if (stage === 'NOT_APPLICABLE') return null;
  return (
    <View style={styles.stage}>
      <Words kind="rowTitle">{getSellerStageLabel(stage)}</Words>
      <Words kind="note">{getSellerStageHint(stage)}</Words>
    </View>
  );
}

const styles = StyleSheet.create({ stage: { gap: 4 } });
