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
  /** Id of the dealership's owner if the user paid on its behalf, or else the payer's id. */
  accountId: string;
  type: PaymentType;
  /**
   * OPENED: no card has been charged or declined yet. PENDING: the card was charged, but the payment isn't
   * confirmed yet. FAILED: the card was declined, and the user can try again.
   */
  status: 'OPENED' | 'PENDING' | 'COMPLETED' | 'FAILED' | 'REFUNDED';
  amountPence: number;
  description: string;
  listingId: string | null;
  stripePaymentId: string;
  clientSecret: string;
  createdAt: string;
  /** Page that the checkout redirects to. Null for the standard pages. */
  returnTo: string | null;
  /** Whether the payment is still needed. If not, the card isn't charged. */
  isDue: () => boolean;
  /** Called when the payment is confirmed. */
  onPaid: () => void;
};

export const paymentsIn = defineStore(() => new Map<string, Payment>());

type PaymentValues = Pick<Payment, 'payerId' | 'type' | 'amountPence' | 'description'> & Partial<Payment>;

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

/** Creates a payment that the user still has to make, in the payment sheet or on the checkout page. */
export const requestPayment = (
  state: ServerState,
  values: PaymentValues & Pick<Payment, 'isDue' | 'onPaid'>,
): Payment => addPayment(state, { ...values, status: 'OPENED' });

export const paymentById = (state: ServerState, id: string): Payment | undefined => paymentsIn(state).get(id);

export const paymentBySecret = (state: ServerState, secret: string): Payment | undefined =>
  [...paymentsIn(state).values()].find(({ clientSecret }) => clientSecret === secret);

export const checkoutUrl = (state: ServerState, { id }: Payment) =>
  `${state.origin}/checkout-pages/pay/${id}`;

/** Returns the latest payment, because a vehicle may be sold twice. */
const paymentFor = (
  state: ServerState,
  type: PaymentType,
  listingId: string,
  status: Payment['status'],
): Payment | undefined =>
  [...paymentsIn(state).values()].findLast(
    (payment) => payment.type === type && payment.listingId === listingId && payment.status === status,
  );

/** Whether the card was charged, but the payment isn't confirmed yet. */
export const isBeingConfirmed = (state: ServerState, type: PaymentType, listingId: string): boolean =>
  paymentFor(state, type, listingId, 'PENDING') !== undefined;

export const isPaymentOpen = ({ status }: Payment) => status === 'OPENED' || status === 'FAILED';

/** Stands in for the card provider's message that the payment has succeeded. */
export function confirmPayment(payment: Payment): void {
  payment.status = 'COMPLETED';
  payment.onPaid();
}

export function charge(state: ServerState, payment: Payment, outcome: 'paid' | 'declined'): void {
  if (!isPaymentOpen(payment)) return;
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

/** Marks the payment as refunded, and adds a payment of the type REFUND. */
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

export function refundListingPayment(state: ServerState, type: PaymentType, listingId: string): void {
  const payment = paymentFor(state, type, listingId, 'COMPLETED');
  if (payment) refund(state, payment);
}
