/*
 * Checks the text for the time left until a deadline against a fixed `now`, so the results don't
 * depend on the clock.
 */
import { formatBuyerFeeRemaining } from './buyerFee';

const now = Date.parse('2027-03-01T12:00:00Z');

// 59,001 ms is rounded up to 60 seconds and gives 1 minute, but 1 ms gives 1 second and so 0
// minutes.
test.each([
  [-1, 'Deadline reached — refresh your auction status'],
  [0, 'Deadline reached — refresh your auction status'],
  [1, '0h 00m left'],
  [59_001, '0h 01m left'],
  [7 * 3_600_000 + 5 * 60_000, '7h 05m left'],
  [75 * 3_600_000, '75h 00m left'],
])('%d ms before the deadline: %s', (left, text) => {
  expect(formatBuyerFeeRemaining(new Date(now + left).toISOString(), now)).toBe(text);
});

test.each([undefined, null, '', 'soon'])('shows no time left if the deadline is %j', (deadline) => {
  expect(formatBuyerFeeRemaining(deadline, now)).toBeNull();
});
