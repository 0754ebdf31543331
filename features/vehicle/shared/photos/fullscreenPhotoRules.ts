export function clampPhotoIndex(index: number, count: number): number {
  const last = Number.isFinite(count) ? Math.floor(count) - 1 : -1;
  return Math.max(0, Math.min(last, Number.isFinite(index) ? Math.floor(index) : 0));
}

interface Swipe {
  currentIndex: number;
  photoCount: number;
  /** Points; negative towards the left. */
  translationX: number;
  /** Points per second when the finger left. */
  velocityX?: number;
  zoomScale: number;
  viewportWidth: number;
}

/** The photo that a swipe leads to: the next one if it was long enough, or short but quick. */
export function getNextFullscreenPhotoIndex({
  currentIndex,
  photoCount,
  translationX,
  velocityX = 0,
  zoomScale,
  viewportWidth,
}: Swipe): number {
  const current = clampPhotoIndex(currentIndex, photoCount);
  // An enlarged photo is moved about instead.
  if (!Number.isFinite(translationX) || !Number.isFinite(zoomScale) || zoomScale > 1.05) return current;
  const travel = Math.abs(translationX);
  const isLong = travel >= Math.max(55, 0.18 * (Number.isFinite(viewportWidth) ? viewportWidth : 360));
  const isQuick = travel > 24 && Number.isFinite(velocityX) && Math.abs(velocityX) >= 650;
  if (!isLong && !isQuick) return current;
  return clampPhotoIndex(current + (translationX < 0 ? 1 : -1), photoCount);
}

export const fullscreenPhotoCounter = (index: number, count: number): string =>
  count > 0 ? `${clampPhotoIndex(index, count) + 1} / ${count}` : '0 / 0';

export const fullscreenPhotoAccessibilityLabel = (index: number, count: number): string =>
  count > 0 ? `Photo ${clampPhotoIndex(index, count) + 1} of ${count}` : 'No vehicle photos';
