type Nullish = null | undefined;

/** One of the server's codes as people read it: "SALE PENDING". */
export const replaceUnderscores = (code: string | null | undefined): string =>
  code?.replaceAll('_', ' ') ?? '';

/** How many decimal places show at least, and at most. */
const decimalPlaces = { always: [2, 2], never: [0, 0], asGiven: [0, 3], tenths: [1, 1] } as const;

/** "1,234.5". By hand, since the system's own formatter takes longer to make than the first screen has. */
function formatNumber(amount: number, pence: keyof typeof decimalPlaces = 'asGiven'): string {
  const [minDecimals, maxDecimals] = decimalPlaces[pence];
  // By its decimal places, not by what the machine makes of them: half a penny is rounded up.
  const rounded = Math.round(Number(`${Math.abs(amount)}e${maxDecimals}`) || 0) / 10 ** maxDecimals;
  const [whole = '', decimals = ''] = rounded.toFixed(maxDecimals).split('.');
  const shownDecimals = minDecimals ? decimals : decimals.replace(/0+$/, '');
  const figure = whole.replace(/\B(?=(\d{3})+$)/g, ',') + (shownDecimals && `.${shownDecimals}`);
  return amount < 0 && /[1-9]/.test(figure) ? `-${figure}` : figure;
}

const isFiniteNumber = (value: unknown): value is number =>
  typeof value === 'number' && Number.isFinite(value);

/** An amount in pounds: "£12,500". `pence` says whether pence show: "£12,500.00", or "£9.5" as the amount has them. */
export function formatPounds(
  amount: number | Nullish,
  pence: keyof typeof decimalPlaces = 'never',
  missing = '—',
): string {
  if (!isFiniteNumber(amount)) return missing;
  const figure = formatNumber(amount, pence);
  return figure.startsWith('-') ? `-£${figure.slice(1)}` : `£${figure}`;
}

/** A figure that the server sends as a number or as decimal text; null for anything else. */
export function numberFrom(value: unknown): number | null {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  return isFiniteNumber(number) ? number : null;
}

/** A text that the server sends; null for anything else, an empty one too. */
export const textFrom = (value: unknown): string | null =>
  typeof value === 'string' && value ? value : null;

/** What a vehicle costs, as the server sends it: "£12,500". */
export function formatPrice(value: unknown): string {
  const price = numberFrom(value);
  return price === null ? 'Price unavailable' : `£${formatNumber(price)}`;
}

/** An amount in pence as a price: "£1,234.56". */
export const formatPence = (pence: number): string => formatPounds(pence / 100, 'always');

/** "12,345" */
export const formatCount = (count: number | Nullish, missing = '—'): string =>
  isFiniteNumber(count) ? formatNumber(count) : missing;

/** What people give on average, out of 5: "4.4" for 4.35. */
export const formatRating = (figure: number): string => formatNumber(figure, 'tenths');

/** Facts in one line, "2019 · Diesel · 45,000 mi", without those that are missing. */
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
 * Days and moments are those of the UK, wherever the phone is. A formatter takes longer to make than a hundred uses of
 * it, so each is made once, when it's first needed.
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

/** A moment that may be in another year: "05 Jan 2026, 14:30". */
export const formatDateTime = createDateFormatter({
  day: '2-digit',
  month: 'short',
  year: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
  hourCycle: 'h23',
});

/** The same as a sentence has it: "5 Jan 2026, 14:30". */
export const formatDateTimeInText = createDateFormatter({
  day: 'numeric',
  month: 'short',
  year: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
  hourCycle: 'h23',
});

/** A moment of these weeks: "05 Jan, 14:30". */
export const formatShortDateTime = createDateFormatter({
  day: '2-digit',
  month: 'short',
  hour: '2-digit',
  minute: '2-digit',
  hourCycle: 'h23',
});

/** "January 2026" */
export const formatMonth = createDateFormatter({ month: 'long', year: 'numeric' });

/** A moment to the second: "05/03/2026, 14:07:09". */
export const formatTimestamp = createDateFormatter({
  day: '2-digit',
  month: '2-digit',
  year: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
  second: '2-digit',
  hourCycle: 'h23',
});

/** A time of day to the second: "14:05:09". */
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

/** The day by the phone's own clock: "5 March", or "5 Mar". Nothing for what isn't a time. */
export function formatLocalDate(time: DateInput, length: 'long' | 'short' = 'short'): string {
  const date = toDate(time);
  const month = MONTHS[date?.getMonth() ?? -1];
  return date && month ? `${date.getDate()} ${length === 'long' ? month : month.slice(0, 3)}` : '';
}

/** The time of day by the phone's own clock: "14:05". Nothing for what isn't a time. */
export function formatLocalTime(time: DateInput): string {
  const date = toDate(time);
  return date ? [date.getHours(), date.getMinutes()].map((part) => `${part}`.padStart(2, '0')).join(':') : '';
}

const MINUTE = 60_000;

/** How long ago something was, in one figure: "5m", "3h", "2d". */
export function formatTimeAgo(time: string, now: number, justNow = 'just now'): string {
  const minutes = Math.floor((now - Date.parse(time)) / MINUTE);
  if (!(minutes >= 1)) return justNow;
  if (minutes < 60) return `${minutes}m`;
  const hours = Math.floor(minutes / 60);
  return hours < 24 ? `${hours}h` : `${Math.floor(hours / 24)}d`;
}

/** A countdown: "01:04:09", and "123:04:05" for days. */
export function formatCountdown(milliseconds: number): string {
  const seconds = Math.max(0, Math.floor(milliseconds / 1000) || 0);
  return [seconds / 3600, (seconds / 60) % 60, seconds % 60]
    .map((part) => `${Math.floor(part)}`.padStart(2, '0'))
    .join(':');
}

/** The number that a person has typed, "£12,500" or "12 500 miles" too, or null when it isn't one. */
export function parseAmount(input: string): number | null {
  const figure = input
    .trim()
    .replace(/^£\s*/, '')
    .replace(/\s*(miles|mi|cc|bhp)\.?$/i, '');
  // Some write thousands with a point.
  if (/^\d{1,3}\.\d{3}$/.test(figure)) return null;
  if (!/^(\d+|\d{1,3}([, ]\d{3})+)(\.\d*)?$/.test(figure)) return null;
  return Number(figure.replace(/[, ]/g, ''));
}

/** Whether a text is a day of the calendar, as "2028-02-29". */
export function isIsoDate(input: string): boolean {
  const start = /^\d{4}-\d\d-\d\d$/.test(input) ? Date.parse(`${input}T00:00:00Z`) : Number.NaN;
  // Some devices take the 31st of February for the 3rd of March.
  return !Number.isNaN(start) && new Date(start).toISOString().startsWith(input);
}
