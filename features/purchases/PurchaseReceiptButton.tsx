/*
 * Downloads the PDF for one purchase and shows any failure under the button. The `reconciled` flag
 * picks the label, the start of the file name and the path together, so the three can't disagree
 * about which document it is.
 */
import { StyleSheet, View } from 'react-native';
import { openPdf } from '@/core/download';
import { useAction } from '@/core/loading/useAction';
import { purchaseReceiptPath } from '@/data/purchases/purchase';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';

interface PurchaseReceiptButtonProps {
  saleId: string;
  /** See `Purchase.reconciledPurchase`. */
  reconciled?: boolean;
  /** The vehicle, for screen readers: several rows may have this button. */
  accessibilityHint?: string;
}

/**
 * Used both by `openPdf` and as the action's fallback, so the user reads the same text whichever
 * of them reports the failure.
 */
const FAILURE = 'Unable to download the purchase PDF. Please try again.';

export function PurchaseReceiptButton({
  saleId,
  reconciled = false,
  accessibilityHint,
}: PurchaseReceiptButtonProps) {
  const downloading = useAction({ fallbackMessage: FAILURE });

  // For a sale that isn't reconciled the file name prefix ends in `vehicle-purchase-`, otherwise
  // in `owner-confirmed-acquisition-`.
  const downloadReceipt = () =>
    downloading.run(() =>
      openPdf(
        `velostra-${reconciled ? 'owner-confirmed-acquisition' : 'vehicle-purchase'}-`,
        saleId,
        purchaseReceiptPath(saleId, reconciled),
        { signedOut: 'Please sign in again to download this record.', failure: FAILURE },
      ),
    );

  return (
    <View style={styles.control}>
      <Button
        size="sm"
        fullWidth
        variant="outline"
        label={`Download purchase ${reconciled ? 'record' : 'receipt'} (PDF)`}
        accessibilityHint={accessibilityHint}
        icon="download-outline"
        loading={downloading.busy}
        onPress={downloadReceipt}
      />
      {downloading.error ? <AppText kind="error">{downloading.error}</AppText> : null}
    </View>
  );
}

const styles = StyleSheet.create({ control: { gap: 8 } });
