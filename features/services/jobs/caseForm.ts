import { useForm } from '@/core/loading/useForm';
import type { PageActions } from '@/core/loading/usePageActions';
import type { ServiceJob, ServiceJobChangeKind } from '@/data/services/serviceRecords';

export type JobSide = 'customer' | 'provider';

export const MIN_NOTE_LENGTH = 3;

const emptyForm = {
  text: '',
  date: '',
  /** For `ChangeRequestForm`. `null` selects the default kind for the job's status. */
  selectedKind: null as ServiceJobChangeKind | null,
};

/**
 * `ServiceJobChanges` holds this form, as collapsing the panel unmounts `ChangeRequestForm` and
 * `DisputeForm`.
 */
export const useCaseForm = () => useForm({ initialValues: emptyForm });

export interface CaseFormProps {
  job: ServiceJob;
  role: JobSide;
  isDoing: PageActions['isRunning'];
  draft: ReturnType<typeof useCaseForm>;
  /** Runs `action`. If it resolves to `false`, nothing was sent, and `onSent` isn't called. */
  send: (name: string, action: () => Promise<unknown>, onSent?: () => void) => Promise<unknown>;
}
