import {
  initPaymentSheet,
  type PaymentSheet,
  PaymentSheetError,
  presentPaymentSheet,
  resetPaymentSheetCustomer,
} from '@stripe/stripe-react-native';
import { isRelease } from './build';
import { onceInFront } from './onceInFront';
import { PAYMENT_PATH, returnAddress } from './returnAddress';

interface SheetPayment {
  customerId: string;
  ephemeralKey: string;
  clientSecret: string;
  /** As #RRGGBB or #RRGGBBAA. */
  colours: PaymentSheet.GlobalColorConfig;
}

/** The provider writes the opacity first. */
const inProvidersOrder = (colour: string) => colour.replace(/^#(\w{6})(\w{2})$/, '#$2$1');

/** Opens the sheet. Raises the provider's words when the payment fails. */
export type OpenPaymentSheet = () => Promise<'paid' | 'cancelled'>;

/** Readies the provider's own sheet for a card payment. Raises the provider's words when it can't. */
export async function preparePaymentSheet(payment: SheetPayment): Promise<OpenPaymentSheet> {
  const colours = Object.entries(payment.colours).map(([part, colour]) => [part, inProvidersOrder(colour)]);
  const prepared = await initPaymentSheet({
    merchantDisplayName: 'Velostra',
    customerId: payment.customerId,
    customerEphemeralKeySecret: payment.ephemeralKey,
    paymentIntentClientSecret: payment.clientSecret,
    allowsDelayedPaymentMethods: false,
    applePay: { merchantCountryCode: 'GB' },
    googlePay: { merchantCountryCode: 'GB', testEnv: !isRelease },
    returnURL: returnAddress(PAYMENT_PATH),
    appearance: { colors: Object.fromEntries(colours) },
  });
  if (prepared.error) throw new Error(prepared.error.message);
  return async () => {
    await new Promise<void>(onceInFront);
    const { error } = await presentPaymentSheet();
    if (!error) return 'paid';
    if (error.code === PaymentSheetError.Canceled) return 'cancelled';
    throw new Error(error.message);
  };
}

/** The provider's own login outlasts the session: it would still know whoever paid before. */
export async function forgetPayer(): Promise<void> {
  await resetPaymentSheetCustomer();
}
