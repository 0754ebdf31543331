import { rememberPayments } from '@/data/payments/begunPayments';

/** A history check that a person has begun to pay, and the marketplace may not have heard of yet. */
interface HistoryPayment {
  checkoutUrl: string;
  openedAt: number;
  /** The registration that is to be checked, where the listing may have had another one. */
  vrm?: string | null;
  /** The card provider has taken the money. */
  isPaid: boolean;
}

/** By the id of the listing. */
export const historyPayments = rememberPayments<HistoryPayment>('velostra.historyPayments');
