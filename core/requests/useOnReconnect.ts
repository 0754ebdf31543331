import { useEffect, useEffectEvent } from 'react';
import { subscribeToConnectivity } from './networkMonitor';

/** While `isWaiting`, calls back when the marketplace can be reached again after it could not. */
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
