import type { StoreApi } from 'zustand/vanilla';
import { ApiError } from '@/core/requests/apiClient';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { type ChatCursor, type ChatMessage, getChatMessages } from '@/data/chat/chatApi';
import type { ConversationState } from './conversationState';
import { type ChatMessages, mergeMessages } from './messageListRules';

const PAGE_SIZE = 50;

export interface MessageHistory {
  /** Adds a message from the socket. */
  addMessage: (message: ChatMessage) => void;
  /** Loads the newest page. If messages were loaded before, also loads the pages in between. */
  loadMessages: () => Promise<void>;
  loadEarlierMessages: () => Promise<void>;
  /** Requests a new URL for a photo that couldn't be loaded. If this fails, the old URL is removed. */
  refreshPhotoUrl: (message: ChatMessage) => Promise<void>;
}

async function loadPage(roomId: string, limit: number, before?: ChatCursor) {
  const { data: pageMessages, pagination } = await getChatMessages(roomId, 1, limit, before);
  if (!Array.isArray(pageMessages)) throw new ApiError('INVALID_API_RESPONSE');
  const earlierCursor = (pagination?.hasMore && (pagination.nextCursor ?? pageMessages[0])) || null;
  return {
    pageMessages,
    earlierCursor: earlierCursor && { createdAt: earlierCursor.createdAt, id: earlierCursor.id },
  };
}

/** Loads messages from the server. Responses may arrive in any order, as each one is merged into the list. */
export function createMessageHistory(
  roomId: string,
  { getState, setState }: StoreApi<ConversationState>,
): MessageHistory {
  let lastLoad = 0;
  /** The newest message up to which the list has no gap. */
  let completeUpTo: Pick<ChatMessage, 'id' | 'createdAt'> | undefined;
  /** Whether the latest load has succeeded, so that messages from the socket leave no gap. */
  let isComplete = false;

  /** Whether messages may be missing between `completeUpTo` and the given page. */
  function hasGapBefore([first, ...others]: ChatMessages): boolean {
    if (!completeUpTo || !first) return false;
    const { id: last, createdAt } = completeUpTo;
    return first.createdAt >= createdAt && ![first, ...others].some(({ id }) => id === last);
  }

  return {
    addMessage(message) {
      setState(({ messages }) => ({ messages: mergeMessages(messages, [message]) }));
      if (isComplete) completeUpTo = message;
    },

    async loadMessages() {
      lastLoad += 1;
      const callId = lastLoad;
      isComplete = false;
      setState({ error: null });
      try {
        let { pageMessages, earlierCursor } = await loadPage(roomId, PAGE_SIZE);
        while (earlierCursor && hasGapBefore(pageMessages)) {
          const page = await loadPage(roomId, PAGE_SIZE, earlierCursor);
          pageMessages = [...page.pageMessages, ...pageMessages];
          earlierCursor = page.earlierCursor;
        }
        const last = pageMessages.at(-1) ?? { id: '', createdAt: '' };
        if (last.createdAt >= (completeUpTo?.createdAt ?? '')) completeUpTo = last;
        if (callId === lastLoad) isComplete = true;
        setState((state) => ({
          messages: mergeMessages(state.messages, pageMessages),
          earlierCursor: state.earlierCursor === undefined ? earlierCursor : state.earlierCursor,
        }));
      } catch (error) {
        console.warn('Failed to load chat messages:', error);
        if (callId !== lastLoad) return;
        setState({ error: getErrorMessage(error, 'Messages could not be loaded. Please try again.') });
      }
    },

    async loadEarlierMessages() {
      const { earlierCursor: before, isLoadingEarlier } = getState();
      if (!before || isLoadingEarlier) return;
      setState({ isLoadingEarlier: true, earlierError: null });
      try {
        const { pageMessages, earlierCursor } = await loadPage(roomId, PAGE_SIZE, before);
        setState(({ messages }) => ({
          messages: mergeMessages(messages, pageMessages),
          earlierCursor,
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

    async refreshPhotoUrl({ id, attachmentUrl: expired }) {
      const { messages } = getState();
      const index = messages.findIndex((one) => one.id === id);
      const next = messages.slice(index + 1).find(({ deliveryStatus }) => !deliveryStatus);
      const page = await loadPage(roomId, 1, next).catch(() => null);
      const latest = page?.pageMessages.find((one) => one.id === id);
      setState((state) => ({
        messages: state.messages.map((one) =>
          // Another request may have returned a new URL in the meantime.
          one.id === id && one.attachmentUrl === expired
            ? { ...one, attachmentUrl: latest?.attachmentUrl ?? null }
            : one,
        ),
      }));
    },
  };
}
