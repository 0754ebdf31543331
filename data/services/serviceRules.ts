import { getOwnValue } from '@/core/getOwnValue';
import { serverNow } from '@/core/requests/serverClock';
import { settings } from '@/core/settings';
import { PLATFORM_FEE_PERCENT } from '@/data/pricing';
import type {
  ServiceJob,
  ServicePayment,
  ServicePaymentStatus,
  ServiceQuote,
  ServiceType,
} from './serviceRecords';

export const SERVICE_LABELS: Record<ServiceType, string> = {
  DELIVERY: 'Delivery & Recovery',
  INSPECTION: 'Vehicle Inspections',
  FINANCE: 'Vehicle Finance',
  WARRANTY: 'Warranty Providers',
};

const MIN_QUOTE_PENCE = 100;
const MAX_QUOTE_PENCE = 5_000_000;
const CONFIRMATION_WINDOW = 48 * 60 * 60 * 1000;

/** Converts a typed price in pounds to pence. Returns `null` if it is invalid or outside the limits. */
export function parseServiceQuotePence(text: string): number | null {
  const [, pounds, decimals = ''] = /^(\d{1,5})(?:\.(\d{1,2}))?$/.exec(text.trim()) ?? [];
  if (pounds === undefined) return null;
  const pence = Number(pounds) * 100 + Number(decimals.padEnd(2, '0'));
  return pence >= MIN_QUOTE_PENCE && pence <= MAX_QUOTE_PENCE ? pence : null;
}

/** `JOB_RETURN`: the job has already been paid for, so the URL leads to its page on the website. */
type ServiceCheckoutTarget = 'STRIPE_CHECKOUT' | 'JOB_RETURN' | null;

const removeWww = (host: string) => host.replace(/^www\./, '');

/** Classifies the checkout URL that the server has returned. `null` means that it must not be opened. */
export function classifyServiceCheckoutTarget(
  url: string | null | undefined,
  jobId: string,
): ServiceCheckoutTarget {
  if (!url || !URL.canParse(url)) return null;
  const website = new URL(settings.WEBSITE_BASE_URL);
  const { protocol, pathname, searchParams } = new URL(url);
  // The website and the checkout page use https, except with the dev server.
  if (protocol !== website.protocol) return null;
  // `URL.host` leaves out the user name, password and default port. Compare the host as written in `url` instead, so
  // that URLs with any of these are rejected.
  const host = /^\w+:\/\/([^/\\?#]+)/.exec(url)?.[1]?.toLowerCase() ?? '';
  const isJobPage = pathname === `/services/jobs/${encodeURIComponent(jobId)}`;
  if (isJobPage && searchParams.get('paid') === '1' && removeWww(host) === removeWww(website.host)) {
    return 'JOB_RETURN';
  }
  return host === settings.PAYMENT_CHECKOUT_HOST ? 'STRIPE_CHECKOUT' : null;
}

const paymentTexts: Record<ServicePaymentStatus, string> = {
  PENDING:
    'Payment is not yet confirmed. If you just paid, allow Stripe confirmation to arrive before trying another payment.',
  PAID: 'Customer payment is confirmed by Velostra. Provider payout remains pending completion confirmation or the applicable release process.',
  RELEASED:
    'Velostra has recorded the provider payout as released. Bank settlement may take additional time.',
  REFUNDED:
    'This service payment has been recorded as refunded. Check your original payment method for receipt.',
  FAILED: 'Payment could not be confirmed. Check the latest job status or contact Velostra before retrying.',
};

export const servicePaymentStatusText = (status: string | null | undefined): string =>
  getOwnValue(paymentTexts, status) ??
  'Payment status is unavailable. Refresh the job or contact Velostra before relying on payment confirmation.';

export interface PaymentEvidence {
  grossPence: number;
  refundPence: number;
  netServicePence: number;
  platformFeePence: number;
  contractorPence: number;
}

/**
 * Returns how a payment is divided between provider and platform. `null` if there is no payment, or if its
 * amounts are inconsistent.
 */
export function servicePaymentEvidence(
  payment: ServicePayment | null | undefined,
  agreedAmountPence: number | null | undefined,
): PaymentEvidence | null {
  if (!payment) return null;
  const { grossPence, platformFeePence, contractorPence } = payment;
  const refundPence = payment.refundAmountPence ?? 0;
  const amounts = [agreedAmountPence, grossPence, platformFeePence, contractorPence, refundPence];
  if (!amounts.every(Number.isSafeInteger)) return null;
  if (grossPence < 0 || grossPence !== agreedAmountPence) return null;
  if (refundPence < 0 || refundPence > grossPence) return null;
  const netServicePence = grossPence - refundPence;
  // Rounds half a penny up.
  const fee = Math.floor((netServicePence * PLATFORM_FEE_PERCENT + 50) / 100);
  if (platformFeePence !== fee || contractorPence !== netServicePence - fee) return null;
  return { grossPence, refundPence, netServicePence, platformFeePence, contractorPence };
}

interface CompletionReview {
  dueAt: string;
  elapsed: boolean;
}

/**
 * Returns the deadline for the customer to confirm the finished work. `null` if the work can't be confirmed, for
 * example because the payment or a date is missing.
 */
export function serviceCompletionReview(
  job: Pick<ServiceJob, 'status' | 'confirmedAt' | 'startedAt' | 'completedAt'> & {
    payment?: Pick<ServicePayment, 'status'> | null;
  },
  now = serverNow(),
): CompletionReview | null {
  if (job.status !== 'COMPLETED' || job.confirmedAt || job.payment?.status !== 'PAID') return null;
  const completedAt = Date.parse(job.completedAt || '');
  if (!(completedAt >= Date.parse(job.startedAt || ''))) return null;
  const dueAt = completedAt + CONFIRMATION_WINDOW;
  return { dueAt: new Date(dueAt).toISOString(), elapsed: now >= dueAt };
}

export const isServiceQuoteSelectable = (
  { status, validUntil }: Pick<ServiceQuote, 'status' | 'validUntil'>,
  now = serverNow(),
): boolean => status === 'ACTIVE' && (validUntil == null || Date.parse(validUntil) > now);

export function comparableServiceQuotes(
  quotes: readonly ServiceQuote[] | null | undefined,
  now = serverNow(),
): ServiceQuote[] {
  return (quotes ?? [])
    .filter((quote) => isServiceQuoteSelectable(quote, now))
    .sort((a, b) => a.amountPence - b.amountPence || (a.id < b.id ? -1 : 1));
}
