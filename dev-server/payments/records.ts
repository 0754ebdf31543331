import { randomBytes, randomUUID } from 'node:crypto';
import { dealershipOf } from '../dealerships/records';
import { refuse } from '../kit/refusals';
import { now } from '../kit/time';
import { keeps, type World } from '../kit/world';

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
export const paymentsIn = keeps(() => new Map<string, Payment>());

type Asked = Pick<Payment, 'payerId' | 'type' | 'amountPence' | 'description'> & Partial<Payment>;

/** Writes a payment down. */
export function addPayment(world: World, given: Asked): Payment {
  const id = given.id ?? randomUUID();
  const stripePaymentId = `pi_${id.replaceAll('-', '').slice(0, 24)}`;
  const payment: Payment = {
    id,
    accountId: dealershipOf(world, given.payerId)?.ownerId ?? given.payerId,
    status: 'COMPLETED',
    listingId: null,
    stripePaymentId,
    clientSecret: `${stripePaymentId}_secret_${randomBytes(12).toString('hex')}`,
    createdAt: now(),
    returnTo: null,
    isDue: () => false,
    onPaid: () => {},
    ...given,
  };
  paymentsIn(world).set(id, payment);
  return payment;
}

/** Asks somebody to pay: with the card sheet, or on the card provider's page. */
export const askForPayment = (world: World, given: Asked & Pick<Payment, 'isDue' | 'onPaid'>): Payment =>
  addPayment(world, { ...given, status: 'OPENED' });

export const paymentById = (world: World, id: string): Payment | undefined => paymentsIn(world).get(id);

export const paymentBySecret = (world: World, secret: string): Payment | undefined =>
  [...paymentsIn(world).values()].find(({ clientSecret }) => clientSecret === secret);

/** The card provider's own page for a payment. */
export const checkoutAddress = (world: World, { id }: Payment) => `${world.origin}/checkout-pages/pay/${id}`;

/** The latest one: a vehicle may be sold twice. */
const paymentFor = (
  world: World,
  type: PaymentType,
  listingId: string,
  status: Payment['status'],
): Payment | undefined =>
  [...paymentsIn(world).values()].findLast(
    (payment) => payment.type === type && payment.listingId === listingId && payment.status === status,
  );

/** The card was charged, and what the money buys is still to come. */
export const isBeingConfirmed = (world: World, type: PaymentType, listingId: string): boolean =>
  paymentFor(world, type, listingId, 'PENDING') !== undefined;

export const isOpen = ({ status }: Payment) => status === 'OPENED' || status === 'FAILED';

/** The card provider tells that the money has come. */
export function confirmPayment(payment: Payment): void {
  payment.status = 'COMPLETED';
  payment.onPaid();
}

export function charge(world: World, payment: Payment, outcome: 'paid' | 'declined'): void {
  if (!isOpen(payment)) return;
  if (!payment.isDue()) refuse(409, 'This payment is no longer needed. You have not been charged.');
  if (outcome === 'declined') {
    payment.status = 'FAILED';
    refuse(402, 'Your card was declined. Try another card or contact your bank.');
  }
  payment.status = 'PENDING';
  payment.createdAt = now();
  const { confirmPaymentsAfterMs } = world.faults;
  if (confirmPaymentsAfterMs > 0) setTimeout(() => confirmPayment(payment), confirmPaymentsAfterMs).unref();
  else confirmPayment(payment);
}

/** Gives the money back: the payment says so, and the refund stands beside it. */
export function refund(world: World, payment: Payment, given: Partial<Payment> = {}): Payment {
  payment.status = 'REFUNDED';
  const { payerId, accountId, amountPence, description, listingId } = payment;
  return addPayment(world, {
    payerId,
    accountId,
    amountPence,
    listingId,
    type: 'REFUND',
    description: `Refund: ${description}`,
    ...given,
  });
}

/** Gives back what was paid for a listing, if it was. */
export function refundFor(world: World, type: PaymentType, listingId: string): void {
  const payment = paymentFor(world, type, listingId, 'COMPLETED');
  if (payment) refund(world, payment);
}
