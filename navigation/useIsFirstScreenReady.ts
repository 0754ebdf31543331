import { useEffect, useState } from 'react';
import type { AuthState } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { isDealerWorkspace } from '@/navigation/tabs/useIsDealerWorkspace';
import { loadScreen, type ScreenName } from './areas';
import { rootScreens } from './rootRules';

/** Returns a screen from the area that the splash screen waits for. Home needs none: it is in the startup bundle. */
function getFirstScreen(session: AuthState): ScreenName | undefined {
  if (rootScreens(session, true)[0] !== 'Main') return 'account/OnboardingScreen';
  return isDealerWorkspace(session) ? 'dealer/DealerProfileScreen' : undefined;
}

export function useIsFirstScreenReady(): boolean {
  const isAuthInitialized = useAuthStore((state) => state.authInitialized);
  const name = useAuthStore(getFirstScreen);
  const [isReady, setReady] = useState(false);
  if (isAuthInitialized && !name && !isReady) setReady(true);

  useEffect(() => {
    if (!isAuthInitialized || !name) return;
    const handleLoaded = () => setReady(true);
    // If loading fails, the screen itself shows the error.
    loadScreen(name).then(handleLoaded, handleLoaded);
  }, [isAuthInitialized, name]);
  return isReady;
}
