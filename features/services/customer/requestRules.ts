/*
 * Sorts a customer's service requests under filter chips and picks the short texts shown for each
 * one. The job's status decides nearly everything; quotes matter only while a request is open, and
 * then they make it match both the quotes filter and the action filter. The functions keep no
 * state, so the same job gives the same result.
 */
import { formatPence, pluralize } from '@/core/formats';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { comparableServiceQuotes } from '@/data/services/serviceRules';
import { hasProposedDate } from '@/features/services/jobs/jobTexts';
import type { Chip } from '@/ui/Chips';

export type RequestFilter = 'all' | 'quotes' | 'action' | 'progress' | 'past';

export const REQUEST_FILTERS: readonly Chip<RequestFilter>[] = [
  { id: 'all', label: 'All requests' },
  { id: 'quotes', label: 'Quotes' },
  { id: 'action', label: 'Action needed' },
  { id: 'progress', label: 'In progress' },
  { id: 'past', label: 'Past requests' },
];

type ListedJob = Pick<ServiceJob, 'status' | '_count' | 'changeRequest'>;

/**
 * A missing `_count` is treated as zero quotes.
 */
const hasQuotes = ({ _count }: ListedJob) => (_count?.quotes ?? 0) > 0;

/**
 * A status that is in none of these lists shows up only under `all`. The `Record` type makes the
 * compiler demand a list for each new filter.
 */
const filterStatuses: Record<Exclude<RequestFilter, 'all'>, readonly ServiceJob['status'][]> = {
  quotes: ['OPEN'],
  action: ['ACCEPTED', 'COMPLETED', 'DISPUTED'],
  progress: ['PAID', 'IN_PROGRESS'],
  past: ['RELEASED', 'CANCELLED', 'EXPIRED'],
};

/** Open requests that have quotes also need an action from the customer. */
export const requestMatches = (job: ListedJob, filter: RequestFilter): boolean =>
  filter === 'all' ||
  filterStatuses[filter].includes(job.status) ||
  (filter === 'action' && job.status === 'OPEN' && hasQuotes(job));

/**
 * Partial on purpose: a status without an entry, such as `RELEASED`, falls back to "View request".
 */
const nextSteps: Partial<Record<string, string>> = {
  OPEN: 'Waiting for quotes',
  ACCEPTED: 'Continue to payment',
  PAID: 'Awaiting provider start',
  IN_PROGRESS: 'Track progress',
  COMPLETED: 'Review completion',
  DISPUTED: 'View dispute',
};

export function requestNextStep(job: ListedJob): string {
  // Checked first, so a proposed date takes the place of the status's own text.
  if (hasProposedDate(job)) return 'View proposed date';
  return job.status === 'OPEN' && hasQuotes(job)
    ? 'Review quotes'
    : (nextSteps[job.status] ?? 'View request');
}

/**
 * Returns the agreed price, the lowest quote or the number of quotes. Empty if the request ended without a
 * price.
 */
export function trailingText(job: ServiceJob): string {
  // Compares with null, so an agreed price of 0 would still be shown.
  if (job.agreedAmountPence != null) return formatPence(job.agreedAmountPence);
  if (job.status !== 'OPEN') return '';
  // Takes the first quote as the cheapest, so it depends on the order that
  // `comparableServiceQuotes` returns. With no comparable quote, the plain count is shown instead.
  const [cheapest] = comparableServiceQuotes(job.quotes);
  if (cheapest) return `from ${formatPence(cheapest.amountPence)}`;
  const count = job._count?.quotes ?? 0;
  return pluralize(count, 'quote');
}

export const formatMatchCount = (matches: number, loaded: number, hasMore: boolean): string =>
  `${matches} matching requests in ${loaded} loaded${hasMore ? ' — load more to search older requests' : ''}.`;
