/*
 * Requests the pictures while a local marketplace is connected, and closes the connection before
 * it asserts anything. Comparing the failed addresses with an empty list, rather than counting
 * them, makes the test name each picture that is missing.
 */
import { nativeBodyTypes } from '@/features/content/pages/bodyTypes/nativeBodyTypes';
import { connectToMarketplace } from '@/scripts/jest/connect';
import { websitePicture } from './websitePicture';

test('the local marketplace has every picture that the pages show', async () => {
  const marketplace = await connectToMarketplace();
  const addresses = [
    ...['live-auction-hero', 'blog-keys', 'featured-suv'].map((name) => websitePicture(`${name}.webp`)),
    ...nativeBodyTypes.map(({ image }) => marketplace.origin + image),
  ];
  const replies = await Promise.all(addresses.map((address) => fetch(address)));
  await marketplace.close();
  expect(replies.filter(({ ok }) => !ok).map(({ url }) => url)).toEqual([]);
});
