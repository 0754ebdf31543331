/*
 * Measures the window once, on import, so later resizes don't change it.
 */
import type * as phone from './initialWindow';

export const initialWindow: typeof phone.initialWindow = {
  frame: { x: 0, y: 0, width: innerWidth, height: innerHeight },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};
