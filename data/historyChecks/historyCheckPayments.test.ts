/*
 * Saves one payment on each side of the one-day limit, under different listings, and loads both.
 */
import { historyCheckPayments } from './historyCheckPayments';

test('ignores payments that were started more than a day ago', async () => {
  const paymentStarted = (hoursAgo: number) => ({
    checkoutUrl: '',
    openedAt: Date.now() - hoursAgo * 3_600_000,
    isPaid: true,
  });
  // 23 hours is within `DAY_MS`, so this payment is still returned.
  await historyCheckPayments.save('car', paymentStarted(23));
  await historyCheckPayments.save('van', paymentStarted(25));
  expect([await historyCheckPayments.load('car'), await historyCheckPayments.load('van')]).toEqual([
    expect.objectContaining({ isPaid: true }),
    null,
  ]);
});
