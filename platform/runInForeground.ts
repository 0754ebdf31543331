import { AppState } from 'react-native';

/**
 * Calls `show` now, or when the app returns to the foreground. In the background, neither Android nor iOS shows a
 * dialog or sheet, so its promise would never resolve.
 */
export function runInForeground(show: () => void): void {
  // While iOS reports "inactive", the app is still visible and can show a dialog.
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
