import { useEffect, useEffectEvent } from 'react';
import { subscribeToConnectivity } from './networkMonitor';

/** While `isWaiting` is true, calls `callback` each time the server can be reached again. */
export function useOnReconnect(isWaiting: boolean, callback: () => void): void {
  const onReconnect = useEffectEvent(callback);

  useEffect(() => {
    if (!isWaiting) return;
    let wasOnline = true;
    return subscribeToConnectivity((isOnline) => {
      if (isOnline && !wasOnline) onReconnect();
      wasOnline = isOnline;
    });
  }, [isWaiting]);
}
