import { rethrowAs } from '@/core/requests/errorMessages';
import type { ServiceJob, ServiceQuote } from '@/data/services/serviceRecords';
import { classifyServiceCheckoutTarget, isServiceQuoteSelectable } from '@/data/services/serviceRules';
import { acceptCustomerQuote, getCustomerServiceJob } from '@/data/services/servicesApi';
import { openUrl } from '@/platform/openUrl';

/** Returns why the quote on the screen can no longer be paid for, or `null` if it can. */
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
 * Accepts the quote, or resumes its payment. Opens the checkout page, unless the customer has completed it
 * earlier. Returns a message for the customer, who may not have paid yet.
 */
export async function payForQuote(jobId: string, quote: ServiceQuote): Promise<string> {
  // The provider may have changed the quote. Customers must only pay the price that was on the screen.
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
