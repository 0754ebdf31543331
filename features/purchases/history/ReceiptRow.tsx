/*
 * Shows one payment as a row with its amount, type, date and status, and offers its receipt as a
 * PDF where hasReceipt allows it. Pressing the row is left to the parent through onOpen, which in
 * turn reports back with isOpening, while the download is run and tracked here.
 */
import { StyleSheet, View } from 'react-native';
import { openPdf } from '@/core/download';
import { formatDate, formatPounds } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { PAYMENT_STATUS_BADGES, receiptLabel } from '@/data/payments/paymentTexts';
import { hasReceipt, paymentReceiptPath, type Transaction } from '@/data/payments/transactions';
import { Button } from '@/ui/Button';
import { ListRow } from '@/ui/ListRow';
import { receiptIcon } from './receipts';

interface ReceiptRowProps {
  receipt: Transaction;
  /** Whether the vehicle's page is loading. */
  isOpening: boolean;
  /**
   * Attached only when the receipt has a listingId; otherwise the row cannot be pressed.
   */
  onOpen: () => void;
}

export function ReceiptRow({ receipt, isOpening, onOpen }: ReceiptRowProps) {
  const { id, type, amount, status, description, listing, listingId, createdAt } = receipt;
  // Uses || so that an empty title or description also falls through to the next choice.
  const title = listing?.title || description || 'Vehicle';
  // Each row has its own action, so one download shows the loading state on its own button only.
  const downloading = useAction({
    title: 'Download Failed',
    fallbackMessage: 'Could not download the receipt. Please try again.',
  });

  // The second argument is the first eight characters of the payment's id, which keeps it short.
  const handleDownloadReceipt = () =>
    downloading.run(() =>
      openPdf('velostra-receipt-', id.slice(0, 8), paymentReceiptPath(receipt), {
        signedOut: 'Not signed in.',
        // This status is the argument that openPdf passes in and hides the payment status of the
        // same name above.
        failure: (status) => `Download failed (${status})`,
      }),
    );

  return (
    <View style={isOpening && styles.opening}>
      <ListRow
        title={title}
        figure={formatPounds(amount, 'asGiven')}
        facts={[receiptLabel(type), formatDate(createdAt)]}
        badge={{ label: status, tone: PAYMENT_STATUS_BADGES[status]?.tone ?? 'good' }}
        photo={listing?.images?.[0] ?? null}
        photoIcon={receiptIcon(receipt)}
        onPress={listingId ? onOpen : undefined}
      >
        {hasReceipt(receipt) ? (
          <Button
            size="sm"
            fullWidth
            variant="outline"
            label="Download Receipt"
            accessibilityHint={title}
            icon="download-outline"
            loading={downloading.busy}
            onPress={handleDownloadReceipt}
          />
        ) : null}
      </ListRow>
    </View>
  );
}

/**
 * Dims the row while the vehicle's page loads; the style does not block presses.
 */
const styles = StyleSheet.create({ opening: { opacity: 0.6 } });
