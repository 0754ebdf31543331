import { numberFrom, textFrom } from '@/core/formats';
import { ApiError, pathSegment } from '@/core/requests/apiClient';
import { requestList, requestPage } from '@/core/requests/request';
import { DEALER_VERIFICATION_FEE } from '@/data/pricing';

export type TransactionType =
  | 'DEPOSIT'
  | 'FULL_PAYMENT'
  | 'COMMISSION'
  | 'REFUND'
  | 'HPI_REPORT'
  | 'HPI_REPORT_EMAIL'
  | 'LISTING_FEE'
  | 'BOOST'
  | 'KYC_VERIFICATION';

export type TransactionStatus = 'PENDING' | 'COMPLETED' | 'FAILED' | 'REFUNDED';

/** A payment on Velostra, or a refund. */
export interface Transaction {
  id: string;
  /** The server may also send types that the app doesn't know. */
  type: TransactionType | (string & {});
  status: TransactionStatus;
  /** In pounds. */
  amount: number;
  description?: string | null;
  listingId?: string | null;
  listing?: { title?: string | null; images?: string[] | null } | null;
  stripePaymentId?: string | null;
  createdAt: string;
  /** Whether `mergePaymentReceipts` has added this payment, because the payment history doesn't contain it yet. */
  synthetic?: true;
}

export function parseTransaction(response: { [Field in keyof Transaction]?: unknown } | null): Transaction {
  const id = textFrom(response?.id);
  const status = textFrom(response?.status) as TransactionStatus | null;
  // Without a status, the app can't tell whether the payment succeeded.
  if (!response || !id || !status) throw new ApiError('INVALID_API_RESPONSE');
  const listing = response.listing as { title?: unknown; images?: unknown } | null | undefined;
  return {
    id,
    status,
    type: textFrom(response.type) ?? '',
    amount: numberFrom(response.amount) ?? 0,
    description: textFrom(response.description),
    listingId: textFrom(response.listingId),
    listing: listing && {
      title: textFrom(listing.title),
      images: Array.isArray(listing.images) ? listing.images.filter(textFrom) : [],
    },
    stripePaymentId: textFrom(response.stripePaymentId),
    createdAt: textFrom(response.createdAt) ?? '',
  };
}

export const getPaymentHistory = async (): Promise<Transaction[]> =>
  (await requestList<Transaction>('/payments/history')).map(parseTransaction);

/** Returns one page of the payments that `getPaymentHistory` returns all at once. */
export async function getPaymentHistoryPage(page: number, limit = 50) {
  const { items, ...rest } = await requestPage<Transaction>('/transactions/my', page, limit);
  return { ...rest, items: items.map(parseTransaction) };
}

export const hasReceipt = ({ status, synthetic }: Transaction): boolean =>
  !synthetic && (status === 'COMPLETED' || status === 'REFUNDED');

export function paymentReceiptPath({ id, synthetic }: Pick<Transaction, 'id' | 'synthetic'>): string {
  if (synthetic) throw new Error('Receipt will be available after the payment ledger is reconciled.');
  return `/transactions/${pathSegment(id)}/receipt.pdf`;
}

interface ChargedKyc {
  stripeChargedAt?: string | null;
  stripePaymentIntentId?: string | null;
}

/** Adds the dealer verification fee if it has been charged but isn't in `history` yet. Sorts the latest first. */
export function mergePaymentReceipts(
  history: readonly Transaction[],
  kyc: ChargedKyc | null | undefined,
): Transaction[] {
  if (!Array.isArray(history)) throw new Error('Payment history unavailable');
  const { stripeChargedAt, stripePaymentIntentId: paymentId } = kyc ?? {};
  const isListed = history.some(
    ({ type, stripePaymentId }) =>
      type === 'KYC_VERIFICATION' && (!paymentId || stripePaymentId === paymentId),
  );
  const payments: Transaction[] = [...history];
  if (stripeChargedAt && !isListed) {
    payments.push({
      id: paymentId || 'kyc-fee',
      type: 'KYC_VERIFICATION',
      amount: DEALER_VERIFICATION_FEE,
      status: 'COMPLETED',
      createdAt: stripeChargedAt,
      description: 'One-time dealer identity verification fee',
      stripePaymentId: paymentId,
      synthetic: true,
    });
  }
  return payments.sort((a, b) => Date.parse(b.createdAt) - Date.parse(a.createdAt) || 0);
}
