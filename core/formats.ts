type Missing = null | undefined;

const withPence = new Intl.NumberFormat('en-GB', { minimumFractionDigits: 2, maximumFractionDigits: 2 });
const whole = new Intl.NumberFormat('en-GB', { maximumFractionDigits: 0 });
const grouped = new Intl.NumberFormat('en-GB', { maximumFractionDigits: 3 });
const numbers = { always: withPence, never: whole, asGiven: grouped };

const isKnown = (value: unknown): value is number => typeof value === 'number' && Number.isFinite(value);

/** An amount in pounds: "£12,500". `pence` says whether pence show: "£12,500.00", or "£9.5" as the amount has them. */
export function formatPounds(
  amount: number | Missing,
  pence: keyof typeof numbers = 'never',
  missing = '—',
): string {
  if (!isKnown(amount)) return missing;
  const figure = numbers[pence].format(Math.abs(amount));
  return `${amount < 0 && figure !== numbers[pence].format(0) ? '-' : ''}£${figure}`;
}

/** A figure that the server sends as a number or as decimal text; null for anything else. */
export function numberFrom(value: unknown): number | null {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  return isKnown(number) ? number : null;
}

/** What a vehicle costs, as the server sends it: "£12,500". */
export function formatPrice(value: unknown): string {
  const price = numberFrom(value);
  return price === null ? 'Price unavailable' : `£${grouped.format(price)}`;
}

/** An amount in pence as a price: "£1,234.56". */
export const formatPence = (pence: number): string => formatPounds(pence / 100, 'always');

/** "12,345" */
export const formatCount = (count: number | Missing, missing = '—'): string =>
  isKnown(count) ? grouped.format(count) : missing;

/** "45,000 mi" */
export const formatMileage = (miles: number | Missing, missing = '—'): string =>
  isKnown(miles) ? `${grouped.format(miles)} mi` : missing;

// Days and moments are those of the UK, wherever the phone is.
const timeZone = 'Europe/London';

/** "05/03/2026" */
export const ukDate = (time: string): string => new Date(time).toLocaleDateString('en-GB', { timeZone });

const days = new Intl.DateTimeFormat('en-GB', {
  timeZone,
  day: 'numeric',
  month: 'short',
  year: 'numeric',
});

/** "5 Mar 2026" */
export function ukDay(time: string | number | Missing, missing = '—'): string {
  const date = new Date(time ?? Number.NaN);
  return Number.isNaN(date.getTime()) ? missing : days.format(date);
}

/** "Fri 3 Jan, 14:05" */
export const ukDateTime = (time: string): string =>
  new Date(time).toLocaleString('en-GB', {
    timeZone,
    weekday: 'short',
    day: 'numeric',
    month: 'short',
    hour: '2-digit',
    minute: '2-digit',
    hourCycle: 'h23',
  });

const moments = new Intl.DateTimeFormat('en-GB', {
  timeZone,
  day: '2-digit',
  month: 'short',
  year: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
  hourCycle: 'h23',
});

/** A moment that may be in another year: "05 Jan 2026, 14:30". */
export const ukMoment = (time: Date): string => moments.format(time);

/** A time of day to the second: "14:05:09". */
export const ukTime = (time: string): string =>
  new Date(time).toLocaleTimeString('en-GB', { timeZone, hourCycle: 'h23' });

const MINUTE = 60_000;

/** How long ago something was, in one figure: "5m", "3h", "2d". */
export function formatAge(time: string, now: number, justNow = 'just now'): string {
  const minutes = Math.floor((now - Date.parse(time)) / MINUTE);
  if (!(minutes >= 1)) return justNow;
  if (minutes < 60) return `${minutes}m`;
  const hours = Math.floor(minutes / 60);
  return hours < 24 ? `${hours}h` : `${Math.floor(hours / 24)}d`;
}

/** A countdown: "01:04:09", and "123:04:05" for days. */
export function formatClock(milliseconds: number): string {
  const seconds = Math.max(0, Math.floor(milliseconds / 1000) || 0);
  return [seconds / 3600, (seconds / 60) % 60, seconds % 60]
    .map((part) => `${Math.floor(part)}`.padStart(2, '0'))
    .join(':');
}

/** The number that a person has typed, "£12,500" or "12 500 miles" too, or null when it isn't one. */
export function readAmount(typed: string): number | null {
  const figure = typed
    .trim()
    .replace(/^£\s*/, '')
    .replace(/\s*(miles|mi|cc|bhp)\.?$/i, '');
  if (!/^(\d+|\d{1,3}([, ]\d{3})+)(\.\d*)?$/.test(figure)) return null;
  return Number(figure.replace(/[, ]/g, ''));
}
