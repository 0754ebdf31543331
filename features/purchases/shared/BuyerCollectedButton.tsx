/*
 * Lets a buyer record that they have collected the car of one sale. A press asks for confirmation,
 * then sends the request through `saving`, which supplies the busy state and the error text. After
 * a success, a short note takes the button's place and the parent is told through `onCollected`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { retryUnlessRefused } from '@/core/requests/retry';
import { confirmCollection } from '@/data/purchases/purchasesApi';
import { confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';

interface BuyerCollectedButtonProps {
  saleId: string;
  onCollected?: () => void;
}

export function BuyerCollectedButton({ saleId, onCollected }: BuyerCollectedButtonProps) {
  const saving = useAction({ fallbackMessage: 'Could not confirm collection. Please try again.' });
  // Kept here so that the note appears straight away, whether or not the parent passes
  // `onCollected`.
  const [isDone, setDone] = useState(false);

  async function confirmCollected() {
    const isConfirmed = await confirm({
      title: 'Confirm physical vehicle collection',
      message:
        'I confirm I have physically received this vehicle and have paid the seller directly. This moves my purchase into Completed. It does not confirm payment on behalf of the seller or mark a transport job completed.',
      cancel: 'Not yet',
      action: 'Confirm collected',
    });
    // The order matters: without a confirmation, `&&`-style short-circuiting means that nothing is
    // sent. The retries run inside `saving.run`, so the button stays busy through all of them, and
    // a failure leaves it in place for another try.
    if (!isConfirmed || !(await saving.run(() => retryUnlessRefused(() => confirmCollection(saleId)))))
      return;
    haptics.success();
    setDone(true);
    onCollected?.();
  }

  if (isDone) {
    return (
      <AppText kind="note" role="status" style={styles.done}>
        Collection recorded. This purchase is now under Completed.
      </AppText>
    );
  }
  return (
    <View style={styles.control}>
      <Button
        size="sm"
        fullWidth
        variant="outline"
        label="I've collected this car"
        loading={saving.busy}
        onPress={confirmCollected}
      />
      {saving.error ? <AppText kind="error">{saving.error}</AppText> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  control: { gap: 8 },
  done: { color: Colors.successLight },
});
