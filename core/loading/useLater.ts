import { startTransition, useEffect, useState } from 'react';
import { isOnline } from '@/core/requests/networkMonitor';
import { useReconnect } from '@/core/requests/useReconnect';

/**
 * A part of the app that is read once the rest of its screen stands; undefined until then. Unlike with `lazy`, it shows
 * as soon as it is there: React holds back by 300 ms what takes the place of a fallback. A browser that has lost its
 * connection meanwhile reads it when that returns.
 */
export function useLater<Part>(read: () => Promise<Part>): Part | undefined {
  const [part, setPart] = useState<Part>();
  const [isWaiting, setWaiting] = useState(false);

  const begin = () =>
    void read().then(
      (found) => startTransition(() => setPart(() => found)),
      (error) => {
        if (!isOnline()) return setWaiting(true);
        setPart(() => {
          throw error;
        });
      },
    );

  useEffect(begin, []);
  useReconnect(isWaiting, () => {
    setWaiting(false);
    begin();
  });
  return part;
}
