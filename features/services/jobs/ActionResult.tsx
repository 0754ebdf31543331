import { ErrorBanner } from '@/ui/ErrorBanner';
import { StateNote } from '@/ui/StateNote';
import type { JobActions } from './useJobActions';

/** What came of the last thing that was done on the page. */
export const ActionResult = ({ notice, error }: Pick<JobActions, 'notice' | 'error'>) =>
  error ? (
    <ErrorBanner message={error} />
  ) : notice ? (
    <StateNote urgent tone="good" icon="checkmark-circle" text={notice} />
  ) : null;
