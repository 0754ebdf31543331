import { now } from '../kit/time';
import type { World } from '../kit/world';
import { notify } from '../notifications/records';
import { askForPayment, type Payment, paymentById, refund } from '../payments/records';
import type { Provider } from './providers';
import { mayBeChosen, providersIn, readyCapabilities } from './providers';
import { change, jobsIn, type ServiceJob, type ServiceQuote, shares } from './records';

const HOUR_MS = 3_600_000;
export const PAYMENT_MINUTES = 120;
const CONFIRMS_ITSELF_MS = 48 * HOUR_MS;
const DECIDED_AFTER_MS = 60_000;

/** Every service job by its id, as it stands now. */
export function serviceJobsIn(world: World): Map<string, ServiceJob> {
  const jobs = jobsIn(world);
  for (const job of jobs.values()) settle(world, job);
  return jobs;
}

const since = (time: string | null) => Date.now() - Date.parse(time ?? '');

/**
 * What happens by itself: quotes run out, unpaid jobs open again, finished ones count as confirmed after two days, and
 * the team decides disputes.
 */
function settle(world: World, job: ServiceJob): void {
  for (const quote of job.quotes) {
    if (quote.status === 'ACTIVE' && since(quote.validUntil) >= 0) quote.status = 'EXPIRED';
  }
  if (job.status === 'DISPUTED') decide(world, job);
  const isUnpaid = job.status === 'ACCEPTED' && !isBeingPaid(world, job);
  if (isUnpaid && since(job.acceptedAt) > PAYMENT_MINUTES * 60_000) reopen(job);
  if (job.status === 'COMPLETED' && since(job.completedAt) > CONFIRMS_ITSELF_MS) release(world, job);
}

export function freeze(job: ServiceJob, changeRequest = job.changeRequest): void {
  change(job, { status: 'DISPUTED', frozenStatus: job.status, disputedAt: now(), changeRequest });
}

const meansNoWork: readonly string[] = ['CANCEL', 'CANNOT_ATTEND', 'NOT_COMPLETED'];

/**
 * The team decides a minute after one side has told it more. Work that won't be done is paid back, unless the provider
 * has the money already. A proposed date is for the other side to answer: whatever they say but yes means no.
 */
function decide(world: World, job: ServiceJob): void {
  const { caseFile, disputedAt, frozenStatus, payment } = job;
  const asked = job.changeRequest?.resolved ? null : job.changeRequest;
  const hasHeard = caseFile.some(
    ({ from, createdAt }) =>
      (asked?.kind !== 'RESCHEDULE' || from !== asked.requestedByRole) &&
      createdAt >= (disputedAt ?? '') &&
      since(createdAt) > DECIDED_AFTER_MS,
  );
  if (!hasHeard) return;
  if (asked) asked.resolved = true;
  const reasons = frozenStatus === 'COMPLETED' ? ['NOT_COMPLETED'] : meansNoWork;
  const isCalledOff = payment?.status === 'PAID' && reasons.includes(asked?.kind ?? '');
  if (isCalledOff) payBack(world, job);
  change(job, { status: isCalledOff ? 'CANCELLED' : (frozenStatus ?? 'PAID'), frozenStatus: null });
  for (const reader of ['customer', 'provider'] as const) {
    const readerId = reader === 'customer' ? job.customerId : job.providerId;
    if (!readerId) continue;
    notify(world, readerId, {
      type: 'SERVICE_CASE_DECIDED',
      title: isCalledOff ? 'The job was cancelled and refunded' : 'Your job goes on',
      message: `Velostra has reviewed ${job.title}.`,
      ...aboutJob(job, reader),
    });
  }
}

function payBack(world: World, { payment, paymentId }: ServiceJob): void {
  if (!payment) return;
  const { grossPence } = payment;
  Object.assign(payment, shares(grossPence, grossPence), {
    status: 'REFUNDED',
    stripeRefundStatus: 'succeeded',
  });
  const paid = paymentById(world, paymentId ?? '');
  if (paid) refund(world, paid);
}

/** Whether an inspection that the auction's buyer has ordered speaks against the vehicle. */
export const hasFoundFaults = (world: World, auctionId: string, buyerId: string): boolean =>
  [...serviceJobsIn(world).values()].some(
    (job) =>
      job.sourceAuctionId === auctionId &&
      job.inspectionOutcome === 'FAULTS_FOUND' &&
      ['COMPLETED', 'RELEASED'].includes(job.status) &&
      job.accountId === buyerId,
  );

export function reopen(job: ServiceJob): void {
  for (const quote of job.quotes) if (quote.status === 'ACCEPTED') quote.status = 'ACTIVE';
  change(job, {
    status: 'OPEN',
    acceptedQuoteId: null,
    acceptedAt: null,
    providerId: null,
    agreedAmountPence: null,
    payment: null,
    paymentId: null,
  });
}

