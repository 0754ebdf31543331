import { useState } from 'react';
import { getWriteRequestCount } from '@/core/requests/apiClient';
import { getErrorMessage, isNetworkError, OUTCOME_UNKNOWN_MESSAGE } from '@/core/requests/errorMessages';
import { useAction } from './useAction';

interface Outcome {
  /** Said when the action has succeeded and gives no words of its own. */
  successMessage?: string;
  /** Said when it has failed without any. */
  errorMessage?: string;
}

export interface PageActions {
  /** Something is being done, by whichever control. */
  busy: boolean;
  /** Whether it is this. */
  isRunning: (name: string) => boolean;
  run: (name: string, action: () => Promise<unknown>, outcome?: Outcome) => Promise<boolean>;
  /** What came of the last action: `ActionResult` shows it. */
  notice: string | null;
  error: string | null;
  /** Says what is wrong before anything is sent. */
  setError: (message: string | null) => void;
  /** Takes back what was said of the last action, which would seem to be about the next. */
  clear: () => void;
  /** For a part of the page that acts by itself: nothing else is done meanwhile. */
  setOthersBusy: (isBusy: boolean) => void;
}

/**
 * The different things that people do on one page or section: one at a time, until it shows what has come of it. For a
 * single action, or one for each row of a list, there is `useAction`.
 */
export function usePageActions(reload?: () => Promise<void>): PageActions {
  const action = useAction();
  const [runningAction, setRunningAction] = useState('');
  const [notice, setNotice] = useState<string | null>(null);
  const [areOthersBusy, setOthersBusy] = useState(false);

  return {
    busy: action.busy || areOthersBusy,
    isRunning: (name) => action.busy && runningAction === name,
    run: (name, work, outcome: Outcome = {}) =>
      action.run(async () => {
        setRunningAction(name);
        setNotice(null);
        const writeCountBefore = getWriteRequestCount();
        const result = await work()
          .catch((error) => {
            const mayHaveSucceeded =
              reload && isNetworkError(error) && getWriteRequestCount() > writeCountBefore;
            throw new Error(
              mayHaveSucceeded
                ? OUTCOME_UNKNOWN_MESSAGE
                : getErrorMessage(error, outcome.errorMessage ?? 'Something went wrong.'),
            );
          })
          .finally(reload);
        setNotice(typeof result === 'string' ? result : (outcome.successMessage ?? null));
      }),
    notice,
    error: action.error,
    setError: action.setError,
    clear() {
      setNotice(null);
      action.setError(null);
    },
    setOthersBusy,
  };
}
