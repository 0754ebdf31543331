import { useSyncExternalStore } from 'react';
import { AccessibilityInfo } from 'react-native';

/** Until the device has answered, people count as having asked for less movement. */
let isReduced = true;
let isListening = false;
const listeners = new Set<() => void>();

function updatePreference(isEnabled: boolean) {
  isReduced = isEnabled;
  for (const notify of listeners) notify();
}

/** Listens to the device once for the whole app: a browser would keep every listener for good. */
function subscribe(notify: () => void) {
  listeners.add(notify);
  if (!isListening) {
    isListening = true;
    AccessibilityInfo.isReduceMotionEnabled().then(updatePreference, () => {});
    AccessibilityInfo.addEventListener('reduceMotionChanged', updatePreference);
  }
  return () => void listeners.delete(notify);
}

/** Whether the person has asked their device for less movement. */
export const useReduceMotionPreference = (): boolean => useSyncExternalStore(subscribe, () => isReduced);
