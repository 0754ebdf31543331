/*
 * Ties a room's conversation to the life of a component: it starts updates on mount, and loads
 * messages again through the reconnect hook after a failed load.
 */
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useOnReconnect } from '@/core/requests/useOnReconnect';
import { useChat } from '@/data/chat/ChatProvider';
import { getConversation } from './conversation';

/** Returns the conversation of a room, and keeps it up to date while the screen is open. */
export function useConversation(roomId: string) {
  const connection = useChat(
    ({ sendMessage, refreshRooms, markAsRead, onConnect, onNewMessage, onMessagesRead }) => ({
      sendMessage,
      refreshRooms,
      markAsRead,
      onConnect,
      onNewMessage,
      onMessagesRead,
    }),
  );
  // The initializer runs once per mount. A different `roomId` on a later render keeps the first
  // conversation, so another room needs a new mount.
  const [conversation] = useState(() => getConversation(roomId, connection));
  const hasFailed = useStore(conversation, ({ error }) => error !== null);

  // The value that `startUpdates` returns becomes the effect's cleanup.
  useEffect(() => conversation.startUpdates(), [conversation]);
  useOnReconnect(hasFailed, () => void conversation.loadMessages());
  return conversation;
}
