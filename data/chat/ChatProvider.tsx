import { createContext, type PropsWithChildren, use, useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useAuthStore } from '@/core/authStore';
import { type Chat, createChatStore } from './chatStore';

const Context = createContext<Chat | null>(null);

export function useChat(): Chat {
  const chat = use(Context);
  if (!chat) throw new Error('useChat must be used within a ChatProvider');
  return chat;
}

export function ChatProvider({ children }: PropsWithChildren) {
  const [{ store, enter, connect }] = useState(createChatStore);
  const user = useAuthStore((state) => (state.isAuthenticated ? state.user : null));
  const userId = user?.id;

  useEffect(() => (userId ? enter() : undefined), [userId, enter]);
  useEffect(() => (user ? connect() : undefined), [user, connect]);

  return <Context value={useStore(store)}>{children}</Context>;
}
