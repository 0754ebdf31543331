import { useEffect, useEffectEvent } from 'react';

const listeners = new Set<() => void>();

/** Told by whoever holds the live channel, when a notification has come. */
export function announceNews(): void {
  for (const listener of listeners) listener();
}

/** Calls back when something has happened of which the marketplace notifies the person: an offer, a bid, a sale. */
export function useNotificationNews(callBack: () => void): void {
  const onNews = useEffectEvent(callBack);
  useEffect(() => {
    const listener = () => onNews();
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }, []);
}