/** Tells whoever still hopes for the work why it won't be theirs. */
function endQuotes(world: World, job: ServiceJob, status: 'WITHDRAWN' | 'DECLINED', title: string): void {
  for (const quote of job.quotes.filter((one) => one.status === 'ACTIVE')) {
    quote.status = status;
    notify(world, quote.providerId, {
      type: 'SERVICE_QUOTE_DECLINED',
      title,
      message: job.title,
      ...aboutJob(job, 'provider'),
    });
  }
}

/** The customer no longer wants the work: whoever has quoted for it hears so. */
export function callOff(world: World, job: ServiceJob): void {
  endQuotes(world, job, 'WITHDRAWN', 'The customer has cancelled this request');
  change(job, { status: 'CANCELLED' });
}

export function acceptQuote(job: ServiceJob, quote: ServiceQuote): void {
  quote.status = 'ACCEPTED';
  change(job, {
    status: 'ACCEPTED',
    acceptedQuoteId: quote.id,
    acceptedAt: now(),
    providerId: quote.providerId,
    agreedAmountPence: quote.amountPence,
    payment: { status: 'PENDING', ...shares(quote.amountPence), paidAt: null, releasedAt: null },
  });
}

/** The card was charged, and the marketplace has yet to hear of it. */
export const isBeingPaid = (world: World, { paymentId }: ServiceJob): boolean =>
  paymentById(world, paymentId ?? '')?.status === 'PENDING';

/** The payment for the accepted quote: one for each, so that nobody can pay twice. */
export function paymentOf(world: World, job: ServiceJob, quote: ServiceQuote, returnTo: string): Payment {
  const known = paymentById(world, job.paymentId ?? '');
  // Whoever goes on in another browser comes back to that one.
  if (known) return Object.assign(known, { returnTo });
  const payment = askForPayment(world, {
    payerId: job.customerId,
    accountId: job.accountId,
    type: 'SERVICE',
    amountPence: quote.amountPence,
    description: job.title,
    returnTo,
    isDue: () => job.paymentId === payment.id && mayBeChosen(world, quote.providerId, job.serviceType, true),
    onPaid: () => recordPayment(world, job, payment),
  });
  job.paymentId = payment.id;
  return payment;
}

/**
 * The customer's payment has arrived: the chosen provider may start, the others hear that they were not chosen. Where
 * that choice was called off meanwhile, the money goes back.
 */
function recordPayment(world: World, job: ServiceJob, payment: Payment): void {
  if (job.paymentId !== payment.id || !job.payment || !job.providerId) {
    refund(world, payment);
    notify(world, payment.payerId, {
      type: 'SERVICE_PAYMENT_REFUNDED',
      title: 'Your payment was refunded',
      message: `${job.title}. The quote that you paid for no longer stood when your payment arrived.`,
      ...aboutJob(job, 'customer'),
    });
    return;
  }
  Object.assign(job.payment, { status: 'PAID', paidAt: now() });
  change(job, { status: 'PAID' });
  notify(world, job.providerId, {
    type: 'SERVICE_JOB_PAID',
    title: 'Your quote was accepted and paid',
    message: `${job.title}. You can arrange the work with the customer now.`,
    ...aboutJob(job, 'provider'),
  });
  endQuotes(world, job, 'DECLINED', 'Another quote was chosen');
}

/** The work counts as done well: the provider is paid. */
export function release(world: World, job: ServiceJob): void {
  if (job.payment?.status === 'PAID') Object.assign(job.payment, { status: 'RELEASED', releasedAt: now() });
  change(job, { status: 'RELEASED', confirmedAt: now() });
  if (!job.providerId) return;
  notify(world, job.providerId, {
    type: 'SERVICE_PAYOUT_RELEASED',
    title: 'Your payout is on its way',
    message: job.title,
    ...aboutJob(job, 'provider'),
  });
}

/** Where a notification about a job leads. */
export const aboutJob = ({ id }: ServiceJob, reader: 'customer' | 'provider') => ({
  entityType: 'SERVICE_JOB' as const,
  entityId: id,
  jobId: id,
  link: reader === 'provider' ? `/dashboard/service/jobs/${id}` : `/services/jobs/${id}`,
});

const areaOf = (postcode: string | null) => /^[A-Z]{1,2}/i.exec(postcode ?? '')?.[0].toUpperCase() ?? '';

/** Whether a business could do this job, going by its approved services and working areas. */
export function matches(world: World, provider: Provider, job: ServiceJob): boolean {
  const area = areaOf(job.pickupPostcode ?? job.servicePostcode);
  return (
    provider.ownerId !== job.accountId &&
    readyCapabilities(world, provider).some(
      ({ serviceType, jobNationwide, jobPostcodeAreas }) =>
        serviceType === job.serviceType && (jobNationwide || jobPostcodeAreas.includes(area)),
    )
  );
}

export const matchingProviders = (world: World, job: ServiceJob) =>
  [...providersIn(world).values()].filter((provider) => matches(world, provider, job));
