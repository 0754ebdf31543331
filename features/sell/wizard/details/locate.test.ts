/*
 * Tests `locate` with a mocked device position and a marketplace server that is started once for
 * all the tests. A known position must give a place and no trouble. The failing cases must give no
 * place, and a trouble whose words fit the cause.
 */
import type { Marketplace } from '@/dev-server/marketplace';
import { readPosition } from '@/platform/devicePosition';
import { connectToMarketplace } from '@/scripts/jest/connect';
import { locate } from './locate';

jest.mock('@/platform/devicePosition', () => ({ readPosition: jest.fn() }));

let marketplace: Marketplace;
beforeAll(async () => {
  marketplace = await connectToMarketplace();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
});
afterAll(() => marketplace.close());

/**
 * Also used by the row with the failing service, so there the position is good and the service
 * alone causes the trouble.
 */
const leeds = { latitude: 53.8, longitude: -1.55 };

test('a position becomes a town and its postcode', async () => {
  jest.mocked(readPosition).mockResolvedValue(leeds);
  expect(await locate()).toEqual({ place: expect.stringMatching(/^Leeds, LS\d/), trouble: null });
});

test.each<[string, () => Promise<unknown>, string | undefined, RegExp]>([
  ['a refusal', async () => 'denied', undefined, /^Location permission needed/],
  ['no position in time', async () => 'slow', undefined, /^Location timed out/],
  ['a broken receiver', () => Promise.reject(new Error('kCLErrorDomain')), undefined, /Could not read/],
  ['the open sea', async () => ({ latitude: 48, longitude: -30 }), undefined, /No nearby postcode/],
  ['a failing service', async () => leeds, '/postcodes', /service is unavailable/],
])('%s is told in words', async (_, position, failPaths, words) => {
  // The rows resolve to strings or coordinates, or reject, which the mock's type wouldn't accept
  // without the cast.
  jest.mocked(readPosition).mockImplementation(position as never);
  marketplace.faults.set(failPaths ? { failPaths } : undefined);
  const { place, trouble } = await locate();
  // Reset before the expectations, because a failing one would skip the lines after it.
  marketplace.faults.set();
  expect(place).toBeNull();
  // If `trouble` were null, this would read "undefined: undefined", which matches none of the
  // patterns.
  expect(`${trouble?.title}: ${trouble?.message}`).toMatch(words);
});
