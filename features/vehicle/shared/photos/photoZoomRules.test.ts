/*
 * Checks the limits for zooming and moving a photo along one axis, with a frame of 400 points
 * throughout.
 */
import { boundPhotoPan, boundPhotoScale, photoPinchOffset } from './photoZoomRules';

test.each([
  [0.4, 1],
  [2.5, 2.5],
  [6, 4],
])('limits a scale of %d to %d', (scale, expected) => {
  expect(boundPhotoScale(scale)).toBe(expected);
});

// At a scale of 2, the photo is 400 points larger than the frame, so it can move 400 × (2 − 1) / 2
// = 200 points either way.
test.each([
  ['a photo that isn’t zoomed doesn’t move', 70, 1, 0],
  ['a zoomed photo moves', 70, 2, 70],
  ['a zoomed photo stops at one edge', 230, 2, 200],
  ['a zoomed photo stops at the other edge', -230, 2, -200],
])('%s', (_, offset, scale, expected) => {
  expect(boundPhotoPan(offset, 400, scale)).toBe(expected);
});

// The first point starts at 100 − 200 = −100 from the centre, which doubles to −200, so an offset
// of 100 brings it back to −100. For the moved photo, (300 − 200 − 100) / 2 = 0 is the photo's own
// centre, so the offset stays 100.
test.each([
  ['a quarter from the left', { startFocal: 100, focal: 100, scale: 2 }, 100],
  ['in the middle', { startFocal: 200, focal: 200, scale: 3 }, 0],
  ['that moves along with the fingers', { startFocal: 200, focal: 240, scale: 2 }, 40],
  [
    'of a photo that was moved before',
    { start: 100, startScale: 2, startFocal: 300, focal: 300, scale: 4 },
    100,
  ],
  [
    'of a photo that is no longer zoomed',
    { start: 100, startScale: 2, startFocal: 100, focal: 100, scale: 1 },
    0,
  ],
])('the point %s stays under the fingers', (_, pinch, expected) => {
  const { start, startFocal, focal, startScale, scale } = { start: 0, startScale: 1, ...pinch };
  expect(photoPinchOffset(start, startFocal, focal, 400, startScale, scale)).toBe(expected);
});
