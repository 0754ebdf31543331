import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

const listeners = new Set<() => void>();

/** Told by whoever holds the live channel, when a notification has come. */
export function announceNews(): void {
  for (const listener of listeners) listener();
}

/**
 * Calls back when something has happened of which the marketplace notifies the person: an offer, a bid, a sale. Pages
 * out of sight hear nothing; they load again when they are shown.
 */
export function useNotificationNews(callBack: () => void): void {
  const isFocused = useIsFocused();
  const onNews = useEffectEvent(callBack);
  useEffect(() => {
    if (!isFocused) return;
    const listener = () => onNews();
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }, [isFocused]);
}
