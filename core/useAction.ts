import { useRef, useState } from 'react';
import { alert } from '@/platform/dialog';
import { errorText } from './errorText';

interface ActionOptions {
  /** The screen's title, over a failure's words. */
  title: string;
  /** Runs after every action, failed ones too: usually the screen's reload. */
  after?: () => unknown;
  failure?: string;
}

export interface Actions {
  /** Whether an action on this record is running; its controls are busy meanwhile. */
  isBusy: (record?: string) => boolean;
  /** Runs an action unless one is running for the record. Gives whether it succeeded. */
  run: (action: () => Promise<unknown>, record?: string) => Promise<boolean>;
}

/** Acting on records: one action at a time for each, its failure told in the server's words. */
export function useAction({ title, after, failure }: ActionOptions): Actions {
  const running = useRef(new Set<string>());
  const [busy, setBusy] = useState<ReadonlySet<string>>(new Set());

  async function run(action: () => Promise<unknown>, record = '') {
    if (running.current.has(record)) return false;
    running.current.add(record);
    setBusy(new Set(running.current));
    try {
      await action();
      return true;
    } catch (error) {
      await alert({ title, message: errorText(error, failure) });
      return false;
    } finally {
      running.current.delete(record);
      setBusy(new Set(running.current));
      void after?.();
    }
  }

  return { isBusy: (record = '') => busy.has(record), run };
}
