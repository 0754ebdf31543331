/*
 * Keeps the last AI reply beside the busy and error state of `useAction`, through which each
 * search runs.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { type AiReply, naturalLanguageSearch } from '@/data/assistant/aiApi';
import { ensureAiSearchConsent } from '@/data/assistant/aiConsent';

/** Runs one search at a time, and only with the user's consent. */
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
      // Without consent the earlier reply stays, as it is cleared only below.
      if (!(await ensureAiSearchConsent(navigation))) return;
      // Cleared before the request, so a failed search doesn't show its error beside an old reply.
      setReply(undefined);
      setReply(await naturalLanguageSearch(query));
    });
  }

  return {
    reply,
    error,
    busy,
    search,
    clear: () => {
      setReply(undefined);
      setError(null);
    },
  };
}
