/*
 * Checks the text shown for amounts, dates and ages, and the parsing of typed amounts, against
 * fixed results. Bad input sits beside good input, because the functions answer it with a
 * placeholder, an empty string, null or false. UK-time cases start from UTC instants, while
 * phone-time cases build a date from local parts, so neither depends on the time zone of the
 * machine.
 */
import {
  formatCount,
  formatCountdown,
  formatDate,
  formatDateTime,
  formatLocalDate,
  formatLocalTime,
  formatNumericDate,
  formatPence,
  formatPounds,
  formatPrice,
  formatRating,
  formatTimeAgo,
  formatTimeOfDay,
  formatWeekdayTime,
  isIsoDate,
  parseAmount,
} from './formats';

test('formats pence as pounds', () => {
  expect([999, 123_456, 0].map(formatPence)).toEqual(['£9.99', '£1,234.56', '£0.00']);
});

test('shows pence always, never or as given', () => {
  // Without pence, 9.5 rounds up to 10. -0.2 rounds to 0 and loses its sign, because no digit from
  // 1 to 9 is left.
  const amounts = [12_500, 9.5, -50, -0.2, null, Number.NaN];
  // Passing `formatPounds` straight to `map` would hand it the index as `pence`.
  expect(amounts.map((amount) => formatPounds(amount))).toEqual(['£12,500', '£10', '-£50', '£0', '—', '—']);
  expect(formatPounds(850, 'always')).toBe('£850.00');
  expect(formatPounds(9.5, 'asGiven')).toBe('£9.5');
  expect(formatPounds(undefined, 'never', 'Price unavailable')).toBe('Price unavailable');
});

test('rounds ratings to one decimal place, and halves up', () => {
  // 4.35 becomes 43.5 by moving the decimal point, rounds to 44 and gives 4.4.
  expect([4.35, 4.45, 13 / 3, 5, 0].map(formatRating)).toEqual(['4.4', '4.5', '4.3', '5.0', '0.0']);
});

test('formats numbers like `Intl.NumberFormat`', () => {
  // Three decimals match the upper limit of "asGiven", which `formatCount` uses.
  const system = new Intl.NumberFormat('en-GB', { maximumFractionDigits: 3 });
  const figures = [0, 7, 999, 1000, 12_345, 1_234_567.891, 0.5, 1.0005, 99.9996, 1e15, -1234.5];
  expect(figures.map((figure) => formatCount(figure))).toEqual(figures.map(system.format));
});

test('formats dates and times in the phone’s time zone', () => {
  const time = new Date(2026, 8, 5, 4, 7);
  expect([formatLocalDate(time), formatLocalDate(time, 'long'), formatLocalTime(time)]).toEqual([
    '5 Sep',
    '5 September',
    '04:07',
  ]);
  // A null time must not turn into 1970, which `new Date(null)` would give.
  expect([formatLocalDate('soon'), formatLocalTime(null)]).toEqual(['', '']);
});

test.each([
  [12_500, '£12,500'],
  ['9.5', '£9.5'],
  [1234.5678, '£1,234.568'],
  [0, '£0'],
  [-50, '£-50'],
  ['', 'Price unavailable'],
  ['  ', 'Price unavailable'],
  ['12,500', 'Price unavailable'],
  [null, 'Price unavailable'],
  [true, 'Price unavailable'],
  [Number.NaN, 'Price unavailable'],
])('formats the price %j as "%s"', (price, text) => {
  expect(formatPrice(price)).toBe(text);
});

test('formats dates and times in UK time, in summer and winter', () => {
  expect(formatNumericDate('2026-03-05T12:00:00Z')).toBe('05/03/2026');
  // 23:30 UTC in July is 00:30 the next day in British Summer Time.
  expect(formatNumericDate('2026-07-05T23:30:00Z')).toBe('06/07/2026');
  expect([formatDate('2026-03-05T12:00:00Z'), formatDate(null), formatDate('soon')]).toEqual([
    '5 Mar 2026',
    '—',
    '—',
  ]);
  // The punctuation between date and time varies with the locale data of the JavaScript engine.
  expect(formatWeekdayTime('2027-07-05T12:00:00Z')).toMatch(/^Mon,? 5 Jul,? (at )?13:00$/);
  expect(formatWeekdayTime('2027-01-03T14:05:00Z')).toMatch(/^Sun,? 3 Jan,? (at )?14:05$/);
  expect(formatTimeOfDay('2027-07-05T12:00:09Z')).toBe('13:00:09');
  expect(formatDateTime(new Date('2026-01-05T14:30:00Z'))).toBe('05 Jan 2026, 14:30');
  expect(
    [formatNumericDate, formatWeekdayTime, formatDateTime, formatTimeOfDay].map((format) => format('soon')),
  ).toEqual(['—', '—', '—', '—']);
  expect(formatWeekdayTime(null, 'soon')).toBe('soon');
});

test('formats an age as one number, and a countdown as three', () => {
  const now = Date.parse('2026-03-05T12:00:00Z');
  // 11:59:01 is 59 seconds old, which floors to 0 minutes. One second more makes "1m".
  const ages = ['12:00:30', '11:59:01', '11:59:00', '11:00:00', '00:00:00'].map((time) =>
    formatTimeAgo(`2026-03-05T${time}Z`, now),
  );
  expect(ages).toEqual(['just now', 'just now', '1m', '1h', '12h']);
  expect(formatTimeAgo('2026-03-02T11:00:00Z', now)).toBe('3d');
  // 3,849,999 ms floors to 3,849 seconds: 1 hour, 4 minutes and 9 seconds. Hours don't wrap at 24.
  expect([-5, 3_849_999, 443_045_000, Number.NaN].map(formatCountdown)).toEqual([
    '00:00:00',
    '01:04:09',
    '123:04:05',
    '00:00:00',
  ]);
});

// A comma or space must be followed by groups of exactly three digits, so "12,50" is rejected
// instead of being read as 1,250.
test.each([
  ['12500', 12_500],
  ['£12,500', 12_500],
  [' 12 500 ', 12_500],
  ['£ 1,234.50', 1234.5],
  ['12,000 miles', 12_000],
  ['1,998 cc', 1998],
  ['12,50', null],
  ['1.2.3', null],
  ['12k', null],
  ['-5', null],
  ['£', null],
  ['17.000', null],
  ['', null],
])('parses "%s" as %s', (input, amount) => {
  expect(parseAmount(input)).toBe(amount);
});

// 2028 is a leap year and 2027 isn't. "2028-2-9" already fails the pattern, which needs two digits
// each.
test.each([
  ['2028-02-29', true],
  ['2027-02-29', false],
  ['2028-2-9', false],
  ['', false],
])('"%s" is an ISO date: %s', (input, isValid) => expect(isIsoDate(input)).toBe(isValid));
