const day = new Intl.DateTimeFormat('en-GB', {
  day: 'numeric',
  month: 'short',
  year: 'numeric',
  timeZone: 'UTC',
} as const);
const month = new Intl.DateTimeFormat('en-GB', { month: 'short', year: 'numeric', timeZone: 'UTC' });

/** "5 Mar 2021", or "Mar 2021" where only the month is on record. Anything else stands as it was saved. */
export function displayDate(saved: unknown): string | null {
  if (typeof saved !== 'string' || !saved.trim()) return null;
  const [written = ''] = /^\d{4}-\d{2}(-\d{2}|$)/.exec(saved) ?? [];
  const date = new Date(written || Number.NaN);
  // A day that the calendar doesn't have would turn into another one.
  const isReal = !Number.isNaN(date.getTime()) && date.toISOString().startsWith(written);
  return isReal ? (written.length > 7 ? day : month).format(date) : saved;
}
