import { useIsFocused } from '@react-navigation/native';
import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';
import { serverNow } from './requests/serverClock';

const SECOND = 1000;
const listeners = new Set<() => void>();
let now = serverNow();
let timer: ReturnType<typeof setInterval> | undefined;

function tick() {
  now = serverNow();
  for (const listener of listeners) listener();
}

/** One timer for everybody. It rests while nothing on the screen reads the time, or the app is in the background. */
function updateTimer() {
  const isNeeded = listeners.size > 0 && AppState.currentState !== 'background';
  if (isNeeded === (timer !== undefined)) return;
  clearInterval(timer);
  timer = isNeeded ? setInterval(tick, SECOND) : undefined;
  if (isNeeded) now = serverNow();
}

AppState.addEventListener('change', () => {
  updateTimer();
  if (timer !== undefined) tick();
});

function subscribe(listener: () => void) {
  listeners.add(listener);
  updateTimer();
  return () => {
    listeners.delete(listener);
    updateTimer();
  };
}

const subscribeToNothing = () => () => {};

/**
 * The present time by the server's clock, for a countdown or "3 minutes ago": changes every second, or every `step`
 * milliseconds. Read it in the small text that shows it, never in a list, which would be drawn again with each change.
 */
export function useNow(step = SECOND): number {
  const isFocused = useIsFocused();
  return useSyncExternalStore(isFocused ? subscribe : subscribeToNothing, () => now - (now % step));
}

/**
 * The latest of these moments that has come, or 0 before the first. Where rules compare the time with nothing but these
 * moments, it stands for the present time, and whoever reads it is drawn again only as one of them comes.
 */
export function useLatestPassedTime(moments: number[]): number {
  const isFocused = useIsFocused();
  return useSyncExternalStore(isFocused ? subscribe : subscribeToNothing, () =>
    Math.max(0, ...moments.filter((moment) => moment <= now)),
  );
}
