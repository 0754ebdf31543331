import { useSyncExternalStore } from 'react';
import { AccessibilityInfo } from 'react-native';

/** Until the device has answered, people count as having asked for less movement. */
let isReduced = true;
let isListening = false;
const watchers = new Set<() => void>();

function take(answer: boolean) {
  isReduced = answer;
  for (const notify of watchers) notify();
}

/** Listens to the device once for the whole app: a browser would keep every listener for good. */
function watch(notify: () => void) {
  watchers.add(notify);
  if (!isListening) {
    isListening = true;
    AccessibilityInfo.isReduceMotionEnabled().then(take, () => {});
    AccessibilityInfo.addEventListener('reduceMotionChanged', take);
  }
  return () => void watchers.delete(notify);
}

/** Whether the person has asked their device for less movement. */
export const useReduceMotionPreference = (): boolean => useSyncExternalStore(watch, () => isReduced);
