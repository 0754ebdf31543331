import { randomBytes, randomUUID } from 'node:crypto';
import { dealershipOf } from '../dealerships/records';
import { throwHttpError } from '../kit/httpError';
import { defineStore, type ServerState } from '../kit/serverState';
import { now } from '../kit/time';

export const paymentTypes = [
  'COMMISSION',
  'LISTING_FEE',
  'HPI_REPORT',
  'HPI_REPORT_EMAIL',
  'BOOST',
  'SERVICE',
  'KYC_VERIFICATION',
  'WARRANTY',
  'DEPOSIT',
  'FULL_PAYMENT',
  'REFUND',
] as const;
type PaymentType = (typeof paymentTypes)[number];

export type Payment = {
  id: string;
  payerId: string;
  /** Whose payment it is: a dealership's owner for whoever works there, else the payer. */
  accountId: string;
  type: PaymentType;
  /**
   * OPENED: somebody has been asked to pay and hasn't tried yet. PENDING: the card provider has the money, and the
   * marketplace has yet to hear of it. FAILED: the card was refused; another one may follow.
   */
  status: 'OPENED' | 'PENDING' | 'COMPLETED' | 'FAILED' | 'REFUNDED';
  /** The marketplace's own price. */
  amountPence: number;
  description: string;
  listingId: string | null;
  /** The card provider's own number for it. */
  stripePaymentId: string;
  clientSecret: string;
  createdAt: string;
  /** The page to which the checkout leads back, where that isn't its own. */
  returnTo: string | null;
  /** Whether there is still something to pay for. */
  isDue: () => boolean;
  /** What the money buys. */
  onPaid: () => void;
};

/** Every payment by its id. */
export const paymentsIn = defineStore(() => new Map<string, Payment>());

type PaymentValues = Pick<Payment, 'payerId' | 'type' | 'amountPence' | 'description'> & Partial<Payment>;

/** Writes a payment down. */
export function addPayment(state: ServerState, values: PaymentValues): Payment {
  const id = values.id ?? randomUUID();
  const stripePaymentId = `pi_${id.replaceAll('-', '').slice(0, 24)}`;
  const payment: Payment = {
    id,
    accountId: dealershipOf(state, values.payerId)?.ownerId ?? values.payerId,
    status: 'COMPLETED',
    listingId: null,
    stripePaymentId,
    clientSecret: `${stripePaymentId}_secret_${randomBytes(12).toString('hex')}`,
    createdAt: now(),
    returnTo: null,
    isDue: () => false,
    onPaid: () => {},
    ...values,
  };
  paymentsIn(state).set(id, payment);
  return payment;
}

/** Asks somebody to pay: with the card sheet, or on the card provider's page. */
export const requestPayment = (
  state: ServerState,
  values: PaymentValues & Pick<Payment, 'isDue' | 'onPaid'>,
): Payment => addPayment(state, { ...values, status: 'OPENED' });

export const paymentById = (state: ServerState, id: string): Payment | undefined => paymentsIn(state).get(id);

export const paymentBySecret = (state: ServerState, secret: string): Payment | undefined =>
  [...paymentsIn(state).values()].find(({ clientSecret }) => clientSecret === secret);

/** The card provider's own page for a payment. */
export const checkoutUrl = (state: ServerState, { id }: Payment) =>
  `${state.origin}/checkout-pages/pay/${id}`;

/** The latest one: a vehicle may be sold twice. */
const paymentFor = (
  state: ServerState,
  type: PaymentType,
  listingId: string,
  status: Payment['status'],
): Payment | undefined =>
  [...paymentsIn(state).values()].findLast(
    (payment) => payment.type === type && payment.listingId === listingId && payment.status === status,
  );

/** The card was charged, and what the money buys is still to come. */
export const isBeingConfirmed = (state: ServerState, type: PaymentType, listingId: string): boolean =>
  paymentFor(state, type, listingId, 'PENDING') !== undefined;

export const isOpen = ({ status }: Payment) => status === 'OPENED' || status === 'FAILED';

/** The card provider tells that the money has come. */
export function confirmPayment(payment: Payment): void {
  payment.status = 'COMPLETED';
  payment.onPaid();
}

export function charge(state: ServerState, payment: Payment, outcome: 'paid' | 'declined'): void {
  if (!isOpen(payment)) return;
  if (!payment.isDue()) throwHttpError(409, 'This payment is no longer needed. You have not been charged.');
  if (outcome === 'declined') {
    payment.status = 'FAILED';
    throwHttpError(402, 'Your card was declined. Try another card or contact your bank.');
  }
  payment.status = 'PENDING';
  payment.createdAt = now();
  const { confirmPaymentsAfterMs } = state.faults;
  if (confirmPaymentsAfterMs > 0) setTimeout(() => confirmPayment(payment), confirmPaymentsAfterMs).unref();
  else confirmPayment(payment);
}

/** Gives the money back: the payment says so, and the refund stands beside it. */
export function refund(state: ServerState, payment: Payment, overrides: Partial<Payment> = {}): Payment {
  payment.status = 'REFUNDED';
  const { payerId, accountId, amountPence, description, listingId } = payment;
  return addPayment(state, {
    payerId,
    accountId,
    amountPence,
    listingId,
    type: 'REFUND',
    description: `Refund: ${description}`,
    ...overrides,
  });
}

/** Gives back what was paid for a listing, if it was. */
export function refundListingPayment(state: ServerState, type: PaymentType, listingId: string): void {
  const payment = paymentFor(state, type, listingId, 'COMPLETED');
  if (payment) refund(state, payment);
}
