import { randomBytes, randomUUID } from 'node:crypto';
import { refuse } from '../kit/routes';
import { now } from '../kit/time';
import { keeps, type World } from '../kit/world';

export type Payment = {
  id: string;
  payerId: string;
  type: 'COMMISSION' | 'LISTING_FEE' | 'HPI_REPORT' | 'BOOST' | 'SERVICE';
  /** The card provider captures the money; then the marketplace learns of it and completes the payment. */
  status: 'PENDING' | 'CAPTURED' | 'COMPLETED';
  /** The marketplace's own price. */
  amountPence: number;
  description: string;
  listingId: string | null;
  clientSecret: string;
  createdAt: string;
  /** Whether there is still something to pay for. */
  isDue: () => boolean;
  /** What the money buys. */
  onPaid: () => void;
};

const paymentsIn = keeps(() => new Map<string, Payment>());

type Given = Pick<Payment, 'payerId' | 'type' | 'amountPence' | 'description' | 'isDue' | 'onPaid'> &
  Partial<Payment>;

export function askForPayment(world: World, given: Given): Payment {
  const id = randomUUID();
  const payment: Payment = {
    id,
    status: 'PENDING',
    listingId: null,
    clientSecret: `pi_${id.replaceAll('-', '')}_secret_${randomBytes(12).toString('hex')}`,
    createdAt: now(),
    ...given,
  };
  paymentsIn(world).set(id, payment);
  return payment;
}

export const paymentById = (world: World, id: string): Payment | undefined => paymentsIn(world).get(id);

export const paymentBySecret = (world: World, secret: string): Payment | undefined =>
  [...paymentsIn(world).values()].find(({ clientSecret }) => clientSecret === secret);

/** The card provider's own page for a payment. */
export const checkoutAddress = (world: World, { id }: Payment) => `${world.origin}/checkout-pages/pay/${id}`;

export const hasPayment = (
  world: World,
  type: Payment['type'],
  listingId: string,
  status: Payment['status'],
): boolean =>
  [...paymentsIn(world).values()].some(
    (payment) => payment.type === type && payment.listingId === listingId && payment.status === status,
  );

export function charge(world: World, payment: Payment, outcome: 'paid' | 'declined'): void {
  if (payment.status !== 'PENDING') return;
  if (!payment.isDue()) refuse(409, 'This payment is no longer needed. You have not been charged.');
  if (outcome === 'declined') refuse(402, 'Your card was declined. Try another card or contact your bank.');
  payment.status = 'CAPTURED';
  const complete = () => {
    payment.status = 'COMPLETED';
    payment.onPaid();
  };
  const { confirmPaymentsAfterMs } = world.faults;
  if (confirmPaymentsAfterMs > 0) setTimeout(complete, confirmPaymentsAfterMs).unref();
  else complete();
}
