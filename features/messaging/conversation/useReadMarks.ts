import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { useStore } from 'zustand';
import type { Conversation } from './conversation';

/** Whether the person has this screen before them. */
function useIsShown(): boolean {
  const isFocused = useIsFocused();
  const [isActive, setActive] = useState(AppState.currentState !== 'background');
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => setActive(state !== 'background'));
    return () => subscription.remove();
  }, []);
  return isFocused && isActive;
}

/** Tells the other side that its messages have been read, once they have been seen. */
export function useReadMarks(conversation: Conversation, userId: string | undefined, isLocked: boolean) {
  const isShown = useIsShown() && !isLocked;
  const newest = useStore(conversation, ({ earlier, messages }) =>
    earlier === undefined ? undefined : messages.findLast(({ senderId }) => senderId !== userId)?.id,
  );
  useEffect(() => {
    if (isShown && newest) conversation.markRead();
  }, [conversation, isShown, newest]);
}
