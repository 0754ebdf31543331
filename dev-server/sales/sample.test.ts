/*
 * Checks that the sample sales agree with the sample auctions whatever the date. It starts one dev
 * server, moves a mocked clock through a year and reseeds the state at each step.
 */
import { auctionsIn } from '../auctions/records';
import { startDevServer } from '../devServer';
import { findCurrentSale } from './records';

test('on any day, the winner of each sample auction is the buyer of its sale', async () => {
  const devServer = await startDevServer();
  const findWrongSales = () =>
    [...auctionsIn(devServer.state).values()]
      .filter(
        ({ winnerId, winningBidAmount, buyerRefusedAt }) => winnerId && winningBidAmount && !buyerRefusedAt,
      )
      .filter(({ listingId, winnerId }) => findCurrentSale(devServer.state, listingId)?.buyerId !== winnerId)
      .map(({ listingId, endTime }) => `${listingId}, ended ${endTime}`);
  try {
    const clock = jest.spyOn(Date, 'now');
    // The vehicles' prices, and the sales that depend on them, change with the date.
    for (let week = 0; week < 52; week += 1) {
      // Runs from noon UTC on 4 January 2027 in steps of seven days to 27 December. The clock must
      // move before the reset, because the sample data are dated relative to now.
      clock.mockReturnValue(Date.UTC(2027, 0, 4 + 7 * week, 12));
      devServer.reset();
      expect(findWrongSales()).toEqual([]);
    }
  } finally {
    await devServer.close();
  }
});
