/*
 * Lets the buyer of an accepted offer record the purchase of a listing. A press asks for
 * confirmation, and only then does the request run inside `completing`, which handles the busy
 * state, the failure dialog and the call to `onCompleted`.
 */
import { StyleSheet } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { retryUnlessRefused } from '@/core/requests/retry';
import { completePurchase } from '@/data/purchases/purchasesApi';
import { alert, confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';

interface CompletePurchaseButtonProps {
  listingId: string;
  /** Also called after an error: the seller may already have recorded the sale. */
  onCompleted?: () => void;
}

/** For the buyer of an accepted offer. */
export function CompletePurchaseButton({ listingId, onCompleted }: CompletePurchaseButtonProps) {
  // `complete` doesn't call `onCompleted` itself. It is handed over as `reload`, so the page also
  // catches up after a failed attempt.
  const completing = useAction({
    title: 'Could not complete the purchase',
    fallbackMessage: 'Please try again.',
    reload: onCompleted,
  });

  async function complete() {
    const isConfirmed = await confirm({
      title: "I've bought this car",
      message:
        'Only confirm once you have paid the seller and the deal is done. This records the sale at the accepted offer price and tells the seller. If anything goes wrong later, use Cancel sale.',
      cancel: 'Not yet',
      action: 'Yes, complete the purchase',
    });
    if (!isConfirmed) return;
    await completing.run(async () => {
      // Has to come first: if it throws, the success haptic and the alert below are skipped and
      // `completing` deals with the error.
      await retryUnlessRefused(() => completePurchase(listingId));
      haptics.success();
      // Not awaited, so the button doesn't stay busy until the buyer dismisses the message.
      void alert({
        title: 'Purchase completed',
        message: 'The sale is recorded and the seller has been told.',
      });
    });
  }

  return (
    <Button
      size="sm"
      fullWidth
      variant="outline"
      label="I've bought this car"
      accessibilityLabel="I've bought this car, complete the purchase"
      icon={<Ionicons name="checkmark-circle" size={18} color={Colors.successLight} />}
      iconPosition="left"
      loading={completing.busy}
      onPress={complete}
      style={styles.button}
      textStyle={styles.label}
    />
  );
}

const styles = StyleSheet.create({
  button: { borderColor: Colors.accentGreenAlpha30, backgroundColor: Colors.successAlpha10 },
  label: { color: Colors.successLight },
});
