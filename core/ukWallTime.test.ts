/*
 * Checks the conversion of UK local times to UTC in winter, in summer and around both clock
 * changes, and that impossible dates and unreadable text give null.
 */
import { parseUkWallTime, toUkWallTime } from './ukWallTime';

test.each([
  ['2028-01-15T09:00', '2028-01-15T09:00:00.000Z'],
  ['2028-07-15T00:30', '2028-07-14T23:30:00.000Z'],
  // The clocks go forward at 01:00 on 29 March 2026, and back at 02:00 on 25 October.
  ['2026-03-29T00:59', '2026-03-29T00:59:00.000Z'],
  ['2026-03-29T01:30', null],
  ['2026-03-29T02:30', '2026-03-29T01:30:00.000Z'],
  ['2026-10-25T01:30', '2026-10-25T00:30:00.000Z'],
  ['2026-10-25T02:30', '2026-10-25T02:30:00.000Z'],
  ['2027-02-29T10:00', null],
  ['2028-02-29T10:00', '2028-02-29T10:00:00.000Z'],
  ['2028-02-29T24:00', null],
  ['soon', null],
  ['', null],
])('converts %s in the UK to %s', (wallTime, utcTime) => {
  const date = parseUkWallTime(wallTime);
  expect(date?.toISOString() ?? null).toBe(utcTime);
  // An accepted time must also convert back to the same text.
  if (date) expect(toUkWallTime(date)).toBe(wallTime);
});
