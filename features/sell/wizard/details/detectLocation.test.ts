/*
 * Runs `detectLocation` against a test dev server while the device's position is mocked. One test
 * checks the text for a known position. The table then makes the position or the postcode lookup
 * fail in turn and matches the words that the seller would see.
 */
import type { DevServer } from '@/dev-server/devServer';
import { getCurrentPosition } from '@/platform/devicePosition';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { detectLocation } from './detectLocation';

jest.mock('@/platform/devicePosition', () => ({ getCurrentPosition: jest.fn() }));

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startTestDevServer();
  // `detectLocation` logs a warning for a failure, which would clutter the output of the table
  // below.
  jest.spyOn(console, 'warn').mockImplementation(() => {});
});
afterAll(() => devServer.close());

const leeds = { latitude: 53.8, longitude: -1.55 };

test('turns the device’s position into a town and postcode', async () => {
  jest.mocked(getCurrentPosition).mockResolvedValue(leeds);
  expect(await detectLocation()).toEqual({ location: expect.stringMatching(/^Leeds, LS\d/), error: null });
});

// The third column is a path that the dev server should fail. The pattern is matched against
// "title: message", so `^` ties it to the title, while the patterns without it can match the
// message.
test.each<[string, () => Promise<unknown>, string | undefined, RegExp]>([
  ['a denied permission', async () => 'denied', undefined, /^Location permission needed/],
  ['a timeout', async () => 'slow', undefined, /^Location timed out/],
  ['a GPS error', () => Promise.reject(new Error('kCLErrorDomain')), undefined, /Could not read/],
  ['a position at sea', async () => ({ latitude: 48, longitude: -30 }), undefined, /No nearby postcode/],
  ['a failed postcode lookup', async () => leeds, '/postcodes', /service is unavailable/],
])('%s returns an error message', async (_, position, failPaths, pattern) => {
  jest.mocked(getCurrentPosition).mockImplementation(position as never);
  devServer.faults.set(failPaths ? { failPaths } : undefined);
  const { location, error } = await detectLocation();
  // Cleared before the assertions, so that a failed expectation can't leave the fault on for the
  // next row.
  devServer.faults.set();
  expect(location).toBeNull();
  expect(`${error?.title}: ${error?.message}`).toMatch(pattern);
});
