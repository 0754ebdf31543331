/*
 * Describes the payment and auction records that administrators see, and turns their raw values
 * into labels, amounts and report states. Missing values lead to a fallback text rather than an
 * exception. The status label depends on time: a caller may pass `now`, otherwise the server's
 * clock decides. `noFilters` is the empty state of the filters, which `isValidDateRange` accepts.
 */
import { formatPounds, isIsoDate, joinFacts } from '@/core/formats';
import { serverNow } from '@/core/requests/serverClock';
import { getFullName } from '@/core/session/accountMapping';

export interface LedgerPerson {
  id?: string;
  firstName?: string | null;
  lastName?: string | null;
  email?: string | null;
}

export interface AdminTransaction {
  id: string;
  type: string;
  status: string;
  /**
   * May be a number or text, so `paymentAmount` and `isReportPayment` convert it with `Number`.
   */
  amount?: number | string | null;
  createdAt?: string | null;
  description?: string | null;
  stripePaymentId?: string | null;
  user?: LedgerPerson | null;
  listing?: {
    title?: string | null;
    hpiReport?: { status?: string; pdfUploadedAt?: string | null; isClear?: boolean | null } | null;
  } | null;
}

export interface AdminAuction {
  id: string;
  status: string;
  reservePrice?: number | string | null;
  winner?: LedgerPerson | null;
  listing?: {
    title?: string | null;
    vrm?: string | null;
    year?: number | null;
    make?: string | null;
    images?: string[] | null;
    status?: string | null;
    /** The highest bid first. */
    bids?: { amount?: number | string | null }[] | null;
    _count?: { bids?: number } | null;
    seller?: LedgerPerson | null;
  } | null;
}

/** In the order of the filter chips. Other screens use other labels for some types. */
export const paymentTypes: Record<string, string> = {
  DEPOSIT: 'Deposit',
  FULL_PAYMENT: 'Full Payment',
  COMMISSION: 'Auction Fee',
  REFUND: 'Refund',
  HPI_REPORT: 'Vehicle History Report',
  HPI_REPORT_EMAIL: 'Vehicle History Report (emailed)',
  LISTING_FEE: 'Listing Fee',
  BOOST: 'Boost',
  KYC_VERIFICATION: 'Dealer KYC',
};

/**
 * A type that the table lacks is shown as it came.
 */
export const paymentTypeLabel = (type: string): string => paymentTypes[type] ?? type;

const REVIEW_AFTER_MS = 48 * 3_600_000;

/**
 * Needs a readable `createdAt` to prove that the fee is older than 48 hours. A missing date
 * becomes `NaN`, and a comparison with `NaN` is false, so an undated fee never requires review.
 */
const requiresStripeReview = (
  { type, status, createdAt }: Pick<AdminTransaction, 'type' | 'status' | 'createdAt'>,
  now = serverNow(),
): boolean =>
  type === 'LISTING_FEE' && status === 'PENDING' && now - Date.parse(createdAt ?? '') > REVIEW_AFTER_MS;

/**
 * Ignores the age, so this is also true for fees that `paymentStatusLabel` shows as requiring
 * review.
 */
export const isUnconfirmedFee = ({ type, status }: Pick<AdminTransaction, 'type' | 'status'>): boolean =>
  type === 'LISTING_FEE' && status === 'PENDING';

export function paymentStatusLabel(
  payment: Pick<AdminTransaction, 'type' | 'status' | 'createdAt'>,
  now = serverNow(),
): string {
  // This check must come first: a fee that requires review is also an unconfirmed one, and the
  // weaker label would hide the stronger.
  if (requiresStripeReview(payment, now)) return 'STRIPE REVIEW REQUIRED';
  return isUnconfirmedFee(payment) ? 'PAYMENT UNCONFIRMED' : payment.status;
}

/** For example, "£12,500.00". With `negative`, returns "-£25.00" for both 25 and -25. */
export function paymentAmount(value: number | string | null | undefined, negative = false): string {
  // `Number(null)` is 0, so `null` is shown as £0.00, while `undefined` becomes `NaN` and is shown
  // as a dash.
  const amount = value === undefined ? Number.NaN : Number(value);
  // Without `Math.abs`, a refund stored as -25 would turn positive here.
  return formatPounds(negative ? -Math.abs(amount) : amount, 'always');
}

export const personName = (person: LedgerPerson | null | undefined): string =>
  getFullName(person).trim() || 'Unknown user';

/** Whether this is a completed payment for a history report, or for a listing package that includes one. */
export const isReportPayment = ({ type, status, amount }: AdminTransaction): boolean =>
  status === 'COMPLETED' &&
  (type === 'HPI_REPORT' ||
    type === 'HPI_REPORT_EMAIL' ||
    (type === 'LISTING_FEE' && [10, 25].includes(Number(amount))));

export function reportState({ hpiReport }: NonNullable<AdminTransaction['listing']>): {
  isDone: boolean;
  text: string;
} {
  if (!hpiReport) return { isDone: false, text: 'No report record for this payment' };
  // A missing status also counts as outstanding.
  if (hpiReport.status !== 'COMPLETED') {
    return { isDone: false, text: 'Report outstanding — buyer is still owed one' };
  }
  const made = hpiReport.pdfUploadedAt ? 'Report uploaded' : 'Report prepared';
  // `isClear` may be missing. Then say nothing about the vehicle's history.
  const result = { true: 'all checks passed', false: 'adverse history' }[String(hpiReport.isClear)];
  // An `isClear` of `null` or `undefined` gives a key that the table lacks, so `result` is
  // `undefined` and only the first text is shown.
  return { isDone: true, text: joinFacts([made, result]) };
}

export const paymentStatuses = ['PENDING', 'COMPLETED', 'FAILED', 'REFUNDED'];

export interface LedgerFilters {
  q: string;
  type: string;
  status: string;
  from: string;
  to: string;
}

export const noFilters: LedgerFilters = { q: '', type: '', status: '', from: '', to: '' };

/**
 * ISO dates sort as text in calendar order, so `<=` needs no parsing: '2026-02-01' to '2026-01-31'
 * is rejected, and a range of a single day is accepted.
 */
export const isValidDateRange = ({ from, to }: LedgerFilters): boolean =>
  [from, to].every((day) => !day || isIsoDate(day)) && (!from || !to || from <= to);
