// These functions are worklets, because gestures call them on the UI thread.

export function boundPhotoScale(value: number): number {
  'worklet';
  return Math.min(4, Math.max(1, value));
}

/** Limits the offset along one axis, so that a zoomed photo, with its margins, always covers the frame. */
export function boundPhotoPan(value: number, size: number, scale: number): number {
  'worklet';
  const limit = Math.max(0, (size * (scale - 1)) / 2);
  return limit === 0 ? 0 : Math.min(limit, Math.max(-limit, value));
}

/** Returns the offset that keeps the same point of the photo under the fingers, limited by `boundPhotoPan`. */
export function photoPinchOffset(
  start: number,
  startFocal: number,
  focal: number,
  size: number,
  startScale: number,
  scale: number,
): number {
  'worklet';
  const point = (startFocal - size / 2 - start) / startScale;
  return boundPhotoPan(focal - size / 2 - point * scale, size, scale);
}
