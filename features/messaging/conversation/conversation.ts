import { createStore, type StoreApi } from 'zustand/vanilla';
import { serverNow } from '@/core/requests/serverClock';
import { signedInUserId } from '@/core/session/authState';
import { currentUserId, useAuthStore } from '@/core/session/authStore';
import { markMessagesAsRead } from '@/data/chat/chatApi';
import type { ChatLine, ConversationState } from './conversationState';
import { createHistory, type History } from './history';
import { type MessageList, markSeen } from './messageList';
import { createOutbox, type Outbox } from './outbox';

export interface Conversation extends StoreApi<ConversationState>, History, Outbox {
  /** Keeps the messages up to date until the returned function is called. */
  follow: () => () => void;
  /** Tells the other side that everything has been read. */
  markRead: () => void;
}

/** One room as one person sees it: what was said, and what is still to be sent. */
function createConversation(roomId: string, userId: string, line: ChatLine): Conversation {
  const store = createStore<ConversationState>(() => ({
    messages: [],
    earlier: undefined,
    isLoadingEarlier: false,
    error: null,
    earlierError: null,
    draft: '',
    isSendingPhoto: false,
    isOver: false,
    wasLocked: false,
  }));
  const history = createHistory(roomId, store);
  const outbox = createOutbox(roomId, userId, line, store);
  const change = (update: (messages: MessageList) => MessageList) =>
    store.setState(({ messages }) => ({ messages: update(messages) }));

  return {
    ...store,
    ...history,
    ...outbox,

    follow() {
      const stops = [
        line.onNewMessage((message) => {
          if (message.chatRoomId === roomId) history.receive(message);
        }),
        line.onMessagesRead((receipt) => {
          if (receipt.roomId !== roomId || receipt.readBy === userId) return;
          change((messages) => markSeen(messages, userId, new Date(serverNow()).toISOString()));
        }),
        line.onConnect(() => void history.loadMessages()),
      ];
      void history.loadMessages();
      return () => {
        for (const stop of stops) stop();
      };
    },

    markRead() {
      markMessagesAsRead(roomId).then(line.refreshRooms, () => {});
      line.markAsRead(roomId);
    },
  };
}

const conversations = new Map<string, Conversation>();
useAuthStore.subscribe((now, before) => {
  if (signedInUserId(now) !== signedInUserId(before)) conversations.clear();
});

/** The signed-in person's conversation in a room. It stays as they left it until they sign out. */
export function conversationIn(roomId: string, line: ChatLine): Conversation {
  const known = conversations.get(roomId);
  if (known) return known;
  const opened = createConversation(roomId, currentUserId() ?? '', line);
  conversations.set(roomId, opened);
  return opened;
}
