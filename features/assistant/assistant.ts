import { createStore } from 'zustand/vanilla';
import { promiseTry } from '@/core/loading/promiseTry';
import { type AiChatMessage, type FilterCard, sendAiChatMessage } from '@/data/assistant/aiApi';
import { quilloConsent } from '@/data/assistant/aiConsent';
import { alert } from '@/platform/dialog';

export interface AiChatEntry {
  id: string;
  text: string;
  isUser: boolean;
  /** The question behind a reply. */
  prompt?: string;
  /** Only what the assistant itself has said. */
  reportable?: boolean;
  filterCard?: FilterCard | null;
}

interface Conversation {
  entries: readonly AiChatEntry[];
  input: string;
  /** A question is on its way. */
  isPending: boolean;
  /** Whether the person's words may go to the AI provider; unknown until it has been read. */
  hasConsent?: boolean;
  /** The ids of the replies that have been reported. */
  reportedIds: readonly string[];
}

const greeting: AiChatEntry = {
  id: '1',
  text: "Hi, I'm Quillo. Ask me about buying, selling, auctions or using Velostra.",
  isUser: false,
};

/** So many of the last entries are sent along, for the assistant to know what the talk is about. */
const MAX_CONTEXT_MESSAGES = 10;

const toChatMessage = ({ text, isUser }: AiChatEntry): AiChatMessage => ({
  role: isUser ? 'user' : 'assistant',
  content: text,
});

/** One person's talk with the assistant. It lasts until they sign out, and is stored nowhere. */
export function createAssistant(userId: string) {
  const store = createStore<Conversation>(() => ({
    entries: [greeting],
    input: '',
    isPending: false,
    reportedIds: [],
  }));
  const consentStore = quilloConsent(userId);
  /** Each yes and no begins a new one: nothing that was asked before it counts any more. */
  let consentGeneration = 0;

  const add = (entry: Omit<AiChatEntry, 'id'>) =>
    store.setState(({ entries }) => ({ entries: [...entries, { ...entry, id: `${entries.length + 1}` }] }));

  function beginGeneration() {
    consentGeneration += 1;
    const callId = consentGeneration;
    return () => callId === consentGeneration;
  }

  async function loadConsent() {
    const isCurrent = beginGeneration();
    const hasConsent = await consentStore.isGiven();
    if (isCurrent()) store.setState({ hasConsent });
  }
  void loadConsent();

  return {
    ...store,
    setInput: (input: string) => store.setState({ input }),

    async sendMessage(text: string): Promise<void> {
      const prompt = text.trim();
      const { isPending, hasConsent } = store.getState();
      if (!prompt || isPending || !hasConsent) return;
      const generation = consentGeneration;
      add({ text: prompt, isUser: true });
      store.setState({ input: '', isPending: true });
      const messages = store.getState().entries.slice(-MAX_CONTEXT_MESSAGES).map(toChatMessage);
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
      if (isCurrent()) store.setState({ hasConsent });
    },

    async withdrawAiConsent(): Promise<void> {
      const isCurrent = beginGeneration();
      store.setState({ hasConsent: false, isPending: false, input: '' });
      const isRemoved = await consentStore.withdraw().then(
        () => true,
        () => false,
      );
      if (isRemoved || !isCurrent()) return;
      await alert({
        title: 'Privacy preference not saved',
        message:
          'AI sharing is stopped for this session, but the preference could not be saved on this device. Please try again.',
      });
    },

    markReported: (id: string) =>
      store.setState(({ reportedIds }) => ({ reportedIds: [...reportedIds, id] })),

    /** The person has left: what is still on its way is for nobody. */
    cancelRequests: () => void beginGeneration(),
  };
}

export type Assistant = ReturnType<typeof createAssistant>;
