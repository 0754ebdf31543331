/*
 * Checks that a pending payment is found again after a restart, only by the user who saved it, and
 * that failing storage doesn’t lose it while the app runs. A second store with the same key stands
 * for the restarted app, as it has no cache yet.
 */
import { useAuthStore } from '@/core/session/authStore';
import { storage } from '@/platform/storage';
import { createPendingPaymentStore } from './pendingPayments';

type Payment = { id: number };
const signIn = (id: string) => useAuthStore.setState({ isAuthenticated: true, user: { id } as never });

test('a pending payment survives a restart, and other users can’t read it', async () => {
  signIn('ann');
  const payments = createPendingPaymentStore<Payment>('payments');
  expect(await payments.load('car')).toBeNull();
  await payments.save('car', { id: 1 });
  await payments.save('van', { id: 2 });
  await payments.save('van', null);

  const afterRestart = createPendingPaymentStore<Payment>('payments');
  expect([await afterRestart.load('car'), await afterRestart.load('van')]).toEqual([{ id: 1 }, null]);
  // The same store now builds its keys with another user’s id, so ann’s car isn’t found.
  signIn('bob');
  expect(await afterRestart.load('car')).toBeNull();
});

test('keeps a pending payment in memory if it can’t be saved', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(storage, 'getItem').mockRejectedValueOnce(new Error('Broken'));
  jest.spyOn(storage, 'setItem').mockRejectedValueOnce(new Error('Full'));
  const payments = createPendingPaymentStore<Payment>('broken');
  await payments.save('car', { id: 1 });
  expect(await payments.load('car')).toEqual({ id: 1 });
  // Only the failed write warns; a failed read silently starts with no payments.
  expect(warn).toHaveBeenCalledTimes(1);
});
