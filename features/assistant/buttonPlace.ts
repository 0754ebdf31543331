import type { Area } from '@/ui/controlAreas';

export const BUTTON = 64;
export const MARGIN = 16;
const STEP = 8;
/** With less of it in view, the button could hardly be seen or hit. */
const LEAST = 16;

export interface Place {
  /** From the window's edges. Below zero, the button leans out of the window at the right. */
  bottom: number;
  right: number;
  /** How high the space above it is that no control needs, over the width of the greeting. */
  room: number;
}

interface Space {
  width: number;
  height: number;
  /** The lowest place for the button. */
  bottom: number;
  greetingWidth: number;
}

/**
 * The lowest place at the right edge where the button covers no control. Where all is taken, it leans into the page's
 * margin; null when not even that is free.
 */
export function placeButton(space: Space, controls: readonly Area[]): Place | null {
  const { width, height, greetingWidth } = space;
  const within = (left: number, right: number) => (area: Area) => area.left < right && area.right > left;

  const atEdge = controls.filter(within(width - BUTTON - MARGIN, width));

  const rightAt = (bottom: number) => {
    const low = height - bottom;
    const beside = atEdge.filter((area) => area.top < low && area.bottom > low - BUTTON);
    return Math.min(MARGIN, ...beside.map((area) => width - area.right - BUTTON));
  };
  const upTo = (reach: number) =>
    Array.from({ length: Math.ceil(reach / STEP) }, (_, step) => space.bottom + step * STEP);
  const bottom =
    upTo(height / 4).find((each) => rightAt(each) >= 0) ??
    upTo(height / 2).find((each) => rightAt(each) >= LEAST - BUTTON);
  if (bottom === undefined) return null;

  const top = height - bottom - BUTTON;
  const above = controls
    .filter(within(width - MARGIN - greetingWidth, width - MARGIN))
    .filter((area) => area.top < top);
  return { bottom, right: rightAt(bottom), room: Math.min(top, ...above.map((area) => top - area.bottom)) };
}
