import { useRef, useState } from 'react';
import { AccessibilityInfo } from 'react-native';
import { alert } from '@/platform/dialog';
import { errorText } from './errorText';

interface ActionOptions {
  /** Tells a failure in a dialog under this title, usually the screen's. Without one it stands in `error`. */
  title?: string;
  /** Runs after every action, failed ones too: usually the screen's reload. */
  after?: () => unknown;
  /** Told when a failure brings no words of its own. */
  failure?: string;
}

export interface Actions {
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

/** Whatever a person sets off: one action at a time, or one for each record, and a failure told in words. */
export function useAction({ title, after, failure }: ActionOptions = {}): Actions {
  const running = useRef(new Set<string>());
  const [busy, setBusy] = useState<ReadonlySet<string>>(running.current);
  const [error, setError] = useState<string | null>(null);

  function tell(message: string | null) {
    setError(message);
    // Browsers read alerts out by themselves.
    if (message) AccessibilityInfo.announceForAccessibility(message);
  }

  async function run(action: () => Promise<unknown>, record = '') {
    if (running.current.has(record)) return false;
    running.current.add(record);
    setBusy(new Set(running.current));
    setError(null);
    try {
      await action();
      return true;
    } catch (fault) {
      const message = errorText(fault, failure);
      if (title) await alert({ title, message });
      else tell(message);
      return false;
    } finally {
      running.current.delete(record);
      setBusy(new Set(running.current));
      void after?.();
    }
  }

  return { busy: busy.size > 0, isBusy: (record) => busy.has(record), run, error, setError: tell };
}
