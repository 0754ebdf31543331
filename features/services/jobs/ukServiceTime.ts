import { serverNow } from '@/core/requests/serverClock';
import { parseUkWallTime, toUkWallTime } from '@/core/ukWallTime';

const typedFormat = /^(\d{2})\/(\d{2})\/(\d{4}) (\d{2}:\d{2})$/;
const isoFormat = /^(20[2-9]\d|2100)-\d{2}-\d{2}T\d{2}:\d{2}$/;

/**
 * Parses a UK time such as "2028-03-05T14:07" or "05/03/2028 14:07". Returns `null` if it is invalid or isn't
 * in the future.
 */
export function parseUkServiceDateTime(text: string, now = serverNow()): string | null {
  const wallTime = text.trim().replace(typedFormat, '$3-$2-$1T$4');
  const date = isoFormat.test(wallTime) ? parseUkWallTime(wallTime) : null;
  return date && date.getTime() > now ? date.toISOString() : null;
}

/** Returns a text such as "05/03/2028, 14:07 UK time". */
export function formatUkServiceDateTime(value: string | null | undefined): string {
  if (!value) return 'As soon as possible';
  const date = new Date(value);
  if (Number.isNaN(date.getTime())) return 'Date unavailable';
  return toUkWallTime(date).replace(/^(\d+)-(\d+)-(\d+)T(.*)$/, '$3/$2/$1, $4 UK time');
}
