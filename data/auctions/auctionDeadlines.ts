// Texts name these periods, too: search for "24 hours", "24-hour", "24h", "72 hours", "72-hour" and "72h".
const HOUR = 3_600_000;

/** How long a bid can be taken back, as long as the auction runs. */
export const BID_CANCEL_MS = 24 * HOUR;

/** Until when a bid can be taken back: for a day, while its auction runs. */
export const getBidCancelDeadline = (placedAt: string, auctionEnd = ''): number =>
  Math.min(Date.parse(placedAt) + BID_CANCEL_MS, Date.parse(auctionEnd) || Number.POSITIVE_INFINITY);

/** How long a seller may accept the highest bid of an auction that ended below its reserve. */
export const PROVISIONAL_WINDOW_MS = 72 * HOUR;

/** How long an own bid can still be cancelled: "45m", "1h 5m". */
export function formatCancelWindowRemaining(milliseconds: number): string {
  const minutes = Math.max(0, Math.ceil(milliseconds / 60_000));
  return minutes < 60 ? `${minutes}m` : `${Math.floor(minutes / 60)}h ${minutes % 60}m`;
}
