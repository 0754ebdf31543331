import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useReconnect } from '@/core/requests/useReconnect';
import { useChat } from '@/data/chat/ChatProvider';
import { conversationIn } from './conversation';

/** The conversation of one room, kept up to date while its screen is open. */
export function useConversation(roomId: string) {
  const line = useChat(
    ({ sendMessage, refreshRooms, markAsRead, onConnect, onNewMessage, onMessagesRead }) => ({
      sendMessage,
      refreshRooms,
      markAsRead,
      onConnect,
      onNewMessage,
      onMessagesRead,
    }),
  );
  const [conversation] = useState(() => conversationIn(roomId, line));
  const hasFailed = useStore(conversation, ({ error }) => error !== null);

  useEffect(() => conversation.follow(), [conversation]);
  useReconnect(hasFailed, () => void conversation.loadMessages());
  return conversation;
}
