/*
 * Combines a room's message history and its outbox around one zustand store, which both of them
 * write to. `startUpdates` feeds the store from the socket and reloads on every connect, as
 * messages may have been missed in between. `getConversation` keeps the result in a map, so that a
 * room that is opened again still has its messages and draft.
 */
import { createStore, type StoreApi } from 'zustand/vanilla';
import { serverNow } from '@/core/requests/serverClock';
import { selectCurrentUserId } from '@/core/session/authState';
import { getCurrentUserId, useAuthStore } from '@/core/session/authStore';
import { markMessagesAsRead } from '@/data/chat/chatApi';
import type { ChatConnection, ConversationState } from './conversationState';
import { createMessageHistory, type MessageHistory } from './messageHistory';
import { applyReadReceipt, type ChatMessages } from './messageListRules';
import { createOutbox, type OutboxActions } from './outbox';

export interface Conversation extends StoreApi<ConversationState>, MessageHistory, OutboxActions {
  /** Keeps the messages up to date until the returned function is called. */
  startUpdates: () => () => void;
  /** Tells the server that the user has read the other user's messages. */
  markRead: () => void;
}

/**
 * `userId` is fixed here, so a conversation must not be used for another user's session.
 */
function createConversation(roomId: string, userId: string, connection: ChatConnection): Conversation {
  const store = createStore<ConversationState>(() => ({
    messages: [],
    earlierCursor: undefined,
    isLoadingEarlier: false,
    error: null,
    earlierError: null,
    draft: '',
    isSendingPhoto: false,
    hasEnded: false,
    wasLocked: false,
  }));
  const history = createMessageHistory(roomId, store);
  const outbox = createOutbox(roomId, userId, connection, store);
  const updateMessages = (update: (messages: ChatMessages) => ChatMessages) =>
    store.setState(({ messages }) => ({ messages: update(messages) }));

  return {
    ...store,
    ...history,
    ...outbox,

    startUpdates() {
      const unsubscribers = [
        connection.onNewMessage((message) => {
          if (message.chatRoomId === roomId) history.addMessage(message);
        }),
        connection.onMessagesRead((receipt) => {
          // Ignores the user's own receipts, for example from another device, as they don't show
          // that the other side has read anything.
          if (receipt.roomId !== roomId || receipt.readBy === userId) return;
          updateMessages((messages) =>
            applyReadReceipt(messages, userId, new Date(serverNow()).toISOString()),
          );
        }),
        connection.onConnect(() => void history.loadMessages()),
      ];
      // Doesn't wait for a connection. If `onConnect` starts a second load, the pages are merged,
      // so neither undoes the other.
      void history.loadMessages();
      return () => {
        for (const stop of unsubscribers) stop();
      };
    },

    markRead() {
      // The rooms are refreshed only if the request succeeds. A failure is ignored, and the socket
      // is told either way.
      markMessagesAsRead(roomId).then(connection.refreshRooms, () => {});
      connection.markAsRead(roomId);
    },
  };
}

const conversations = new Map<string, Conversation>();
// The keys hold only the room's id. Without clearing, the next user of a shared room would get the
// previous user's messages and draft.
useAuthStore.subscribe((state, previous) => {
  if (selectCurrentUserId(state) !== selectCurrentUserId(previous)) conversations.clear();
});

/** Returns the signed-in user's conversation. Its messages and draft are kept in memory until the session ends. */
export function getConversation(roomId: string, connection: ChatConnection): Conversation {
  // An existing conversation keeps the `connection` it was created with, and the one passed here
  // is ignored.
  const existing = conversations.get(roomId);
  if (existing) return existing;
  const conversation = createConversation(roomId, getCurrentUserId() ?? '', connection);
  conversations.set(roomId, conversation);
  return conversation;
}
