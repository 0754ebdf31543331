import { act, renderHook, waitFor } from '@testing-library/react-native';
import { signalsIn } from '@/dev-server/analytics/records';
import type { Marketplace } from '@/dev-server/marketplace';
import { connectToMarketplace } from '@/scripts/jest/connect';
import { useAppServices } from './useAppServices';

// Loading every screen takes long.
jest.mock('@/navigation/areas', () => ({ fetchAllAreas: async () => {} }));
// Has no native side in tests.
jest.mock('@/platform/push', () => ({ watchPushTaps: () => () => {} }));

let marketplace: Marketplace;
beforeAll(async () => {
  marketplace = await connectToMarketplace();
});
afterAll(() => marketplace.close());

test('the server hears of the first opening, and every minute that the app is open', async () => {
  const { installIds, visitors } = signalsIn(marketplace.world);
  visitors.clear();
  const every = jest.spyOn(global, 'setInterval');
  renderHook(() => useAppServices(true));
  const visitor = expect.objectContaining({ surface: 'app', platform: 'android' });
  await waitFor(() => expect([...visitors.values()]).toEqual([visitor]));
  await waitFor(() => expect(installIds.size).toBe(1));

  visitors.clear();
  const [sendAgain] = every.mock.calls.find(([, interval]) => interval === 60_000) ?? [];
  await act(async () => sendAgain?.());
  await waitFor(() => expect([...visitors.values()]).toEqual([visitor]));
});
