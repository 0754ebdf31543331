/*
 * Stores two paid checks of different ages and expects only the younger one back.
 */
import { historyPayments } from './historyPayments';

test('ignores payments that were started more than a day ago', async () => {
  const paymentStarted = (hoursAgo: number) => ({
    checkoutUrl: '',
    openedAt: Date.now() - hoursAgo * 3_600_000,
    isPaid: true,
  });
  await historyPayments.save('car', paymentStarted(23));
  // 25 hours is beyond `DAY_MS`, so loading gives `null` although `isPaid` is set.
  await historyPayments.save('van', paymentStarted(25));
  expect([await historyPayments.load('car'), await historyPayments.load('van')]).toEqual([
    expect.objectContaining({ isPaid: true }),
    null,
  ]);
});
