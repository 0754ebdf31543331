/*
 * Shows a won auction whose buyer fee is still due: the win, the hammer price, the time left, the
 * amounts and a fixed footer with the pay button. The permissions, the deadline and the state of
 * the payment are combined into one button description, which is handed to the pay button together
 * with the payment. The page starts no payment itself and only passes the payment object on.
 */
import { StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import { useLatestPassedTime } from '@/core/useNow';
import { BUYER_FEE } from '@/data/auctions/buyerFee';
import { useDealershipPermissions } from '@/navigation/gates/useDealershipPermissions';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { FooterBar } from '@/ui/FooterBar';
import { FormScrollView } from '@/ui/FormScrollView';
import { RoundIcon } from '@/ui/RoundIcon';
import { getPayButton, type Win } from './auctionCompleteRules';
import { Confetti } from './Confetti';
import { FeeSummary } from './FeeSummary';
import { HammerPrice } from './HammerPrice';
import { PayButton } from './PayButton';
import { PaymentTimer } from './PaymentTimer';
import { PurchaseHeader } from './PurchaseHeader';
import { SecurePaymentNote } from './SecurePaymentNote';
import type { FeePayment } from './useFeePayment';

interface FeeDuePageProps {
  win: Win;
  /**
   * May be missing, so the code below must cope without a date.
   */
  deadline: string | null | undefined;
  payment: FeePayment;
  /** For dealership members, missing until the permission `MANAGE_OFFERS` is confirmed. */
  onCancelSale?: () => void;
}

export function FeeDuePage({ win, deadline, payment, onCancelSale }: FeeDuePageProps) {
  const { mayPayFee, isChecking } = useDealershipPermissions();
  // A result above 0 means that the deadline has passed.
  const isPastDeadline = useLatestPassedTime([Date.parse(deadline ?? '')]) > 0;
  // `isChecking` is passed separately from `mayPay`, so that a role still being looked up can be
  // told apart from one that may not pay. After the deadline, an unstarted payment gives true &&
  // true and counts as late; a started one gives true && false and doesn't.
  const button = getPayButton({
    isChecking,
    mayPay: mayPayFee,
    isAwaitingConfirmation: payment.isAwaitingConfirmation,
    // A payment that was started in time can still be checked after the deadline.
    isPastDeadline: isPastDeadline && !payment.isStarted,
  });
  // The same text goes into the summary row and the remark below the total, so the two can't
  // differ.
  const hammerPrice = formatPounds(win.hammerPrice);
  // Used for both the fee row and the total: the hammer price is listed but not added, as it isn't
  // collected here. The split of £100 and £25 in the row's note is fixed text and doesn't follow
  // `BUYER_FEE`, so change them together.
  const fee = formatPounds(BUYER_FEE);
  return (
    <>
      <PurchaseHeader title="AUCTION COMPLETE" />
      {/* Some browsers only scroll an element with the keyboard if it's focusable. */}
      <FormScrollView tabIndex={0} style={styles.scroller} contentContainerStyle={styles.content}>
        <View style={styles.win}>
          <RoundIcon icon="trophy" tone="waiting" />
          <AppText kind="caption" style={styles.won}>
            YOU WON THE AUCTION
          </AppText>
          <AppText kind="pageTitle" aria-level={2} numberOfLines={2} style={styles.title}>
            {win.title}
          </AppText>
        </View>
        <HammerPrice price={win.hammerPrice} facts={win.facts} />
        <PaymentTimer deadline={deadline} />
        <FeeSummary
          title="ORDER SUMMARY"
          items={[
            { label: 'Hammer price', figure: hammerPrice },
            { label: 'Buyer fee', note: '£100 released to seller + £25 platform fee', figure: fee },
          ]}
          total={{ label: 'FEE DUE NOW', figure: fee }}
          remark={`The hammer price of ${hammerPrice} is settled directly with the seller at handover.`}
        />
        <SecurePaymentNote />
        <FeeTerms mayPay={mayPayFee} onCancelSale={onCancelSale} />
      </FormScrollView>
      <FooterBar>
        <PayButton payment={payment} {...button} />
      </FooterBar>
      <Confetti />
    </>
  );
}

/**
 * The cancellation button depends only on its callback, not on the right to pay, so a member who
 * may not pay can still be offered it. The right to pay selects just the text below: the refund
 * terms, or who in the dealership can pay.
 */
const FeeTerms = ({ mayPay, onCancelSale }: { mayPay: boolean; onCancelSale?: () => void }) => (
  <>
    {onCancelSale ? (
      <Button
        fullWidth
        size="sm"
        variant="ghost"
        label="Need to cancel this win? Request cancellation"
        onPress={onCancelSale}
      />
    ) : null}
    <AppText kind="fact">
      {mayPay
        ? 'Buyer fee is paid securely via Stripe. Handover-proof denial normally refunds £100 and retains the £25 platform fee. A qualifying Velostra inspection refusal or approved seller/vehicle-fault cancellation refunds the full £125.'
        : 'This win belongs to the dealership. Fee payment is restricted to the Owner, Admin or Finance Manager.'}
    </AppText>
  </>
);

/**
 * `paddingBottom` overrides the general padding of 20 at the lower edge, so the last text can be
 * scrolled well clear of the bottom.
 */
const styles = StyleSheet.create({
  scroller: { flex: 1 },
  content: { gap: 20, padding: 20, paddingBottom: 120 },
  win: { alignItems: 'center', gap: 8 },
  won: { color: Colors.warningLight },
  title: { textAlign: 'center' },
});
