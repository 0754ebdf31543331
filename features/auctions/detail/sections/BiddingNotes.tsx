import { StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import { PRICING } from '@/data/pricing';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { Words } from '@/ui/Words';

/** What a dealer should know before the first bid. */
export const BiddingNotes = ({ live: { hasBids, reserveMet } }: { live: LiveAuction }) => (
  <View style={styles.notes}>
    <View style={styles.fee}>
      <View style={styles.texts}>
        <Words kind="caption">BUYER FEE</Words>
        <Words kind="note">
          Only payable if you win. Pay the vehicle seller directly after inspection and agreement.
        </Words>
      </View>
      <Words kind="figure">{formatPounds(PRICING.marketplace.auction.buyerFee)}</Words>
    </View>
    {hasBids && !reserveMet ? (
      <Words kind="note">
        The current highest bid is also an offer to the seller. They can accept it now, or keep the auction
        open while dealers continue bidding.
      </Words>
    ) : null}
    <Words kind="note">Choose an amount or enter your own, then tap Place Bid.</Words>
  </View>
);

const styles = StyleSheet.create({
  notes: { gap: 12 },
  fee: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 4 },
});
