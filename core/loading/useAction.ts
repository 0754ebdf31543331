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
  /**
   * Tells a failure in a dialog under this title, usually the screen's; one without an answer under "Connection problem".
   * Without a title it stands in `error`.
   */
  title?: string;
  /** Tells it this way instead: as a toast, usually. */
  onError?: (message: string) => void;
  /**
   * Loads again what the person sees, after every action, failed ones too. An action that has sent something and got no
   * answer is then told as one that may have been done.
   */
  reload?: () => unknown;
  /** Told when a failure brings no words of its own. */
  fallbackMessage?: string;
}

export interface UseActionResult {
  /** Whether an action is running. */
  busy: boolean;
  /** Whether an action on this record is running; its controls are busy meanwhile. */
  isBusy: (record: string) => boolean;
  /** Runs an action unless one is running for the record. Gives whether it succeeded. */
  run: (action: () => Promise<unknown>, record?: string) => Promise<boolean>;
  /** Why the last action failed, for a form that says so itself. */
  error: string | null;
  /** Says what is wrong before anything is sent, or takes it back. */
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
    // What comes after somebody else has signed in is none of their business.
    const isSameUser = () => !userId || userId === getCurrentUserId();
    const writeCountBefore = getWriteRequestCount();
    const caught = await promiseTry(action).then(
      () => null,
      (error: unknown) => ({ error }),
    );
    // The page shows how things stand, also while a failure is still being read.
    void reload?.();
    if (caught && isSameUser()) {
      const { error } = caught;
      const isConnectionLost = isNetworkError(error) && getWriteRequestCount() > writeCountBefore;
      const mayHaveSucceeded = reload !== undefined && isConnectionLost;
      const message = mayHaveSucceeded ? OUTCOME_UNKNOWN_MESSAGE : getErrorMessage(error, fallbackMessage);
      // The form that would say so closes with the session, as if all had gone well.
      const dialogTitle = title ?? (message === SESSION_ENDED_MESSAGE && !onError ? 'Signed out' : undefined);
      if (dialogTitle) {
        await alert({ title: isConnectionLost ? 'Connection problem' : dialogTitle, message });
        // Now there may be a connection again.
        if (mayHaveSucceeded) void reload();
      } else if (onError) onError(message);
      else setError(message);
    }
    store.setState((state) => ({ running: state.running.filter((other) => other !== record) }));
    return !caught && isSameUser();
  }

  return { ...store, setError, run };
}

/** Whatever a person sets off: one action at a time, or one for each record, and a failure told in words. */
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
