import { createContext, type PropsWithChildren, use, useEffect, useState } from 'react';
import { type StoreApi, useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import { useAuthStore } from '@/core/session/authStore';
import { type ChatState, createChatStore } from './chatStore';
// Registers the deletion of unsent messages at sign-out, which is also needed if no conversation was opened.
import './unsentMessages';

const Context = createContext<StoreApi<ChatState> | null>(null);

/** Selects a part of the chat state. Changes of other parts don't render the component again. */
export function useChat<T>(select: (chat: ChatState) => T): T {
  const chat = use(Context);
  if (!chat) throw new Error('useChat must be used within a ChatProvider');
  return useStore(chat, useShallow(select));
}

/** The number of unread messages in all conversations. `undefined` means that the number isn't known. */
export const useUnreadMessageCount = (): number | undefined =>
  useChat(({ rooms, isLoading, error }) =>
    rooms.length === 0 && (isLoading || error !== null)
      ? undefined
      : rooms.reduce((sum, { unreadCount }) => sum + (unreadCount || 0), 0),
  );

export function ChatProvider({ children }: PropsWithChildren) {
  const [{ store, loadForUser, connect }] = useState(createChatStore);
  const user = useAuthStore((state) => (state.isAuthenticated ? state.user : null));
  const userId = user?.id;

  useEffect(() => (userId ? loadForUser() : undefined), [userId, loadForUser]);
  useEffect(() => (user ? connect() : undefined), [user, connect]);

  return <Context value={store}>{children}</Context>;
}
