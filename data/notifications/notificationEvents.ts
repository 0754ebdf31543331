import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

const listeners = new Set<() => void>();

/** Called by `GlobalToastProvider` after each notification and reconnect. */
export function emitNotificationEvent(): void {
  for (const listener of listeners) listener();
}

/** Calls `callback` after each notification and reconnect, but only while the screen has focus. */
export function useNotificationEvent(callback: () => void): void {
  const isFocused = useIsFocused();
  const onEvent = useEffectEvent(callback);
  useEffect(() => {
    if (!isFocused) return;
    const listener = () => onEvent();
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }, [isFocused]);
}
