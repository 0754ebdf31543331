import { download } from '@/core/download';
import { formatPounds, ukDay } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { hasReceipt, paymentReceiptPath, type Transaction } from '@/data/payments/transactions';
import { openDocument } from '@/platform/openDocument';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { ListRow } from '@/ui/ListRow';
import { receiptLabel, receiptLook } from './receipts';

interface ReceiptRowProps {
  receipt: Transaction;
  onOpen: () => void;
}

/** A payment to the marketplace, with its paper. */
export function ReceiptRow({ receipt, onOpen }: ReceiptRowProps) {
  const { id, amount, status, listing, listingId, createdAt } = receipt;
  const { icon, tone } = receiptLook(receipt);
  const title = listing?.title || 'Vehicle';
  const downloading = useAction({
    title: 'Download Failed',
    failure: 'Could not download the receipt. Please try again.',
  });

  const handleDownloadReceipt = () =>
    downloading.run(async () => {
      const paper = await download(paymentReceiptPath(receipt), {
        signedOut: 'Not signed in.',
        failure: (reply) => `Download failed (${reply})`,
      });
      await openDocument(`velostra-receipt-${id.slice(0, 8).replace(/[^a-zA-Z0-9-]/g, '')}.pdf`, paper);
    });

  return (
    <ListRow
      title={title}
      figure={formatPounds(amount, 'asGiven')}
      facts={[receiptLabel(receipt), ukDay(createdAt)]}
      badge={{ label: status, tone }}
      photo={listing?.images?.[0] ?? null}
      photoIcon={icon}
      onPress={listingId ? onOpen : undefined}
    >
      {hasReceipt(receipt) ? (
        <Button
          size="sm"
          fullWidth
          variant="outline"
          label="Download Receipt"
          accessibilityHint={title}
          icon={<Ionicons name="download-outline" size={18} color={Colors.textMuted} />}
          iconPosition="left"
          loading={downloading.busy}
          onPress={handleDownloadReceipt}
        />
      ) : null}
    </ListRow>
  );
}
