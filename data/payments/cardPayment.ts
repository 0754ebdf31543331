import { type OpenPaymentSheet, preparePaymentSheet } from '@/platform/paymentSheet';
import { Colors } from '@/ui/colors';
import { createPaymentSheet, type PaymentRequest } from './paymentsApi';

interface PreparedPayment {
  transactionId: string;
  openSheet: OpenPaymentSheet;
}

/** Creates a payment without opening its sheet, for example to save `transactionId` before the user can pay. */
export async function prepareCardPayment(request: PaymentRequest): Promise<PreparedPayment> {
  const { transactionId, ...sheet } = await createPaymentSheet(request);
  return { transactionId, openSheet: await preparePaymentSheet({ ...sheet, colours }) };
}

/** Returns the transaction's id, or `null` if the user closed the payment sheet without paying. */
export async function payByCard(request: PaymentRequest): Promise<string | null> {
  const { transactionId, openSheet } = await prepareCardPayment(request);
  return (await openSheet()) === 'paid' ? transactionId : null;
}

/** For a payment whose outcome neither the card provider nor the server could confirm. */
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
