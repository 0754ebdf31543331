import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import type { Auction } from '@/data/auctions/auctionsApi';
import { getSellerAuctionStage } from '@/data/auctions/sellerAuctionStage';
import { Colors } from '@/ui/colors';
import { StateNote } from '@/ui/StateNote';
import { Words } from '@/ui/Words';
import { ConfirmFunds } from './ConfirmFunds';
import { nextSaleStep } from './sellingRules';
import { UploadProof } from './UploadProof';
import type { AuctionDesk } from './useAuctionDesk';

/** The seller's road from the hammer to the bonus. */
export function AfterSale({ auction, desk }: { auction: Auction; desk: AuctionDesk }) {
  const navigation = useNavigation();
  const { sellerBonusReleased, handoverSubmittedAt, handoverRejectedAt, handoverRejectionReason } = auction;
  const step = nextSaleStep(auction, desk.rights);
  const stage = getSellerAuctionStage(auction);
  const isPayoutMissing = desk.isPayoutMissing && stage !== 'BONUS_PAID';
  // Nothing is being processed where there is nowhere to send it.
  const isStuck = isPayoutMissing && stage === 'PAYOUT_PROCESSING' && !auction.stripePayoutError;
  const isRejected = handoverRejectedAt && !handoverSubmittedAt && !sellerBonusReleased;
  return (
    <View style={styles.parts}>
      {sellerBonusReleased ? null : (
        <View style={styles.bonus}>
          <Words kind="caption">YOUR BONUS</Words>
          <Words kind="figure" style={styles.amount}>
            £100
          </Words>
          <Words kind="caption">AFTER HANDOVER VERIFIED</Words>
        </View>
      )}
      {isPayoutMissing ? (
        <StateNote
          tone="waiting"
          icon="card-outline"
          text="Payout method not set up — connect a bank account in Settings to receive your £100 after approval."
          onPress={() => navigation.navigate('Settings', { section: 'payouts' })}
        />
      ) : null}
      {isRejected ? (
        <StateNote
          tone="waiting"
          icon="alert-circle-outline"
          text={`Proof needs correction: ${handoverRejectionReason || 'Please upload corrected handover evidence.'} Your sale and buyer fee are unchanged.`}
        />
      ) : null}
      {step.act === undefined && !isStuck ? <StateNote {...step} /> : null}
      {step.act === 'confirmFunds' ? <ConfirmFunds auction={auction} desk={desk} /> : null}
      {step.act === 'uploadProof' ? <UploadProof auction={auction} desk={desk} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  parts: { gap: 12 },
  bonus: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  amount: { color: Colors.successLight },
});
