import { serverNow } from '@/core/requests/serverClock';

/** A scheduled start must be further in the future than this. */
const MIN_LEAD_MS = 60_000;

/**
 * Parses "YYYY-MM-DD HH:MM" in the device's time zone, also with a "T" instead of the space. Returns `null` for
 * other formats, and for times that don't exist, such as those skipped when summer time begins.
 */
export function parseNativeAuctionLocalStart(text: string): Date | null {
  const parts = /^(\d{4})-(\d{2})-(\d{2})[ T](\d{2}):(\d{2})$/.exec(text.trim())?.slice(1).map(Number);
  if (!parts) return null;
  const [year = 0, month = 0, day = 0, hour = 0, minute = 0] = parts;
  const start = new Date(year, month - 1, day, hour, minute);
  const actualParts = [
    start.getFullYear(),
    start.getMonth() + 1,
    start.getDate(),
    start.getHours(),
    start.getMinutes(),
  ];
  return actualParts.every((part, index) => part === parts[index]) ? start : null;
}

export function nativeScheduledStartIsValid(text: string, now = serverNow()): boolean {
  const start = parseNativeAuctionLocalStart(text);
  return start !== null && start.getTime() > now + MIN_LEAD_MS;
}
