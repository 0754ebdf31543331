import { StyleSheet, View } from 'react-native';
import { download } from '@/core/download';
import { useAction } from '@/core/loading/useAction';
import { purchaseReceiptPath } from '@/data/purchases/purchase';
import { openDocument } from '@/platform/openDocument';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Words } from '@/ui/Words';

interface PurchaseReceiptButtonProps {
  saleId: string;
  /** From before the marketplace kept records. */
  reconciled?: boolean;
  /** Which of several purchases it is for, for screen readers. */
  about?: string;
}

const FAILURE = 'Unable to download the purchase PDF. Please try again.';

/** Hands the person the paper of a collected purchase. */
export function PurchaseReceiptButton({ saleId, reconciled = false, about }: PurchaseReceiptButtonProps) {
  const opening = useAction({ failure: FAILURE });

  const open = () =>
    opening.run(async () => {
      const receipt = await download(purchaseReceiptPath(saleId, reconciled), {
        signedOut: 'Please sign in again to download this record.',
        failure: FAILURE,
      });
      const kind = reconciled ? 'owner-confirmed-acquisition' : 'vehicle-purchase';
      await openDocument(`velostra-${kind}-${saleId.replace(/[^a-zA-Z0-9-]/g, '')}.pdf`, receipt);
    });

  return (
    <View style={styles.control}>
      <Button
        size="sm"
        fullWidth
        variant="outline"
        label={`Download purchase ${reconciled ? 'record' : 'receipt'} (PDF)`}
        accessibilityHint={about}
        icon={<Ionicons name="download-outline" size={18} color={Colors.textMuted} />}
        iconPosition="left"
        loading={opening.busy}
        onPress={open}
      />
      {opening.error ? <Words kind="fault">{opening.error}</Words> : null}
    </View>
  );
}

const styles = StyleSheet.create({ control: { gap: 8 } });
