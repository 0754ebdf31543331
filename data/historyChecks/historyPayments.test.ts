import { historyPayments } from './historyPayments';

test('a payment that nobody has heard of for a day stands in nobody’s way', async () => {
  const paymentStarted = (hoursAgo: number) => ({
    checkoutUrl: '',
    openedAt: Date.now() - hoursAgo * 3_600_000,
    isPaid: true,
  });
  await historyPayments.save('car', paymentStarted(23));
  await historyPayments.save('van', paymentStarted(25));
  expect([await historyPayments.load('car'), await historyPayments.load('van')]).toEqual([
    expect.objectContaining({ isPaid: true }),
    null,
  ]);
});
