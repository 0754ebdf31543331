import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';

/** Calls back when the person comes back to the app, from a page outside it or from another app. */
export function useOnAppForeground(callback: () => void): void {
  const onForeground = useEffectEvent(callback);

  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') onForeground();
    });
    return () => subscription.remove();
  }, []);
}
