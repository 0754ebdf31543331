/*
 * Explains to a bidder what a bid may cost and lead to. It has no state and reads only two facts
 * from `live`.
 */
import { StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import { PRICING } from '@/data/pricing';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { AppText } from '@/ui/AppText';

/**
 * The fee comes from the shared `PRICING` data and not from a text here. The paragraph about the
 * seller accepting the bid needs a bid that is still below the reserve: without bids there is no
 * offer, and once the reserve is met the paragraph disappears.
 */
export const BiddingNotes = ({ live: { hasBids, reserveMet } }: { live: LiveAuction }) => (
  <View style={styles.notes}>
    <View style={styles.fee}>
      <View style={styles.texts}>
        <AppText kind="caption">BUYER FEE</AppText>
        <AppText kind="note">
          Only payable if you win. Pay the vehicle seller directly after inspection and agreement.
        </AppText>
      </View>
      <AppText kind="figure">{formatPounds(PRICING.marketplace.auction.buyerFee)}</AppText>
    </View>
    {hasBids && !reserveMet ? (
      <AppText kind="note">
        The current highest bid is also an offer to the seller. They can accept it now, or keep the auction
        open while dealers continue bidding.
      </AppText>
    ) : null}
    <AppText kind="note">Choose an amount or enter your own, then tap Place Bid.</AppText>
  </View>
);

const styles = StyleSheet.create({
  notes: { gap: 12 },
  fee: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 4 },
});
