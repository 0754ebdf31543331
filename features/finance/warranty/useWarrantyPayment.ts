import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { create } from 'zustand';
import { useAction } from '@/core/loading/useAction';
import { serverNow } from '@/core/requests/serverClock';
import { useLatestPassedTime } from '@/core/useNow';
import { startWarrantyCheckout } from './warrantyApi';

/**
 * How long nobody should pay again, as the card provider may take that long to tell the marketplace: after its page has
 * ended the payment, and after the person has closed it, most often without paying.
 */
export const WAIT_AFTER_PAYMENT_MS = 30_000;
export const WAIT_AFTER_CLOSING_MS = 9000;

/** Until when each order's payment may still be confirmed. It outlasts the page, which people leave and open again. */
const useConfirmationDeadlines = create<{ [orderId: string]: number }>(() => ({}));

/** Takes the payment for an order. What became of it, only the marketplace knows. */
export function useWarrantyPayment(orderId: string) {
  const navigation = useNavigation();
  const [checkoutUrl, setCheckoutUrl] = useState<string | null>(null);
  const confirmationDeadline = useConfirmationDeadlines((all) => all[orderId] ?? 0);
  const isDeadlinePassed = useLatestPassedTime([confirmationDeadline]) >= confirmationDeadline;
  const { busy, error, setError, run } = useAction({ fallbackMessage: 'Could not open payment.' });

  return {
    busy,
    error,
    checkoutUrl,
    isConfirming: !isDeadlinePassed,
    start: () =>
      run(async () => {
        const url = await startWarrantyCheckout(orderId);
        // Not over whatever the person has gone to meanwhile.
        if (navigation.isFocused()) setCheckoutUrl(url);
      }),
    closeCheckout(waitMs = 0, message: string | null = null) {
      setCheckoutUrl(null);
      useConfirmationDeadlines.setState({ [orderId]: waitMs && serverNow() + waitMs });
      setError(message);
    },
  };
}
