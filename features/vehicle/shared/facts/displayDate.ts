const dayFormat = new Intl.DateTimeFormat('en-GB', {
  day: 'numeric',
  month: 'short',
  year: 'numeric',
  timeZone: 'UTC',
} as const);
const monthFormat = new Intl.DateTimeFormat('en-GB', { month: 'short', year: 'numeric', timeZone: 'UTC' });

/** Returns "5 Mar 2021" for "2021-03-05", and "Mar 2021" for "2021-03". */
export function displayDate(value: unknown): string | null {
  if (typeof value !== 'string' || !value.trim()) return null;
  const [isoDate = ''] = /^\d{4}-\d{2}(-\d{2}|$)/.exec(value) ?? [];
  const date = new Date(isoDate || Number.NaN);
  // `Date` may turn a day that doesn't exist, such as 30 February, into another one.
  const isReal = !Number.isNaN(date.getTime()) && date.toISOString().startsWith(isoDate);
  return isReal ? (isoDate.length > 7 ? dayFormat : monthFormat).format(date) : value;
}
