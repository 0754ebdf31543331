/*
 * Shows what the seller has to do or wait for once a vehicle is sold. The auction and the
 * permissions determine one next step, which appears either as a status note or as the form for
 * its action. Separate notes about a missing payout method and rejected proof can appear above it,
 * and the bonus banner stays until the bonus is released.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import type { Auction } from '@/data/auctions/auctionsApi';
import { getSellerAuctionStage } from '@/data/auctions/sellerAuctionStage';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { StatusNote } from '@/ui/StatusNote';
import { ConfirmFunds } from './ConfirmFunds';
import { getNextSaleStep } from './sellingRules';
import { UploadProof } from './UploadProof';
import type { AuctionActions } from './useAuctionActions';

/** Shows the seller's next step after a sale, and the state of the bonus. */
export function AfterSale({ auction, actions }: { auction: Auction; actions: AuctionActions }) {
  const navigation = useNavigation();
  const { sellerBonusReleased, handoverSubmittedAt, handoverRejectedAt, handoverRejectionReason } = auction;
  // A step without an action is spread straight into `StatusNote`, so its remaining fields must
  // match that component's props.
  const step = getNextSaleStep(auction, actions.permissions);
  const stage = getSellerAuctionStage(auction);
  // Once the bonus is paid, the missing payout method no longer matters for this sale. Before
  // that, the reminder shows at every stage, but it replaces the step's own note only during
  // `PAYOUT_PROCESSING`. If there is a `stripePayoutError`, both notes are shown.
  const isPayoutMissing = actions.isPayoutMissing && stage !== 'BONUS_PAID';
  // Without a payout method, the bonus isn't being processed. Hide the text "£100 bonus processing".
  const isPayoutBlocked = isPayoutMissing && stage === 'PAYOUT_PROCESSING' && !auction.stripePayoutError;
  // The rejection counts only until new proof is submitted. With `handoverRejectedAt` set and
  // `handoverSubmittedAt` empty the note shows, and it goes away as soon as a submission time is
  // set again, even if the old rejection time remains.
  const isRejected = handoverRejectedAt && !handoverSubmittedAt && !sellerBonusReleased;
  return (
    <View style={styles.parts}>
      {sellerBonusReleased ? null : (
        <View style={styles.bonus}>
          <AppText kind="caption">YOUR BONUS</AppText>
          <AppText kind="figure" style={styles.amount}>
            £100
          </AppText>
          <AppText kind="caption">AFTER HANDOVER VERIFIED</AppText>
        </View>
      )}
      {isPayoutMissing ? (
        <StatusNote
          tone="waiting"
          icon="card-outline"
          text="Payout method not set up — connect a bank account in Settings to receive your £100 after approval."
          onPress={() => navigation.navigate('Settings', { section: 'payouts' })}
        />
      ) : null}
      {isRejected ? (
        <StatusNote
          tone="waiting"
          icon="alert-circle-outline"
          text={`Proof needs correction: ${handoverRejectionReason || 'Please upload corrected handover evidence.'} Your sale and buyer fee are unchanged.`}
        />
      ) : null}
      {step.action === undefined && !isPayoutBlocked ? <StatusNote {...step} /> : null}
      {step.action === 'confirmFunds' ? <ConfirmFunds auction={auction} actions={actions} /> : null}
      {step.action === 'uploadProof' ? <UploadProof auction={auction} actions={actions} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  parts: { gap: 12 },
  bonus: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  amount: { color: Colors.successLight },
});
