/*
 * Lets users list their payments, in full or by page, and download a receipt for one of them. The
 * three routes all start from paymentsOf, which decides what the user may see, so a change to its
 * filter affects the lists and the receipts alike.
 */
import type { Account } from '../accounts/records';
import { dealerAccess } from '../dealerships/records';
import { formatLongDate, formatPoundsAndPence, pdfReply } from '../files/pdfReply';
import { requireFound, throwHttpError } from '../kit/httpError';
import { get, pagedReply, type Router, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { pagingFields } from '../kit/validation';
import { actingUserId, listingsIn } from '../listings/records';
import { type Payment, paymentsIn } from './records';

/**
 * Newest first. In a dealership, members with the permission VIEW_ANALYTICS see all payments, and the others
 * only those that they made themselves.
 */
function paymentsOf(state: ServerState, user: Account): Payment[] {
  const access = dealerAccess(state, user);
  const seesAll = !access || access.permissions.includes('VIEW_ANALYTICS');
  // `accountId` is the account that the payment belongs to, and `payerId` the person who made it.
  // Users outside a dealership have no access record and are matched by account, like members who
  // may see everything.
  const isMine = ({ accountId, payerId }: Payment) =>
    seesAll ? accountId === actingUserId(state, user) : payerId === user.id;
  // An opened checkout stays hidden until an attempt to pay changes its status.
  return [...paymentsIn(state).values()]
    .filter((payment) => payment.status !== 'OPENED' && isMine(payment))
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));
}

/**
 * Amounts are stored in pence and sent in pounds, so 2500 becomes 25. If the listing is gone,
 * `listing` is undefined but `listingId` is still sent.
 */
function paymentView(state: ServerState, payment: Payment) {
  const { id, type, status, amountPence, description, listingId, stripePaymentId, createdAt } = payment;
  const listing = listingsIn(state).get(listingId ?? '');
  return {
    id,
    type,
    status,
    amount: amountPence / 100,
    description,
    listingId,
    listing: listing && { title: listing.title, images: listing.images },
    stripePaymentId,
    createdAt,
  };
}

export const paymentHistory: Router = {
  routes: [
    get('/payments/history', requireUser, {}, ({ state, user }) =>
      paymentsOf(state, user).map((payment) => paymentView(state, payment)),
    ),

    get('/transactions/my', requireUser, pagingFields, ({ state, user, query }) =>
      pagedReply(
        paymentsOf(state, user).map((payment) => paymentView(state, payment)),
        query,
      ),
    ),

    get('/transactions/:id/receipt.pdf', requireUser, {}, ({ state, user, params }) => {
      // Searching only the visible payments makes someone else's id look the same as an unknown
      // one.
      const payment = requireFound(
        paymentsOf(state, user).find(({ id }) => id === params.id),
        'This payment',
      );
      const { id, status, amountPence, description, stripePaymentId, createdAt } = payment;
      // A refunded payment was once complete, so it keeps its receipt, with a different status
      // text.
      if (status !== 'COMPLETED' && status !== 'REFUNDED') {
        throwHttpError(409, 'There is a receipt once the payment is complete.');
      }
      // The type REFUND and the status REFUNDED are separate: the type changes the title, and the
      // status marks a payment that was refunded later.
      return pdfReply({
        name: `velostra-receipt-${id}`,
        title: payment.type === 'REFUND' ? 'Refund receipt' : 'Payment receipt',
        rows: [
          ['Amount', formatPoundsAndPence(amountPence / 100)],
          ['For', description],
          ['Date', formatLongDate(createdAt)],
          ['Status', status === 'REFUNDED' ? 'Paid, and refunded since' : 'Paid'],
          ['Payment reference', stripePaymentId],
          ['Receipt number', id],
        ],
        note: 'This receipt is for a fee of the marketplace. It does not show that a vehicle was paid for.',
      });
    }),
  ],
};
