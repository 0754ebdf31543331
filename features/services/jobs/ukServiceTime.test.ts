/*
 * Checks the conversion between UK wall time and UTC in both directions. The first table passes 0
 * as the current time, so its rows depend on the format and the calendar, not on the day of the
 * test run.
 */
import { formatUkServiceDateTime, parseUkServiceDateTime } from './ukServiceTime';

// On 25 October 2026, 01:30 occurs twice, and the earlier one is expected. On 29 March 2026 the
// clocks skip it.
test.each([
  ['15/01/2028 09:00', '2028-01-15T09:00:00.000Z'],
  [' 2028-07-15T09:00 ', '2028-07-15T08:00:00.000Z'],
  ['29/02/2028 10:00', '2028-02-29T10:00:00.000Z'],
  ['31/12/2100 23:59', '2100-12-31T23:59:00.000Z'],
  ['25/10/2026 01:30', '2026-10-25T00:30:00.000Z'],
  ['29/03/2026 01:30', null],
  ['30/02/2028 10:00', null],
  ['31/04/2028 10:00', null],
  ['01/01/2028 24:00', null],
  ['01/01/2028 10:60', null],
  ['01/13/2028 10:00', null],
  ['01/01/2019 10:00', null],
  ['01/01/2101 10:00', null],
  ['01/01/2028  10:00', null],
  ['1/01/2028 10:00', null],
  ['2028-07-15t09:00', null],
  ['', null],
])('"%s" in the UK is %s', (text, moment) => {
  expect(parseUkServiceDateTime(text, 0)).toBe(moment);
});

test('rejects a time that is not in the future', () => {
  const now = Date.parse('2028-01-15T09:00:00Z');
  expect(parseUkServiceDateTime('15/01/2028 09:00', now)).toBeNull();
  expect(parseUkServiceDateTime('15/01/2028 09:00', now - 1)).not.toBeNull();
});

test.each([
  ['2026-07-05T22:05:00.000Z', '05/07/2026, 23:05 UK time'],
  [null, 'As soon as possible'],
  ['', 'As soon as possible'],
  ['soon', 'Date unavailable'],
])('shows %j as "%s"', (value, text) => expect(formatUkServiceDateTime(value)).toBe(text));
