import { startMarketplace } from '../marketplace';
import { listingsIn } from './records';

test('the sample listings stay the same as their vehicles get older', async () => {
  const market = await startMarketplace();
  const listings = () =>
    [...listingsIn(market.world).values()].map((listing) =>
      [listing.id, listing.title, listing.status, listing.badgeTier, listing.isFeatured].join(' | '),
    );
  try {
    // Both dates are in one year: a new year adds newer vehicles.
    const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.UTC(2027, 0, 10));
    market.reset();
    const before = listings();
    clock.mockReturnValue(Date.UTC(2027, 0, 210));
    market.reset();
    expect(listings()).toEqual(before);
  } finally {
    await market.close();
  }
});
