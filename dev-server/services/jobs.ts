/*
 * Moves service jobs from an accepted quote through payment to the payout, or back to open, into a
 * dispute or to cancellation. Time limits have no timer: they are applied whenever the jobs are
 * read through `getUpToDateJobs`, so code that depends on a status should read them that way. The
 * job is linked to its payment by `paymentId`, and a payment that arrives after this link has
 * changed is refunded. Functions that change a job leave it to their callers to check that its
 * status allows the change.
 */
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { notify } from '../notifications/records';
import { type Payment, paymentById, refund, requestPayment } from '../payments/records';
import type { Provider } from './providers';
import { isAvailableFor, providersIn, readyCapabilities } from './providers';
import { jobsIn, type ServiceJob, type ServiceQuote, splitPayment, updateJob } from './records';

const HOUR_MS = 3_600_000;
export const PAYMENT_MINUTES = 120;
const AUTO_CONFIRM_MS = 48 * HOUR_MS;
const REVIEW_MS = 60_000;

/**
 * Goes through all jobs, not just the one the caller wants, so a plain read can send
 * notifications, release payments or make refunds for other jobs.
 */
export function getUpToDateJobs(state: ServerState): Map<string, ServiceJob> {
  const jobs = jobsIn(state);
  for (const job of jobs.values()) updateJobStatus(state, job);
  return jobs;
}

/**
 * Negative for a time still ahead. A null time gives NaN, which fails every comparison, so a limit
 * without a starting time never runs out.
 */
const msSince = (time: string | null) => Date.now() - Date.parse(time ?? '');

function updateJobStatus(state: ServerState, job: ServiceJob): void {
  for (const quote of job.quotes) {
    if (quote.status === 'ACTIVE' && msSince(quote.validUntil) >= 0) quote.status = 'EXPIRED';
  }
  // Disputes come first, because a decision can return the job to an earlier status that the
  // checks below must see. If work finished three days ago goes back to COMPLETED, its payment is
  // released in the same pass.
  if (job.status === 'DISPUTED') decideDispute(state, job);
  // A charge that awaits confirmation holds the job beyond the 120 minutes. Reopening it would
  // clear `paymentId`, and the customer's payment would be refunded on arrival.
  const isUnpaid = job.status === 'ACCEPTED' && !isBeingPaid(state, job);
  if (isUnpaid && msSince(job.acceptedAt) > PAYMENT_MINUTES * 60_000) reopenJob(job);
  if (job.status === 'COMPLETED' && msSince(job.completedAt) > AUTO_CONFIRM_MS) releasePayment(state, job);
}

/**
 * Remembers the current status so that the job can return to it. Don't call it for a job already
 * in dispute: DISPUTED would become the status to return to. Without a second argument, the
 * earlier change request stays.
 */
export function disputeJob(job: ServiceJob, changeRequest = job.changeRequest): void {
  updateJob(job, { status: 'DISPUTED', frozenStatus: job.status, disputedAt: now(), changeRequest });
}

const noWorkReasons: readonly string[] = ['CANCEL', 'CANNOT_ATTEND', 'NOT_COMPLETED'];

/**
 * Stands in for the team, which decides a minute after a note or file was added to the case. A proposed date is
 * rejected, but only after the other side has added a note or file.
 */
function decideDispute(state: ServerState, job: ServiceJob): void {
  const { caseFile, disputedAt, frozenStatus, payment } = job;
  const openChangeRequest = job.changeRequest?.resolved ? null : job.changeRequest;
  // Entries from before `disputedAt` belong to an earlier dispute and don't count. The times are
  // compared as text, which works as long as both are written in the same format.
  const hasNewEvidence = caseFile.some(
    ({ from, createdAt }) =>
      (openChangeRequest?.kind !== 'RESCHEDULE' || from !== openChangeRequest.requestedByRole) &&
      createdAt >= (disputedAt ?? '') &&
      msSince(createdAt) > REVIEW_MS,
  );
  if (!hasNewEvidence) return;
  // Closed whatever the outcome, so a rejected date can't be accepted afterwards.
  if (openChangeRequest) openChangeRequest.resolved = true;
  // Once the work was marked as completed, only the claim that it wasn't done leads to a refund. A
  // CANCEL request therefore refunds a job frozen as PAID, but one frozen as COMPLETED just
  // returns to that status.
  const reasons = frozenStatus === 'COMPLETED' ? ['NOT_COMPLETED'] : noWorkReasons;
  // A payment already released is no longer PAID, so such a job goes back to RELEASED without a
  // refund.
  const isCancelled = payment?.status === 'PAID' && reasons.includes(openChangeRequest?.kind ?? '');
  if (isCancelled) refundJob(state, job);
  updateJob(job, { status: isCancelled ? 'CANCELLED' : (frozenStatus ?? 'PAID'), frozenStatus: null });
  for (const reader of ['customer', 'provider'] as const) {
    const readerId = reader === 'customer' ? job.customerId : job.providerId;
    if (!readerId) continue;
    notify(state, readerId, {
      type: 'SERVICE_CASE_DECIDED',
      title: isCancelled ? 'The job was cancelled and refunded' : 'No change to your job',
      message: `Velostra has reviewed ${job.title}.`,
      ...jobNotificationTarget(job, reader),
    });
  }
}

