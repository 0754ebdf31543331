import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { ApiError } from '@/core/requests/apiClient';
import { isNetworkError } from '@/core/requests/errorMessages';
import type { Offer } from '@/data/offers/offer';
import { haptics } from '@/platform/haptics';
import { AmountField } from '@/ui/AmountField';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import type { CounterConfig } from './counterConfig';
import { respondToOffer } from './respondToOffer';

interface CounterSheetProps {
  offer: Offer;
  config: CounterConfig;
  visible: boolean;
  onClose: () => void;
  onSent: (offer: Offer) => void;
  reload: () => Promise<void>;
}

export function CounterSheet({ offer, config, visible, onClose, onSent, reload }: CounterSheetProps) {
  const [input, setInput] = useState(() => config.getInitialInput(offer));
  /**
   * The offer that the user has seen. `null` while the offers reload after some errors, for example if the price has
   * changed.
   */
  const [seenOffer, setSeenOffer] = useState<Offer | null>(offer);
  const sending = useAction({ fallbackMessage: config.fallbackMessage, reload });
  if (!seenOffer && !sending.busy) setSeenOffer(offer);

  async function send() {
    const isSent = await sending.run(async () => {
      const counterAmount = config.parse(offer, input);
      const answer = respondToOffer(config.side, seenOffer ?? offer, { status: 'COUNTERED', counterAmount });
      onSent(
        await answer.catch(async (error) => {
          // After a network error or `ApiError`, keep `seenOffer`: the message may not say that the price has changed.
          if (!isNetworkError(error) && !(error instanceof ApiError)) {
            setSeenOffer(null);
            // The sheet must show the new price before that price counts as seen.
            await reload();
          }
          throw error;
        }),
      );
    });
    if (!isSent) return;
    haptics.medium();
    onClose();
  }

  return (
    <BottomSheet
      scroll
      avoidKeyboard
      title={config.title}
      visible={visible}
      busy={sending.busy}
      onClose={onClose}
      footer={
        <>
          <Button fullWidth label="Send Counter" loading={sending.busy} onPress={send} />
          <Button fullWidth variant="ghost" label="Cancel" onPress={onClose} />
        </>
      }
    >
      <AppText>{config.getMessage(offer)}</AppText>
      <AmountField
        label="Your counter amount (£)"
        placeholder="Enter amount"
        error={sending.error}
        value={input}
        onChangeText={(text) => {
          setInput(text);
          sending.setError(null);
        }}
      />
    </BottomSheet>
  );
}
