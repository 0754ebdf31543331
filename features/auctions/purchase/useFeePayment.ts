import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { alert } from '@/platform/dialog';
import { loadFeeProgress, type PaymentStatusTexts, payBuyerFee, type WonLot } from './feePayment';

interface FeePaymentOptions extends PaymentStatusTexts {
  noListing: string;
  reload?: () => void;
}

export interface FeePayment {
  /** The fee has been paid on this page and is on record. */
  isPaid: boolean;
  /** The card provider has taken the money. The fee is no longer paid, only asked about. */
  isAwaitingConfirmation: boolean;
  /** A payment has been begun, and may have been taken. */
  isStarted: boolean;
  busy: boolean;
  pay: () => void;
}

export function useFeePayment(lot: WonLot, { noListing, reload, ...texts }: FeePaymentOptions): FeePayment {
  const navigation = useNavigation();
  // Each time the page is shown, since the fee may have been paid on another one.
  const progress = useLoad(() => loadFeeProgress(lot));
  const [isPaid, setPaid] = useState(false);
  const paying = useAction({ title: 'Payment error' });

  async function pay() {
    if (!lot.listingId) return alert({ title: 'Error', message: noListing });
    // Not as the action's `reload`: whoever tries again pays nothing twice, and needn't look how it stands.
    await paying.run(async () => {
      const outcome = await payBuyerFee(lot, texts, () => navigation.isFocused());
      if (outcome === 'paid') setPaid(true);
      else if (outcome) void alert(outcome);
    });
    void progress.reload();
    reload?.();
  }

  return {
    isPaid,
    isAwaitingConfirmation: progress.data === 'paid',
    isStarted: Boolean(progress.data),
    busy: paying.busy,
    pay: () => void pay(),
  };
}
