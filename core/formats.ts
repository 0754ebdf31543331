type Nullish = null | undefined;

export const replaceUnderscores = (code: string | null | undefined): string =>
  code?.replaceAll('_', ' ') ?? '';

/** Minimum and maximum number of decimal places. */
const decimalPlaces = { always: [2, 2], never: [0, 0], asGiven: [0, 3], tenths: [1, 1] } as const;

/** "1,234.5". Doesn't use `Intl.NumberFormat`, because creating one is slow. */
function formatNumber(amount: number, pence: keyof typeof decimalPlaces = 'asGiven'): string {
  const [minDecimals, maxDecimals] = decimalPlaces[pence];
  // 1.005 * 100 is 100.49999999999999. Moving the decimal point in the text gives 100.5, which is rounded up.
  const rounded = Math.round(Number(`${Math.abs(amount)}e${maxDecimals}`) || 0) / 10 ** maxDecimals;
  const [whole = '', decimals = ''] = rounded.toFixed(maxDecimals).split('.');
  const shownDecimals = minDecimals ? decimals : decimals.replace(/0+$/, '');
  const figure = whole.replace(/\B(?=(\d{3})+$)/g, ',') + (shownDecimals && `.${shownDecimals}`);
  return amount < 0 && /[1-9]/.test(figure) ? `-${figure}` : figure;
}

const isFiniteNumber = (value: unknown): value is number =>
  typeof value === 'number' && Number.isFinite(value);

/** "£12,500", or "£12,500.00" with `pence` "always", or "£9.5" with "asGiven" */
export function formatPounds(
  amount: number | Nullish,
  pence: keyof typeof decimalPlaces = 'never',
  missing = '—',
): string {
  if (!isFiniteNumber(amount)) return missing;
  const figure = formatNumber(amount, pence);
  return figure.startsWith('-') ? `-£${figure.slice(1)}` : `£${figure}`;
}

/** For API fields that may be a number or numeric text. Returns null for anything else. */
export function numberFrom(value: unknown): number | null {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  return isFiniteNumber(number) ? number : null;
}

export const textFrom = (value: unknown): string | null =>
  typeof value === 'string' && value ? value : null;

/** "£12,500" or "£9.5" */
export function formatPrice(value: unknown): string {
  const price = numberFrom(value);
  return price === null ? 'Price unavailable' : `£${formatNumber(price)}`;
}

/** "£1,234.56" */
export const formatPence = (pence: number): string => formatPounds(pence / 100, 'always');

/** "12,345" */
export const formatCount = (count: number | Nullish, missing = '—'): string =>
  isFiniteNumber(count) ? formatNumber(count) : missing;

/** "4.4" for 4.35 */
export const formatRating = (figure: number): string => formatNumber(figure, 'tenths');

/** "2019 · Diesel · 45,000 mi" */
export const joinFacts = (facts: readonly unknown[]): string => facts.filter(Boolean).join(' · ');

/** "1 listing", "3 listings" */
export const pluralize = (count: number, noun: string): string =>
  `${formatCount(count)} ${noun}${count === 1 ? '' : 's'}`;

/** "45,000 mi" */
export const formatMileage = (miles: number | Nullish, missing = '—'): string =>
  isFiniteNumber(miles) ? `${formatNumber(miles)} mi` : missing;

type DateInput = string | number | Date | Nullish;

const toDate = (time: DateInput): Date | null => {
  const date = new Date(time ?? Number.NaN);
  return Number.isNaN(date.getTime()) ? null : date;
};

/**
 * Returns a function that formats times in UK time, whatever the phone's time zone is. Creating an
 * `Intl.DateTimeFormat` is slow, so it's only created when the function first formats a time.
 */
export function createDateFormatter(options: Intl.DateTimeFormatOptions) {
  let formatter: Intl.DateTimeFormat | undefined;
  return (time: DateInput, missing = '—'): string => {
    const date = toDate(time);
    if (!date) return missing;
    formatter ??= new Intl.DateTimeFormat('en-GB', { timeZone: 'Europe/London', ...options });
    return formatter.format(date);
  };
}

/** "05/03/2026" */
export const formatNumericDate = createDateFormatter({ day: '2-digit', month: '2-digit', year: 'numeric' });

