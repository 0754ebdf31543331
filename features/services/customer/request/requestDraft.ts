import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { createQueue } from '@/core/queue';
import { storage } from '@/platform/storage';

const SAVED_AFTER_MS = 350;

/** Drafts are read and written one after another, so that a form finds what the one before it has left. */
const drafts = createQueue();

/** What forms have last written, by where it's kept, or null once it was sent. The same form may lie open twice. */
const written = new Map<string, string | null>();

/** What the person has left of a request. A draft that can't be read counts as none. */
export const loadRequestDraft = (key: string): Promise<string | null> =>
  drafts.run(() => storage.getItem(key)).catch(() => null);

function write(key: string, text: string | null) {
  written.set(key, text);
  drafts.run(() => (text === null ? storage.removeItem(key) : storage.setItem(key, text))).catch(() => {});
}

interface DraftOptions {
  /** Where it is kept. */
  key: string;
  text: string;
  isChanged: boolean;
  /** The same form, opened again above this one, has left another text, or none once it was sent. */
  onOther: (text: string | null) => void;
}

/** Keeps what is typed on the device, until it has been sent. */
export function useRequestDraft({ key, text, isChanged, onOther }: DraftOptions) {
  const isFocused = useIsFocused();
  /** What had been written when this form was last on show. */
  const known = useRef(written.get(key));

  function keep() {
    write(key, text);
    known.current = text;
  }
  const save = useEffectEvent(() => {
    if (isChanged && text !== known.current) keep();
  });
  const compare = useEffectEvent(() => {
    const latest = written.get(key);
    if (latest === undefined || latest === known.current) return;
    known.current = latest;
    onOther(latest);
  });

  useEffect(() => {
    const timer = setTimeout(save, SAVED_AFTER_MS);
    return () => clearTimeout(timer);
  }, [text]);
  useEffect(() => {
    if (!isFocused) return;
    compare();
    // The last words before the person leaves count, too.
    return () => save();
  }, [isFocused]);

  return {
    /** Sends the request, and takes its text away. */
    async send<Answer>(post: () => Promise<Answer>): Promise<Answer> {
      keep();
      const answer = await post();
      // The same form, opened again above this one, may have gone on with it.
      if (written.get(key) === text) write(key, null);
      return answer;
    },
  };
}
