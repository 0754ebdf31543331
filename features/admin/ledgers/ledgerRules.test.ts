import {
  isReportPayment,
  isValidDateRange,
  noFilters,
  paymentAmount,
  paymentStatusLabel,
  personName,
  reportState,
} from './ledgerRules';

const now = Date.parse('2026-06-10T12:00:00Z');
const hours = (count: number) => new Date(now - count * 3_600_000).toISOString();

test.each<[string, string, string | undefined, string]>([
  ['LISTING_FEE', 'PENDING', hours(48), 'PAYMENT UNCONFIRMED'],
  ['LISTING_FEE', 'PENDING', hours(48.01), 'STRIPE REVIEW REQUIRED'],
  ['LISTING_FEE', 'PENDING', undefined, 'PAYMENT UNCONFIRMED'],
  ['LISTING_FEE', 'PENDING', 'some day', 'PAYMENT UNCONFIRMED'],
  ['LISTING_FEE', 'COMPLETED', hours(90), 'COMPLETED'],
  ['DEPOSIT', 'PENDING', hours(90), 'PENDING'],
])('a %s that is %s since %s reads %s', (type, status, createdAt, label) => {
  expect(paymentStatusLabel({ type, status, createdAt }, now)).toBe(label);
});

test.each<[Parameters<typeof paymentAmount>[0], boolean, string]>([
  [12500, false, '£12,500.00'],
  ['12.5', false, '£12.50'],
  [25, true, '-£25.00'],
  [-25, true, '-£25.00'],
  [null, false, '£0.00'],
  [undefined, false, '—'],
  ['much', false, '—'],
])('the amount %j, given back: %s, reads %s', (value, negative, text) => {
  expect(paymentAmount(value, negative)).toBe(text);
});

test.each<[string, string, number | string, boolean]>([
  ['LISTING_FEE', 'COMPLETED', '10.00', true],
  ['LISTING_FEE', 'COMPLETED', 1, false],
  ['HPI_REPORT', 'PENDING', 9.99, false],
  ['HPI_REPORT_EMAIL', 'COMPLETED', 9.99, true],
])('%s, %s, of £%s buys a report: %s', (type, status, amount, buys) => {
  expect(isReportPayment({ id: 'p', type, status, amount })).toBe(buys);
});

test.each([
  [null, 'No report record for this payment'],
  [{ status: 'PENDING' }, 'Report outstanding — buyer is still owed one'],
  [{ status: 'COMPLETED', pdfUploadedAt: hours(1), isClear: true }, 'Report uploaded · all checks passed'],
  [{ status: 'COMPLETED', isClear: false }, 'Report prepared · adverse history'],
  // Nobody accuses a car for want of a result.
  [{ status: 'COMPLETED' }, 'Report prepared'],
])('the report %j reads %s', (hpiReport, text) => expect(reportState({ hpiReport }).text).toBe(text));

test.each([
  ['', '', true],
  ['2026-01-31', '2026-01-31', true],
  ['2026-02-01', '2026-01-31', false],
  ['2026-1-5', '', false],
  ['', '2026-02-30', false],
  [' 2026-01-05', '', false],
])('from %j to %j can be looked up: %s', (from, to, isValid) => {
  expect(isValidDateRange({ ...noFilters, from, to })).toBe(isValid);
});

test('people without a name', () => {
  expect([personName({ lastName: 'Ray' }), personName(null)]).toEqual(['Ray', 'Unknown user']);
});
