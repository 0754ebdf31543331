import type * as phone from './firstWindow';

export const firstWindow: typeof phone.firstWindow = {
  frame: { x: 0, y: 0, width: innerWidth, height: innerHeight },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};
