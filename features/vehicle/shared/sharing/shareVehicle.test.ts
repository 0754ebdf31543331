/*
 * Checks which URL and texts reach the share dialog, and that a vehicle without a URL leads to an
 * alert instead. Both platform modules are mocked, so nothing opens and their calls can be
 * inspected.
 */
import { settings } from '@/core/settings';
import { alert } from '@/platform/dialog';
import { share } from '@/platform/share';
import { type ShareableVehicle, shareVehicle } from './shareVehicle';

jest.mock('@/platform/dialog');
jest.mock('@/platform/share');

// The base is read whenever a URL is built, so setting it after the imports is early enough.
Object.assign(settings, { WEBSITE_BASE_URL: 'https://www.velostra.example' });
beforeEach(() => jest.clearAllMocks());

const listing = (changes: Partial<ShareableVehicle>): ShareableVehicle => ({
  id: 'car 1',
  type: 'CLASSIFIED',
  ...changes,
});

// A passed auction id wins, even for a classified. The vehicle's own auction only counts for the
// type AUCTION, and without any auction id the vehicle's path is used. Slashes are escaped, so
// that a slug stays one path segment.
test.each<[Partial<ShareableVehicle>, string | undefined, string]>([
  [{}, undefined, '/buy-cars/car%201'],
  [{ slug: '2019/golf' }, undefined, '/buy-cars/2019%2Fgolf'],
  [{ auction: { id: 'a1' } }, undefined, '/buy-cars/car%201'],
  [{ type: 'AUCTION', auction: { id: 'a1' } }, undefined, '/auctions/live/a1'],
  [{ type: 'AUCTION', auction: { id: 'a1' } }, 'a2', '/auctions/live/a2'],
  [{}, 'a2', '/auctions/live/a2'],
  [{ type: 'AUCTION' }, undefined, '/vehicle/car%201'],
])('shares %p with the auction %p as %s', async (changes, auctionId, path) => {
  await shareVehicle(listing({ title: ' 2019 VW Golf ', ...changes }), auctionId);
  expect(share).toHaveBeenCalledWith({
    title: '2019 VW Golf',
    message: '2019 VW Golf on Velostra',
    url: `https://www.velostra.example${path}`,
  });
  expect(alert).not.toHaveBeenCalled();
});

test('shares a vehicle without a title, but not one without an id', async () => {
  await shareVehicle(listing({ title: '  ' }));
  expect(share).toHaveBeenCalledWith(expect.objectContaining({ message: 'Vehicle on Velostra' }));
  await shareVehicle(listing({ id: '' }));
  expect(alert).toHaveBeenCalledWith(expect.objectContaining({ title: 'Unable to share' }));
});
