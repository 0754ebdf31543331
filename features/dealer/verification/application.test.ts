import { useAuthStore } from '@/core/session/authStore';
import { kycOf } from '@/dev-server/dealerships/kyc';
import type { Marketplace } from '@/dev-server/marketplace';
import { idOf } from '@/dev-server/testCaller';
import { connectToMarketplace } from '@/scripts/jest/connect';
import * as application from './application';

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

  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 25 * 3_600_000);
  expect(await stage()).toBe('payment');
  now.mockRestore();

  const kyc = kycOf(marketplace.world, idOf(marketplace, 'unpaid@velostra.test'));
  kyc.stripeChargedAt = new Date().toISOString();
  expect(await stage()).toBe('review');
  expect(await stage(true)).toBe('form');
  kyc.status = 'REJECTED';
  expect(await stage()).toBe('form');
});
