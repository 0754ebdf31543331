import { createPendingPaymentStore } from '@/data/payments/pendingPayments';

/** A started payment for a history check whose report the app hasn't received yet. */
interface HistoryCheckPayment {
  checkoutUrl: string;
  openedAt: number;
  /** The registration to check. The listing's own may change later. */
  vrm?: string | null;
  /** Whether the checkout page or the payment sheet has reported success. */
  isPaid: boolean;
}

const DAY_MS = 86_400_000;

const payments = createPendingPaymentStore<HistoryCheckPayment>('velostra.historyPayments');

export const historyCheckPayments = {
  ...payments,

  /** Ignores payments older than a day, so that the user can pay again if no report has arrived. */
  async load(listingId: string): Promise<HistoryCheckPayment | null> {
    const payment = await payments.load(listingId);
    return payment && Date.now() < payment.openedAt + DAY_MS ? payment : null;
  },
};
