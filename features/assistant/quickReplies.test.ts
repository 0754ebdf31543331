/*
 * Checks how the quick replies rotate from day to day, and which last question keeps them on
 * offer.
 */
import { getDailyQuickReplies, shouldShowQuickReplies } from './quickReplies';

const labels = (day: string) => getDailyQuickReplies(Date.parse(day)).map(({ label }) => label);

test('offers four different questions each day, and repeats them after three days', () => {
  // Days are counted in UTC: one minute before midnight on 4 March still gives the same four
  // labels as the start of that day.
  const days = ['2026-03-04T23:59Z', '2026-03-05', '2026-03-06'].map(labels);
  expect(new Set(days.flat()).size).toBe(12);
  expect(labels('2026-03-07')).toEqual(days[0]);
  expect(labels('2026-03-04')).toEqual(days[0]);
});

test.each([
  ['Show me SUVs', true],
  ['Cars under £15,000', true],
  ['I need an SUV', true],
  ['Diesel cars', false],
  ['Show me auctions', false],
  ['How do I find support?', false],
])('offers quick replies after "%s": %s', (text, isOffered) => {
  // The greeting contains "Find", but it isn't from the user, so it doesn't count as a question.
  const greeting = { id: '1', text: 'Find a car', isUser: false };
  expect(shouldShowQuickReplies([greeting])).toBe(true);
  expect(shouldShowQuickReplies([{ id: '2', text, isUser: true }, greeting])).toBe(isOffered);
});
