import type { ServiceJobChangeKind, ServiceJobStatus } from '@/data/services/serviceRecords';

interface ServiceJobChangeOption {
  kind: ServiceJobChangeKind;
  label: string;
}

/** A status that only a newer server knows has the same choices as most others. */
type Status = ServiceJobStatus | (string & {});

/** Which changes one side of a job may ask for, as the job stands. Any role but "provider" is the customer's. */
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

/** The chosen kind while it is on offer, else the one that most people mean as the job stands. */
export function validServiceJobChangeKind(
  kind: ServiceJobChangeKind | null,
  status: Status,
  role: string,
): ServiceJobChangeKind {
  const offered = serviceJobChangeOptions(status, role).find((option) => option.kind === kind);
  return offered?.kind ?? (status === 'ACCEPTED' ? 'CANCEL' : 'OTHER');
}
