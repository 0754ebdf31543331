/*
 * Checks the texts, search and exports of the earnings screens with small made-up records. Most of
 * the cases concern missing values, which must not look like real ones: a dash or an empty cell
 * stands for an unknown figure, while 0 stays a figure. The two export tests run their rows
 * through `toCsv`, so they cover the escaping and the layout together.
 */
import { receiptLabel, totalSpent } from '@/data/payments/paymentTexts';
import type { Transaction } from '@/data/payments/transactions';
import type { DealerAnalytics } from '@/data/sales/dealerAnalytics';
import type { SaleEntry } from '@/data/sales/earningsApi';
import {
  figureText,
  formatChartPounds,
  formatCompactPounds,
  marginText,
  toReportRows,
} from './analytics/analyticsTexts';
import { toCsv } from './csv';
import { formatPriceDifference, searchSales, toSaleRows } from './dealer/salesRegistry';
import { formatResponseTime, ratingText } from './performanceTexts';
import { dealerSaleBuyerName, privateSaleBuyerName, soldVehicleTitle } from './saleTexts';

/**
 * The changes replace whole fields. A `listing` with just a `vrm` therefore has no title, as the
 * test of vehicle titles needs. The default time is late in the evening in UTC, so that its UK
 * date is the next day.
 */
const sale = (changes: Partial<SaleEntry> = {}): SaleEntry => ({
  id: 's1',
  createdAt: '2028-07-01T23:30:00Z',
  soldPrice: 9750,
  listedPrice: 10_000,
  buyer: { firstName: 'Ruth', lastName: 'Marsh' },
  listing: { title: 'Ford Focus', vrm: 'AB12 CDE' },
  ...changes,
});

// The last two columns differ where a buyer exists without a name: private sellers see "Private
// buyer", whereas dealerships see `buyerName` or nothing.
test.each<[Partial<SaleEntry>, string, string]>([
  [{}, 'Ruth Marsh', 'Ruth Marsh'],
  [{ buyer: { firstName: '', lastName: 'Marsh' } }, 'Marsh', 'Marsh'],
  [{ buyer: { firstName: '', lastName: '' }, buyerName: 'R. Marsh' }, 'Private buyer', 'R. Marsh'],
  [{ buyer: {} }, 'Private buyer', ''],
  [{ buyer: null, buyerName: 'R. Marsh' }, 'R. Marsh', 'R. Marsh'],
  [{ buyer: null }, 'Direct buyer', 'Direct'],
])(
  'the buyer of %j is shown as "%s" to private sellers, and as "%s" to dealerships',
  (changes, asPrivate, asDealer) => {
    expect([privateSaleBuyerName(sale(changes)), dealerSaleBuyerName(sale(changes))]).toEqual([
      asPrivate,
      asDealer,
    ]);
  },
);

test('a vehicle without a title is shown with its number plate', () => {
  // Covers the three steps of the fallback: the title, then the number plate, then a fixed word.
  const names = [sale(), sale({ listing: { vrm: 'AB12 CDE' } }), sale({ listing: null })].map(
    soldVehicleTitle,
  );
  expect(names).toEqual(['Ford Focus', 'AB12 CDE', 'Vehicle']);
});

// An equal price gets a plus sign, and a missing asking price gives `null` instead of a text.
test.each([
  [10_000, 10_000, '+£0.00'],
  [9750, 10_000, '−£250.00'],
  [9750, null, null],
])('sold for %s and listed at %s: %s', (soldPrice, listedPrice, difference) => {
  expect(formatPriceDifference(sale({ soldPrice, listedPrice }))).toBe(difference);
});

// The search ignores case, outer spaces and the space within a number plate. "ruth m" spans the
// first and last name, so it needs the two joined into one text.
test.each([
  ['', 2],
  ['ford ', 1],
  ['ab12cde', 1],
  ['ruth m', 1],
  ['bmw', 0],
])('a search for %j finds %i', (search, count) => {
  // Has neither a listing nor a buyer, so just the empty search finds it. This explains the count
  // of 2 in the first case.
  const nameless = sale({ id: 's2', buyer: null, listing: null });
  expect(searchSales([sale(), nameless], search)).toHaveLength(count);
});

