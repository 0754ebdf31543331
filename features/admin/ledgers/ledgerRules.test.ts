/*
 * Checks the rules for ledger records with tables of inputs and expected results. Ages are counted
 * back from one fixed `now`, which the label test also passes in, so its results don't depend on
 * the real clock.
 */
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

// The limit of 48 hours is exclusive: a fee exactly 48 hours old is still unconfirmed, and one 36
// seconds older needs review. A missing or unreadable date gives `NaN`, which is never greater
// than the limit, so such a fee keeps the milder label.
test.each<[string, string, string | undefined, string]>([
  ['LISTING_FEE', 'PENDING', hours(48), 'PAYMENT UNCONFIRMED'],
  ['LISTING_FEE', 'PENDING', hours(48.01), 'STRIPE REVIEW REQUIRED'],
  ['LISTING_FEE', 'PENDING', undefined, 'PAYMENT UNCONFIRMED'],
  ['LISTING_FEE', 'PENDING', 'some day', 'PAYMENT UNCONFIRMED'],
  ['LISTING_FEE', 'COMPLETED', hours(90), 'COMPLETED'],
  ['DEPOSIT', 'PENDING', hours(90), 'PENDING'],
])('a %s that has been %s since %s is shown as "%s"', (type, status, createdAt, label) => {
  expect(paymentStatusLabel({ type, status, createdAt }, now)).toBe(label);
});

// `null` counts as zero, but `undefined` and text that isn't a number show a dash.
test.each<[Parameters<typeof paymentAmount>[0], boolean, string]>([
  [12500, false, '£12,500.00'],
  ['12.5', false, '£12.50'],
  [25, true, '-£25.00'],
  [-25, true, '-£25.00'],
  [null, false, '£0.00'],
  [undefined, false, '—'],
  ['much', false, '—'],
])('the amount %j (refund: %s) is shown as "%s"', (value, negative, text) => {
  expect(paymentAmount(value, negative)).toBe(text);
});

// Amounts may be text or numbers, so '10.00' matches 10. The report types ignore the amount but
// must be completed.
test.each<[string, string, number | string, boolean]>([
  ['LISTING_FEE', 'COMPLETED', '10.00', true],
  ['LISTING_FEE', 'COMPLETED', 1, false],
  ['HPI_REPORT', 'PENDING', 9.99, false],
  ['HPI_REPORT_EMAIL', 'COMPLETED', 9.99, true],
])('whether a %s that is %s and costs £%s includes a report: %s', (type, status, amount, buys) => {
  expect(isReportPayment({ id: 'p', type, status, amount })).toBe(buys);
});

test.each([
  [null, 'No report record for this payment'],
  [{ status: 'PENDING' }, 'Report outstanding — buyer is still owed one'],
  [{ status: 'COMPLETED', pdfUploadedAt: hours(1), isClear: true }, 'Report uploaded · all checks passed'],
  [{ status: 'COMPLETED', isClear: false }, 'Report prepared · adverse history'],
  // A missing result must not look like an adverse one.
  [{ status: 'COMPLETED' }, 'Report prepared'],
])('the report %j is shown as "%s"', (hpiReport, text) => expect(reportState({ hpiReport }).text).toBe(text));

// An empty end leaves the range open. '2026-02-30' has the right shape but is no real day, and a
// leading space also makes a date invalid.
test.each([
  ['', '', true],
  ['2026-01-31', '2026-01-31', true],
  ['2026-02-01', '2026-01-31', false],
  ['2026-1-5', '', false],
  ['', '2026-02-30', false],
  [' 2026-01-05', '', false],
])('whether the dates from %j to %j are valid: %s', (from, to, isValid) => {
  expect(isValidDateRange({ ...noFilters, from, to })).toBe(isValid);
});

test('shows users without a first name or any name', () => {
  expect([personName({ lastName: 'Ray' }), personName(null)]).toEqual(['Ray', 'Unknown user']);
});
