/*
 * Checks that `rememberPayments` keeps a payment per user and per id, both across a restart and
 * when the device’s storage fails. Signing in is faked by setting the auth store directly, and a
 * second store with the same key plays the restarted app.
 */
import { useAuthStore } from '@/core/session/authStore';
import { storage } from '@/platform/storage';
import { rememberPayments } from './begunPayments';

type Payment = { id: number };
const signIn = (id: string) => useAuthStore.setState({ isAuthenticated: true, user: { id } as never });

test('a begun payment outlasts the app, and is its payer’s alone', async () => {
  signIn('ann');
  const payments = rememberPayments<Payment>('payments');
  expect(await payments.read('car')).toBeNull();
  await payments.keep('car', { id: 1 });
  await payments.keep('van', { id: 2 });
  // Keeping `null` forgets the payment, so the van reads as null after the restart.
  await payments.keep('van', null);

  const afterRestart = rememberPayments<Payment>('payments');
  expect([await afterRestart.read('car'), await afterRestart.read('van')]).toEqual([{ id: 1 }, null]);
  signIn('bob');
  expect(await afterRestart.read('car')).toBeNull();
});

test('a device that can’t keep anything still knows until the app ends', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(storage, 'getItem').mockRejectedValueOnce(new Error('Broken'));
  jest.spyOn(storage, 'setItem').mockRejectedValueOnce(new Error('Full'));
  const payments = rememberPayments<Payment>('broken');
  await payments.keep('car', { id: 1 });
  expect(await payments.read('car')).toEqual({ id: 1 });
  // The failed read and the failed write together give one warning.
  expect(warn).toHaveBeenCalledTimes(1);
});
