/*
 * Handles both directions of the typing indicator: one hook listens for the other user's signals,
 * and the other sends the user's own. The sender announces a stop by itself after a pause or on
 * unmount.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useChat } from '@/data/chat/ChatProvider';

const TYPING_TIMEOUT = 2000;

export function useOtherTyping(roomId: string, otherId: string | undefined): boolean {
  const { isConnected, onTyping } = useChat((chat) => ({
    isConnected: chat.isConnected,
    onTyping: chat.onTyping,
  }));
  const [isTyping, setTyping] = useState(false);
  useEffect(
    () =>
      onTyping((signal) => {
        // Signals for other rooms or from other users are ignored, as the listener isn't limited
        // to one room.
        if (signal.roomId === roomId && signal.userId === otherId) setTyping(signal.isTyping);
      }),
    [onTyping, roomId, otherId],
  );
  // While disconnected, the app can't receive the event that the other user has stopped typing.
  useEffect(() => {
    if (!isConnected) setTyping(false);
  }, [isConnected]);
  return isTyping;
}

export function useOwnTyping(roomId: string) {
  const { startTyping, stopTyping } = useChat((chat) => ({
    startTyping: chat.startTyping,
    stopTyping: chat.stopTyping,
  }));
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  // Clearing the timer first prevents a second stop signal after an explicit stop.
  function stop() {
    clearTimeout(timer.current);
    stopTyping(roomId);
  }
  // Each call restarts the countdown: with input at 0 and 1.5 seconds, the stop signal goes out at
  // 3.5 seconds.
  function type() {
    startTyping(roomId);
    clearTimeout(timer.current);
    timer.current = setTimeout(stop, TYPING_TIMEOUT);
  }
  const stopOnUnmount = useEffectEvent(stop);
  useEffect(() => () => stopOnUnmount(), []);
  return { type, stop };
}
