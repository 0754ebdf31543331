import type { Area } from '@/ui/controlAreas';

export const BUTTON = 64;
export const MARGIN = 16;
const STEP = 8;
/** How much of the button shows where it leans out. A page's margin and a card's padding leave it that much room. */
export const HALF = 32;
/** With less of it in view, the button could hardly be seen or hit. */
const LEAST = 16;
/** Higher ones are whole records, whose own padding is free. */
const HIGHEST_BUTTON = 60;

export interface Place {
  /** From the window's edges. Below zero, the button leans out of the window at the right. */
  bottom: number;
  right: number;
  /** How high the empty space above it is, over the width of the greeting. */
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
 * The lowest place at the right edge where the button stands on empty ground. Where there is none, it leans into the
 * margin beside what is read or pressed; null when not even that is free.
 */
export function placeButton(space: Space, areas: readonly Area[]): Place | null {
  const { width, height, greetingWidth } = space;
  const within = (left: number, right: number) => (area: Area) => area.left < right && area.right > left;

  const isRecord = ({ kind, top, right, bottom }: Area) =>
    right < width && (kind === 'card' || (kind === 'control' && bottom - top > HIGHEST_BUTTON));
  const atEdge = areas.filter(within(width - BUTTON - MARGIN, width));
  const beside = (bottom: number) =>
    atEdge.filter((area) => area.top < height - bottom && area.bottom > height - bottom - BUTTON);
  const freeBeside = (taken: Area[]) => Math.min(...taken.map(({ right }) => width - right));

  const whole = (bottom: number) => Math.min(MARGIN, freeBeside(beside(bottom)) - BUTTON);
  const leaning = (bottom: number) =>
    Math.min(HALF, freeBeside(beside(bottom).filter((area) => !isRecord(area)))) - BUTTON;
  const lowest = (reach: number, rightAt: (bottom: number) => number, least: number) => {
    for (let bottom = space.bottom; bottom < space.bottom + reach; bottom += STEP) {
      const right = rightAt(bottom);
      if (right >= least) return { bottom, right };
    }
  };
  const place =
    lowest(height / 4, whole, 0) ??
    lowest(height / 2, leaning, HALF - BUTTON) ??
    lowest(height / 2, leaning, LEAST - BUTTON);
  if (!place) return null;

  const top = height - place.bottom - BUTTON;
  const above = areas
    .filter(within(width - MARGIN - greetingWidth, width - MARGIN))
    .filter((area) => area.top < top);
  return { ...place, room: Math.min(top, ...above.map((area) => top - area.bottom)) };
}
