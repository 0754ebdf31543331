import type { PageActions } from '@/core/loading/usePageActions';
import type { ServiceJob } from '@/data/services/serviceRecords';

export type JobSide = 'customer' | 'provider';

/** The least that the team can make something of. */
export const SHORTEST_NOTE = 3;

/** What the forms about a job's troubles are given. */
export interface CaseFormProps {
  job: ServiceJob;
  role: JobSide;
  disabled: boolean;
  isDoing: PageActions['isDoing'];
  /** What has been typed, for whichever form stands there. */
  text: string;
  setText: (text: string) => void;
  /** Sends something; `false` means that there was nothing to send. Only what has been sent may be emptied. */
  send: (name: string, step: () => Promise<unknown>, onSent?: () => void) => Promise<unknown>;
}
