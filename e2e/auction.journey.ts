import assert from 'node:assert/strict';
import { type Auction, auctionsIn, listingOf } from '@/dev-server/auctions/records';
import { idOf } from '@/dev-server/testCaller';
import { eventually } from './eventually';
import type { Journey } from './journey';
import type { Visitor } from './visitor';

/** The private seller's auction without bids, in its last three minutes. */
function lateAuction(marketplace: Journey['marketplace']): Auction {
  const { world } = marketplace;
  const sellerId = idOf(marketplace, 'seller@velostra.test');
  const auction = [...auctionsIn(world).values()].find(
    (one) => one.status === 'ACTIVE' && listingOf(world, one).sellerId === sellerId,
  );
  return Object.assign(auction as Auction, {
    bids: [],
    startingBid: 5000,
    reservePrice: 9000,
    minIncrement: 100,
    endTime: inSeconds(175),
  });
}

const inSeconds = (seconds: number) => new Date(Date.now() + seconds * 1000).toISOString();

/** Waits until the clock on the page runs towards the end that the marketplace knows. */
const countsDownTo = (end: string, { page }: Visitor) =>
  eventually(async () => {
    const shown = await page.getByRole('timer').innerText();
    const [hours, minutes, seconds] = shown.split(':').map(Number) as [number, number, number];
    const left = (Date.parse(end) - Date.now()) / 1000;
    assert(Math.abs((hours * 60 + minutes) * 60 + seconds - left) < 2, `${shown} with ${left} s left`);
  });

/** Types an amount and goes as far as the question about it. */
async function offer(dealer: Visitor, amount: string) {
  await dealer.fill('Custom amount', amount);
  await dealer.press('Place Bid');
  await dealer.control('Confirm Bid').waitFor();
}

/** Every bid that the person sees, in pounds. */
async function bidsSeenBy({ page }: Visitor): Promise<number[]> {
  const rows = await page.getByRole('listitem').allInnerTexts();
  return rows.map((row) => Number(/£([\d,]+)/.exec(row)?.[1]?.replaceAll(',', '')));
}

/** Two dealers bid in turn and together while the seller watches. */
export default async ({ open, marketplace, expectError }: Journey) => {
  const auction = lateAuction(marketplace);
  const end = Date.parse(auction.endTime);
  const path = `/auctions/live/${auction.id}`;
  const [dealer, rival, seller] = await Promise.all([
    open({ as: 'dealer', path }),
    open({ as: 'rival', path }),
    open({ as: 'seller', path }),
  ]);
  const everybody = [dealer, rival, seller];
  await Promise.all(everybody.map((visitor) => visitor.press('BIDS (0)')));
  // Only whoever is connected sees the end move.
  await Promise.all(everybody.map(({ page }) => page.getByLabel('Live updates are on').waitFor()));

  await dealer.press('Select bid amount £3,500');
  await dealer.press('Place Bid');
  const extension = 'Auction extended 3 min!';
  const seeExtension = await Promise.all(everybody.map((visitor) => visitor.watchFor(extension)));
  await dealer.press('Confirm Bid');
  await Promise.all(seeExtension.map((seesIt) => seesIt()));
  assert.equal(Date.parse(auction.endTime), end + 180_000);
  await Promise.all(everybody.map((visitor) => countsDownTo(auction.endTime, visitor)));

  await offer(rival, '3600');
  await rival.press('Confirm Bid');
  await Promise.all([
    dealer.sees('OUTBID'),
    rival.sees('WINNING'),
    seller.sees('Accept £3,600 & End Auction'),
  ]);

  // One of two equal bids is quicker, and the other dealer reads what it takes now.
  expectError(/400 \(Bad Request\).*\/bids$/);
  await Promise.all([offer(dealer, '4000'), offer(rival, '4000')]);
  await Promise.all([dealer.press('Confirm Bid'), rival.press('Confirm Bid')]);
  await eventually(() => assert.equal(auction.bids.length, 3));
  const isFirst = auction.bids[0]?.bidderId === idOf(marketplace, 'dealer@velostra.test');
  const refused = isFirst ? rival : dealer;
  await refused.sees('Minimum next bid is £4,100.');
  await refused.press('Select bid amount £4,100');
  await refused.press('Place Bid');
  await refused.press('Confirm Bid');

  await Promise.all(everybody.map((visitor) => visitor.control('BIDS (4)').waitFor()));
  const onServer = auction.bids.map(({ amount }) => amount);
  assert.deepEqual(onServer, [4100, 4000, 3600, 3500]);
  for (const visitor of everybody) {
    await eventually(async () => assert.deepEqual(await bidsSeenBy(visitor), onServer, visitor.name));
  }

  // The hammer falls below the reserve, so that the seller decides.
  auction.endTime = new Date().toISOString();
  const pending = 'Provisionally sold — seller decision pending. No completed sale yet.';
  await Promise.all([
    seller.sees('Provisionally sold — your decision'),
    dealer.sees(pending),
    rival.sees(pending),
  ]);
  await seller.press('Accept £4,100 & Confirm Sale');
  await seller.press('Accept & End Auction');
  const [winner, loser] = refused === dealer ? [dealer, rival] : [rival, dealer];
  await Promise.all([seller, loser].map((visitor) => visitor.sees('Auction ended. Winning bid: £4,100')));
  // The winner has been taken to what follows.
  await winner.control('Share this auction').waitFor({ state: 'hidden' });
  await winner.page.goBack();
  await winner.sees('You won this auction! Winning bid: £4,100');
};
