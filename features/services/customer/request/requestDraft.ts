import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { createQueue } from '@/core/queue';
import { storage } from '@/platform/storage';

const SAVED_AFTER_MS = 350;

/** Drafts are read and written one after another, so that a form finds what the one before it has left. */
const drafts = createQueue();

export interface Draft {
  text: string | null;
  /** Tells one reading from the next, though nothing may have changed between them. */
  readAt: number;
}

/** What the person has left of a request. A draft that can't be read counts as none. */
export const readDraft = (key: string): Promise<Draft> =>
  drafts.run(async () => ({
    text: await storage.getItem(key).catch(() => null),
    readAt: Date.now(),
  }));

interface DraftOptions {
  /** Where it is kept. */
  key: string;
  /** As it was when the page was last shown. */
  draft: Draft;
  text: string;
  isChanged: boolean;
  /** The same form, opened again above this one, has left another text, or none once it was sent. */
  onOther: (text: string | null) => void;
}

/** Keeps what is typed on the device, until it has been sent. */
export function useDraft({ key, draft, text, isChanged, onOther }: DraftOptions) {
  const isFocused = useIsFocused();
  const isSent = useRef(false);
  /** What this form has last read or written. */
  const known = useRef(draft.text);

  const save = useEffectEvent(() => {
    if (!isChanged || isSent.current || text === known.current) return;
    drafts
      .run(async () => {
        await storage.setItem(key, text);
        known.current = text;
      })
      .catch(() => {});
  });
  const compare = useEffectEvent(() => {
    if (draft.text === known.current) return;
    known.current = draft.text;
    onOther(draft.text);
  });

  useEffect(() => {
    const timer = setTimeout(save, SAVED_AFTER_MS);
    return () => clearTimeout(timer);
  }, [text]);
  // The last words before the person leaves count, too.
  useEffect(() => (isFocused ? () => save() : undefined), [isFocused]);
  useEffect(() => compare(), [draft]);

  return {
    /** Sends the request, and takes its text away. */
    async send<Answer>(post: () => Promise<Answer>): Promise<Answer> {
      const own = [text, known.current];
      const answer = await post();
      isSent.current = true;
      await drafts
        .run(async () => {
          // The same form, opened again above this one, may have gone on with it.
          if (own.includes(await storage.getItem(key))) await storage.removeItem(key);
        })
        .catch(() => {});
      return answer;
    },
  };
}
