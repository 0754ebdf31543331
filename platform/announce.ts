import { AccessibilityInfo } from 'react-native';

/** A failure is told by whatever meets it first, and by the banner that shows it. */
const REPEAT_WINDOW_MS = 1000;

let last = { text: '', at: 0 };

/** Has the phone's screen reader say what has changed without a press, or in answer to one. */
export function announce(text: string): void {
  const at = Date.now();
  const isRepeat = text === last.text && at - last.at < REPEAT_WINDOW_MS;
  last = { text, at };
  // iOS would drop it for the control that gets the focus meanwhile.
  if (!isRepeat) AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
}
