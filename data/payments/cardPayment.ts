import { type OpenPaymentSheet, preparePaymentSheet } from '@/platform/paymentSheet';
import { Colors } from '@/ui/colors';
import { createPaymentSheet, type PaymentRequest } from './paymentsApi';

/** A payment that the card provider is ready to take. */
interface PreparedPayment {
  transactionId: string;
  openSheet: OpenPaymentSheet;
}

/** For a payment whose id must be noted before anybody can pay. Raises the marketplace's or the provider's words. */
export async function prepareCardPayment(request: PaymentRequest): Promise<PreparedPayment> {
  const { transactionId, ...sheet } = await createPaymentSheet(request);
  return { transactionId, openSheet: await preparePaymentSheet({ ...sheet, colours }) };
}

/**
 * Takes a card payment. Gives the id of its transaction, or null when the person closed the sheet unpaid.
 * Raises the marketplace's or the card provider's words when it fails.
 */
export async function payByCard(request: PaymentRequest): Promise<string | null> {
  const { transactionId, openSheet } = await prepareCardPayment(request);
  return (await openSheet()) === 'paid' ? transactionId : null;
}

/** Told where neither the card provider nor the marketplace can say what became of a payment. */
export const PAYMENT_UNCONFIRMED_NOTICE = {
  title: 'Payment not confirmed',
  message:
    'Your card may have been charged. Check your connection, then try again: we’ll check for this payment first.',
};

const colours = {
  primary: Colors.accent,
  error: Colors.accent,
  background: Colors.bgElevated,
  componentBackground: Colors.bgElevated,
  componentBorder: Colors.whiteAlpha08Hex,
  componentDivider: Colors.whiteAlpha06Hex,
  primaryText: Colors.white,
  componentText: Colors.white,
  secondaryText: Colors.textSecondary,
  icon: Colors.textSecondary,
  placeholderText: Colors.iconMuted,
};
