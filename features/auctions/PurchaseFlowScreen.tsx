/*
 * Splits purchases in two: a commission is paid in the app through the shared fee payment hook,
 * and anything else leads to a page about paying the seller. The fee page keeps no payment state
 * of its own, and switches to the success page as soon as the hook reports the fee as paid.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import type { MainStackParamList } from '@/navigation/routeParams';
import { Colors } from '@/ui/colors';
import { PayFeePage } from './purchase/PayFeePage';
import { PaymentSuccessPage } from './purchase/PaymentSuccessPage';
import { PaySellerDirectlyPage } from './purchase/PaySellerDirectlyPage';
import { useFeePayment } from './purchase/useFeePayment';

type PurchaseFlowParams = MainStackParamList['PurchaseFlow'];

/** Only takes the buyer fee of an auction. Buyers pay the seller directly for the vehicle. */
export function PurchaseFlowScreen() {
  const { params } = useRoute<RouteProp<MainStackParamList, 'PurchaseFlow'>>();
  // The params can be missing altogether, which also leads to paying the seller directly. The key
  // gives another auction or listing a fresh payment state.
  return (
    <View style={styles.page}>
      {params?.paymentType === 'COMMISSION' ? (
        <FeePage key={params.auctionId || params.listingId} params={params} />
      ) : (
        <PaySellerDirectlyPage />
      )}
    </View>
  );
}

function FeePage({ params }: { params: PurchaseFlowParams }) {
  // Missing ids become empty strings, which the key, the payment hook and the success page take as
  // "none".
  const {
    listingId = '',
    auctionId = '',
    listingTitle: title = 'Vehicle',
    listingImage,
    sellerName,
  } = params;
  // These messages warn against paying twice, because a payment may have gone through although its
  // status isn't known yet.
  const payment = useFeePayment(
    { listingId, auctionId },
    {
      noListing: 'No listing selected.',
      stillPending:
        'Your payment is still being confirmed. Do not pay again. You can retry this confirmation shortly.',
      unreachable: {
        title: 'Unable to confirm yet',
        message:
          'Your payment was already submitted to Stripe. Do not pay again. Retry payment status confirmation shortly.',
      },
    },
  );
  // A fee without an auction id is treated as one for an ordinary listing.
  if (payment.isPaid) return <PaymentSuccessPage title={title} isAuction={auctionId !== ''} />;
  return <PayFeePage title={title} image={listingImage} sellerName={sellerName} payment={payment} />;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
});
