import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';

/** Calls back when the person comes back to the app, from a page outside it or from another app. */
export function useOnAppForeground(callBack: () => void): void {
  const onReturn = useEffectEvent(callBack);

  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') onReturn();
    });
    return () => subscription.remove();
  }, []);
}
