import { formatPence } from '@/core/formats';
import type { ProviderJobLists } from '@/data/services/providerJobLists';
import type { MyCapabilities, ServiceJob, ServiceJobStatus } from '@/data/services/serviceRecords';

const finishedStatuses: readonly ServiceJobStatus[] = ['RELEASED', 'CANCELLED', 'EXPIRED'];

/** What a provider's overview knows. A part that could not be loaded is missing. */
export interface ProviderOverview {
  capabilities?: MyCapabilities;
  lists: ProviderJobLists;
}

const countApprovedServices = ({ capabilities }: MyCapabilities) =>
  capabilities.filter(
    ({ status, serviceType }) =>
      status === 'APPROVED' && (serviceType === 'DELIVERY' || serviceType === 'INSPECTION'),
  ).length;

/** The four figures with their labels; each stands or falls with its own source. */
export function providerFigures(
  { capabilities, lists }: ProviderOverview,
  isStaff: boolean,
): [label: string, value: string][] {
  const assigned = lists.assigned?.items;
  // A dispute after the payout takes nothing back by itself.
  const earned = assigned
    ?.filter(({ status, payment }) => status === 'RELEASED' || payment?.status === 'RELEASED')
    .reduce((sum, { contractorAmountPence }) => sum + (contractorAmountPence ?? 0), 0);
  const active = assigned?.filter(({ status }) => !finishedStatuses.includes(status)).length;
  const available = lists.available?.items.length;
  const approved = capabilities && countApprovedServices(capabilities);
  const formatFigure = (figure: number | undefined, missing = 'Unavailable') => String(figure ?? missing);
  return [
    isStaff ? ['Service access', 'Business managed'] : ['Approved services', formatFigure(approved)],
    ['Available jobs', formatFigure(available, lists.approvalRequired ? 'Setup needed' : undefined)],
    ['My active jobs', formatFigure(active)],
    ['Released earnings', earned === undefined ? 'Unavailable' : formatPence(earned)],
  ];
}

/** Whether new work isn't open to the business yet, as far as that can be told. */
export const needsServiceSetup = ({ capabilities, lists }: ProviderOverview): boolean =>
  capabilities !== undefined && (countApprovedServices(capabilities) === 0 || lists.approvalRequired);

/** The four assigned jobs that changed last. */
export const recentJobs = (jobs: readonly ServiceJob[]): ServiceJob[] =>
  [...jobs].sort((a, b) => (b.updatedAt ?? '').localeCompare(a.updatedAt ?? '')).slice(0, 4);

/** Why parts of the overview are missing. One reason for both lists is told once. */
export const overviewError = ({ capabilities, lists }: ProviderOverview): string => {
  const listErrors = new Set([lists.availableError, lists.assignedError]);
  return [capabilities ? null : 'Could not load your service approvals.', ...listErrors]
    .filter(Boolean)
    .join(' ');
};