test('exports sales with UK dates, escaped formulas and empty cells for missing prices', () => {
  // Combines the awkward inputs: an unreadable date, no asking price, and a buyer's name that a
  // spreadsheet could run as a formula.
  const odd = sale({ createdAt: 'soon', listedPrice: null, buyer: null, buyerName: '=1+1' });
  // Leaves out the row of headings. The missing price shows as two commas in a row, and the
  // unreadable date as a quoted empty field.
  expect(
    toCsv(toSaleRows([sale(), odd]))
      .split('\r\n')
      .slice(1),
  ).toEqual([
    '"2028-07-02","Ford Focus","AB12 CDE","Ruth Marsh",10000,9750',
    '"","Ford Focus","AB12 CDE","\'=1+1",,9750',
  ]);
});

// Below one hour the text changes to minutes: 0.5 × 60 = 30. A time of 0 is a real figure and
// doesn't become a dash.
test.each([
  [0.5, '30m'],
  [0, '0m'],
  [1, '1h'],
  [2.5, '2.5h'],
  [null, '—'],
])('a response time of %s hours is shown as %s', (hours, text) =>
  expect(formatResponseTime(hours)).toBe(text),
);

// "No reviews" needs a count of 0. Without a count the rating is unknown, hence the dash.
test.each([
  [{ sellerRating: 4.5, totalReviews: 12 }, '4.5/5'],
  [{ sellerRating: null, totalReviews: 0 }, 'No reviews'],
  [{ sellerRating: null }, '—'],
])('the rating %j is shown as %s', (figures, text) => expect(ratingText(figures)).toBe(text));

test('the total spent excludes refunds', () => {
  // The cast lets a payment consist of just the three fields that matter here.
  const payment = (type: string, status: Transaction['status'], amount: number) =>
    ({ type, status, amount }) as Transaction;
  const payments = [
    payment('BOOST', 'COMPLETED', 25),
    payment('LISTING_FEE', 'REFUNDED', 10),
    payment('REFUND', 'COMPLETED', 10),
    payment('BOOST', 'FAILED', 25),
    payment('HPI_REPORT', 'PENDING', 9.99),
  ];
  // Only the completed boost of 25 counts. The refunded fee, the refund itself, and the failed and
  // pending payments are left out.
  expect(totalSpent(payments)).toBe(25);
  // A type without its own label, here `WARRANTY`, comes back unchanged.
  expect(['BOOST', 'DEPOSIT', 'WARRANTY'].map(receiptLabel)).toEqual([
    'Featured Boost',
    'Deposit',
    'WARRANTY',
  ]);
});

// The unit follows from the amount before rounding, so 999,950 stays in thousands and reads
// "£1000.0k". The chart's texts drop a trailing ".0".
test.each([
  [999, '£999', '£999'],
  [1000, '£1.0k', '£1k'],
  [1250, '£1.3k', '£1.3k'],
  [999_950, '£1000.0k', '£1000k'],
  [2_450_000, '£2.5M', '£2.5M'],
  [0, '£0', '£0'],
])('£%s is shown as %s, and as %s in a chart', (amount, text, onChart) => {
  expect([formatCompactPounds(amount), formatChartPounds(amount)]).toEqual([text, onChart]);
});

test('a missing figure isn’t shown as 0', () => {
  expect([formatCompactPounds(null), figureText(undefined, '%'), marginText(null)]).toEqual(['—', '—', '—']);
  // Zero gets a plus sign. Negative margins keep the plain hyphen, unlike the minus sign in
  // `formatPriceDifference`.
  expect([0, 4.2, -3.5].map(marginText)).toEqual(['+0%', '+4.2%', '-3.5%']);
});

test('the exported report has a line for each figure and model', () => {
  // The cast allows a report with most figures missing, to show that their lines are still
  // written.
  const report = {
    kpis: { totalRevenue: 12_500.5, marginVsListed: -3 },
    inventoryHealth: { ACTIVE: 4 },
    topSellingModels: [{ make: '-Ford', model: 'Focus', units: 2, revenue: 20_000, avgPrice: 10_000 }],
  } as unknown as DealerAnalytics;
  const lines = toCsv(toReportRows(report)).split('\r\n');
  expect(lines).toHaveLength(16);
  // `Units Sold` isn't in the report, so its value is a quoted empty field and not 0.
  expect(lines.slice(0, 3)).toEqual(['"Metric","Value"', '"Total Revenue",12500.5', '"Units Sold",""']);
  // The last four lines are a blank separator, the table's title, its headings and the single
  // model. The make comes first in its cell, so its leading hyphen triggers the apostrophe.
  expect(lines.slice(12)).toEqual([
    '',
    '"Top Selling Models"',
    '"Make + Model","Units","Revenue","Avg Price"',
    '"\'-Ford Focus",2,20000,10000',
  ]);
});
