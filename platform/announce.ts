import { AccessibilityInfo } from 'react-native';

/** The same error may be announced twice, for example by `useAction` and by the `ErrorBanner` that shows it. */
const REPEAT_WINDOW_MS = 1000;

let last = { text: '', at: 0 };

/** Makes the screen reader say `text`. */
export function announce(text: string): void {
  const at = Date.now();
  const isRepeat = text === last.text && at - last.at < REPEAT_WINDOW_MS;
  last = { text, at };
  // Without `queue`, iOS drops the announcement when another control gets the focus.
  if (!isRepeat) AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
}
