import type { StoreApi } from 'zustand/vanilla';
import { ApiError } from '@/core/requests/apiClient';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { type ChatCursor, type ChatMessage, getChatMessages } from '@/data/chat/chatApi';
import type { ConversationState } from './conversationState';
import { type ChatMessages, mergeMessages } from './messageListRules';

const PAGE = 50;

export interface MessageHistory {
  /** Takes in what the socket has brought. */
  receive: (message: ChatMessage) => void;
  /** Loads what has come since the last time, however much it is. */
  loadMessages: () => Promise<void>;
  loadEarlierMessages: () => Promise<void>;
  /** Photo addresses last for minutes. Gets a new one; without it the photo waits for the next load. */
  renewPhoto: (message: ChatMessage) => Promise<void>;
}

async function readPage(roomId: string, limit: number, before?: ChatCursor) {
  const { data: run, pagination } = await getChatMessages(roomId, 1, limit, before);
  if (!Array.isArray(run)) throw new ApiError('INVALID_API_RESPONSE');
  const earlier = (pagination?.hasMore && (pagination.nextCursor ?? run[0])) || null;
  return { run, earlier: earlier && { createdAt: earlier.createdAt, id: earlier.id } };
}

/** What the server holds of a conversation. Replies may come in any order: each adds what it brings. */
export function createMessageHistory(
  roomId: string,
  { getState, setState }: StoreApi<ConversationState>,
): MessageHistory {
  let lastLoad = 0;
  /** The newest message up to which none is missing. What comes live goes on from it, unless a load has yet to end. */
  let wholeTo: Pick<ChatMessage, 'id' | 'createdAt'> | undefined;
  let isWhole = false;

  /** Whether there may be messages between those that are whole and these. */
  function isApart([first, ...others]: ChatMessages): boolean {
    if (!wholeTo || !first) return false;
    const { id: last, createdAt } = wholeTo;
    return first.createdAt >= createdAt && ![first, ...others].some(({ id }) => id === last);
  }

  return {
    receive(message) {
      setState(({ messages }) => ({ messages: mergeMessages(messages, [message]) }));
      if (isWhole) wholeTo = message;
    },

    async loadMessages() {
      lastLoad += 1;
      const callId = lastLoad;
      isWhole = false;
      setState({ error: null });
      try {
        let { run, earlier } = await readPage(roomId, PAGE);
        while (earlier && isApart(run)) {
          const page = await readPage(roomId, PAGE, earlier);
          run = [...page.run, ...run];
          earlier = page.earlier;
        }
        const last = run.at(-1) ?? { id: '', createdAt: '' };
        if (last.createdAt >= (wholeTo?.createdAt ?? '')) wholeTo = last;
        if (callId === lastLoad) isWhole = true;
        setState((now) => ({
          messages: mergeMessages(now.messages, run),
          earlier: now.earlier === undefined ? earlier : now.earlier,
        }));
      } catch (error) {
        console.warn('Failed to load chat messages:', error);
        if (callId !== lastLoad) return;
        setState({ error: getErrorMessage(error, 'Messages could not be loaded. Please try again.') });
      }
    },

    async loadEarlierMessages() {
      const { earlier: before, isLoadingEarlier } = getState();
      if (!before || isLoadingEarlier) return;
      setState({ isLoadingEarlier: true, earlierError: null });
      try {
        const { run, earlier } = await readPage(roomId, PAGE, before);
        setState(({ messages }) => ({
          messages: mergeMessages(messages, run),
          earlier,
          isLoadingEarlier: false,
        }));
      } catch (error) {
        console.warn('Failed to load earlier chat messages:', error);
        const earlierError = getErrorMessage(
          error,
          'Earlier messages could not be loaded. Please try again.',
        );
        setState({ earlierError, isLoadingEarlier: false });
      }
    },

    async renewPhoto({ id, attachmentUrl: expired }) {
      const { messages } = getState();
      const index = messages.findIndex((one) => one.id === id);
      const next = messages.slice(index + 1).find(({ deliveryStatus }) => !deliveryStatus);
      const page = await readPage(roomId, 1, next).catch(() => null);
      const fresh = page?.run.find((one) => one.id === id);
      setState((now) => ({
        messages: now.messages.map((one) =>
          // Another load may have brought one meanwhile.
          one.id === id && one.attachmentUrl === expired
            ? { ...one, attachmentUrl: fresh?.attachmentUrl ?? null }
            : one,
        ),
      }));
    },
  };
}
