import { act, screen, waitFor } from '@testing-library/react-native';
import { navigationRef, openTarget } from '@/core/navigationRef';
import { auctionsIn } from '@/dev-server/auctions/records';
import { listingsIn } from '@/dev-server/listings/records';
import { currentRoute, press, startApp } from '@/scripts/jest/openApp';

const app = startApp();

const follow = (slug: string) => act(async () => openTarget({ name: 'VehicleDeepLink', params: { slug } }));
const slugOf = (type: 'CLASSIFIED' | 'AUCTION') => {
  const { world } = app.marketplace;
  const live = new Set([...auctionsIn(world).values()].map(({ listingId }) => listingId));
  const listing = [...listingsIn(world).values()].find(
    ({ id, type: own, status }) =>
      own === type && status === 'ACTIVE' && (type === 'CLASSIFIED' || live.has(id)),
  );
  return listing?.slug ?? '';
};

test.each([
  ['CLASSIFIED', 'VehicleDetail'],
  ['AUCTION', 'LiveAuctionDetailed'],
] as const)('a link to a %s listing opens %s, and back leads to the tabs', async (type, route) => {
  await app.open('Login');
  await follow(slugOf(type));
  await waitFor(() => expect(currentRoute()).toBe(route));
  await act(async () => app.goBack());
  expect(currentRoute()).toBe('Home');
});

test('says that there is no such vehicle only when the marketplace says so', async () => {
  await app.open('Login');
  app.marketplace.faults.set({ failPaths: '^GET /listings/' });
  await follow(slugOf('CLASSIFIED'));
  await screen.findByText('Vehicle unavailable');
  expect(screen.queryByText('Vehicle not found')).toBeNull();
  app.marketplace.faults.set();
  press('Try again');
  await waitFor(() => expect(currentRoute()).toBe('VehicleDetail'));

  await follow('long-gone');
  await screen.findByText('Vehicle not found');
  press('BACK TO CARS');
  await waitFor(() => expect(currentRoute()).toBe('Home'));
  expect(navigationRef.canGoBack()).toBe(false);
});
