import { createHash, timingSafeEqual } from 'node:crypto';
import { type Account, getAdminEmail } from '../accounts/records';
import { requireFound, throwHttpError } from '../kit/httpError';
import { defineStore, type ServerState } from '../kit/serverState';
import { checkoutUrl, isPaymentOpen, type Payment, requestPayment } from '../payments/records';
import { loginByEmail } from '../signIn/records';
import type { PriceLine } from './prices';

const labels = {
  QUOTED: 'Quote ready',
  CHECKOUT_PENDING: 'Waiting for payment',
  PAID: 'Paid, cover being arranged',
  ISSUED: 'Warranty issued',
  EXPIRED: 'Quote expired',
  PAYMENT_FAILED: 'Payment failed',
} as const;

export type WarrantyOrder = {
  id: string;
  /** Null for a guest, or if the owner's account is closed. */
  ownerId: string | null;
  tokenHash: Buffer;
  /** The request that created the order, to recognise a retry. */
  request: string;
  email: string;
  status: keyof typeof labels;
  vehicle: { vrm: string; make: string; model: string };
  lines: PriceLine[];
  createdAt: string;
  expiresAt: string;
  payment: Payment | null;
  /** Null until the provider has issued the warranty. */
  issued: { warrantyReference: string; coverStart: string; coverEnd: string } | null;
};

/** By the `requestId` with which the app asked for the quote. */
export const warrantyOrdersIn = defineStore(() => new Map<string, WarrantyOrder>());

/** The app sends this if it has no token. It never opens an order. */
export const NO_TOKEN = '0'.repeat(64);

/** Only the hash is stored, because the token opens the order without signing in. */
export const hashToken = (token: string): Buffer => createHash('sha256').update(token).digest();

/** A guest's order belongs to the account that has confirmed the order's email address. */
export function isOwner(state: ServerState, { ownerId, email }: WarrantyOrder, user: Account): boolean {
  if (ownerId) return ownerId === user.id;
  const login = loginByEmail(state, email);
  return login?.id === user.id && login.emailConfirmedAt !== null;
}

/**
 * Only the owner, or someone with the token, can open the order. Others get a 404 error, which doesn't reveal
 * that it exists.
 */
export function requireWarrantyOrder(
  state: ServerState,
  id: string,
  user: Account | null,
  token = NO_TOKEN,
): WarrantyOrder {
  const order = warrantyOrdersIn(state).get(id);
  const isOwnOrder = user && order && isOwner(state, order, user);
  const hasToken = token !== NO_TOKEN && order && timingSafeEqual(order.tokenHash, hashToken(token));
  return requireFound(isOwnOrder || hasToken ? order : null, 'This warranty order');
}

const isBeingConfirmed = ({ payment }: WarrantyOrder) => payment?.status === 'PENDING';

function statusOf(order: WarrantyOrder): WarrantyOrder['status'] {
  const isUnpaid = order.status === 'QUOTED' || order.status === 'CHECKOUT_PENDING';
  const isOver = Date.parse(order.expiresAt) <= Date.now();
  return isUnpaid && isOver && !isBeingConfirmed(order) ? 'EXPIRED' : order.status;
}

export const totalOf = ({ lines }: WarrantyOrder): number =>
  lines.reduce((sum, { amountPence }) => sum + amountPence, 0);

export function warrantyOrderView(order: WarrantyOrder) {
  const { id, vehicle, lines, expiresAt, issued } = order;
  const status = statusOf(order);
  return {
    id,
    status,
    statusLabel: labels[status],
    vehicle,
    price: { lines },
    totalPence: totalOf(order),
    expiresAt,
    ...issued,
  };
}

const vehicleText = ({ vehicle: { vrm, make, model } }: WarrantyOrder) => `${make} ${model} (${vrm})`;

/** Returns the URL of the checkout page. Reuses an open payment, so that an order can't be paid twice. */
export function warrantyCheckout(state: ServerState, order: WarrantyOrder): string {
  if (isBeingConfirmed(order)) {
    throwHttpError(409, 'Your payment has arrived and is being confirmed. Do not pay again.');
  }
  const status = statusOf(order);
  if (status === 'PAID' || status === 'ISSUED')
    throwHttpError(409, 'This warranty has already been paid for.');
  if (status !== 'QUOTED' && status !== 'CHECKOUT_PENDING') {
    throwHttpError(409, 'This quote is no longer open. Get a new quote to try again.');
  }
  if (!order.payment || !isPaymentOpen(order.payment)) {
    order.payment = requestPayment(state, {
      payerId: order.ownerId ?? '',
      type: 'WARRANTY',
      amountPence: totalOf(order),
      description: `Warranty: ${vehicleText(order)}`,
      isDue: () => statusOf(order) === 'CHECKOUT_PENDING',
      onPaid() {
        order.status = 'PAID';
        state.outbox.send({
          to: order.email,
          subject: `Your warranty order for the ${vehicleText(order)}`,
          text: [
            'Thank you, your payment has arrived. We are arranging your warranty and will write again once it is issued.',
            'Cover begins only on the date that the issued warranty names.',
            `Your order reference is ${order.id}. ${order.ownerId ? 'You can see' : 'Sign in with this email address to see'} the order under “My warranty orders”.`,
          ],
        });
        state.outbox.send({
          to: getAdminEmail(state),
          subject: `Arrange a warranty: ${vehicleText(order)}`,
          text: [`Order ${order.id} is paid and waiting to be issued.`],
        });
      },
    });
  }
  order.status = 'CHECKOUT_PENDING';
  return checkoutUrl(state, order.payment);
}
