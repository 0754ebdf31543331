import { formatPence, ukDate, ukDateTime } from './formats';

test('pence read as a price', () => {
  expect([999, 123_456, 0].map(formatPence)).toEqual(['£9.99', '£1,234.56', '£0.00']);
});

test('days and moments read as in the UK, summer or winter', () => {
  expect(ukDate('2026-03-05T12:00:00Z')).toBe('05/03/2026');
  expect(ukDateTime('2027-07-05T12:00:00Z')).toMatch(/^Mon,? 5 Jul,? (at )?13:00$/);
  expect(ukDateTime('2027-01-03T14:05:00Z')).toMatch(/^Sun,? 3 Jan,? (at )?14:05$/);
});
