import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { errorText } from '@/core/requests/errorText';

interface Outcome {
  /** Said when the action has succeeded and gives no words of its own. */
  done?: string;
  /** Said when it has failed without any. */
  failure?: string;
}

export interface JobActions {
  /** Something is being done, by whichever control. */
  busy: boolean;
  /** Whether it is this. */
  isDoing: (name: string) => boolean;
  run: (name: string, action: () => Promise<unknown>, outcome?: Outcome) => Promise<boolean>;
  /** What came of the last action. */
  notice: string | null;
  error: string | null;
  /** Says what is wrong before anything is sent. */
  setError: (message: string | null) => void;
  /** For a part of the page that acts by itself: nothing else is done meanwhile. */
  setOthersBusy: (isBusy: boolean) => void;
}

/** What people do on a job's page: one thing at a time, until the page shows what has come of it. */
export function useJobActions(reload: () => Promise<void>): JobActions {
  const action = useAction();
  const [doing, setDoing] = useState('');
  const [notice, setNotice] = useState<string | null>(null);
  const [areOthersBusy, setOthersBusy] = useState(false);

  return {
    busy: action.busy || areOthersBusy,
    isDoing: (name) => action.busy && doing === name,
    run: (name, work, { done, failure = 'Something went wrong.' } = {}) =>
      action.run(async () => {
        setDoing(name);
        setNotice(null);
        const said = await work()
          .catch((error) => Promise.reject(new Error(errorText(error, failure))))
          .finally(reload);
        setNotice(typeof said === 'string' ? said : (done ?? null));
      }),
    notice,
    error: action.error,
    setError: action.setError,
    setOthersBusy,
  };
}
