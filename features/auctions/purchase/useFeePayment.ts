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
  /** Whether `payBuyerFee` has returned "paid" on this page. */
  isPaid: boolean;
  /** Whether the payment sheet has reported success, but the app has no confirmation from the server yet. */
  isAwaitingConfirmation: boolean;
  /** Whether a payment was started, which may have succeeded. */
  isStarted: boolean;
  busy: boolean;
  pay: () => void;
}

export function useFeePayment(lot: WonLot, { noListing, reload, ...texts }: FeePaymentOptions): FeePayment {
  const navigation = useNavigation();
  const progress = useLoad(() => loadFeeProgress(lot));
  const [isPaid, setPaid] = useState(false);
  const paying = useAction({ title: 'Payment error' });

  async function pay() {
    if (!lot.listingId) return alert({ title: 'Error', message: noListing });
    // Don't pass `reload` to `useAction`: after a lost response, users would be told to check the result before they
    // try again. Here, they can safely try again.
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
