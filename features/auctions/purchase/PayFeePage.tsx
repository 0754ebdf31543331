/*
 * Asks the winner to pay the buyer fee, showing the vehicle, a breakdown with a single item and a
 * footer button. One flag of the payment switches the page between paying and confirming a payment
 * already submitted. Both modes use the same `pay` function through the button, so telling a new
 * payment from a check is left to the payment object.
 */
import { StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import { BUYER_FEE } from '@/data/auctions/buyerFee';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { FooterBar } from '@/ui/FooterBar';
import { FormScrollView } from '@/ui/FormScrollView';
import { Ionicons } from '@/ui/icons';
import { StatusNote } from '@/ui/StatusNote';
import { FeeSummary } from './FeeSummary';
import { PayButton } from './PayButton';
import { PurchaseHeader } from './PurchaseHeader';
import { SecurePaymentNote } from './SecurePaymentNote';
import type { FeePayment } from './useFeePayment';
import { VehiclePhoto } from './VehiclePhoto';

interface PayFeePageProps {
  title: string;
  image?: string;
  /**
   * If missing or empty, its line is left out, with no placeholder.
   */
  sellerName?: string;
  /**
   * Owned by the caller; this page only reads its flag and hands it to the button.
   */
  payment: FeePayment;
}

export function PayFeePage({ title, image, sellerName, payment }: PayFeePageProps) {
  // Formatted once for the item, the total and the button label, so the amount on the button
  // matches the breakdown. The £100 in the item's note is fixed text and doesn't follow
  // `BUYER_FEE`.
  const fee = formatPounds(BUYER_FEE);
  // `isAwaitingConfirmation` controls both the warning at the top and the button label. They must
  // change together: the warning tells the buyer not to pay again and points to the button, which
  // would otherwise still offer to pay the fee. No `disabled` is passed to the button, so here
  // only a busy payment blocks it.
  return (
    <>
      <PurchaseHeader eyebrow="AUCTION WON" title="Pay auction fee" />
      <FormScrollView style={styles.scroller} contentContainerStyle={styles.content}>
        {payment.isAwaitingConfirmation ? (
          <StatusNote
            tone="waiting"
            icon="time-outline"
            text="Your card payment was submitted. Do not pay again — confirm the same payment status below."
          />
        ) : null}
        <Card>
          <VehiclePhoto uri={image} />
          <View style={styles.texts}>
            <View style={styles.won}>
              <Ionicons name="trophy" size={16} color={Colors.warning} />
              <AppText kind="fact" style={styles.wonText}>
                You won this auction
              </AppText>
            </View>
            <AppText kind="cardTitle" numberOfLines={2}>
              {title}
            </AppText>
            {sellerName ? <AppText kind="fact">{sellerName}</AppText> : null}
          </View>
        </Card>
        <FeeSummary
          title="FEE BREAKDOWN"
          items={[
            {
              label: 'Auction buyer fee',
              note: 'Unlocks chat with the seller and releases the £100 seller payout on handover approval. The winning bid is paid to the seller directly out-of-band.',
              figure: fee,
            },
          ]}
          total={{ label: 'TOTAL PAYABLE', figure: fee }}
        />
        <SecurePaymentNote />
        <AppText kind="fact" style={styles.centred}>
          Payment is processed securely via Stripe. The seller will be notified to arrange handover once
          payment is received.
        </AppText>
      </FormScrollView>
      <FooterBar>
        <PayButton
          payment={payment}
          label={payment.isAwaitingConfirmation ? 'CONFIRM PAYMENT STATUS' : `PAY FEE · ${fee}`}
        />
      </FooterBar>
    </>
  );
}

/**
 * The scroll view takes the height that the header and footer leave. Its larger bottom padding
 * lets the closing text scroll clear of the lower edge.
 */
const styles = StyleSheet.create({
  scroller: { flex: 1 },
  content: { gap: 20, padding: 20, paddingBottom: 120 },
  texts: { gap: 4, padding: 16 },
  won: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  wonText: { flex: 1, color: Colors.warningLight },
  centred: { textAlign: 'center' },
});
