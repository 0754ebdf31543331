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

/** All components share one timer. It stops in the background, and while no component on a focused screen uses it. */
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
 * Returns the server's time, updated every second or every `step` milliseconds while the screen is shown. Each update
 * renders the component again, so a component that renders a list needs a long `step`.
 */
export function useNow(step = SECOND): number {
  const isFocused = useIsFocused();
  return useSyncExternalStore(isFocused ? subscribe : subscribeToNothing, () => now - (now % step));
}

/**
 * Returns the latest of `moments` that has passed, or 0. It can replace `now` in rules that only check `now >= moment`
 * or `now < moment` for these moments. Unlike `useNow`, it only renders the component when one of them passes.
 */
export function useLatestPassedTime(moments: number[]): number {
  const isFocused = useIsFocused();
  return useSyncExternalStore(isFocused ? subscribe : subscribeToNothing, () =>
    Math.max(0, ...moments.filter((moment) => moment <= now)),
  );
}
