import type { ChatMessage } from '@/data/chat/chatApi';

/** The oldest first. Among them are the person's own that are on their way or have failed. */
export type ChatMessages = readonly ChatMessage[];

/** Stays the same from the moment a message is written. Another person's message can't pass for one's own. */
export const getMessageKey = ({ clientMessageId, senderId, id }: ChatMessage): string =>
  clientMessageId ? `${senderId}/${clientMessageId}` : id;

/** A page may have been read before the latest read receipt came. And a new address would load a photo once more. */
function mergeMessage(existing: ChatMessage, message: ChatMessage): ChatMessage {
  if (existing.deliveryStatus) return message;
  return {
    ...message,
    clientMessageId: existing.clientMessageId ?? message.clientMessageId,
    attachmentUrl: existing.attachmentUrl ?? message.attachmentUrl,
    ...(existing.isRead && !message.isRead && { isRead: true, updatedAt: existing.updatedAt }),
  };
}

/** Nearly always at the end: only a reply can overtake what the socket still carries. */
function insertByTime(list: ChatMessages, newMessages: ChatMessages): ChatMessages {
  const firstTime = newMessages[0]?.createdAt ?? '';
  let index = list.length;
  while (index > 0 && (list[index - 1]?.createdAt ?? '') > firstTime) index -= 1;
  return [...list.slice(0, index), ...newMessages, ...list.slice(index)];
}

/**
 * Takes in messages that follow one another at the server: a page, or a single one. Each stands there once, also where
 * one of its copies lacks the sender's own id.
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

/** Only a message that is still being sent can fail, and only a failed one is sent again. */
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

/** The other person has read what this one had sent. */
export const applyReadReceipt = (list: ChatMessages, senderId: string, time: string): ChatMessages =>
  list.map((message) =>
    message.senderId === senderId && !message.isRead && !message.deliveryStatus
      ? { ...message, isRead: true, updatedAt: time }
      : message,
  );
