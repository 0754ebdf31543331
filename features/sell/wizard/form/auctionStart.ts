import { serverNow } from '@/core/requests/serverClock';

/** So far ahead a planned start must lie at least. */
const MIN_LEAD_MS = 60_000;

/** The moment that a typed "YYYY-MM-DD HH:MM" means on this device; null for a time that no clock here shows. */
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
