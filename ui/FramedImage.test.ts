/*
 * Checks the position and size of a picture in its frame for several framings.
 */
import { placePicture } from './FramedImage';

const frame = { width: 100, height: 100 };
const wide = { width: 400, height: 200 };

// Covering scales by 0.5 to 200 × 100, so 100 of the width is hidden, and `x` sets how much of
// that lies at the left. Containing scales by 0.25 to 100 × 50.
test.each([
  [
    'fills the frame',
    { fit: 'cover', x: 50, y: 50, zoom: 1 },
    { left: -50, top: 0, width: 200, height: 100 },
  ],
  [
    'shows its right edge',
    { fit: 'cover', x: 100, y: 50, zoom: 1 },
    { left: -100, top: 0, width: 200, height: 100 },
  ],
  [
    'lies whole at the bottom',
    { fit: 'contain', x: 50, y: 100, zoom: 1 },
    { left: 0, top: 50, width: 100, height: 50 },
  ],
  // The frame's point at 50 % and 100 % stays where it was.
  [
    'grows from there',
    { fit: 'contain', x: 50, y: 100, zoom: 2 },
    { left: -50, top: 0, width: 200, height: 100 },
  ],
] as const)('a picture %s', (_, framing, expected) => {
  expect(placePicture(frame, wide, framing)).toEqual(expected);
});
