import { startTransition, useEffect, useEffectEvent, useState } from 'react';
import { isOnline } from '@/core/requests/networkMonitor';
import { useOnReconnect } from '@/core/requests/useOnReconnect';

const SECOND_TRY = 2_000;

/**
 * A part of the app that is read once the rest of its screen stands; undefined until then. Unlike with `lazy`, it shows
 * as soon as it is there: React holds back by 300 ms what takes the place of a fallback. A browser that has lost its
 * connection meanwhile reads it when that returns, and tries once more where a single request got lost.
 * If that fails, too, the screen's error page shows. Without `isNeeded`, the part stays undefined instead.
 */
export function useDeferredImport<Part>(read: () => Promise<Part>, isNeeded = true): Part | undefined {
  const [part, setPart] = useState<Part>();
  const [isWaiting, setWaiting] = useState(false);

  const begin = (isLast = false) =>
    void read().then(
      (found) => startTransition(() => setPart(() => found)),
      (error) => {
        if (!isOnline()) return setWaiting(true);
        if (!isLast) return setTimeout(begin, SECOND_TRY, true);
        if (!isNeeded) return;
        setPart(() => {
          throw error;
        });
      },
    );

  const beginFirst = useEffectEvent(() => begin());
  useEffect(() => beginFirst(), []);
  useOnReconnect(isWaiting, () => {
    setWaiting(false);
    begin();
  });
  return part;
}
