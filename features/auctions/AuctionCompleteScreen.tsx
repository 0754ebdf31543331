/*
 * Loads the fee status of a won auction and chooses between three pages: fee due, fee paid, or
 * nothing to pay. The server's answer and the local payment state are combined, because either can
 * be the first to know that the fee is paid. While the win is unpaid after its deadline, the
 * status is reloaded at an interval, and the page follows the result. The sheet for cancelling the
 * sale lies over the due and paid pages.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { useInterval } from '@/core/useInterval';
import { useLatestPassedTime } from '@/core/useNow';
import { getAuction } from '@/data/auctions/auctionsApi';
import { SaleCancellationSheet } from '@/features/purchases/shared/SaleCancellationSheet';
import { useDealershipPermissions } from '@/navigation/gates/useDealershipPermissions';
import type { MainStackParamList } from '@/navigation/routeParams';
import { Colors } from '@/ui/colors';
import { useSheet } from '@/ui/useSheet';
import { parseWin, type Win } from './purchase/auctionCompleteRules';
import { FeeDuePage } from './purchase/FeeDuePage';
import { FeePaidPage } from './purchase/FeePaidPage';
import { clearFeePayment } from './purchase/feePayment';
import { NothingToPayPage } from './purchase/NothingToPayPage';
import { useFeePayment } from './purchase/useFeePayment';

const POLL_AFTER_DEADLINE_MS = 5_000;

/** Takes the buyer fee from the winner of an auction, then lets them rate the seller. */
export function AuctionCompleteScreen() {
  const { params } = useRoute<RouteProp<MainStackParamList, 'AuctionComplete'>>();
  const win = parseWin(params);
  // The key remounts the page for another auction, so payment state never carries over from one
  // win to the next. The listing id serves when there is no auction id.
  return <WinPage key={win.auctionId || win.listingId} win={win} />;
}

/**
 * A refused vehicle is reported as having no winner, which leads `WinPage` to the page with
 * nothing to pay, even if the fee was paid before. Once the server says that the fee is paid, the
 * payment kept for this win is cleared.
 */
async function loadFeeStatus(win: Win) {
  const auction = await getAuction(win.auctionId);
  const { buyerFeePaid: isPaid = false, buyerFeeDeadlineAt: deadline, buyerRefusedAt } = auction;
  if (isPaid) await clearFeePayment(win);
  return { isPaid, deadline, winnerId: buyerRefusedAt ? null : auction.winnerId };
}

function WinPage({ win }: { win: Win }) {
  // Without an auction id nothing is loaded, so the winner stays unknown and the page shows the
  // fee as due.
  const fee = useLoad(() => loadFeeStatus(win), { enabled: win.auctionId !== '' });
  const payment = useFeePayment(win, {
    noListing: 'No listing found for this auction.',
    stillPending:
      'Your payment is still being confirmed. Do not pay again. Retry this payment status check shortly.',
    reload: () => void fee.reload(),
  });
  const cancellationSheet = useSheet();

  const { actingUserId, isChecking, mayManageOffers } = useDealershipPermissions();
  // Without a handler, the pages offer no cancellation.
  const onCancelSale = mayManageOffers ? cancellationSheet.open : undefined;
  // For dealership staff, `actingUserId` is the owner's id, which loads with the permissions.
  const isWinnerKnown = fee.data !== undefined && !isChecking;
  // Someone whose payment is awaiting confirmation isn't turned away, even if the server no longer
  // names them as the winner.
  const isNotWinner = isWinnerKnown && fee.data?.winnerId !== actingUserId && !payment.isAwaitingConfirmation;
  // After the deadline, the server cancels an unpaid win, unless a payment is still being confirmed. Reload until the
  // win is cancelled or paid.
  const deadline = Date.parse(fee.data?.deadline ?? '');
  // A missing deadline parses to NaN. No comparison with NaN is true, so polling doesn't start
  // before a deadline is known.
  const isPastDeadline = useLatestPassedTime([deadline]) >= deadline;
  useInterval(
    isPastDeadline && !isNotWinner && !fee.data?.isPaid ? POLL_AFTER_DEADLINE_MS : undefined,
    () => void fee.reload(),
  );

  // A payment that has just succeeded outweighs an older server answer, so the buyer still reaches
  // the paid page.
  if (isNotWinner && !payment.isPaid) {
    return (
      <View style={styles.page}>
        <NothingToPayPage auctionId={win.auctionId} />
      </View>
    );
  }
  return (
    <View style={styles.page}>
      {payment.isPaid || fee.data?.isPaid ? (
        <FeePaidPage win={win} onCancelSale={onCancelSale} />
      ) : (
        <FeeDuePage win={win} deadline={fee.data?.deadline} payment={payment} onCancelSale={onCancelSale} />
      )}
      <SaleCancellationSheet
        key={cancellationSheet.openCount}
        visible={cancellationSheet.visible}
        listingId={win.listingId}
        vehicleTitle={win.title}
        onClose={cancellationSheet.close}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
});
