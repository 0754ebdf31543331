import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { getAuction } from '@/data/auctions/auctionsApi';
import { SaleCancellationSheet } from '@/features/purchases/offered/SaleCancellationSheet';
import type { MainRoutes } from '@/navigation/routeParams';
import { Colors } from '@/ui/colors';
import { useSheet } from '@/ui/useSheet';
import { readWin, type Win } from './purchase/auctionCompleteRules';
import { FeeDue } from './purchase/FeeDue';
import { FeePaid } from './purchase/FeePaid';
import { forgetFeePayment } from './purchase/feePayment';
import { useFeePayment } from './purchase/useFeePayment';

/** Where the winner of an auction lands: first the buyer fee, then what follows it. */
export function AuctionCompleteScreen() {
  const { params } = useRoute<RouteProp<MainRoutes, 'AuctionComplete'>>();
  const win = readWin(params);
  return <WinPage key={win.auctionId || win.listingId} win={win} />;
}

async function readFee(win: Win) {
  const { buyerFeePaid = false, buyerFeeDeadlineAt } = await getAuction(win.auctionId);
  if (buyerFeePaid) await forgetFeePayment(win);
  return { isPaid: buyerFeePaid, deadline: buyerFeeDeadlineAt };
}

function WinPage({ win }: { win: Win }) {
  const fee = useLoad(() => readFee(win), { enabled: win.auctionId !== '' });
  const payment = useFeePayment(win, {
    noListing: 'No listing found for this auction.',
    stillPending:
      'Your payment is still being confirmed. Do not pay again. Retry this payment status check shortly.',
    after: () => void fee.reload(),
  });
  const cancelling = useSheet();
  return (
    <View style={styles.page}>
      {payment.isPaid || fee.data?.isPaid ? (
        <FeePaid win={win} onCancelSale={cancelling.open} />
      ) : (
        <FeeDue win={win} deadline={fee.data?.deadline} payment={payment} onCancelSale={cancelling.open} />
      )}
      <SaleCancellationSheet
        key={cancelling.number}
        visible={cancelling.visible}
        listingId={win.listingId}
        vehicleTitle={win.title}
        onClose={cancelling.close}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
});
