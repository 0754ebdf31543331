/*
 * Shows one payment as a list row, with a button that downloads its receipt as a PDF if
 * `hasReceipt` accepts the payment. A press runs `openReceipt` through the `opening` action under
 * the payment's id. The row can thus tell its own download from another row's: `isBusy(id)` drives
 * the spinner, while `busy` disables the button.
 */
import { StyleSheet, View } from 'react-native';
import { openPdf } from '@/core/download';
import { formatPounds, formatTimestamp } from '@/core/formats';
import type { UseActionResult } from '@/core/loading/useAction';
import { getPaymentTypeInfo, receiptLabel } from '@/data/payments/paymentTexts';
import { hasReceipt, paymentReceiptPath, type Transaction } from '@/data/payments/transactions';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { ListRow } from '@/ui/ListRow';

interface ReceiptRowProps {
  payment: Transaction;
  /** The oldest payment is number 1. */
  number: number;
  /** Shared by all rows, since a phone can only share one file at a time. */
  opening: UseActionResult;
}

/**
 * Returns the promise of `openPdf`, so that `opening.run` can follow the download to its end.
 */
const openReceipt = (payment: Transaction): Promise<void> =>
  openPdf('velostra-receipt-', payment.id, paymentReceiptPath(payment), {
    signedOut: 'Please sign in again to download this receipt.',
    failure: 'Could not download the receipt. Please try again.',
  });

/**
 * A `COMPLETED` payment reads "Paid", and other statuses appear in lower case, such as "refunded".
 * The reference shows the last eight characters of the Stripe id.
 */
export function ReceiptRow({ payment, number, opening }: ReceiptRowProps) {
  const { id, type, status, amount, listing, description, createdAt, stripePaymentId, synthetic } = payment;
  // Used in the title, and again as the last fallback among the facts if both the listing's title
  // and the description are missing or empty.
  const label = receiptLabel(type);
  return (
    <ListRow
      photo={listing?.images?.[0] ?? null}
      photoIcon={getPaymentTypeInfo(payment).icon}
      title={`${label} · ${status === 'COMPLETED' ? 'Paid' : status.toLowerCase()}`}
      figure={formatPounds(amount, 'always')}
      facts={[`#${number}`, listing?.title || description || label]}
    >
      <View style={styles.footer}>
        <AppText kind="fact" style={styles.reference}>
          {formatTimestamp(createdAt)}
          {stripePaymentId ? ` · ref: ···${stripePaymentId.slice(-8)}` : ''}
        </AppText>
        {hasReceipt(payment) ? (
          <Button
            size="sm"
            variant="outline"
            label="Download PDF"
            accessibilityHint={`Receipt number ${number}`}
            icon="download-outline"
            loading={opening.isBusy(id)}
            disabled={opening.busy}
            onPress={() => opening.run(() => openReceipt(payment), id)}
          />
        ) : null}
      </View>
      {synthetic ? (
        <AppText kind="note">Receipt will be available after the payment ledger is reconciled.</AppText>
      ) : null}
    </ListRow>
  );
}

/**
 * The text starts from a width of 130 and the footer wraps, so the button moves to a second line
 * if both don't fit.
 */
const styles = StyleSheet.create({
  footer: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  reference: { flexGrow: 1, flexShrink: 1, flexBasis: 130 },
});
