/*
 * Shows that days are counted by the calendar: 23:59 is "Yesterday" at 09:00, though only about
 * nine hours have passed.
 */
import { dayLabel } from './dayLabel';

test.each([
  ['2026-03-06T00:01', 'Today'],
  ['2026-03-05T23:59', 'Yesterday'],
  ['2026-03-04T23:59', '4 March'],
  ['2025-03-04T12:00', '4 March'],
])('groups %s under "%s"', (createdAt, label) =>
  expect(dayLabel(createdAt, new Date('2026-03-06T09:00').getTime())).toBe(label),
);
