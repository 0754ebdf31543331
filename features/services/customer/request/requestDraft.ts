import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { createQueue } from '@/core/queue';
import { storage } from '@/platform/storage';

const SAVE_DELAY_MS = 350;

/** Drafts are read and written one after another, so that a form finds what the one before it has left. */
const storageQueue = createQueue();

/** What forms have last written, by where it's kept, or null once it was sent. The same form may lie open twice. */
const latestDrafts = new Map<string, string | null>();

/** What the person has left of a request. A draft that can't be read counts as none. */
export const loadRequestDraft = (key: string): Promise<string | null> =>
  storageQueue.run(() => storage.getItem(key)).catch(() => null);

function saveDraft(key: string, text: string | null) {
  latestDrafts.set(key, text);
  storageQueue
    .run(() => (text === null ? storage.removeItem(key) : storage.setItem(key, text)))
    .catch(() => {});
}

interface DraftOptions {
  /** Where it is kept. */
  key: string;
  text: string;
  isChanged: boolean;
  /** The same form, opened again above this one, has left another text, or none once it was sent. */
  onOtherFormChange: (text: string | null) => void;
}

/** Keeps what is typed on the device, until it has been sent. */
export function useRequestDraft({ key, text, isChanged, onOtherFormChange }: DraftOptions) {
  const isFocused = useIsFocused();
  /** What had been written when this form was last on show. */
  const lastKnownText = useRef(latestDrafts.get(key));

  function saveText() {
    saveDraft(key, text);
    lastKnownText.current = text;
  }
  const save = useEffectEvent(() => {
    if (isChanged && text !== lastKnownText.current) saveText();
  });
  const syncWithOtherForm = useEffectEvent(() => {
    const latest = latestDrafts.get(key);
    if (latest === undefined || latest === lastKnownText.current) return;
    lastKnownText.current = latest;
    onOtherFormChange(latest);
  });

  useEffect(() => {
    const timer = setTimeout(save, SAVE_DELAY_MS);
    return () => clearTimeout(timer);
  }, [text]);
  useEffect(() => {
    if (!isFocused) return;
    syncWithOtherForm();
    // The last words before the person leaves count, too.
    return () => save();
  }, [isFocused]);

  return {
    /** Sends the request, and takes its text away. */
    async send<Result>(post: () => Promise<Result>): Promise<Result> {
      saveText();
      const result = await post();
      // The same form, opened again above this one, may have gone on with it.
      if (latestDrafts.get(key) === text) saveDraft(key, null);
      return result;
    },
  };
}
