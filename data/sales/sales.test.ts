/*
 * Tests the sales figures at two levels. The first tests give hand-made periods and reports to the
 * analytics helpers, without any server. The last two log in to a dev server and compare what
 * several APIs say about the same sales. They share that server, so the sale made in the first of
 * them stays recorded for the next.
 */
import { useAuthStore } from '@/core/session/authStore';
import { getListingPerformance, getListingStats } from '@/data/listings/listingStatsApi';
import * as own from '@/data/listings/ownListingActions';
import * as listings from '@/data/listings/ownListings';
import * as history from '@/data/payments/transactions';
import type { DevServer } from '@/dev-server/devServer';
import { ukDay } from '@/dev-server/kit/time';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import * as analytics from './analyticsApi';
import { analyticsRangeIssue, readDealerAnalytics } from './dealerAnalytics';
import * as earnings from './earningsApi';

// 2028 is a leap year and 2027 isn't, so 29 February is accepted in one and refused in the other.
// The trailing space in `2028-02-02 ` makes that date invalid too.
test.each([
  ['30d', '', '', null],
  ['custom', '2028-02-29', '2028-02-29', null],
  ['custom', '2028-02-01', '', /Choose both/],
  ['custom', '2027-02-29', '2027-03-01', /valid start and end/],
  ['custom', '2028-02-01', '2028-02-02 ', /valid start and end/],
  ['custom', '2028-03-02', '2028-03-01', /on or after/],
] as const)('the error for the period %s, "%s" to "%s", is: %s', (range, from, to, error) => {
  // A `null` stays `null` through the `&&` and must match exactly; a pattern just has to be found
  // in the message.
  expect(analyticsRangeIssue(range, from, to)).toEqual(error && expect.stringMatching(error));
});

test('rejects an incomplete report', () => {
  expect(() => readDealerAnalytics({ kpis: {}, revenueTrend: [] })).toThrow(/Incomplete/);
});

/**
 * Empty objects are enough here: the tests that spread these fields expect a report, while the one
 * above leaves most of them out and expects an error.
 */
const requiredFields = { kpis: {}, inventoryHealth: {}, leadFunnel: {}, offerBreakdown: {}, topVehicles: [] };

test('replaces missing lists of a report with empty ones', () => {
  const lists = { topSellingModels: null, salesByType: null, customersByArea: null };
  // The cast lets `null` stand where the type expects lists, as a server's answer might.
  const sent = { ...requiredFields, revenueTrend: [], ...lists } as never;
  expect(readDealerAnalytics(sent)).toMatchObject({
    topSellingModels: [],
    salesByType: {},
    customersByArea: [],
  });
});

test('leaves incomplete months out of the trend', () => {
  const march = { month: '2028-03', revenue: 9000, unitsSold: 1 };
  // Just the third entry survives, and its revenue comes back as the number 9000, not the text.
  // The others lack a month, are `null`, or have a month without figures.
  const sent = [{ revenue: 5, unitsSold: 1 }, null, { ...march, revenue: '9000' }, { month: '2028-04' }];
  const { revenueTrend } = readDealerAnalytics({ ...requiredFields, revenueTrend: sent as never });
  expect(revenueTrend).toEqual([march]);
});

describe('with the dev server', () => {
  let devServer: DevServer;
  const login = (name: string) => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra');

  beforeAll(async () => {
    devServer = await startTestDevServer();
  });
  afterAll(() => devServer.close());

  test('marking a listing as sold adds the sale to the earnings', async () => {
    await login('seller');
    // The figures are read before the sale, so the checks below rest on differences and not on the
    // dev server's sample data.
    const before = await earnings.getEarnings('personal');
    const { soldListings = 0 } = await getListingStats();
    const stock = await listings.fetchAllMyListings();
    // Picks an active classified listing that isn't linked to another one.
    const car = stock.find(
      ({ type, status, linkedListing }) => type === 'CLASSIFIED' && status === 'ACTIVE' && !linkedListing,
    );
    const id = car?.id ?? '';
    // The listing goes off sale and back on first, which also exercises both status changes before
    // the sale.
    await own.setListingStatus(id, 'WITHDRAWN');
    await own.setListingStatus(id, 'ACTIVE');
    await own.markListingSold(id, { soldPrice: 4321, buyerName: 'Ruth Marsh' });
    const after = await earnings.getEarnings('personal');
    expect(after.totalRevenue).toBe(before.totalRevenue + 4321);
    // The new sale is expected at the top of the list.
    expect(after.sales[0]).toMatchObject({ soldPrice: 4321, buyerName: 'Ruth Marsh' });
    expect((await getListingStats()).soldListings).toBe(soldListings + 1);
    // `stock` was loaded before the sale, so this also shows that a sold listing still counts in
    // the total.
    expect((await getListingPerformance()).totalListings).toBe(stock.length);
    expect((await history.getPaymentHistory()).length).toBeGreaterThan(0);
  });

  test('a dealership’s report only counts the sales of its period', async () => {
    await login('dealer');
    const { sales } = await earnings.getEarnings();
    const days = sales.map(({ createdAt }) => ukDay(createdAt ?? ''));
    // This is the day of the first sale in the list, used below as both start and end. The period
    // is then a single day, which has to include its own sales.
    const [last = ''] = days;
    const report = await analytics.getDealerAnalytics('custom', last, last);
    expect(report.kpis.totalUnitsSold).toBe(days.filter((day) => day === last).length);
  });
});
