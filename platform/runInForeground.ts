import { AppState } from 'react-native';

/**
 * Calls `show` now or, if the app is in the background, when it returns to the foreground. A dialog that is opened in
 * the background never appears on iOS, so its promise would never resolve.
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
