import { request } from '@/core/requests/request';
import type { BadgeTier } from '@/data/listings/apiListing';

/** `amount` is the price in pounds that the user has seen. The server rejects the payment if the real price differs. */
export type PaymentRequest = { listingId: string; currency: 'gbp' } & (
  | { type: 'COMMISSION'; amount: number }
  // `undefined` for a `FREE` listing, which has no fee.
  | { type: 'LISTING_FEE'; amount: number | undefined; badgeTier: BadgeTier }
  | { type: 'HPI_REPORT'; amount: number; vrm: string }
);

export interface PaymentSheet {
  customerId: string;
  ephemeralKey: string;
  clientSecret: string;
  /** The payment's id in our own API. */
  transactionId: string;
}

export const createPaymentSheet = (payment: PaymentRequest) =>
  request<PaymentSheet>('POST', '/payments/intent', payment);

/** Asks whether the server has recorded the payment of an auction's buyer fee. */
export const reconcileAuctionFeeIntent = (transactionId: string) =>
  request<{ applied: boolean }>('POST', '/payments/reconcile-auction-fee-intent', { transactionId });
