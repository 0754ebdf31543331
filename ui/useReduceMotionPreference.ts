import { useSyncExternalStore } from 'react';
import { AccessibilityInfo } from 'react-native';

/** `true` until the device's setting is known. */
let isReduced = true;
let isListening = false;
const listeners = new Set<() => void>();

function updatePreference(isEnabled: boolean) {
  isReduced = isEnabled;
  for (const notify of listeners) notify();
}

/** Adds one listener for the whole app, because React Native for Web can't reliably remove them. */
function subscribe(notify: () => void) {
  listeners.add(notify);
  if (!isListening) {
    isListening = true;
    AccessibilityInfo.isReduceMotionEnabled().then(updatePreference, () => {});
    AccessibilityInfo.addEventListener('reduceMotionChanged', updatePreference);
  }
  return () => void listeners.delete(notify);
}

export const useReduceMotionPreference = (): boolean => useSyncExternalStore(subscribe, () => isReduced);
