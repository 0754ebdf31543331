import { startTransition, useEffect, useEffectEvent, useState } from 'react';
import { isOnline } from '@/core/requests/networkMonitor';
import { useOnReconnect } from '@/core/requests/useOnReconnect';

const RETRY_DELAY = 2_000;

/**
 * Loads a module after the component has rendered, and returns undefined until it has loaded. With `lazy`, React could
 * delay the replacement of the Suspense fallback by up to 300 ms.
 *
 * If loading fails while the app is offline, the hook tries again when the server can be reached. After any other
 * error, it tries once more, then throws the error to the error boundary. If `isRequired` is false, it returns undefined
 * instead.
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
