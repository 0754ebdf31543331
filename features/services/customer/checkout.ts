import { rethrowAs } from '@/core/requests/errorMessages';
import type { ServiceJob, ServiceQuote } from '@/data/services/serviceRecords';
import { classifyServiceCheckoutTarget, isServiceQuoteSelectable } from '@/data/services/serviceRules';
import { acceptCustomerQuote, getCustomerServiceJob } from '@/data/services/servicesApi';
import { openUrl } from '@/platform/openUrl';

/** Why the quote that the customer has read can't be paid for as the job stands now, or null. */
export function checkoutError(job: ServiceJob, shownQuote: ServiceQuote): string | null {
  const { status, acceptedQuoteId, payment, quotes } = job;
  if (status === 'ACCEPTED' || (status !== 'OPEN' && acceptedQuoteId)) {
    const isPaymentPending =
      status === 'ACCEPTED' && acceptedQuoteId === shownQuote.id && payment?.status === 'PENDING';
    return isPaymentPending
      ? null
      : 'This job is no longer awaiting checkout. Refresh for the current payment status.';
  }
  const quote = quotes?.find(({ id }) => id === shownQuote.id);
  const isUnchanged =
    quote?.amountPence === shownQuote.amountPence && (quote.message ?? '') === (shownQuote.message ?? '');
  return status === 'OPEN' && isUnchanged && isServiceQuoteSelectable(quote)
    ? null
    : 'This quote is no longer available. Refresh to compare current offers.';
}

/**
 * Chooses a quote, or goes on with its payment, and opens the card provider's page. Whether anything was paid, only the
 * marketplace knows. Gives what to tell the customer.
 */
export async function payForQuote(jobId: string, quote: ServiceQuote): Promise<string> {
  // A provider may change a quote at any time: nobody pays another price than the one on the screen.
  const error = checkoutError(await getCustomerServiceJob(jobId), quote);
  if (error) throw new Error(error);
  const url = (await acceptCustomerQuote(jobId, quote.id)) ?? '';
  const target = classifyServiceCheckoutTarget(url, jobId);
  if (target === 'JOB_RETURN') {
    return 'Earlier checkout completed. Refreshing the confirmed service payment status.';
  }
  if (target !== 'STRIPE_CHECKOUT') {
    throw new Error('Secure checkout could not be verified. Please refresh and try again.');
  }
  await openUrl(url).catch(rethrowAs('Could not open secure checkout.'));
  return 'Secure checkout opened. Payment is not confirmed until the job status updates.';
}
