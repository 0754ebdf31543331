/*
 * The tables fix how an index is kept inside the photo list, how a swipe picks the next index, and
 * what the counters say. The swipe and counter functions all go through the same limit, so the
 * first table covers edges that the other two build on.
 */
import {
  clampPhotoIndex,
  fullscreenPhotoAccessibilityLabel,
  fullscreenPhotoCounter,
  getNextFullscreenPhotoIndex,
} from './fullscreenPhotoRules';

// Fractions are rounded down on both sides: a count of 2.9 means two photos, so the index 3
// becomes 1.
test.each([
  [2.7, 5, 2],
  [-1, 5, 0],
  [7, 5, 4],
  [Number.NaN, 5, 0],
  [3, 0, 0],
  [3, -2, 0],
  [3, 2.9, 1],
  [3, Number.NaN, 0],
])('limits the index %d of %d photos to %d', (index, count, expected) => {
  expect(clampPhotoIndex(index, count)).toBe(expected);
});

// At the default width of 360, a swipe is long from 0.18 × 360 = 64.8 points. A width of 200 would
// give 36, so the minimum of 55 applies, and an unknown width counts as 360, which leaves 64 just
// too short. Shorter swipes need more than 24 points and a speed of at least 650 in either
// direction.
test.each([
  ['that is short and quick', { translationX: -60, velocityX: -700 }, 2],
  ['that is short and slow', { translationX: -60, velocityX: -100 }, 1],
  ['that is just long enough', { translationX: -64.8 }, 2],
  ['that is tiny and very quick', { translationX: -20, velocityX: -2000 }, 1],
  ['to the left that ends with a movement to the right', { translationX: -30, velocityX: 700 }, 2],
  ['to the right', { translationX: 80 }, 0],
  ['past the first photo', { translationX: 80, currentIndex: 0 }, 0],
  ['past the last photo', { translationX: -80, currentIndex: 3 }, 3],
  ['on a barely enlarged photo', { translationX: -80, zoomScale: 1.05 }, 2],
  ['on an enlarged photo', { translationX: -80, zoomScale: 1.06 }, 1],
  ['on a narrow screen', { translationX: -55, viewportWidth: 200 }, 2],
  ['on a screen of unknown width', { translationX: -64, viewportWidth: Number.NaN }, 1],
  ['of unknown length', { translationX: Number.NaN, velocityX: 900 }, 1],
])('returns the photo after a swipe %s', (_, change, expected) => {
  const swipe = { currentIndex: 1, photoCount: 4, translationX: 0, zoomScale: 1, viewportWidth: 360 };
  expect(getNextFullscreenPhotoIndex({ ...swipe, ...change })).toBe(expected);
});

test.each([
  [2, 12, '3 / 12', 'Photo 3 of 12'],
  [9, 3, '3 / 3', 'Photo 3 of 3'],
  [0, 0, '0 / 0', 'No vehicle photos'],
])('the counter for the index %d of %d photos', (index, count, counter, label) => {
  expect(fullscreenPhotoCounter(index, count)).toBe(counter);
  expect(fullscreenPhotoAccessibilityLabel(index, count)).toBe(label);
});
