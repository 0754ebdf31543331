/*
 * Calls back whenever the app becomes active; the one subscription made on mount reaches the
 * latest callback through the effect event.
 */
import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';

export function useOnAppForeground(callback: () => void): void {
  const onForeground = useEffectEvent(callback);

  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') onForeground();
    });
    return () => subscription.remove();
  }, []);
}
