/** The lead of the server's clock over the phone's lies between these, as far as the replies tell. */
let min = Number.NEGATIVE_INFINITY;
let max = Number.POSITIVE_INFINITY;
let lead = 0;

/** The present time by the server's clock, which decides when something begins, ends or expires. */
export const serverNow = (): number => Date.now() + lead;

/**
 * Sets the clock by a reply to a request that was sent at this time. Each reply names only the second in which it was
 * written, but together they narrow the lead down to what a request takes on its way.
 */
export function syncServerClock({ headers }: Pick<Response, 'headers'>, sentAt: number): void {
  // What a cache answers was written some time ago. Android's own leaves out the age.
  if (headers.has('age') || /max-age=0*[1-9]/i.test(headers.get('cache-control') ?? '')) return;
  const written = Date.parse(headers.get('date') ?? '');
  const from = written - Date.now();
  const to = written + 1000 - sentAt;
  // No date, or the phone's clock was set while the request was on its way.
  if (!(from <= to)) return;
  // After the phone's clock has been set, earlier replies say nothing any more.
  const isSameClock = from <= max && to >= min;
  min = isSameClock ? Math.max(min, from) : from;
  max = isSameClock ? Math.min(max, to) : to;
  lead = Math.min(Math.max(lead, min), max);
}
