/*
 * Plays a whole auction in three browsers at once: two dealers outbid each other and the seller
 * accepts the result. The dev server's state is within reach of the test, so it prepares the
 * auction and later ends it by changing the object that the server itself uses. The steps build on
 * each other, since each one starts from the bids that the previous one left.
 */
import { type Auction, auctionsIn, listingOf } from '@/dev-server/auctions/records';
import type { DevServer } from '@/dev-server/devServer';
import { accountIdOf } from '@/dev-server/testClient';
import { expect, test } from './test';
import type { Visitor } from './visitor';

/** Removes the bids of one of the private seller's auctions, and lets it end in just under three minutes. */
function prepareEndingAuction(devServer: DevServer): Auction {
  const { state } = devServer;
  const sellerId = accountIdOf(devServer, 'seller@velostra.test');
  const auction = [...auctionsIn(state).values()].find(
    (one) => one.status === 'ACTIVE' && listingOf(state, one).sellerId === sellerId,
  );
  // `Object.assign` changes the stored auction and returns that same object, so the test can later
  // read new bids and the new end time from it. The reserve of 9000 lies well above the bids made
  // here, which leaves the decision to the seller.
  return Object.assign(auction as Auction, {
    bids: [],
    startingBid: 5000,
    reservePrice: 9000,
    minIncrement: 100,
    endTime: getTimeIn(175),
  });
}

const getTimeIn = (seconds: number) => new Date(Date.now() + seconds * 1000).toISOString();

/**
 * Turns the shown time into seconds, so `00:02:55` becomes (0 × 60 + 2) × 60 + 55 = 175, and
 * compares it with the time really left. Polling gives a page time to catch up, and the two
 * seconds allow for the delay in reading it.
 */
const expectCountdownTo = (end: string, { name, page }: Visitor) =>
  expect
    .poll(async () => {
      const shown = await page.getByRole('timer').innerText();
      const [hours, minutes, seconds] = shown.split(':').map(Number) as [number, number, number];
      const left = (Date.parse(end) - Date.now()) / 1000;
      return Math.abs((hours * 60 + minutes) * 60 + seconds - left);
    }, `Seconds by which the countdown of ${name} is wrong`)
    .toBeLessThan(2);

/** Enters a bid and opens the confirmation dialog, but doesn't confirm it. */
async function enterBid(dealer: Visitor, amount: string) {
  await dealer.fill('Custom amount', amount);
  await dealer.press('Place Bid');
  await expect(dealer.control('Confirm Bid')).toBeVisible();
}

async function getVisibleBids({ page }: Visitor): Promise<number[]> {
  const rows = await page.getByRole('listitem').allInnerTexts();
  // `£4,100` becomes 4100. A list item without an amount becomes `NaN`, which makes the comparison
  // with the server's bids fail instead of being skipped.
  return rows.map((row) => Number(/£([\d,]+)/.exec(row)?.[1]?.replaceAll(',', '')));
}

test('two dealers bid against each other, and the seller accepts the highest bid', async ({
  open,
  devServer,
  expectError,
}) => {
  const auction = prepareEndingAuction(devServer);
  // Kept as a number now, because the first bid changes `auction.endTime`.
  const end = Date.parse(auction.endTime);
  const path = `/auctions/live/${auction.id}`;
  const [dealer, rival, seller] = await Promise.all([
    open({ as: 'dealer', path }),
    open({ as: 'rival', path }),
    open({ as: 'seller', path }),
  ]);
  const everyone = [dealer, rival, seller];
  await Promise.all(everyone.map((visitor) => visitor.press('BIDS (0)')));
  // Pages learn about the extension from a socket event, so wait until all sockets are connected.
  await Promise.all(everyone.map(({ page }) => expect(page.getByLabel('Live updates are on')).toBeVisible()));

  await test.step('A late bid extends the auction for everyone', async () => {
    await dealer.press('Select bid amount £3,500');
    await dealer.press('Place Bid');
    const extension = 'Auction extended 3 min!';
    // Watching starts before the bid is confirmed, so a message that shows only briefly can't be
    // missed.
    const seeExtension = await Promise.all(everyone.map((visitor) => visitor.watchFor(extension)));
    await dealer.press('Confirm Bid');
    await Promise.all(seeExtension.map((seesIt) => seesIt()));
    // The three minutes are added to the old end and not to the time of the bid, so the result is
    // exact however long the steps took.
    expect(Date.parse(auction.endTime)).toBe(end + 180_000);
    await Promise.all(everyone.map((visitor) => expectCountdownTo(auction.endTime, visitor)));
  });

  await test.step('A higher bid shows at once to everyone', async () => {
    await enterBid(rival, '3600');
    await rival.press('Confirm Bid');
    await Promise.all([
      dealer.sees('OUTBID'),
      rival.sees('WINNING'),
      seller.sees('Accept £3,600 & End Auction'),
    ]);
  });

  const [winner, loser] = await test.step('Of two equal bids, the later one is refused', async () => {
    // One of the two bids is meant to fail, so the error has to be announced before they are sent.
    expectError(/400 \(Bad Request\).*\/bids$/);
    await Promise.all([enterBid(dealer, '4000'), enterBid(rival, '4000')]);
    await Promise.all([dealer.press('Confirm Bid'), rival.press('Confirm Bid')]);
    // Three bids are the 3500, the 3600 and one of the two at 4000. Which dealer gets in first is
    // left open.
    await expect.poll(() => auction.bids.length).toBe(3);
    // The newest bid is at index 0, so its bidder is the one who was faster.
    const isDealerFirst = auction.bids[0]?.bidderId === accountIdOf(devServer, 'dealer@velostra.test');
    const [first, refused] = isDealerFirst ? [dealer, rival] : [rival, dealer];
    await refused.sees('Minimum next bid is £4,100.');
    await refused.press('Select bid amount £4,100');
    await refused.press('Place Bid');
    await refused.press('Confirm Bid');
    // The refused dealer has just bid 4100 and now leads, so that visitor is returned as the
    // winner.
    return [refused, first] as const;
  });

  await test.step('Everyone sees the same bids', async () => {
    await Promise.all(everyone.map((visitor) => expect(visitor.control('BIDS (4)')).toBeVisible()));
    const onServer = auction.bids.map(({ amount }) => amount);
    expect(onServer).toEqual([4100, 4000, 3600, 3500]);
    for (const visitor of everyone) {
      // Polls because a page may receive the last bid a little later than the server stores it.
      await expect.poll(() => getVisibleBids(visitor), `Bids seen by ${visitor.name}`).toEqual(onServer);
    }
  });

  await test.step('The seller accepts a bid below the reserve', async () => {
    // Ends the auction now instead of waiting out the extended time. The highest bid of 4100 is
    // below the reserve, so the sale stays provisional.
    auction.endTime = new Date().toISOString();
    const pending = 'Provisionally sold — seller decision pending. No completed sale yet.';
    await Promise.all([
      seller.sees('Provisionally sold — your decision'),
      dealer.sees(pending),
      rival.sees(pending),
    ]);
    await seller.press('Accept £4,100 & Confirm Sale');
    await seller.press('Accept & End Auction');
    // The winner is left out because that app has moved on to another page, and has to go back
    // before it shows the result.
    await Promise.all([seller, loser].map((visitor) => visitor.sees('Auction ended. Winning bid: £4,100')));
    // The winner's app has opened the next step.
    await expect(winner.control('Share this auction')).toBeHidden();
    await winner.page.goBack();
    await winner.sees('You won this auction! Winning bid: £4,100');
  });
});
