import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { type AiReply, naturalLanguageSearch } from '@/data/assistant/aiApi';
import { ensureAiSearchConsent } from '@/data/assistant/aiConsent';

/** A search in the person's own words: one at a time, and none without their consent. */
export function useAiSearch() {
  const navigation = useNavigation();
  const [reply, setReply] = useState<AiReply>();
  const { busy, error, run, setError } = useAction({
    fallbackMessage: 'AI search failed. Please try again.',
  });

  function search(text: string) {
    const query = text.trim();
    if (!query) return;
    void run(async () => {
      if (!(await ensureAiSearchConsent(navigation))) return;
      setReply(undefined);
      setReply(await naturalLanguageSearch(query));
    });
  }

  return {
    /** What the last search found, or why it failed. */
    reply,
    error,
    busy,
    search,
    /** Takes both away, once the person types something else or has followed the reply. */
    clear: () => {
      setReply(undefined);
      setError(null);
    },
  };
}
