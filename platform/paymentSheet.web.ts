/*
 * Replaces the payment sheet with a dialog. Preparing it does no work: the returned function asks
 * for an outcome, posts it with the client secret, and turns an error response into a thrown
 * message.
 */
import { getDevServerUrl } from './devServerUrl';
import type * as phone from './paymentSheet';
import { showDialog } from './showDialog';

// The payment sheet only exists on phones. In browsers, the dev server simulates the payment.
export const preparePaymentSheet: typeof phone.preparePaymentSheet =
  async ({ clientSecret }) =>
  async () => {
    const outcome = await showDialog({
      title: 'Pay by card',
      message: 'This browser build pays with a test card.',
      options: [
        { label: 'Cancel', value: 'cancelled', style: 'cancel' },
        { label: 'Use a refused card', value: 'declined' },
        { label: 'Pay', value: 'paid' },
      ],
    });
    // A dialog that closes without a value counts as cancelled, and nothing is sent.
    if (outcome === undefined || outcome === 'cancelled') return 'cancelled';
    const response = await fetch(`${getDevServerUrl()}/hosted/payments/confirm`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ clientSecret, outcome }),
    });
    if (!response.ok) throw new Error(((await response.json()) as { message: string }).message);
    // Any successful response leads here, even for 'declined', so a refused card depends on the
    // server answering with an error status.
    return 'paid';
  };
