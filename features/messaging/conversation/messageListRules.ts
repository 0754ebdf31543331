import type { ChatMessage } from '@/data/chat/chatApi';

/** Oldest first, including the user's messages that are being sent or have failed. */
export type ChatMessages = readonly ChatMessage[];

/**
 * Returns a key that doesn't change when the message is sent. It contains the sender's id, so that other
 * users can't create the same key.
 */
export const getMessageKey = ({ clientMessageId, senderId, id }: ChatMessage): string =>
  clientMessageId ? `${senderId}/${clientMessageId}` : id;

/**
 * Keeps the read state, as the response may be older than the latest read receipt. Keeps the photo's URL, as
 * a new one would load the photo again.
 */
function mergeMessage(existing: ChatMessage, message: ChatMessage): ChatMessage {
  if (existing.deliveryStatus) return message;
  return {
    ...message,
    clientMessageId: existing.clientMessageId ?? message.clientMessageId,
    attachmentUrl: existing.attachmentUrl ?? message.attachmentUrl,
    ...(existing.isRead && !message.isRead && { isRead: true, updatedAt: existing.updatedAt }),
  };
}

/**
 * Inserts consecutive messages by time. The list may already contain newer ones, because a socket event can arrive
 * after a REST response.
 */
function insertByTime(list: ChatMessages, newMessages: ChatMessages): ChatMessages {
  const firstTime = newMessages[0]?.createdAt ?? '';
  let index = list.length;
  while (index > 0 && (list[index - 1]?.createdAt ?? '') > firstTime) index -= 1;
  return [...list.slice(0, index), ...newMessages, ...list.slice(index)];
}

/**
 * Adds a page of messages or a single message. `newMessages` must be consecutive, as they are inserted
 * together. Each message appears once, even if one of its copies lacks `clientMessageId`.
 */
export function mergeMessages(list: ChatMessages, newMessages: ChatMessages): ChatMessages {
  const arrived = new Map(newMessages.map((message) => [getMessageKey(message), message]));
  const keys = new Map(newMessages.map((message) => [message.id, getMessageKey(message)]));
  if (arrived.size === 0) return list;
  const sent: ChatMessage[] = [];
  const unsent: ChatMessage[] = [];
  for (const existing of list) {
    const key = keys.get(existing.id) ?? getMessageKey(existing);
    const message = arrived.get(key);
    if (message) arrived.set(key, mergeMessage(existing, message));
    else (existing.deliveryStatus ? unsent : sent).push(existing);
  }
  return unsent.reduce(
    (all, message) => insertByTime(all, [message]),
    insertByTime(sent, [...arrived.values()]),
  );
}

/** Changes a message's status to `to` if it is still `from`. */
export const setDeliveryStatus = (
  list: ChatMessages,
  key: string,
  from: ChatMessage['deliveryStatus'],
  to: ChatMessage['deliveryStatus'],
): ChatMessages =>
  list.map((message) =>
    getMessageKey(message) === key && message.deliveryStatus === from
      ? { ...message, deliveryStatus: to }
      : message,
  );

/** Marks the sender's messages as read by the other user. */
export const applyReadReceipt = (list: ChatMessages, senderId: string, time: string): ChatMessages =>
  list.map((message) =>
    message.senderId === senderId && !message.isRead && !message.deliveryStatus
      ? { ...message, isRead: true, updatedAt: time }
      : message,
  );
