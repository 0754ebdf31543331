/*
 * Seeds the server twice, 200 days apart by a mocked clock, and expects the same ids, titles,
 * statuses and packages both times.
 */
import { startDevServer } from '../devServer';
import { listingsIn } from './records';

test('the sample listings stay the same when their vehicles get older', async () => {
  const devServer = await startDevServer();
  const listings = () =>
    [...listingsIn(devServer.state).values()].map((listing) =>
      [listing.id, listing.title, listing.status, listing.badgeTier, listing.isFeatured].join(' | '),
    );
  try {
    // Both dates are in one year: a new year adds newer vehicles.
    const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.UTC(2027, 0, 10));
    devServer.reset();
    const before = listings();
    // `Date.UTC` carries day 210 of January over to 29 July 2027.
    clock.mockReturnValue(Date.UTC(2027, 0, 210));
    devServer.reset();
    expect(listings()).toEqual(before);
  } finally {
    await devServer.close();
  }
});
