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

/** What a clock in the UK shows, wherever the device is: "2026-03-05T14:07". */
export function toUkWallTime(moment: Date): string {
  const [, day, month, year, time] = /(\d+)\/(\d+)\/(\d+),? (\d+:\d+)/.exec(formatUkDateTime(moment)) ?? [];
  return `${year}-${month}-${day}T${time}`;
}

/**
 * When a clock in the UK shows this, or null for a time that it never shows, such as one in the hour that is left out
 * in spring. The hour that comes twice in autumn means the first time.
 */
export function parseUkWallTime(wallTime: string): Date | null {
  const utcTime = Date.parse(`${wallTime}Z`);
  if (Number.isNaN(utcTime)) return null;
  const candidates = [utcTime - HOUR, utcTime].map((time) => new Date(time));
  return candidates.find((moment) => toUkWallTime(moment) === wallTime) ?? null;
}
