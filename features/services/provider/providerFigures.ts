import { formatPence } from '@/core/formats';
import type { ProviderJobLists } from '@/data/services/providerJobLists';
import type { MyCapabilities, ServiceJob, ServiceJobStatus } from '@/data/services/serviceRecords';

const finishedStatuses: readonly ServiceJobStatus[] = ['RELEASED', 'CANCELLED', 'EXPIRED'];

/** `capabilities` is missing if it hasn't been loaded, for example after an error. */
export interface ProviderOverview {
  capabilities?: MyCapabilities;
  lists: ProviderJobLists;
}

const countApprovedServices = ({ capabilities }: MyCapabilities) =>
  capabilities.filter(
    ({ status, serviceType }) =>
      status === 'APPROVED' && (serviceType === 'DELIVERY' || serviceType === 'INSPECTION'),
  ).length;

/** Returns the figures with their labels. A failed request only affects its own figures. */
export function providerFigures(
  { capabilities, lists }: ProviderOverview,
  isStaff: boolean,
): [label: string, value: string][] {
  const assigned = lists.assigned?.items;
  // Include disputed jobs whose payout was released: a dispute doesn't reverse the payout automatically.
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

/** Returns `false` if the services couldn't be loaded, as their approval is unknown. */
export const needsServiceSetup = ({ capabilities, lists }: ProviderOverview): boolean =>
  capabilities !== undefined && (countApprovedServices(capabilities) === 0 || lists.approvalRequired);

export const recentJobs = (jobs: readonly ServiceJob[]): ServiceJob[] =>
  [...jobs].sort((a, b) => (b.updatedAt ?? '').localeCompare(a.updatedAt ?? '')).slice(0, 4);

export const overviewError = ({ capabilities, lists }: ProviderOverview): string => {
  const listErrors = new Set([lists.availableError, lists.assignedError]);
  return [capabilities ? null : 'Could not load your service approvals.', ...listErrors]
    .filter(Boolean)
    .join(' ');
};
