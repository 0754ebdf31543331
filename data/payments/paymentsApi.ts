import { request } from '@/core/requests/request';
import type { BadgeTier } from '@/data/listings/apiListing';

/** What is paid for. The amount is the price in pounds as the person saw it; the marketplace charges its own. */
export type PaymentRequest = { listingId: string; currency: 'gbp' } & (
  | { type: 'COMMISSION'; amount: number }
  // Imported drafts have no package yet: the marketplace gives them the smallest.
  | { type: 'LISTING_FEE'; amount: number | undefined; badgeTier: BadgeTier }
  | { type: 'HPI_REPORT'; amount: number; vrm: string }
);

/** What opens the card provider's sheet for one payment. */
export interface PaymentSheet {
  customerId: string;
  ephemeralKey: string;
  clientSecret: string;
  /** The marketplace's own record of this payment. */
  transactionId: string;
}

export const createPaymentSheet = (payment: PaymentRequest) =>
  request<PaymentSheet>('POST', '/payments/intent', payment);

/** Asks whether a paid buyer fee is on record. While it isn't, ask again with the same id; never pay twice. */
export const reconcileAuctionFeeIntent = (transactionId: string) =>
  request<{ applied: boolean }>('POST', '/payments/reconcile-auction-fee-intent', { transactionId });
