/*
 * Fetches the pictures from a running dev server and expects no failed response. The server is
 * closed before the assertion, so a missing picture doesn't leave it running, and the failure
 * lists the addresses concerned.
 */
import { nativeBodyTypes } from '@/features/content/pages/bodyTypes/nativeBodyTypes';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { websiteImageUrl } from './websiteImageUrl';

test('the dev server has every picture that the pages show', async () => {
  const devServer = await startTestDevServer();
  const urls = [
    ...['live-auction-hero', 'blog-keys', 'featured-suv'].map((name) => websiteImageUrl(`${name}.webp`)),
    ...nativeBodyTypes.map(({ image }) => devServer.origin + image),
  ];
  const responses = await Promise.all(urls.map((url) => fetch(url)));
  await devServer.close();
  expect(responses.filter(({ ok }) => !ok).map(({ url }) => url)).toEqual([]);
});
