const DAY_MS = 86_400_000;

/** Times are kept as the API sends them. */
export const iso = (time: number): string => new Date(time).toISOString();
export const now = (): string => iso(Date.now());
export const daysAgo = (days: number): string => iso(Date.now() - days * DAY_MS);
export const daysAhead = (days: number): string => daysAgo(-days);

/** For news, which may be read days later, and abroad: "5 Jan 2027, 06:18 UK time" */
export const formatUkTime = (time: number): string => {
  const formatted = new Date(time).toLocaleString('en-GB', {
    dateStyle: 'medium',
    timeStyle: 'short',
    timeZone: 'Europe/London',
  });
  return `${formatted} UK time`;
};

// Canadians write a day as "2028-03-05".
const ukCalendar = new Intl.DateTimeFormat('en-CA', { timeZone: 'Europe/London' });

/** The day that it is in the UK, as "2028-03-05". */
export const ukDay = (time: string | number): string => ukCalendar.format(new Date(time));

/** When such a day begins in the UK: in summer an hour before it does in Greenwich. */
export function startOfUkDay(day: string): number {
  const inWinter = Date.parse(day);
  const inSummer = inWinter - DAY_MS / 24;
  return ukDay(inSummer) === day ? inSummer : inWinter;
}
