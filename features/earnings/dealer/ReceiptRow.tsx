import { StyleSheet, View } from 'react-native';
import { download } from '@/core/download';
import { formatPounds, ukInstant } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { hasReceipt, paymentReceiptPath, type Transaction } from '@/data/payments/transactions';
import { paymentLook, receiptLabel } from '@/features/earnings/paymentTexts';
import { openDocument } from '@/platform/openDocument';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { ListRow } from '@/ui/ListRow';
import { Words } from '@/ui/Words';

interface ReceiptRowProps {
  payment: Transaction;
  /** The oldest payment is number 1. */
  number: number;
}

async function openReceipt(payment: Transaction): Promise<void> {
  const receipt = await download(paymentReceiptPath(payment), {
    signedOut: 'Please sign in again to download this receipt.',
    failure: 'Could not download the receipt. Please try again.',
  });
  await openDocument(`velostra-receipt-${payment.id.replace(/[^a-zA-Z0-9-]/g, '')}.pdf`, receipt);
}

/** One payment to the marketplace, with the paper for the books. */
export function ReceiptRow({ payment, number }: ReceiptRowProps) {
  const { type, status, amount, listing, description, createdAt, stripePaymentId, synthetic } = payment;
  const opening = useAction({ failure: 'Could not download the receipt.' });
  const label = receiptLabel(type);
  return (
    <ListRow
      photo={listing?.images?.[0] ?? null}
      photoIcon={paymentLook(payment).icon}
      title={`${label} · ${status === 'COMPLETED' ? 'Paid' : status.toLowerCase()}`}
      figure={formatPounds(amount, 'always')}
      facts={[`#${number}`, listing?.title || description || label]}
    >
      <View style={styles.foot}>
        <Words kind="fact" style={styles.reference}>
          {ukInstant(createdAt)}
          {stripePaymentId ? ` · ref: ···${stripePaymentId.slice(-8)}` : ''}
        </Words>
        {hasReceipt(payment) ? (
          <Button
            size="sm"
            variant="outline"
            label="Download PDF"
            accessibilityHint={`Receipt number ${number}`}
            icon={<Ionicons name="download-outline" size={18} color={Colors.textMuted} />}
            iconPosition="left"
            loading={opening.busy}
            onPress={() => opening.run(() => openReceipt(payment))}
          />
        ) : null}
      </View>
      {synthetic ? (
        <Words kind="note">Receipt will be available after the payment ledger is reconciled.</Words>
      ) : null}
      {opening.error ? <Words kind="fault">{opening.error}</Words> : null}
    </ListRow>
  );
}

const styles = StyleSheet.create({
  foot: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  reference: { flexGrow: 1, flexShrink: 1, flexBasis: 130 },
});
