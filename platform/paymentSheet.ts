import {
  initPaymentSheet,
  type PaymentSheet,
  PaymentSheetError,
  presentPaymentSheet,
  resetPaymentSheetCustomer,
} from '@stripe/stripe-react-native';
import { createAppUrl, PAYMENT_PATH } from './appUrl';
import { isRelease } from './build';
import { deviceStorage } from './deviceStorage';
import { runInForeground } from './runInForeground';

interface SheetPayment {
  customerId: string;
  ephemeralKey: string;
  clientSecret: string;
  /** As #RRGGBB or #RRGGBBAA. */
  colours: PaymentSheet.GlobalColorConfig;
}

/** The payment sheet expects the alpha channel first. */
const toArgb = (colour: string) => colour.replace(/^#(\w{6})(\w{2})$/, '#$2$1');

const PAYER_KEY = 'velostra.payer';

/** The payment sheet remembers its customer even after a sign-out from the app. */
async function forgetPreviousPayer(customerId: string): Promise<void> {
  const previousCustomerId = await deviceStorage.getItem(PAYER_KEY).catch(() => null);
  if (previousCustomerId === customerId) return;
  await resetPaymentSheetCustomer();
  await deviceStorage.setItem(PAYER_KEY, customerId).catch(() => {});
}

/** Throws the payment provider's error message if the payment fails. */
export type OpenPaymentSheet = () => Promise<'paid' | 'cancelled'>;

/** Throws the payment provider's error message if the sheet can't be prepared. */
export async function preparePaymentSheet(payment: SheetPayment): Promise<OpenPaymentSheet> {
  await forgetPreviousPayer(payment.customerId);
  const colours = Object.entries(payment.colours).map(([part, colour]) => [part, toArgb(colour)]);
  const result = await initPaymentSheet({
    merchantDisplayName: 'Velostra',
    customerId: payment.customerId,
    customerEphemeralKeySecret: payment.ephemeralKey,
    paymentIntentClientSecret: payment.clientSecret,
    allowsDelayedPaymentMethods: false,
    applePay: { merchantCountryCode: 'GB' },
    googlePay: { merchantCountryCode: 'GB', testEnv: !isRelease },
    returnURL: createAppUrl(PAYMENT_PATH),
    appearance: { colors: Object.fromEntries(colours) },
  });
  if (result.error) throw new Error(result.error.message);
  return async () => {
    await new Promise<void>(runInForeground);
    const { error } = await presentPaymentSheet();
    if (!error) return 'paid';
    if (error.code === PaymentSheetError.Canceled) return 'cancelled';
    throw new Error(error.message);
  };
}
