import { useEffect, useState } from 'react';
import type { AuthState } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { isDealerWorkspace } from '@/navigation/tabs/useIsDealerWorkspace';
import { loadScreen, type ScreenName } from './areas';
import { rootScreens } from './rootRules';

/** Home comes with the start. Who begins elsewhere needs another file first. */
function getFirstScreen(session: AuthState): ScreenName | undefined {
  if (rootScreens(session, true)[0] !== 'Main') return 'account/OnboardingScreen';
  return isDealerWorkspace(session) ? 'dealer/DealerProfileScreen' : undefined;
}

/** Whether the app can open with its first screen. Until then the splash screen stays. */
export function useIsFirstScreenReady(): boolean {
  const isAuthInitialized = useAuthStore((state) => state.authInitialized);
  const name = useAuthStore(getFirstScreen);
  const [isReady, setReady] = useState(false);
  if (isAuthInitialized && !name && !isReady) setReady(true);

  useEffect(() => {
    if (!isAuthInitialized || !name) return;
    const handleLoaded = () => setReady(true);
    // Where the file doesn't come, the screen itself says so.
    loadScreen(name).then(handleLoaded, handleLoaded);
  }, [isAuthInitialized, name]);
  return isReady;
}