/**
 * The payment is recorded twice, in the job and in the payment store, and both records have to
 * change.
 */
function refundJob(state: ServerState, { payment, paymentId }: ServiceJob): void {
  if (!payment) return;
  const { grossPence } = payment;
  Object.assign(payment, splitPayment(grossPence, grossPence), {
    status: 'REFUNDED',
    stripeRefundStatus: 'succeeded',
  });
  const paid = paymentById(state, paymentId ?? '');
  if (paid) refund(state, paid);
}

/** Whether the auction's buyer has ordered an inspection that found faults. Ignores disputed and cancelled jobs. */
export const hasFoundFaults = (state: ServerState, auctionId: string, buyerId: string): boolean =>
  [...getUpToDateJobs(state).values()].some(
    (job) =>
      job.sourceAuctionId === auctionId &&
      job.inspectionOutcome === 'FAULTS_FOUND' &&
      ['COMPLETED', 'RELEASED'].includes(job.status) &&
      job.accountId === buyerId,
  );

/**
 * The accepted quote becomes active again, so the customer can still choose it until it expires.
 * Clearing `paymentId` cuts the link to a payment already requested, which `recordPayment` then
 * refunds if it arrives.
 */
export function reopenJob(job: ServiceJob): void {
  for (const quote of job.quotes) if (quote.status === 'ACCEPTED') quote.status = 'ACTIVE';
  updateJob(job, {
    status: 'OPEN',
    acceptedQuoteId: null,
    acceptedAt: null,
    providerId: null,
    agreedAmountPence: null,
    payment: null,
    paymentId: null,
  });
}

/**
 * Ends the quotes that are still active and tells their providers. Accepted, expired and withdrawn
 * quotes keep their status, and their providers hear nothing.
 */
function endQuotes(
  state: ServerState,
  job: ServiceJob,
  status: 'WITHDRAWN' | 'DECLINED',
  title: string,
): void {
  for (const quote of job.quotes.filter((one) => one.status === 'ACTIVE')) {
    quote.status = status;
    notify(state, quote.providerId, {
      type: 'SERVICE_QUOTE_DECLINED',
      title,
      message: job.title,
      ...jobNotificationTarget(job, 'provider'),
    });
  }
}

export function cancelJob(state: ServerState, job: ServiceJob): void {
  endQuotes(state, job, 'WITHDRAWN', 'The customer has cancelled this request');
  updateJob(job, { status: 'CANCELLED' });
}

/**
 * The other quotes stay active until the payment arrives, so the customer can still turn to them
 * if this one isn't paid in time.
 */
export function acceptQuote(job: ServiceJob, quote: ServiceQuote): void {
  quote.status = 'ACCEPTED';
  updateJob(job, {
    status: 'ACCEPTED',
    acceptedQuoteId: quote.id,
    acceptedAt: now(),
    providerId: quote.providerId,
    agreedAmountPence: quote.amountPence,
    payment: { status: 'PENDING', ...splitPayment(quote.amountPence), paidAt: null, releasedAt: null },
  });
}

/** Whether the card was charged, but the payment isn't confirmed yet. */
export const isBeingPaid = (state: ServerState, { paymentId }: ServiceJob): boolean =>
  paymentById(state, paymentId ?? '')?.status === 'PENDING';

