import { createDateFormatter } from './formats';

const HOUR = 3_600_000;

const formatUkDateTime = createDateFormatter({
  year: 'numeric',
  month: '2-digit',
  day: '2-digit',
  hour: '2-digit',
  minute: '2-digit',
  hourCycle: 'h23',
});

/** Returns the local time in the UK, such as "2026-03-05T14:07". */
export function toUkWallTime(moment: Date): string {
  const [, day, month, year, time] = /(\d+)\/(\d+)\/(\d+),? (\d+:\d+)/.exec(formatUkDateTime(moment)) ?? [];
  return `${year}-${month}-${day}T${time}`;
}

/**
 * Parses a local time in the UK. Returns null for an invalid time, and for the hour that is skipped in spring. In the
 * hour that occurs twice in autumn, the first occurrence counts.
 */
export function parseUkWallTime(wallTime: string): Date | null {
  const utcTime = Date.parse(`${wallTime}Z`);
  if (Number.isNaN(utcTime)) return null;
  const candidates = [utcTime - HOUR, utcTime].map((time) => new Date(time));
  return candidates.find((moment) => toUkWallTime(moment) === wallTime) ?? null;
}
