import { startTransition, useEffect, useEffectEvent, useState } from 'react';
import { isOnline } from '@/core/requests/networkMonitor';
import { useOnReconnect } from '@/core/requests/useOnReconnect';

const RETRY_DELAY = 2_000;

/**
 * Loads a part of the app after its screen has rendered, and returns undefined until it has loaded. Unlike with
 * `lazy`, the part then appears at once: React can delay the replacement of a Suspense fallback by 300 ms.
 *
 * After an error, it tries once more, or if the app is offline, waits until the server can be reached again. If the
 * second try also fails, it throws the error to the error boundary, or returns undefined if `isRequired` is false.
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
