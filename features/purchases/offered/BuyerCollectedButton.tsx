/*
 * Lets a buyer record that they have collected a vehicle. A press asks for confirmation, then
 * sends the request; success replaces the button with a message, and failure shows an error under
 * the button, which stays for another try.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { insist } from '@/core/requests/insist';
import { confirmCollection } from '@/data/purchases/purchasesApi';
import { confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Words } from '@/ui/Words';

interface BuyerCollectedButtonProps {
  saleId: string;
  onCollected?: () => void;
}

/** The buyer says that the vehicle is with them and the seller has been paid. */
export function BuyerCollectedButton({ saleId, onCollected }: BuyerCollectedButtonProps) {
  const saving = useAction({ failure: 'Could not confirm collection. Please try again.' });
  // Never set back to false, so the button cannot return after success, even if the parent is slow
  // to refresh. To show another sale, a caller must mount a new instance.
  const [isDone, setDone] = useState(false);

  async function confirmCollected() {
    const isMeant = await confirm({
      title: 'Confirm physical vehicle collection',
      message:
        'I confirm I have physically received this vehicle and have paid the seller directly. This moves my purchase into Completed. It does not confirm payment on behalf of the seller or mark a transport job completed.',
      cancel: 'Not yet',
      action: 'Confirm collected',
    });
    // Stops if the buyer declines or the request does not succeed. The order matters: nothing is
    // sent before the buyer agrees, and everything below runs only after a success.
    if (!isMeant || !(await saving.run(() => insist(() => confirmCollection(saleId))))) return;
    haptics.success();
    setDone(true);
    // Comes last and is optional: the message above appears even if no parent listens.
    onCollected?.();
  }

  if (isDone) {
    return (
      <Words kind="note" role="status" style={styles.done}>
        Collection recorded. This purchase is now under Completed.
      </Words>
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
      {saving.error ? <Words kind="fault">{saving.error}</Words> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  control: { gap: 8 },
  done: { color: Colors.successLight },
});
