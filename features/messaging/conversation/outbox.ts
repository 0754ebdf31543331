import type { StoreApi } from 'zustand/vanilla';
import { createQueue } from '@/core/queue';
import { ApiError } from '@/core/requests/apiClient';
import { serverNow } from '@/core/requests/serverClock';
import { getCurrentUserId, useAuthStore } from '@/core/session/authStore';
import { createUuid as createClientMessageId } from '@/core/uuid';
import type { ChatMessage } from '@/data/chat/chatApi';
import { ChatSendError } from '@/data/chat/chatStore';
import { deliverMessage } from '@/data/chat/deliverMessage';
import { loadUnsentMessages, saveUnsentMessages } from '@/data/chat/unsentMessages';
import type { ChatConnection, ConversationState } from './conversationState';
import { type ChatMessages, getMessageKey, mergeMessages, setDeliveryStatus } from './messageListRules';
import { sendPhoto } from './sendPhoto';

export interface OutboxActions {
  setDraft: (draft: string) => void;
  /** Shows the message at once. Never rejects: a failed message stays in the list. */
  sendText: (content: string) => Promise<void>;
  retryMessage: (message: ChatMessage) => Promise<void>;
  /** Sends a photo with the draft as its caption, unless another photo is being sent. Rejects if this fails. */
  sendPhoto: (uri: string) => Promise<void>;
}

function createMessage(roomId: string, userId: string, content: string, last?: ChatMessage): ChatMessage {
  const { firstName = null, lastName = null, profileImage = null } = useAuthStore.getState().user ?? {};
  const clientMessageId = createClientMessageId();
  // `serverNow` is an estimate. Without a minimum, the new message could appear above the previous one.
  const earliestTime = (Date.parse(last?.createdAt ?? '') || 0) + 1;
  const createdAt = new Date(Math.max(serverNow(), earliestTime)).toISOString();
  return {
    id: `opt-${clientMessageId}`,
    chatRoomId: roomId,
    senderId: userId,
    clientMessageId,
    content,
    createdAt,
    updatedAt: createdAt,
    isRead: false,
    sender: { id: userId, firstName, lastName, profileImage },
    deliveryStatus: 'sending',
  };
}

/** `ApiError` doesn't contain the server's error code, so check the HTTP status instead. */
const hasConversationEnded = (error: unknown): boolean =>
  (error instanceof ChatSendError && error.code === 'PERSON_GONE') ||
  (error instanceof ApiError && error.status === 410);

function removeCaption(draft: string, caption: string): string {
  const text = draft.trimStart();
  return caption && text.startsWith(caption) ? text.slice(caption.length).trimStart() : draft;
}

/** Sends the user's messages in a room. Unsent text messages are also stored on the device. */
export function createOutbox(
  roomId: string,
  userId: string,
  connection: ChatConnection,
  { getState, setState, subscribe }: StoreApi<ConversationState>,
): OutboxActions {
  /** Sends text messages one by one. Otherwise, one could overtake another that is being sent again over REST. */
  const queue = createQueue();
  /** After the user has signed out, their messages must no longer be sent or stored. */
  const isSignedIn = () => getCurrentUserId() === userId;

  const updateMessages = (update: (messages: ChatMessages) => ChatMessages) =>
    setState(({ messages }) => ({ messages: update(messages) }));
  const applyServerMessage = (message: ChatMessage) =>
    updateMessages((messages) => mergeMessages(messages, [message]));

  async function deliver(message: ChatMessage) {
    const { content, clientMessageId } = message;
    if (!clientMessageId) return;
    try {
      await queue.run(async () => {
        if (!isSignedIn()) return;
        const reply = await deliverMessage(connection, roomId, content, clientMessageId);
        applyServerMessage({ ...reply, clientMessageId });
        setState({ hasEnded: false });
      });
    } catch (error) {
      console.warn('Failed to send chat message:', error);
      setState({ hasEnded: hasConversationEnded(error) });
      updateMessages((messages) => setDeliveryStatus(messages, getMessageKey(message), 'sending', 'failed'));
      // The other user may have blocked the conversation.
      void connection.refreshRooms();
    }
  }

  let savedKeys = '';
  subscribe(({ messages }) => {
    const unsent = messages.filter(({ deliveryStatus }) => deliveryStatus);
    const keys = unsent.map(getMessageKey).join();
    if (keys === savedKeys || !isSignedIn()) return;
    savedKeys = keys;
    void saveUnsentMessages(roomId, unsent);
  });
  void loadUnsentMessages(roomId).then((saved) => {
    const known = new Set(getState().messages.map(getMessageKey));
    for (const message of saved) {
      if (message.senderId !== userId || known.has(getMessageKey(message))) continue;
      applyServerMessage({ ...message, deliveryStatus: 'failed' });
    }
  });

  return {
    setDraft: (draft) => setState({ draft }),

    async sendText(content) {
      const message = createMessage(roomId, userId, content, getState().messages.at(-1));
      updateMessages((messages) => [...messages, message]);
      await deliver(message);
    },

    async retryMessage(message) {
      const key = getMessageKey(message);
      const entry = getState().messages.find((one) => getMessageKey(one) === key);
      if (entry?.deliveryStatus !== 'failed') return;
      updateMessages((messages) => setDeliveryStatus(messages, key, 'failed', 'sending'));
      await deliver(message);
    },

    async sendPhoto(uri) {
      if (getState().isSendingPhoto) return;
      const caption = getState().draft.trim();
      const clientMessageId = createClientMessageId();
      const hasArrived = () =>
        getState().messages.some((message) => message.clientMessageId === clientMessageId);
      setState({ isSendingPhoto: true });
      try {
        applyServerMessage(await sendPhoto(roomId, uri, { caption, clientMessageId }));
      } catch (error) {
        console.warn('Failed to send private chat photo:', error);
        // The photo may have been sent, and only the response lost.
        if (!hasArrived()) throw error;
      } finally {
        setState({ isSendingPhoto: false });
      }
      setState(({ draft }) => ({ draft: removeCaption(draft, caption) }));
    },
  };
}
