/*
 * Follows the verification fee from unpaid to confirmed against a dev marketplace that both tests
 * share. The first test calls the load and stage functions directly and edits the marketplace's
 * record in between. The second renders the hooks together, because there the checkout's answer
 * has to reach the loaded application. The clock is moved forward to see a noted payment lapse.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useLoad } from '@/core/loading/useLoad';
import { useAuthStore } from '@/core/session/authStore';
import { startKycCheckout } from '@/data/dealership/dealerKyc';
import { kycOf } from '@/dev-server/dealerships/kyc';
import type { Marketplace } from '@/dev-server/marketplace';
import { idOf, press } from '@/dev-server/testCaller';
import { connectToMarketplace } from '@/scripts/jest/connect';
import * as application from './application';
import { useVerificationFee } from './useVerificationFee';

/**
 * Jest lifts `jest.mock` above the other code and lets its factory use outer variables only if
 * their names start with `mock`.
 */
const mockNavigation = { isFocused: () => true };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useNavigation: () => mockNavigation,
}));

let marketplace: Marketplace;
beforeAll(async () => {
  marketplace = await connectToMarketplace();
});
afterAll(() => marketplace.close());

test('who has paid is not asked again, also when they come back before the marketplace knows', async () => {
  const { loadApplication, noteFeePaid, stageOf } = application;
  const stage = async (isEditing = false) => stageOf(await loadApplication(), isEditing);
  await useAuthStore.getState().login('unpaid@velostra.test', 'velostra');
  expect(await stage()).toBe('payment');
  await noteFeePaid();
  expect(await stage()).toBe('confirming');

  // 25 hours are 90,000,000 ms, an hour more than a day. The sum still uses the real time, because
  // a spy calls the real function until it's given a value.
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 25 * 3_600_000);
  expect(await stage()).toBe('payment');
  now.mockRestore();

  const kyc = kycOf(marketplace.world, idOf(marketplace, 'unpaid@velostra.test'));
  // This writes to the marketplace's own record, so the next load finds the fee charged.
  kyc.stripeChargedAt = new Date().toISOString();
  expect(await stage()).toBe('review');
  expect(await stage(true)).toBe('form');
  kyc.status = 'REJECTED';
  expect(await stage()).toBe('form');
});

test('a fee that the checkout knows as paid is paid, though the application doesn’t tell of it yet', async () => {
  // The first test left this account charged and rejected; without the reset it wouldn't start at
  // `payment`.
  marketplace.reset();
  await useAuthStore.getState().login('unpaid@velostra.test', 'velostra');
  const { result } = renderHook(() => {
    const load = useLoad(application.loadApplication);
    return { load, fee: useVerificationFee(load) };
  });
  // Reads `result.current` on each call, since every render replaces it.
  const stage = () => result.current.load.data && application.stageOf(result.current.load.data, false);
  await waitFor(() => expect(stage()).toBe('payment'));

  // On another device.
  marketplace.faults.set({ confirmPaymentsAfterMs: 3_600_000 });
  // Confirmation is held back for an hour, so the application still looks unpaid after this.
  await press((await startKycCheckout()).url ?? '', 'paid');
  await act(() => result.current.fee.begin(''));
  expect(stage()).toBe('review');

  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 25 * 3_600_000);
  await act(() => result.current.load.reload());
  expect(stage()).toBe('payment');
  now.mockRestore();
});
