import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { createQueue } from '@/core/queue';
import { storage } from '@/platform/storage';

const SAVE_DELAY_MS = 350;

/** Reads and writes run one by one, so that a new form finds what the previous one has saved. */
const storageQueue = createQueue();

/**
 * The drafts that were saved since the app started, by storage key. `null` means that the request was sent. Keeps two
 * open copies of a form in sync.
 */
const latestDrafts = new Map<string, string | null>();

export const loadRequestDraft = (key: string): Promise<string | null> =>
  storageQueue.run(() => storage.getItem(key)).catch(() => null);

function saveDraft(key: string, text: string | null) {
  latestDrafts.set(key, text);
  storageQueue
    .run(() => (text === null ? storage.removeItem(key) : storage.setItem(key, text)))
    .catch(() => {});
}

interface DraftOptions {
  key: string;
  text: string;
  isChanged: boolean;
  /**
   * Called when this form is in focus again, and another copy of it has changed the draft. `text` is `null`
   * if that copy has sent the request.
   */
  onOtherFormChange: (text: string | null) => void;
}

/** Saves changes to the form on the device, so that the user can continue later. */
export function useRequestDraft({ key, text, isChanged, onOtherFormChange }: DraftOptions) {
  const isFocused = useIsFocused();
  /** The text in `latestDrafts` that this form last saved or applied. Shows whether another form has changed it. */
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
    // Save what was typed since the last delayed save.
    return () => save();
  }, [isFocused]);

  return {
    /** Sends the request. Then deletes its draft, unless another copy of the form has changed it meanwhile. */
    async send<Result>(post: () => Promise<Result>): Promise<Result> {
      saveText();
      const result = await post();
      if (latestDrafts.get(key) === text) saveDraft(key, null);
      return result;
    },
  };
}
