/*
 * Confirms a received buyer fee and offers one way onwards. `isAuction` picks both the text and
 * the button, and the two must agree: with an auction, the user is told to arrange the handover
 * from the won auctions and the button opens `BuyerBids`; otherwise the seller gets in touch and
 * the button opens `Tabs`. The amount is the constant `BUYER_FEE`, not a figure from the payment
 * itself.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { formatPounds } from '@/core/formats';
import { BUYER_FEE } from '@/data/auctions/buyerFee';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { FormScrollView } from '@/ui/FormScrollView';
import { RoundIcon } from '@/ui/RoundIcon';

interface PaymentSuccessPageProps {
  /**
   * Follows the fee on the same line, for example "£125 · Vehicle".
   */
  title: string;
  /** Whether the route has an auction id. */
  isAuction: boolean;
}

export function PaymentSuccessPage({ title, isAuction }: PaymentSuccessPageProps) {
  const navigation = useNavigation();
  // This page has no `PurchaseHeader`, so it must keep its content clear of the status bar itself.
  const { top } = useSafeAreaInsets();
  const paddingBottom = usePageBottomPadding();
  return (
    <FormScrollView contentContainerStyle={[styles.content, { paddingTop: top + 24, paddingBottom }]}>
      <RoundIcon icon="checkmark" tone="good" size={104} />
      <AppText kind="pageTitle" style={styles.centred}>
        Payment successful
      </AppText>
      <AppText kind="rowTitle" style={styles.centred}>{`${formatPounds(BUYER_FEE)} · ${title}`}</AppText>
      <AppText style={styles.centred}>
        {isAuction
          ? 'Your payment has been received. Next, arrange handover with the seller from your won auctions.'
          : 'Your payment has been received. The seller will be in touch to arrange handover.'}
      </AppText>
      {isAuction ? (
        <Button fullWidth label="VIEW MY AUCTIONS" onPress={() => navigation.navigate('BuyerBids')} />
      ) : (
        <Button fullWidth label="BACK TO HOME" onPress={() => navigation.navigate('Tabs')} />
      )}
    </FormScrollView>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16, paddingHorizontal: 24 },
  centred: { textAlign: 'center' },
});
