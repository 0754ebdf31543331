import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

const listeners = new Set<() => void>();

/** Told by whoever holds the socket, when a notification has come. */
export function emitNotificationEvent(): void {
  for (const listener of listeners) listener();
}

/**
 * Calls back when something has happened of which the marketplace notifies the person: an offer, a bid, a sale. Pages
 * out of sight hear nothing; they load again when they are shown.
 */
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
