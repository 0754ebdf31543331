import { startTransition, useEffect, useEffectEvent, useState } from 'react';
import { isOnline } from '@/core/requests/networkMonitor';
import { useOnReconnect } from '@/core/requests/useOnReconnect';

const RETRY_DELAY = 2_000;

/**
 * A part of the app that is read once the rest of its screen stands; undefined until then. Unlike with `lazy`, it shows
 * as soon as it is there: React holds back by 300 ms what takes the place of a fallback. A browser that has lost its
 * connection meanwhile reads it when that returns, and tries once more where a single request got lost.
 * If that fails, too, the screen's error page shows. Without `isNeeded`, the part stays undefined instead.
 */
export function useDeferredImport<Module>(
  load: () => Promise<Module>,
  isRequired = true,
): Module | undefined {
  const [module, setModule] = useState<Module>();
  const [isWaitingForConnection, setWaitingForConnection] = useState(false);

  const startImport = (isLastAttempt = false) =>
    void load().then(
      (loadedModule) => startTransition(() => setModule(() => loadedModule)),
      (error) => {
        if (!isOnline()) return setWaitingForConnection(true);
        if (!isLastAttempt) return setTimeout(startImport, RETRY_DELAY, true);
        if (!isRequired) return;
        setModule(() => {
          throw error;
        });
      },
    );

  const startOnMount = useEffectEvent(() => startImport());
  useEffect(() => startOnMount(), []);
  useOnReconnect(isWaitingForConnection, () => {
    setWaitingForConnection(false);
    startImport();
  });
  return module;
}
