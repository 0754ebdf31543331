/*
 * Marks a conversation as read while its screen is focused, the app is active and the conversation
 * isn't locked.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { useStore } from 'zustand';
import { useAppActive } from '@/core/useAppActive';
import type { Conversation } from './conversation';

export function useMarkAsRead(conversation: Conversation, userId: string | undefined, isLocked: boolean) {
  const isFocused = useIsFocused();
  const isShown = useAppActive() && isFocused && !isLocked;
  // Selecting the id means that a new message from the other side runs the effect again, while the
  // user's own messages don't.
  const newest = useStore(conversation, ({ earlierCursor, messages }) =>
    earlierCursor === undefined ? undefined : messages.findLast(({ senderId }) => senderId !== userId)?.id,
  );
  useEffect(() => {
    if (isShown && newest) conversation.markRead();
  }, [conversation, isShown, newest]);
}
