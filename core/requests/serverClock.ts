/** The limits of the difference between server time and device time, in milliseconds. */
let minOffset = Number.NEGATIVE_INFINITY;
let maxOffset = Number.POSITIVE_INFINITY;
let offset = 0;

/** Use this instead of `Date.now()` for deadlines that the API sets, because the device's clock may be wrong. */
export const serverNow = (): number => Date.now() + offset;

/**
 * Updates `offset` from the Date header of a response. The header has no milliseconds, but each further response can
 * make `offset` more exact.
 */
export function syncServerClock({ headers }: Pick<Response, 'headers'>, sentAt: number): void {
  // A cached response has an old date. Android's cache adds no Age header, so also ignore responses that may be cached.
  if (headers.has('age') || /max-age=0*[1-9]/i.test(headers.get('cache-control') ?? '')) return;
  const serverTime = Date.parse(headers.get('date') ?? '');
  const lowest = serverTime - Date.now();
  const highest = serverTime + 1000 - sentAt;
  // The Date header is missing, or the device's clock was set back during the request.
  if (!(lowest <= highest)) return;
  // After a change of the device's clock, the limits from earlier responses are wrong.
  const isSameClock = lowest <= maxOffset && highest >= minOffset;
  minOffset = isSameClock ? Math.max(minOffset, lowest) : lowest;
  maxOffset = isSameClock ? Math.min(maxOffset, highest) : highest;
  offset = Math.min(Math.max(offset, minOffset), maxOffset);
}
