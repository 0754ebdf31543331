import { AppState } from 'react-native';

/**
 * Shows a dialog or a sheet at once, or when people come back to the app. While another app is in front, Android keeps it
 * for later and then loses it, and an iPhone has no window for it: whoever asked would wait for ever.
 */
export function runInForeground(show: () => void): void {
  // An iPhone that is "inactive" is still in front, or soon again, and does show it.
  if (AppState.currentState !== 'background') {
    show();
    return;
  }
  const subscription = AppState.addEventListener('change', (state) => {
    if (state !== 'active') return;
    subscription.remove();
    show();
  });
}
