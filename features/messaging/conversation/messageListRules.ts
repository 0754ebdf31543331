import type { ChatMessage } from '@/data/chat/chatApi';

/** Oldest first. May include messages that are being sent or have failed, which have a `deliveryStatus`. */
export type ChatMessages = readonly ChatMessage[];

/**
 * Returns a key that stays the same when a sent message gets its `id` from the server. Another user could copy the
 * `clientMessageId`, so the key also contains the sender's id.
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

function insertByTime(list: ChatMessages, newMessages: ChatMessages): ChatMessages {
  const firstTime = newMessages[0]?.createdAt ?? '';
  let index = list.length;
  while (index > 0 && (list[index - 1]?.createdAt ?? '') > firstTime) index -= 1;
  return [...list.slice(0, index), ...newMessages, ...list.slice(index)];
}

/**
 * Adds a page of messages or a single message. `newMessages` must be consecutive, as they are inserted
 * together. A message that is already in the list is found by its `id` or `clientMessageId`.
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

export const applyReadReceipt = (list: ChatMessages, senderId: string, time: string): ChatMessages =>
  list.map((message) =>
    message.senderId === senderId && !message.isRead && !message.deliveryStatus
      ? { ...message, isRead: true, updatedAt: time }
      : message,
  );
