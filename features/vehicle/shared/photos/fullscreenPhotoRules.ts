export function clampPhotoIndex(index: number, count: number): number {
  const last = Number.isFinite(count) ? Math.floor(count) - 1 : -1;
  return Math.max(0, Math.min(last, Number.isFinite(index) ? Math.floor(index) : 0));
}

interface Swipe {
  currentIndex: number;
  photoCount: number;
  /** In points. Negative to the left. */
  translationX: number;
  /** In points per second, when the finger was lifted. */
  velocityX?: number;
  zoomScale: number;
  viewportWidth: number;
}

/** Returns the index of the photo after a swipe. Short swipes only count if they are quick. */
export function getNextFullscreenPhotoIndex({
  currentIndex,
  photoCount,
  translationX,
  velocityX = 0,
  zoomScale,
  viewportWidth,
}: Swipe): number {
  const current = clampPhotoIndex(currentIndex, photoCount);
  // On an enlarged photo, a swipe moves the photo instead of showing another one.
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
