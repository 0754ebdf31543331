import type { ServiceJobChangeKind, ServiceJobStatus } from '@/data/services/serviceRecords';

interface ServiceJobChangeOption {
  kind: ServiceJobChangeKind;
  label: string;
}

/** Unknown statuses have the same options as "COMPLETED". */
type Status = ServiceJobStatus | (string & {});

/**
 * Returns the changes that one side can request in this status. Any `role` except "provider" means the
 * customer.
 */
export function serviceJobChangeOptions(status: Status, role: string): ServiceJobChangeOption[] {
  const isPaid = status !== 'ACCEPTED';
  const isUnfinished = status === 'PAID' || status === 'IN_PROGRESS';
  const options: (ServiceJobChangeOption & { isOffered: boolean })[] = [
    { kind: 'OTHER', label: 'Report a problem', isOffered: isPaid },
    {
      kind: 'CANNOT_ATTEND',
      label: 'I cannot attend or complete this job',
      isOffered: role === 'provider',
    },
    { kind: 'NOT_COMPLETED', label: 'The work was not completed', isOffered: isPaid },
    { kind: 'CANCEL', label: 'Request cancellation', isOffered: true },
    { kind: 'RESCHEDULE', label: 'Request a new date', isOffered: isUnfinished },
  ];
  return options.flatMap(({ isOffered, ...option }) => (isOffered ? option : []));
}

/** Returns the chosen kind if it is available, or else the default for the status. */
export function validServiceJobChangeKind(
  kind: ServiceJobChangeKind | null,
  status: Status,
  role: string,
): ServiceJobChangeKind {
  const offered = serviceJobChangeOptions(status, role).find((option) => option.kind === kind);
  return offered?.kind ?? (status === 'ACCEPTED' ? 'CANCEL' : 'OTHER');
}
