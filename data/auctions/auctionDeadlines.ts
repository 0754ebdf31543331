// Some texts name these periods. If you change one, search for "24 hours", "24-hour", "24h", "72 hours", "72-hour" and
// "72h".
const HOUR = 3_600_000;

export const BID_CANCEL_MS = 24 * HOUR;

export const getBidCancelDeadline = (placedAt: string, auctionEnd = ''): number =>
  Math.min(Date.parse(placedAt) + BID_CANCEL_MS, Date.parse(auctionEnd) || Number.POSITIVE_INFINITY);

/** The seller has at most this long to accept the highest bid of an auction that ended below its reserve. */
export const PROVISIONAL_WINDOW_MS = 72 * HOUR;

/** Returns "45m" or "1h 5m", rounded up to full minutes. */
export function formatCancelWindowRemaining(milliseconds: number): string {
  const minutes = Math.max(0, Math.ceil(milliseconds / 60_000));
  return minutes < 60 ? `${minutes}m` : `${Math.floor(minutes / 60)}h ${minutes % 60}m`;
}
