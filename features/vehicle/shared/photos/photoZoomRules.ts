// These run on the thread that draws as well, while fingers move.

export function boundPhotoScale(value: number): number {
  'worklet';
  return Math.min(4, Math.max(1, value));
}

/** Keeps an enlarged photo over the whole of its frame, along one axis. */
export function boundPhotoPan(value: number, size: number, scale: number): number {
  'worklet';
  const limit = Math.max(0, (size * (scale - 1)) / 2);
  return limit === 0 ? 0 : Math.min(limit, Math.max(-limit, value));
}

/** The offset with which the point that lay under the fingers lies there again, at another scale. */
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
