import { useState } from 'react';
import { getWriteRequestCount } from '@/core/requests/apiClient';
import { getErrorMessage, isNetworkError, OUTCOME_UNKNOWN_MESSAGE } from '@/core/requests/errorMessages';
import { useAction } from './useAction';

interface Outcome {
  /** Shown unless the action returns a message. */
  successMessage?: string;
  /** Shown if the error has no message for users. */
  errorMessage?: string;
}

export interface PageActions {
  busy: boolean;
  isRunning: (name: string) => boolean;
  run: (name: string, action: () => Promise<unknown>, outcome?: Outcome) => Promise<boolean>;
  /** The success message of the last action, for `ActionResult`. */
  notice: string | null;
  error: string | null;
  /** Sets `error`, for example if the input is invalid. */
  setError: (message: string | null) => void;
  clear: () => void;
  /** Sets `busy` while a component on the page runs an action of its own. */
  setOthersBusy: (isBusy: boolean) => void;
}

/**
 * Runs the actions of a page or section one at a time. Unlike `useAction`, also keeps the success message of the last
 * action.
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
