import { startTransition, useEffect, useEffectEvent, useState } from 'react';
import { isOnline } from '@/core/requests/networkMonitor';
import { useOnReconnect } from '@/core/requests/useOnReconnect';

const RETRY_DELAY = 2_000;

/**
 * Loads a part of the app after its screen has rendered, and returns undefined until it has loaded. Unlike `lazy`, it
 * then shows the part at once: React can delay the replacement of a Suspense fallback by 300 ms.
 * After an error, it waits for the connection if the device is offline, or else tries once more. If that also fails, it
 * throws the error, so that an error boundary handles it. With `isRequired` false, it continues to return undefined.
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
