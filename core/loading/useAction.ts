import { useState } from 'react';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { getWriteRequestCount } from '@/core/requests/apiClient';
import {
  getErrorMessage,
  isNetworkError,
  OUTCOME_UNKNOWN_MESSAGE,
  SESSION_ENDED_MESSAGE,
} from '@/core/requests/errorMessages';
import { getCurrentUserId } from '@/core/session/authStore';
import { announce } from '@/platform/announce';
import { alert } from '@/platform/dialog';
import { promiseTry } from './promiseTry';

interface ActionOptions {
  /** Shows errors in a dialog with this title, or with "Connection problem" after some network errors. */
  title?: string;
  /** Called with the error message if there is no `title`, usually to show a toast. */
  onError?: (message: string) => void;
  /**
   * Called after every action, even a failed one, to reload the screen's data. With `reload`, the message after a
   * network error may be `OUTCOME_UNKNOWN_MESSAGE`.
   */
  reload?: () => unknown;
  fallbackMessage?: string;
}

export interface UseActionResult {
  /** Whether an action is running. */
  busy: boolean;
  /** Whether an action on this record is running. */
  isBusy: (record: string) => boolean;
  /**
   * Runs an action, unless another is running for `record`. Returns whether it succeeded, or `false` if the user has
   * signed out meanwhile.
   */
  run: (action: () => Promise<unknown>, record?: string) => Promise<boolean>;
  /** The error message of the last action, unless it was shown in a dialog or passed to `onError`. */
  error: string | null;
  /** Sets `error`, for example if the input is invalid. `null` clears it. */
  setError: (message: string | null) => void;
}

interface ActionState {
  running: readonly string[];
  error: string | null;
}

function createActionStore() {
  const store = createStore<ActionState>(() => ({ running: [], error: null }));

  function setError(error: string | null) {
    store.setState({ error });
    if (error) announce(error);
  }

  async function run(
    action: () => Promise<unknown>,
    record: string,
    { title, onError, fallbackMessage, reload }: ActionOptions,
  ) {
    const { running } = store.getState();
    if (running.includes(record)) return false;
    store.setState({ running: [...running, record], error: null });
    const userId = getCurrentUserId();
    // Another user may sign in while the action runs, and must not see its result.
    const isSameUser = () => !userId || userId === getCurrentUserId();
    const writeCountBefore = getWriteRequestCount();
    const caught = await promiseTry(action).then(
      () => null,
      (error: unknown) => ({ error }),
    );
    // Reload before the error dialog opens, because `alert` only resolves when the user closes it.
    void reload?.();
    if (caught && isSameUser()) {
      const { error } = caught;
      const isConnectionLost = isNetworkError(error) && getWriteRequestCount() > writeCountBefore;
      const mayHaveSucceeded = reload !== undefined && isConnectionLost;
      const message = mayHaveSucceeded ? OUTCOME_UNKNOWN_MESSAGE : getErrorMessage(error, fallbackMessage);
      // When the session ends, the form may close before it can show `error`. A dialog stays open.
      const dialogTitle = title ?? (message === SESSION_ENDED_MESSAGE && !onError ? 'Signed out' : undefined);
      if (dialogTitle) {
        await alert({ title: isConnectionLost ? 'Connection problem' : dialogTitle, message });
        // Reload again, because the connection may be back by now.
        if (mayHaveSucceeded) void reload();
      } else if (onError) onError(message);
      else setError(message);
    }
    store.setState((state) => ({ running: state.running.filter((other) => other !== record) }));
    return !caught && isSameUser();
  }

  return { ...store, setError, run };
}

/** Runs a user's actions, one at a time or one at a time for each `record`, and handles their errors. */
export function useAction(options: ActionOptions = {}): UseActionResult {
  const [actions] = useState(createActionStore);
  const { running, error } = useStore(actions);
  return {
    busy: running.length > 0,
    isBusy: (record) => running.includes(record),
    run: (action, record = '') => actions.run(action, record, options),
    error,
    setError: actions.setError,
  };
}
