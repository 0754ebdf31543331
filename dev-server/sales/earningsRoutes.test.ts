/*
 * Checks the earnings, statistics, analytics and CSV export of sellers over HTTP against a running
 * dev server. Some tests also change the server's state directly, to set up a case that the sample
 * data lack, and then compare the replies from before and after. Each test gets its own server, so
 * those changes can't affect the next one.
 */
import { auctionsIn, listingOf } from '../auctions/records';
import { type DevServer, startDevServer } from '../devServer';
import { ukDay } from '../kit/time';
import { createLinkedListing, listingsIn } from '../listings/records';
import { accountIdOf, createAccessToken, createApiClient } from '../testClient';
import { recordSale } from './records';

let devServer: DevServer;
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

const as = (name: string) => createApiClient(devServer, `${name}@velostra.test`);
/**
 * Subtracts whole days of 24 hours, which is 86,400,000 milliseconds, before converting the time
 * to a UK calendar day.
 */
const ukDayAgo = (days: number) => ukDay(Date.now() - days * 86_400_000);

test('earnings, statistics and analytics show the same sales and revenue', async () => {
  const { data: earnings } = await as('dealer')('/listings/earnings');
  const { data: stats } = await as('dealer')('/listings/stats');
  // The statistics must agree with the earnings, as both describe the same sales under different
  // names.
  expect([stats.soldListings, stats.totalRevenue]).toEqual([earnings.totalSales, earnings.totalRevenue]);
  // The ranges cover the recent past, a period that ended 95 days ago, and a long span, so that a
  // report which ignores either of its dates would show up.
  for (const [from, to] of [
    [ukDayAgo(30), ukDayAgo(0)],
    [ukDayAgo(200), ukDayAgo(95)],
    [ukDayAgo(500), ukDayAgo(0)],
  ] as const) {
    const { data } = await as('dealer')(`/dealers/analytics?range=custom&from=${from}&to=${to}`);
    // Repeats the date filter on the earnings to get the expected figures. Here createdAt is the
    // time of the sale, and both end days are included.
    const sold = earnings.sales.filter(({ createdAt }: { createdAt: string }) => {
      const sale = ukDay(createdAt);
      return sale >= from && sale <= to;
    });
    const revenue = sold.reduce((sum: number, { soldPrice }: { soldPrice: number }) => sum + soldPrice, 0);
    expect(data.kpis).toMatchObject({ totalUnitsSold: sold.length, totalRevenue: revenue });
    // The units per channel must add up to the total, so no sale may be missing from the channels
    // or be counted in two of them.
    const byChannel: { units: number }[] = Object.values(data.salesByType);
    expect(byChannel.reduce((sum, { units }) => sum + units, 0)).toBe(sold.length);
  }
});

test('a car on Retail and at auction counts once', async () => {
  const stock = async () => {
    const { data } = await as('dealer')('/dealers/analytics');
    return [data.kpis.stockValue, data.inventoryHealth.ACTIVE];
  };
  const before = await stock();
  const listings = listingsIn(devServer.state);
  const own = accountIdOf(devServer, 'dealer@velostra.test');
  // Loops over a copy, because the loop adds lots to the same map and a live iterator would visit
  // those as well.
  for (const listing of [...listings.values()]) {
    const { sellerId, type, status, linkedListingId } = listing;
    // Picks the dealer's active Retail listings that have no linked listing yet, so that each gets
    // exactly one auction lot.
    if (sellerId !== own || type !== 'CLASSIFIED' || status !== 'ACTIVE' || linkedListingId) continue;
    const lot = createLinkedListing(listing, { type: 'AUCTION' });
    listings.set(lot.id, lot);
  }
  // Neither the stock value nor the number of active cars may rise, although each of these cars
  // now has two listings.
  expect(await stock()).toEqual(before);
});

// An average over no sales has no value, so the API returns null rather than 0, and leaves out the
// trend altogether.
test('averages are null for a dealer without sales', async () => {
  const { data } = await as('rival')('/dealers/analytics');
  expect(data.kpis).toMatchObject({ totalUnitsSold: 0, avgSoldPrice: null, avgDaysToSell: null });
  expect(data.kpis).not.toHaveProperty('avgDaysToSellTrend');
});

// The cases are a day that doesn't exist (30 February), an end date one day before the start, and
// a missing end date. The last one gets the same message as the invalid day.
test.each([
  ['from=2026-02-30&to=2026-03-05', 'Enter valid start and end dates.'],
  ['from=2026-03-05&to=2026-03-04', 'The end date must be on or after the start date.'],
  ['from=2026-03-05', 'Enter valid start and end dates.'],
])('rejects a report for %s', async (dates, message) => {
  const response = await as('dealer')(`/dealers/analytics?range=custom&${dates}`);
  expect(response).toMatchObject({ status: 400, message });
});

// Without a scope, the request needs the VIEW_ANALYTICS permission. The personal scope skips that
// check and looks at the member's own account, which has no sales.
test("staff need a permission to see the dealership's earnings", async () => {
  expect((await as('staff')('/listings/earnings')).status).toBe(403);
  expect((await as('staff')('/listings/earnings?scope=personal')).data.totalSales).toBe(0);
});

test('a bonus counts once it has been paid', async () => {
  const bonuses = async () =>
    (await as('seller')('/listings/earnings?scope=personal')).data.totalAuctionBonus;
  const before = await bonuses();
  const sellerId = accountIdOf(devServer, 'seller@velostra.test');
  // Looks for an auction of this seller whose payout is still only claimed, which doesn't count as
  // a paid bonus.
  const pendingPayout = [...auctionsIn(devServer.state).values()].find(
    (one) =>
      one.stripePayoutTransferId?.startsWith('claim:') &&
      listingOf(devServer.state, one).sellerId === sellerId,
  );
  // An id without the "claim:" prefix marks the bonus as transferred. If no auction was found, the
  // change goes to a throwaway object and the expectation below fails.
  Object.assign(pendingPayout ?? {}, { stripePayoutTransferId: 'tr_1' });
  // One more paid bonus adds exactly 100 to the total.
  expect(await bonuses()).toBe(before + 100);
});

test("spreadsheets read a buyer's name in the CSV export as text, not as a formula", async () => {
  const sellerId = accountIdOf(devServer, 'seller@velostra.test');
  const listing = [...listingsIn(devServer.state).values()].find(
    (one) => one.sellerId === sellerId && one.status === 'ACTIVE' && one.type === 'CLASSIFIED',
  );
  if (!listing) throw new Error('The sample data have no such listing.');
  // The leading space matters: a check of the first character alone would miss this formula.
  const buyerName = ' =HYPERLINK("https://example.com")';
  recordSale(devServer.state, listing, { channel: 'DIRECT', price: 1234.5, buyerId: null, buyerName });
  const response = await fetch(`${devServer.origin}/listings/earnings/export?scope=personal`, {
    headers: {
      authorization: `Bearer ${createAccessToken(devServer, 'seller@velostra.test')}`,
      accept: 'text/csv',
    },
  });
  // Skips the heading row. The sale recorded just now comes first, because the latest sales are at
  // the top.
  const [, first = ''] = (await response.text()).split('\r\n');
  expect(response.headers.get('content-type')).toContain('text/csv');
  // The apostrophe goes in front of the space, and each quotation mark inside the cell is doubled.
  expect(first).toContain(`"' =HYPERLINK(""https://example.com"")"`);
  expect(first).toContain('"1234.50"');
});
