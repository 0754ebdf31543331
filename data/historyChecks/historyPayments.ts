import { createPendingPaymentStore } from '@/data/payments/pendingPayments';

/** A history check that a person has begun to pay, and the marketplace may not have heard of yet. */
interface HistoryPayment {
  checkoutUrl: string;
  openedAt: number;
  /** The registration that is to be checked, where the listing may have had another one. */
  vrm?: string | null;
  /** The card provider has taken the money. */
  isPaid: boolean;
}

const DAY_MS = 86_400_000;

const payments = createPendingPaymentStore<HistoryPayment>('velostra.historyPayments');

/** By the id of the listing. */
export const historyPayments = {
  ...payments,

  /** Whatever hasn't arrived within a day was paid back, and must not stand in the way of paying. */
  async load(listingId: string): Promise<HistoryPayment | null> {
    const payment = await payments.load(listingId);
    return payment && Date.now() < payment.openedAt + DAY_MS ? payment : null;
  },
};
