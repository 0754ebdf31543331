/*
 * Fills the payment store with a past for the sample users. It adds the fixed rows first, then
 * buyer fees from auction sales, then fees from listings. Accounts, listings and sales must
 * therefore be in the state already. The payments are plain records: none has an `onPaid` of its
 * own, so seeding changes no listing or sale.
 */
import { accountByEmail } from '../accounts/records';
import type { SampleEmail } from '../accounts/sample';
import { BUYER_FEE } from '../auctions/rules';
import { createSeededRandom } from '../kit/random';
import type { ServerState } from '../kit/serverState';
import { daysAgo } from '../kit/time';
import { packageFeePence } from '../listings/packages';
import { type Listing, listingsIn } from '../listings/records';
import { isRetail, salesIn } from '../sales/records';
import { addPayment, type Payment, refund } from './records';

/**
 * `days` is the age of the payment and may be a fraction: 0.1 is 2.4 hours ago. Without a status,
 * the payment is COMPLETED.
 */
type Row = Pick<Payment, 'type' | 'description'> & {
  payer: 'buyer' | 'seller' | 'dealer';
  pounds: number;
  days: number;
  status?: Payment['status'];
};

// Payments that `seedPayments` can't derive from the sample sales and listings.
const rows: Row[] = [
  { payer: 'buyer', type: 'HPI_REPORT', pounds: 9.99, days: 24, description: 'Vehicle history check' },
  {
    payer: 'buyer',
    type: 'HPI_REPORT',
    pounds: 9.99,
    days: 3,
    status: 'REFUNDED',
    description: 'Vehicle history check',
  },
  {
    payer: 'buyer',
    type: 'HPI_REPORT',
    pounds: 9.99,
    days: 0.1,
    status: 'FAILED',
    description: 'Vehicle history check',
  },
  { payer: 'seller', type: 'BOOST', pounds: 25, days: 9, description: 'Featured Boost' },
  { payer: 'seller', type: 'BOOST', pounds: 25, days: 9.01, status: 'FAILED', description: 'Featured Boost' },
  {
    payer: 'seller',
    type: 'HPI_REPORT',
    pounds: 9.99,
    days: 0.02,
    status: 'PENDING',
    description: 'Vehicle history check',
  },
  {
    payer: 'seller',
    type: 'HPI_REPORT_EMAIL',
    pounds: 9.99,
    days: 61,
    description: 'Vehicle history check by email',
  },
  {
    payer: 'seller',
    type: 'LISTING_FEE',
    pounds: 10,
    days: 96,
    status: 'REFUNDED',
    description: 'Standard listing, sent twice',
  },
  { payer: 'seller', type: 'DEPOSIT', pounds: 100, days: 380, description: 'Reservation deposit' },
  { payer: 'seller', type: 'FULL_PAYMENT', pounds: 900, days: 371, description: 'Balance after the deposit' },
  { payer: 'dealer', type: 'BOOST', pounds: 25, days: 4, description: 'Featured Boost' },
  {
    payer: 'dealer',
    type: 'HPI_REPORT',
    pounds: 9.99,
    days: 0.03,
    status: 'PENDING',
    description: 'Vehicle history check',
  },
  {
    payer: 'dealer',
    type: 'HPI_REPORT_EMAIL',
    pounds: 9.99,
    days: 18,
    description: 'Vehicle history check by email',
  },
  { payer: 'dealer', type: 'BOOST', pounds: 25, days: 33, status: 'FAILED', description: 'Featured Boost' },
  { payer: 'dealer', type: 'DEPOSIT', pounds: 500, days: 290, description: 'Reservation deposit' },
  {
    payer: 'dealer',
    type: 'FULL_PAYMENT',
    pounds: 2600,
    days: 288,
    description: 'Balance after the deposit',
  },
];

export function seedPayments(state: ServerState): void {
  // The fixed seed repeats the same ids and picks at each start. They are drawn in order, so
  // adding a row shifts the ones after it.
  const random = createSeededRandom(47);
  const sampleUserIds = new Set(
    (['buyer', 'seller', 'dealer', 'rival'] as const).map(
      (name) => accountByEmail(state, `${name}@velostra.test` satisfies SampleEmail).id,
    ),
  );
  const listings = [...listingsIn(state).values()];
  // Passes a seeded id, because `addPayment` would otherwise make a random one.
  const addSamplePayment = (
    payerId: string,
    values: Pick<Payment, 'type' | 'amountPence' | 'description'> & Partial<Payment>,
  ) => addPayment(state, { id: random.id(), payerId, ...values });
  // Sets REFUNDED on the payment and adds a REFUND record. Without `createdAt`, the refund would
  // be dated now.
  const addRefund = (payment: Payment, createdAt: string) =>
    refund(state, payment, { id: random.id(), createdAt });

  for (const { payer, type, pounds, days, status = 'COMPLETED', description } of rows) {
    const payerId = accountByEmail(state, `${payer}@velostra.test`).id;
    // Boosts and listing fees are paid for the payer's own car, other types for somebody else's.
    // `matches` compares the two booleans, so one condition covers both cases.
    const isForOwnListing = type === 'BOOST' || type === 'LISTING_FEE';
    const matches = (listing: Listing) =>
      listing.type === 'CLASSIFIED' &&
      listing.status === 'ACTIVE' &&
      (listing.sellerId === payerId) === isForOwnListing;
    // The deposits and balances, 288 to 380 days old, are left without a listing, as today's
    // active listings wouldn't fit them.
    const listing = days < 200 ? random.pick(listings.filter(matches)) : undefined;
    const payment = addSamplePayment(payerId, {
      type,
      status,
      amountPence: Math.round(pounds * 100),
      description: listing ? `${description}: ${listing.title}` : description,
      listingId: listing?.id ?? null,
      createdAt: daysAgo(days),
    });
    // Dates the refund after the payment: one made 3 days ago is refunded 2.4 days ago.
    if (status === 'REFUNDED') addRefund(payment, daysAgo(days * 0.8));
  }

  for (const sale of salesIn(state).values()) {
    const { buyerId, soldAt, listingSnapshot, listingId } = sale;
    // Retail sales have no buyer fee. `soldAt` is set when the fee is confirmed, so a sale without
    // it has no payment to show.
    if (isRetail(sale) || !soldAt || !buyerId || !sampleUserIds.has(buyerId)) continue;
    const payment = addSamplePayment(buyerId, {
      type: 'COMMISSION',
      amountPence: BUYER_FEE * 100,
      description: `Auction buyer fee: ${listingSnapshot.title}`,
      listingId,
      createdAt: soldAt,
    });
    // The fee goes back at the moment the sale was cancelled.
    if (sale.cancelledAt) addRefund(payment, sale.cancelledAt);
  }

  for (const { id, sellerId, type, status, badgeTier, title, createdAt } of listings) {
    const amountPence = packageFeePence(badgeTier);
    // Drafts haven't been paid for, and a package without a fee needs no payment. Sold and ended
    // listings do get one, dated when the listing was created.
    if (type !== 'CLASSIFIED' || status === 'DRAFT' || !amountPence || !sampleUserIds.has(sellerId)) continue;
    addSamplePayment(sellerId, {
      type: 'LISTING_FEE',
      amountPence,
      description: `Listing fee: ${title}`,
      listingId: id,
      createdAt,
    });
  }
}
