import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';

/** Skips the calls while the app is in the background. */
export function useInterval(milliseconds: number | undefined, callback: () => void): void {
  const onTick = useEffectEvent(callback);

  useEffect(() => {
    if (!milliseconds) return;
    const timer = setInterval(() => {
      if (AppState.currentState !== 'background') onTick();
    }, milliseconds);
    return () => clearInterval(timer);
  }, [milliseconds]);
}
