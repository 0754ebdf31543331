import { payWithSheet } from '@/platform/paymentSheet';
import { Colors } from '@/ui/colors';
import { createPaymentSheet, type PaymentRequest } from './paymentsApi';

/**
 * Takes a card payment. Gives the id of its transaction, or null when the person closed the sheet unpaid.
 * Raises the marketplace's or the card provider's words when it fails.
 */
export async function payByCard(request: PaymentRequest): Promise<string | null> {
  const { transactionId, ...sheet } = await createPaymentSheet(request);
  const outcome = await payWithSheet({ ...sheet, colours });
  return outcome === 'paid' ? transactionId : null;
}

const colours = {
  primary: Colors.accent,
  error: Colors.accent,
  background: Colors.bgSecondaryAlt,
  componentBackground: Colors.deepBlue_18181f,
  componentBorder: Colors.whiteAlpha08Hex,
  componentDivider: Colors.whiteAlpha06Hex,
  primaryText: Colors.white,
  componentText: Colors.white,
  secondaryText: Colors.textSecondary,
  icon: Colors.textSecondary,
  placeholderText: Colors.iconMuted,
};
