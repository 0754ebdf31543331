/*
 * Checks which stage the user sees while the fee is unpaid, paid but unconfirmed, and confirmed,
 * using one dev server for both tests. The first test stores a payment on the device and then
 * edits the server's record. The second goes through `useKycPayment`, where the checkout reports
 * the payment before the record does. Both end the stored payment's validity by moving the clock.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useLoad } from '@/core/loading/useLoad';
import { useAuthStore } from '@/core/session/authStore';
import { startKycCheckout } from '@/data/dealership/dealerKyc';
import { getOrCreateKyc } from '@/dev-server/dealerships/kyc';
import type { DevServer } from '@/dev-server/devServer';
import { accountIdOf, submitCheckout } from '@/dev-server/testClient';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import * as application from './kycApplication';
import { useKycPayment } from './useKycPayment';

/**
 * The `mock` prefix is needed: Jest moves the `jest.mock` call to the top and rejects factories
 * that use other outer variables.
 */
const mockNavigation = { isFocused: () => true };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useNavigation: () => mockNavigation,
}));

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

test('doesn’t ask for a second payment while the server has yet to confirm the first', async () => {
  const { loadKycApplication, savePaidFee, getKycStage } = application;
  const stage = async (isEditing = false) => getKycStage(await loadKycApplication(), isEditing);
  await useAuthStore.getState().login('unpaid@velostra.test', 'velostra');
  expect(await stage()).toBe('payment');
  await savePaidFee();
  expect(await stage()).toBe('confirming');

  // The stored payment is valid for 86,400,000 ms. 25 hours are 90,000,000 ms, so the load ignores
  // it and the user can pay again.
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 25 * 3_600_000);
  expect(await stage()).toBe('payment');
  now.mockRestore();

  const kyc = getOrCreateKyc(devServer.state, accountIdOf(devServer, 'unpaid@velostra.test'));
  // With the charge on the record, the load also deletes the stored payment, so the stages below
  // depend on the record alone.
  kyc.stripeChargedAt = new Date().toISOString();
  expect(await stage()).toBe('review');
  expect(await stage(true)).toBe('form');
  kyc.status = 'REJECTED';
  expect(await stage()).toBe('form');
});

test('treats the fee as paid for a day if only the checkout confirms the payment', async () => {
  // Removes the charge and the rejection that the first test wrote to this account.
  devServer.reset();
  await useAuthStore.getState().login('unpaid@velostra.test', 'velostra');
  const { result } = renderHook(() => {
    const load = useLoad(application.loadKycApplication);
    return { load, fee: useKycPayment(load) };
  });
  const stage = () => result.current.load.data && application.getKycStage(result.current.load.data, false);
  await waitFor(() => expect(stage()).toBe('payment'));

  // The fee is paid on another device.
  devServer.faults.set({ confirmPaymentsAfterMs: 3_600_000 });
  await submitCheckout((await startKycCheckout()).url ?? '', 'paid');
  // The checkout answers that the fee is already paid, so no page opens and the charge time is
  // added to the loaded record. That skips `confirming`. The empty text is only the message for a
  // missing URL.
  await act(() => result.current.fee.startPayment(''));
  expect(stage()).toBe('review');

  // The record still has no charge, so once the stored payment is over a day old, the reload has
  // nothing left that shows the fee as paid.
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 25 * 3_600_000);
  await act(() => result.current.load.reload());
  expect(stage()).toBe('payment');
  now.mockRestore();
});
