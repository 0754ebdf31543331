import { formatDate, formatDateTimeInText, formatRating, joinFacts, pluralize } from '@/core/formats';
import { getFullName } from '@/core/session/accountMapping';
import type { ServiceJob, ServiceJobStatus } from '@/data/services/serviceRecords';
import { SERVICE_LABELS } from '@/data/services/serviceRules';
import type { Tone } from '@/ui/Badge';

const badges: Record<ServiceJobStatus, { label: string; tone: Tone }> = {
  OPEN: { label: 'Open for quotes', tone: 'planned' },
  ACCEPTED: { label: 'Awaiting payment', tone: 'waiting' },
  PAID: { label: 'Paid — ready', tone: 'good' },
  IN_PROGRESS: { label: 'In progress', tone: 'good' },
  COMPLETED: { label: 'Awaiting confirmation', tone: 'waiting' },
  RELEASED: { label: 'Complete', tone: 'good' },
  CANCELLED: { label: 'Cancelled', tone: 'over' },
  EXPIRED: { label: 'Expired', tone: 'over' },
  DISPUTED: { label: 'Disputed', tone: 'failed' },
};

type JobState = Pick<ServiceJob, 'status' | 'changeRequest'>;

/**
 * Whether a proposed date is waiting for a reply. Such jobs have the status "DISPUTED", although there is no
 * dispute.
 */
export const hasProposedDate = ({ status, changeRequest }: JobState): boolean =>
  status === 'DISPUTED' && changeRequest?.kind === 'RESCHEDULE' && !changeRequest.resolved;

export const proposedDateStep: [title: string, description: string] = [
  'A new date is proposed',
  'Work and payout are on hold until there’s a reply under “Changes, support and progress” below.',
];

export const jobStatusBadge = (job: JobState): { label: string; tone: Tone } =>
  hasProposedDate(job)
    ? { label: 'New date proposed', tone: 'waiting' }
    : (badges[job.status] ?? { label: job.status, tone: 'over' });

export const jobTypeLabel = ({ serviceType, isRecovery }: ServiceJob): string =>
  serviceType === 'DELIVERY' && isRecovery ? 'Recovery' : (SERVICE_LABELS[serviceType] ?? '');

/** Returns the place of an inspection, or a route such as "LS1 1UR → HG1 2AE". */
export const formatJobPlace = (job: ServiceJob): string =>
  job.serviceType === 'INSPECTION'
    ? job.servicePostcode || job.serviceAddress || 'Inspection location'
    : `${job.pickupPostcode || 'Pickup'} → ${job.deliveryPostcode || 'Delivery'}`;

/** Returns a name such as "LS12 ABC · Ford · Focus", or the number of vehicles. */
export function formatJobVehicles(job: ServiceJob): string {
  const vehicles = job.vehicles ?? [];
  const [first] = vehicles;
  if (!first || vehicles.length > 1) return `${vehicles.length} vehicles`;
  return joinFacts([first.registration, first.make, first.model]) || 'Vehicle';
}

/** Returns a text for the customer, such as "Wanted 5 Mar". */
export const formatRequestedDay = ({ requestedFor }: ServiceJob): string =>
  requestedFor ? `Wanted ${formatDate(requestedFor).replace(/ \d+$/, '')}` : 'As soon as possible';

/** Returns a text for the provider, such as "5 Mar 2028, 14:30". */
export const formatRequestedTime = ({ requestedFor }: ServiceJob): string =>
  requestedFor ? formatDateTimeInText(requestedFor, 'Date unavailable') : 'ASAP / flexible';

type Provider = ServiceJob['contractor'];

export const getProviderName = (provider: Provider, fallback: string): string =>
  provider?.businessName || getFullName(provider?.user) || fallback;

export const formatProviderRating = ({ rating, totalReviews }: NonNullable<Provider>): string =>
  totalReviews
    ? `${formatRating(rating ?? 0)} rating · ${pluralize(totalReviews, 'review')}`
    : 'New to Velostra';
