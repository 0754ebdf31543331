import { useEffect, useEffectEvent, useRef } from 'react';
import { createQueue } from '@/core/queue';
import { storage } from '@/platform/storage';

const SAVED_AFTER_MS = 350;

/** Drafts are read and written one after another, so that a form finds what the one before it has left. */
const drafts = createQueue();

/** What the person has left of a request. A draft that can't be read counts as none. */
export const readDraft = (key: string): Promise<{ text: string | null }> =>
  drafts.run(async () => ({ text: await storage.getItem(key).catch(() => null) }));

/** Keeps what is typed on the device, until it has been sent. */
export function useDraft(key: string, text: string, isChanged: boolean) {
  const isSent = useRef(false);

  const save = useEffectEvent(() => {
    if (isChanged && !isSent.current) drafts.run(() => storage.setItem(key, text)).catch(() => {});
  });

  useEffect(() => {
    const timer = setTimeout(save, SAVED_AFTER_MS);
    return () => clearTimeout(timer);
  }, [text]);
  // The last words before the person leaves count, too.
  useEffect(() => () => save(), []);

  return {
    remove(): Promise<void> {
      isSent.current = true;
      return drafts.run(() => storage.removeItem(key)).catch(() => {});
    },
  };
}
