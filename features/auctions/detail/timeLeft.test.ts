/*
 * Checks both countdown formats on the same durations: the cancel window rounds up to whole
 * minutes, the reply window only to whole seconds.
 */
import { formatCancelWindowRemaining } from '@/data/auctions/auctionDeadlines';
import { formatBinWindowRemaining } from './timeLeft';

test.each([
  [0, '0m', 'Expired'],
  [1, '1m', '0m 1s'],
  [249_000, '5m', '4m 9s'],
  [3_540_001, '1h 0m', '59m 1s'],
  [3_600_000, '1h 0m', '1h 0m 0s'],
  [7_449_000, '2h 5m', '2h 4m 9s'],
])('%d ms left: %s to cancel a bid, %s to reply to a Buy It Now request', (left, toCancel, toAnswer) => {
  expect([formatCancelWindowRemaining(left), formatBinWindowRemaining(left)]).toEqual([toCancel, toAnswer]);
});
