/** The lead of the server's clock over the phone's lies between these, as far as the replies tell. */
let minOffset = Number.NEGATIVE_INFINITY;
let maxOffset = Number.POSITIVE_INFINITY;
let offset = 0;

/** The present time by the server's clock, which decides when something begins, ends or expires. */
export const serverNow = (): number => Date.now() + offset;

/**
 * Sets the clock by a reply to a request that was sent at this time. Each reply names only the second in which it was
 * written, but together they narrow the lead down to what a request takes on its way.
 */
export function syncServerClock({ headers }: Pick<Response, 'headers'>, sentAt: number): void {
  // What a cache answers was written some time ago. Android's own leaves out the age.
  if (headers.has('age') || /max-age=0*[1-9]/i.test(headers.get('cache-control') ?? '')) return;
  const serverTime = Date.parse(headers.get('date') ?? '');
  const lowest = serverTime - Date.now();
  const highest = serverTime + 1000 - sentAt;
  // No date, or the phone's clock was set while the request was on its way.
  if (!(lowest <= highest)) return;
  // After the phone's clock has been set, earlier replies say nothing any more.
  const isSameClock = lowest <= maxOffset && highest >= minOffset;
  minOffset = isSameClock ? Math.max(minOffset, lowest) : lowest;
  maxOffset = isSameClock ? Math.min(maxOffset, highest) : highest;
  offset = Math.min(Math.max(offset, minOffset), maxOffset);
}
