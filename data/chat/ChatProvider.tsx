import { createContext, type PropsWithChildren, use, useEffect, useState } from 'react';
import { type StoreApi, useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import { useAuthStore } from '@/core/session/authStore';
import { type ChatState, createChatStore } from './chatStore';
// They go at sign-out, also where no conversation has been opened since the start.
import './unsentMessages';

const Context = createContext<StoreApi<ChatState> | null>(null);

/** Reads the part that a screen shows. It is drawn again when that part changes, and only then. */
export function useChat<T>(select: (chat: ChatState) => T): T {
  const chat = use(Context);
  if (!chat) throw new Error('useChat must be used within a ChatProvider');
  return useStore(chat, useShallow(select));
}

/** How many messages wait in all conversations; undefined until they have been read. */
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
