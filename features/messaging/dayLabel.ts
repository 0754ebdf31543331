/*
 * Labels a time by its local calendar day relative to `now`.
 */
import { formatLocalDate } from '@/core/formats';

const toDayKey = (time: number) => new Date(time).toDateString();

/** Returns "Today", "Yesterday" or a date such as "5 March". */
export function dayLabel(createdAt: string, now: number): string {
  const yesterday = new Date(now);
  // `setDate` rolls over month ends: 1 March becomes day 0, the last day of February. Subtracting
  // 24 hours could miss the day when the clocks change.
  yesterday.setDate(yesterday.getDate() - 1);
  const day = toDayKey(Date.parse(createdAt));
  if (day === toDayKey(now)) return 'Today';
  if (day === toDayKey(yesterday.getTime())) return 'Yesterday';
  return formatLocalDate(createdAt, 'long');
}
