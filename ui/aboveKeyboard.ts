import { createContext } from 'react';
import type { ViewInstance } from 'react-native';

/** Whether what surrounds a scroller ends above the on-screen keyboard, so that the scroller needn't see to that. */
export const AboveKeyboardContext = createContext(false);

/** Scrolls the page so far that a part of it shows. `bottomPadding`: what floats over the page's end covers so much of it. */
export const ScrollIntoViewContext = createContext<
  (part: ViewInstance | null, bottomPadding?: number) => void
>(() => {});

type Box = Pick<DOMRect, 'top' | 'bottom'>;

const MARGIN = 12;

/** How far to scroll the content so that a field which the frame has cut off shows, or null when it's in view. */
export function getOffsetToShow(field: Box, content: Box, frame: Box): number | null {
  const isInside = field.top >= content.top && field.bottom <= content.bottom;
  // A field higher than the frame shows its beginning.
  const hidden = Math.min(field.bottom + MARGIN - frame.bottom, field.top - frame.top);
  return isInside && hidden > 0 ? frame.top - content.top + hidden : null;
}
