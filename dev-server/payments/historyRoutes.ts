import type { Account } from '../accounts/records';
import { dealerAccess } from '../dealerships/records';
import { documentReply, longDay, pounds } from '../files/documents';
import { paging } from '../kit/fields';
import { found, refuse } from '../kit/refusals';
import { type Area, get, paged, signedIn } from '../kit/routes';
import type { World } from '../kit/world';
import { actingId, listingsIn } from '../listings/records';
import { type Payment, paymentsIn } from './records';

/**
 * What somebody has paid, the newest first. A dealership's payments are read by those who see its figures; its other
 * people see what they paid themselves.
 */
function paymentsOf(world: World, user: Account): Payment[] {
  const access = dealerAccess(world, user);
  const seesAll = !access || access.permissions.includes('VIEW_ANALYTICS');
  const isMine = ({ accountId, payerId }: Payment) =>
    seesAll ? accountId === actingId(world, user) : payerId === user.id;
  return [...paymentsIn(world).values()]
    .filter((payment) => payment.status !== 'OPENED' && isMine(payment))
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));
}

function paymentView(world: World, payment: Payment) {
  const { id, type, status, amountPence, description, listingId, stripePaymentId, createdAt } = payment;
  const listing = listingsIn(world).get(listingId ?? '');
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

/** What people have paid to the marketplace, with a receipt for each payment. */
export const paymentHistory: Area = {
  routes: [
    get('/payments/history', signedIn, {}, ({ world, user }) =>
      paymentsOf(world, user).map((payment) => paymentView(world, payment)),
    ),

    get('/transactions/my', signedIn, paging, ({ world, user, query }) =>
      paged(
        paymentsOf(world, user).map((payment) => paymentView(world, payment)),
        query,
      ),
    ),

    get('/transactions/:id/receipt.pdf', signedIn, {}, ({ world, user, params }) => {
      const payment = found(
        paymentsOf(world, user).find(({ id }) => id === params.id),
        'This payment',
      );
      const { id, status, amountPence, description, stripePaymentId, createdAt } = payment;
      if (status !== 'COMPLETED' && status !== 'REFUNDED') {
        refuse(409, 'There is a receipt once the payment is complete.');
      }
      return documentReply({
        name: `velostra-receipt-${id}`,
        title: payment.type === 'REFUND' ? 'Refund receipt' : 'Payment receipt',
        rows: [
          ['Amount', pounds(amountPence / 100)],
          ['For', description],
          ['Date', longDay(createdAt)],
          ['Status', status === 'REFUNDED' ? 'Paid, and refunded since' : 'Paid'],
          ['Payment reference', stripePaymentId],
          ['Receipt number', id],
        ],
        note: 'This receipt is for a fee of the marketplace. It does not show that a vehicle was paid for.',
      });
    }),
  ],
};
