/*
 * Holds one user's conversation with the assistant in a store and sends the questions to the AI.
 * Creating it starts reading the stored consent, and until that is given `sendMessage` does
 * nothing. A question is added at once, then followed by the reply or an error message. A shared
 * counter ties each asynchronous step to the consent state in which it began, so that late results
 * can be dropped.
 */
import { createStore } from 'zustand/vanilla';
import { promiseTry } from '@/core/loading/promiseTry';
import { type AiChatMessage, type FilterCard, sendAiChatMessage } from '@/data/assistant/aiApi';
import { quilloConsent } from '@/data/assistant/aiConsent';
import { alert } from '@/platform/dialog';

export interface AiChatEntry {
  id: string;
  text: string;
  isUser: boolean;
  /** The question that this entry replies to. */
  prompt?: string;
  /** Set for the AI's replies, not for the greeting and error messages. */
  reportable?: boolean;
  /**
   * Null when a reply has no card, and absent on other entries.
   */
  filterCard?: FilterCard | null;
}

interface Conversation {
  entries: readonly AiChatEntry[];
  input: string;
  /**
   * True from sending a question until its answer is added. It blocks further questions.
   */
  isPending: boolean;
  /** `undefined` until the stored consent has been read. */
  hasConsent?: boolean;
  reportedIds: readonly string[];
}

const greeting: AiChatEntry = {
  id: '1',
  text: "Hi, I'm Quillo. Ask me about buying, selling, auctions or using Velostra.",
  isUser: false,
};

/**
 * Counts the new question too, so at most nine earlier entries go with it.
 */
const MAX_CONTEXT_MESSAGES = 10;

/**
 * The greeting and error messages are also sent, as the assistant's words.
 */
const toChatMessage = ({ text, isUser }: AiChatEntry): AiChatMessage => ({
  role: isUser ? 'user' : 'assistant',
  content: text,
});

/** Creates a user's conversation with the assistant. The conversation is only kept in memory, until sign-out. */
export function createAssistant(userId: string) {
  const store = createStore<Conversation>(() => ({
    entries: [greeting],
    input: '',
    isPending: false,
    reportedIds: [],
  }));
  const consentStore = quilloConsent(userId);
  /** Increases when the consent is loaded or changes, and at sign-out. Responses to earlier requests are ignored. */
  let consentGeneration = 0;

  // Ids follow the length, so the entry after the greeting gets '2'. They stay unique because
  // entries are only ever appended.
  const add = (entry: Omit<AiChatEntry, 'id'>) =>
    store.setState(({ entries }) => ({ entries: [...entries, { ...entry, id: `${entries.length + 1}` }] }));

  // Makes earlier work outdated and returns a check for whether the caller's own work is still the
  // latest.
  function beginGeneration() {
    consentGeneration += 1;
    const callId = consentGeneration;
    return () => callId === consentGeneration;
  }

  async function loadConsent() {
    const isCurrent = beginGeneration();
    const hasConsent = await consentStore.isGiven();
    // If the user accepted or withdrew during the read, that choice wins over the stored value.
    if (isCurrent()) store.setState({ hasConsent });
  }
  void loadConsent();

  // Spreading the store lets components pass the assistant itself to `useStore`.
  return {
    ...store,
    setInput: (input: string) => store.setState({ input }),

    async sendMessage(text: string): Promise<void> {
      const prompt = text.trim();
      const { isPending, hasConsent } = store.getState();
      // Nothing is awaited between this check and setting `isPending`, so two quick presses can't
      // both get through.
      if (!prompt || isPending || !hasConsent) return;
      const generation = consentGeneration;
      add({ text: prompt, isUser: true });
      store.setState({ input: '', isPending: true });
      // Read after the question was added, so it comes last. With 12 entries, the third to the
      // twelfth are sent.
      const messages = store.getState().entries.slice(-MAX_CONTEXT_MESSAGES).map(toChatMessage);
      // A failure becomes `undefined` and ends in the same error message as a reply without text.
      const reply = await promiseTry(() => sendAiChatMessage(messages)).catch(() => undefined);
      if (generation !== consentGeneration) return;
      add(
        reply?.text
          ? {
              text: reply.text,
              isUser: false,
              prompt,
              reportable: true,
              filterCard: reply.filterCard ?? null,
            }
          : { text: 'Something went wrong. Please try again!', isUser: false },
      );
      store.setState({ isPending: false });
    },

    async acceptAiConsent(): Promise<void> {
      const isCurrent = beginGeneration();
      const hasConsent = await consentStore.give().then(
        () => true,
        () => false,
      );
      // If storing fails, the consent counts as not given.
      if (isCurrent()) store.setState({ hasConsent });
    },

    async withdrawAiConsent(): Promise<void> {
      const isCurrent = beginGeneration();
      // Set before anything is awaited, so sharing stops even if storage is slow or fails.
      store.setState({ hasConsent: false, isPending: false, input: '' });
      const isRemoved = await consentStore.withdraw().then(
        () => true,
        () => false,
      );
      // The alert is skipped if the consent changed again in the meantime.
      if (isRemoved || !isCurrent()) return;
      await alert({
        title: 'Privacy preference not saved',
        message:
          'AI sharing is stopped for this session, but the preference could not be saved on this device. Please try again.',
      });
    },

    markReported: (id: string) =>
      store.setState(({ reportedIds }) => ({ reportedIds: [...reportedIds, id] })),

    /** Ignores the responses to pending requests. */
    cancelRequests: () => void beginGeneration(),
  };
}

export type Assistant = ReturnType<typeof createAssistant>;