/** Returns the existing payment for an accepted quote, so that users can't pay twice. */
export function getOrCreateQuotePayment(
  state: ServerState,
  job: ServiceJob,
  quote: ServiceQuote,
  returnTo: string,
): Payment {
  const existing = paymentById(state, job.paymentId ?? '');
  // The app may have another URL than at the earlier request: return to the current one after the checkout.
  if (existing) return Object.assign(existing, { returnTo });
  const payment = requestPayment(state, {
    payerId: job.customerId,
    accountId: job.accountId,
    type: 'SERVICE',
    amountPence: quote.amountPence,
    description: job.title,
    returnTo,
    // Checked against the job as it is at that moment, so the payment stops being due once the job
    // is reopened. Both callbacks use `payment`, and `requestPayment` must not run them before it
    // has returned.
    isDue: () =>
      job.paymentId === payment.id && isAvailableFor(state, quote.providerId, job.serviceType, true),
    onPaid: () => recordPayment(state, job, payment),
  });
  job.paymentId = payment.id;
  return payment;
}

/** Refunds the payment if its quote is no longer the accepted one. */
function recordPayment(state: ServerState, job: ServiceJob, payment: Payment): void {
  // True if the job was reopened, or reopened and given another payment, while this one was under
  // way.
  if (job.paymentId !== payment.id || !job.payment || !job.providerId) {
    refund(state, payment);
    notify(state, payment.payerId, {
      type: 'SERVICE_PAYMENT_REFUNDED',
      title: 'Your payment was refunded',
      message: `${job.title}. The quote you paid for was no longer available when your payment arrived.`,
      ...jobNotificationTarget(job, 'customer'),
    });
    return;
  }
  Object.assign(job.payment, { status: 'PAID', paidAt: now() });
  updateJob(job, { status: 'PAID' });
  notify(state, job.providerId, {
    type: 'SERVICE_JOB_PAID',
    title: 'Your quote was accepted and paid',
    message: `${job.title}. You can arrange the work with the customer now.`,
    ...jobNotificationTarget(job, 'provider'),
  });
  // The paid quote has the status ACCEPTED, so this declines only its competitors.
  endQuotes(state, job, 'DECLINED', 'Another quote was chosen');
}

/**
 * Serves both a confirmation and its automatic replacement after 48 hours. A payment that isn't
 * PAID stays untouched, though the job still becomes RELEASED.
 */
export function releasePayment(state: ServerState, job: ServiceJob): void {
  if (job.payment?.status === 'PAID') Object.assign(job.payment, { status: 'RELEASED', releasedAt: now() });
  updateJob(job, { status: 'RELEASED', confirmedAt: now() });
  if (!job.providerId) return;
  notify(state, job.providerId, {
    type: 'SERVICE_PAYOUT_RELEASED',
    title: 'Your payout is on its way',
    message: job.title,
    ...jobNotificationTarget(job, 'provider'),
  });
}

export const jobNotificationTarget = ({ id }: ServiceJob, reader: 'customer' | 'provider') => ({
  entityType: 'SERVICE_JOB' as const,
  entityId: id,
  jobId: id,
  link: reader === 'provider' ? `/dashboard/service/jobs/${id}` : `/services/jobs/${id}`,
});

/**
 * Takes the one or two letters at the start of a postcode: `ls1 4ap` gives `LS`, and `M1 1AE`
 * gives `M`.
 */
const areaOf = (postcode: string | null) => /^[A-Z]{1,2}/i.exec(postcode ?? '')?.[0].toUpperCase() ?? '';

/**
 * Providers can't take jobs from their own account. Type and area must match within a single
 * capability, so being nationwide for another type of service doesn't help. The pickup postcode
 * takes precedence over the service postcode.
 */
export function canProviderDoJob(state: ServerState, provider: Provider, job: ServiceJob): boolean {
  const area = areaOf(job.pickupPostcode ?? job.servicePostcode);
  return (
    provider.ownerId !== job.accountId &&
    readyCapabilities(state, provider).some(
      ({ serviceType, jobNationwide, jobPostcodeAreas }) =>
        serviceType === job.serviceType && (jobNationwide || jobPostcodeAreas.includes(area)),
    )
  );
}

export const matchingProviders = (state: ServerState, job: ServiceJob) =>
  [...providersIn(state).values()].filter((provider) => canProviderDoJob(state, provider, job));
