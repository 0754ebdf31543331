const DAY_MS = 86_400_000;

export const iso = (time: number): string => new Date(time).toISOString();
export const now = (): string => iso(Date.now());
export const daysAgo = (days: number): string => iso(Date.now() - days * DAY_MS);
export const daysAhead = (days: number): string => daysAgo(-days);

/** Returns a time such as "5 Jan 2027, 06:18 UK time". */
export const formatUkTime = (time: number): string => {
  const formatted = new Date(time).toLocaleString('en-GB', {
    dateStyle: 'medium',
    timeStyle: 'short',
    timeZone: 'Europe/London',
  });
  return `${formatted} UK time`;
};

// The locale en-CA writes dates as "2028-03-05".
const ukCalendar = new Intl.DateTimeFormat('en-CA', { timeZone: 'Europe/London' });

export const ukDay = (time: string | number): string => ukCalendar.format(new Date(time));

/** Returns when a UK date begins, in milliseconds. In British Summer Time, that is 23:00 UTC on the day before. */
export function startOfUkDay(day: string): number {
  const inWinter = Date.parse(day);
  const inSummer = inWinter - DAY_MS / 24;
  return ukDay(inSummer) === day ? inSummer : inWinter;
}
