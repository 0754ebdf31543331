import { now } from '../kit/time';
import { keeps, type World } from '../kit/world';
import { notify } from '../notifications/records';
import { shares } from './newServiceJob';
import type { PaidService, Provider } from './providers';
import { providersIn, readyCapabilities } from './providers';
import { sampleServiceJobs } from './sampleJobs';

const HOUR_MS = 3_600_000;
export const PAYMENT_MINUTES = 120;
const CONFIRMS_ITSELF_MS = 48 * HOUR_MS;

export type ServiceQuote = {
  id: string;
  providerId: string;
  status: 'ACTIVE' | 'WITHDRAWN' | 'ACCEPTED' | 'DECLINED';
  amountPence: number;
  message: string | null;
  validUntil: string;
};

export type ServicePayment = {
  status: 'PENDING' | 'PAID' | 'RELEASED' | 'REFUNDED' | 'FAILED';
  grossPence: number;
  platformFeePence: number;
  contractorPence: number;
  refundAmountPence: number;
  paidAt: string | null;
  releasedAt: string | null;
};

export type JobStatus =
  | 'OPEN'
  | 'ACCEPTED'
  | 'PAID'
  | 'IN_PROGRESS'
  | 'COMPLETED'
  | 'DISPUTED'
  | 'RELEASED'
  | 'CANCELLED'
  | 'EXPIRED';

export const changeKinds = ['OTHER', 'CANNOT_ATTEND', 'NOT_COMPLETED', 'CANCEL', 'RESCHEDULE'] as const;

export type ServiceJob = {
  id: string;
  customerId: string;
  serviceType: PaidService;
  isRecovery: boolean;
  status: JobStatus;
  /** Where the job stood before a review froze it. */
  frozenStatus: JobStatus | null;
  title: string;
  description: string | null;
  requestedFor: string | null;
  pickupPostcode: string | null;
  pickupAddress: string | null;
  deliveryPostcode: string | null;
  deliveryAddress: string | null;
  servicePostcode: string | null;
  serviceAddress: string | null;
  vehicles: {
    id: string;
    listingId?: string;
    registration?: string;
    make?: string;
    model?: string;
    year?: number;
    notes?: string;
  }[];
  sourceAuctionId: string | null;
  quotes: ServiceQuote[];
  acceptedQuoteId: string | null;
  providerId: string | null;
  agreedAmountPence: number | null;
  payment: ServicePayment | null;
  acceptedAt: string | null;
  startedAt: string | null;
  completedAt: string | null;
  confirmedAt: string | null;
  inspectionOutcome: 'PASS' | 'FAULTS_FOUND' | null;
  inspectionSummary: string | null;
  changeRequest: {
    kind: (typeof changeKinds)[number];
    reason: string;
    requestedFor: string | null;
    resolved: boolean;
    requestedByRole: 'customer' | 'provider';
  } | null;
  /** What the parties told the team during a review. */
  caseFile: { from: string; note: string; fileUrl: string | null; createdAt: string }[];
  review: { rating: number; comment: string | null; createdAt: string } | null;
  createdAt: string;
  updatedAt: string;
};

const jobsIn = keeps((world) => new Map(sampleServiceJobs(world).map((job) => [job.id, job])));

/** Every service job by its id, as it stands now. */
export function serviceJobsIn(world: World): Map<string, ServiceJob> {
  const jobs = jobsIn(world);
  for (const job of jobs.values()) settle(world, job);
  return jobs;
}

export function change(job: ServiceJob, given: Partial<ServiceJob>): void {
  Object.assign(job, given, { updatedAt: now() });
}

/** What happens by itself: unpaid jobs open again, finished ones count as confirmed after two days. */
function settle(world: World, job: ServiceJob): void {
  const since = (time: string | null) => Date.now() - Date.parse(time ?? '');
  if (job.status === 'ACCEPTED' && since(job.acceptedAt) > PAYMENT_MINUTES * 60_000) reopen(job);
  if (job.status === 'COMPLETED' && since(job.completedAt) > CONFIRMS_ITSELF_MS) release(world, job);
}

export function reopen(job: ServiceJob): void {
  for (const quote of job.quotes) if (quote.status === 'ACCEPTED') quote.status = 'ACTIVE';
  change(job, {
    status: 'OPEN',
    acceptedQuoteId: null,
    acceptedAt: null,
    providerId: null,
    agreedAmountPence: null,
    payment: null,
  });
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

/** The customer's payment has arrived: the chosen provider may start, the others hear that they were not chosen. */
export function recordPayment(world: World, job: ServiceJob): void {
  if (job.status !== 'ACCEPTED' || !job.payment || !job.providerId) return;
  Object.assign(job.payment, { status: 'PAID', paidAt: now() });
  change(job, { status: 'PAID' });
  notify(world, job.providerId, {
    type: 'SERVICE_JOB_PAID',
    title: 'Your quote was accepted and paid',
    message: `${job.title}. You can arrange the work with the customer now.`,
    ...aboutJob(job, 'provider'),
  });
  for (const quote of job.quotes.filter(({ status }) => status === 'ACTIVE')) {
    quote.status = 'DECLINED';
    notify(world, quote.providerId, {
      type: 'SERVICE_QUOTE_DECLINED',
      title: 'Another quote was chosen',
      message: job.title,
      ...aboutJob(job, 'provider'),
    });
  }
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
    provider.ownerId !== job.customerId &&
    readyCapabilities(world, provider).some(
      ({ serviceType, jobNationwide, jobPostcodeAreas }) =>
        serviceType === job.serviceType && (jobNationwide || jobPostcodeAreas.includes(area)),
    )
  );
}

export const matchingProviders = (world: World, job: ServiceJob) =>
  [...providersIn(world).values()].filter((provider) => matches(world, provider, job));
