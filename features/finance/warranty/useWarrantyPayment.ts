import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { create } from 'zustand';
import { useAction } from '@/core/loading/useAction';
import { serverNow } from '@/core/requests/serverClock';
import { useLatestPassedTime } from '@/core/useNow';
import { startWarrantyCheckout } from './warrantyApi';

/**
 * How long the user must wait before paying again, after a payment or after closing the checkout page. The server may
 * not know the result of the payment yet.
 */
export const WAIT_AFTER_PAYMENT_MS = 30_000;
export const WAIT_AFTER_CLOSING_MS = 9000;

/**
 * The time at which the app stops waiting for the result of each order's payment. The store keeps it while another page
 * is open.
 */
const useConfirmationDeadlines = create<{ [orderId: string]: number }>(() => ({}));

/** Opens the checkout of an order. Only the reloaded order says whether it's paid. */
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
        // Don't open the checkout over another page.
        if (navigation.isFocused()) setCheckoutUrl(url);
      }),
    closeCheckout(waitMs = 0, message: string | null = null) {
      setCheckoutUrl(null);
      useConfirmationDeadlines.setState({ [orderId]: waitMs && serverNow() + waitMs });
      setError(message);
    },
  };
}
