import { useForm } from '@/core/loading/useForm';
import type { PageActions } from '@/core/loading/usePageActions';
import type { ServiceJob, ServiceJobChangeKind } from '@/data/services/serviceRecords';

export type JobSide = 'customer' | 'provider';

/** The least that the team can make something of. */
export const MIN_NOTE_LENGTH = 3;

const emptyForm = {
  text: '',
  date: '',
  /** Null until somebody decides. Meanwhile the form shows what the job's status makes most likely. */
  selectedKind: null as ServiceJobChangeKind | null,
};

/** What has been typed into one of the forms. The panel holds it, because folding the panel away unmounts the forms. */
export const useCaseForm = () => useForm({ initialValues: emptyForm });

/** What the forms about a job's troubles are given. */
export interface CaseFormProps {
  job: ServiceJob;
  role: JobSide;
  isDoing: PageActions['isRunning'];
  draft: ReturnType<typeof useCaseForm>;
  /** Sends something; `false` means that there was nothing to send. Only what has been sent may be emptied. */
  send: (name: string, action: () => Promise<unknown>, onSent?: () => void) => Promise<unknown>;
}
