import { createContext } from 'react';
import type { ScrollViewInstance, ViewInstance } from 'react-native';

/** Whether a parent view already ends above the on-screen keyboard, so that scrollers inside needn't adjust to it. */
export const AboveKeyboardContext = createContext(false);

/**
 * Scrolls down until a view is visible. `bottomPadding` is the height that a floating element covers at the bottom.
 */
export const ScrollIntoViewContext = createContext<
  (part: ViewInstance | null, bottomPadding?: number) => void
>(() => {});

type Box = Pick<DOMRect, 'top' | 'bottom'>;

const MARGIN = 12;

/**
 * Returns the offset to which the content must scroll down to show a field. Returns `null` if that isn't necessary, or
 * if the field isn't inside the content.
 */
export function getOffsetToShow(field: Box, content: Box, frame: Box): number | null {
  const isInside = field.top >= content.top && field.bottom <= content.bottom;
  // A field that is taller than the frame is scrolled to its top.
  const hidden = Math.min(field.bottom + MARGIN - frame.bottom, field.top - frame.top);
  return isInside && hidden > 0 ? frame.top - content.top + hidden : null;
}

export function scrollIntoView(
  scroller: ScrollViewInstance | null,
  view: Pick<ViewInstance, 'getBoundingClientRect'> | null | undefined,
  bottomPadding = 0,
): void {
  const content = scroller?.getInnerViewRef()?.getBoundingClientRect();
  if (!scroller || !view || !content) return;
  const { top, bottom } = scroller.getBoundingClientRect();
  const y = getOffsetToShow(view.getBoundingClientRect(), content, { top, bottom: bottom - bottomPadding });
  if (y !== null) scroller.scrollTo({ y, animated: true });
}
