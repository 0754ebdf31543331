import { getErrorMessage } from '@/core/requests/errorMessages';
import { fetchAllPages } from '@/data/fetchAllPages';
import type { ServiceJob, ServiceJobPage } from './serviceRecords';

const MAX_PAGES = 100;
const CHANGED_MESSAGE = 'Jobs changed while loading. Please refresh.';

/** Loads all pages of a job list. Throws if one can't be loaded, because totals would be wrong. */
export async function loadAllProviderJobs(
  fetchPage: (cursor?: string) => Promise<ServiceJobPage>,
): Promise<{ items: ServiceJob[]; nextCursor: null }> {
  const readPage = async (cursor: string | undefined) => {
    const { items, nextCursor } = await fetchPage(cursor);
    return { items, next: () => nextCursor || null };
  };
  const items = await fetchAllPages<ServiceJob, string | undefined>(undefined, readPage, MAX_PAGES, {
    invalid: CHANGED_MESSAGE,
    repeated: CHANGED_MESSAGE,
    incomplete: 'The job list is incomplete. Please refresh.',
    tooLong: 'There are too many jobs to calculate totals safely. Please contact support.',
  });
  return { items, nextCursor: null };
}

export interface ProviderJobLists {
  /** `available` and `assigned` are `null` if they couldn't be loaded. */
  available: ServiceJobPage | null;
  assigned: ServiceJobPage | null;
  /** Whether the provider must be approved or verified before they can see available jobs. */
  approvalRequired: boolean;
  availableError: string | null;
  assignedError: string | null;
}

const APPROVAL_REQUIRED_PATTERN =
  /no approved services|approved service providers|not verified|verification (is |has )?(expired|required|incomplete)/i;

export const isApprovalRequiredError = (error: string | null): boolean =>
  error !== null && APPROVAL_REQUIRED_PATTERN.test(error);

type PageResult = PromiseSettledResult<ServiceJobPage>;

const getPage = (result: PageResult) => (result.status === 'fulfilled' ? result.value : null);

const getError = (result: PageResult) =>
  result.status === 'fulfilled' ? null : getErrorMessage(result.reason, 'Could not load jobs');

/**
 * Loads the available jobs and the provider's own jobs. If one request fails, the other list is still
 * returned.
 */
export async function loadProviderJobLists(
  loadAvailable: () => Promise<ServiceJobPage>,
  loadAssigned: () => Promise<ServiceJobPage>,
): Promise<ProviderJobLists> {
  const [available, assigned] = await Promise.allSettled([loadAvailable(), loadAssigned()]);
  const availableError = getError(available);
  const approvalRequired = isApprovalRequiredError(availableError);
  return {
    available: getPage(available),
    assigned: getPage(assigned),
    approvalRequired,
    availableError: approvalRequired ? null : availableError,
    assignedError: getError(assigned),
  };
}