/** "5 Mar 2026" */
export const formatDate = createDateFormatter({ day: 'numeric', month: 'short', year: 'numeric' });

/** "Fri 3 Jan, 14:05" */
export const formatWeekdayTime = createDateFormatter({
  weekday: 'short',
  day: 'numeric',
  month: 'short',
  hour: '2-digit',
  minute: '2-digit',
  hourCycle: 'h23',
});

/** "05 Jan 2026, 14:30" */
export const formatDateTime = createDateFormatter({
  day: '2-digit',
  month: 'short',
  year: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
  hourCycle: 'h23',
});

/** "5 Jan 2026, 14:30" */
export const formatDateTimeInText = createDateFormatter({
  day: 'numeric',
  month: 'short',
  year: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
  hourCycle: 'h23',
});

/** "05 Jan, 14:30" */
export const formatShortDateTime = createDateFormatter({
  day: '2-digit',
  month: 'short',
  hour: '2-digit',
  minute: '2-digit',
  hourCycle: 'h23',
});

/** "January 2026" */
export const formatMonth = createDateFormatter({ month: 'long', year: 'numeric' });

/** "05/03/2026, 14:07:09" */
export const formatTimestamp = createDateFormatter({
  day: '2-digit',
  month: '2-digit',
  year: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
  second: '2-digit',
  hourCycle: 'h23',
});

/** "14:05:09" */
export const formatTimeOfDay = createDateFormatter({
  hour: '2-digit',
  minute: '2-digit',
  second: '2-digit',
  hourCycle: 'h23',
});

const MONTHS = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
];

/** "5 March" or "5 Mar", in the phone's time zone. Empty for an invalid time. */
export function formatLocalDate(time: DateInput, length: 'long' | 'short' = 'short'): string {
  const date = toDate(time);
  const month = MONTHS[date?.getMonth() ?? -1];
  return date && month ? `${date.getDate()} ${length === 'long' ? month : month.slice(0, 3)}` : '';
}

/** "14:05", in the phone's time zone. Empty for an invalid time. */
export function formatLocalTime(time: DateInput): string {
  const date = toDate(time);
  return date ? [date.getHours(), date.getMinutes()].map((part) => `${part}`.padStart(2, '0')).join(':') : '';
}

const MINUTE = 60_000;

/** "5m", "3h" or "2d" */
export function formatTimeAgo(time: string, now: number, justNow = 'just now'): string {
  const minutes = Math.floor((now - Date.parse(time)) / MINUTE);
  if (!(minutes >= 1)) return justNow;
  if (minutes < 60) return `${minutes}m`;
  const hours = Math.floor(minutes / 60);
  return hours < 24 ? `${hours}h` : `${Math.floor(hours / 24)}d`;
}

/** "01:04:09", or "123:04:05" for several days */
export function formatCountdown(milliseconds: number): string {
  const seconds = Math.max(0, Math.floor(milliseconds / 1000) || 0);
  return [seconds / 3600, (seconds / 60) % 60, seconds % 60]
    .map((part) => `${Math.floor(part)}`.padStart(2, '0'))
    .join(':');
}

/** Parses a typed number such as "£12,500" or "12 500 miles". Returns null if it's invalid or ambiguous. */
export function parseAmount(input: string): number | null {
  const figure = input
    .trim()
    .replace(/^£\s*/, '')
    .replace(/\s*(miles|mi|cc|bhp)\.?$/i, '');
  // Some users write thousands with a point, so "17.000" is ambiguous.
  if (/^\d{1,3}\.\d{3}$/.test(figure)) return null;
  if (!/^(\d+|\d{1,3}([, ]\d{3})+)(\.\d*)?$/.test(figure)) return null;
  return Number(figure.replace(/[, ]/g, ''));
}

/** Whether the input is a date that exists, such as "2028-02-29". */
export function isIsoDate(input: string): boolean {
  const start = /^\d{4}-\d\d-\d\d$/.test(input) ? Date.parse(`${input}T00:00:00Z`) : Number.NaN;
  // Some JavaScript engines parse 31 February as a day in March.
  return !Number.isNaN(start) && new Date(start).toISOString().startsWith(input);
}
