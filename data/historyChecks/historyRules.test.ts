/*
 * Checks how history reports and the seller's own declarations are turned into stages, labelled
 * results and tones. The summaries are plain objects in the two report formats, `ADMIN` and
 * `LEGACY`, which keep their results in different places.
 */
import type { HpiSummary } from './historyApi';
import { formatReportVehicle, getDeclaredHistory, getHistoryStage, toCheckResults } from './historyRules';

const done = { status: 'COMPLETED', isClear: true };

// `undefined` and `null` give different stages if nothing is paid. A completed `ADMIN` report
// without results or a PDF is still in preparation, but an empty `report` object is enough to make
// it ready. A missing `isClear` then counts as adverse.
test.each<[Partial<HpiSummary> | null | undefined, boolean, string]>([
  [undefined, false, 'unknown'],
  [null, false, 'none'],
  [null, true, 'confirming'],
  [{ status: 'PENDING', format: 'ADMIN', hasPdf: true }, true, 'preparing'],
  [{ ...done, format: 'ADMIN' }, false, 'preparing'],
  [{ ...done, format: 'ADMIN', hasPdf: true }, false, 'clear'],
  [{ ...done, format: 'LEGACY' }, false, 'clear'],
  [{ ...done, format: 'ADMIN', report: {}, isClear: undefined }, false, 'adverse'],
])('the summary %j (paid: %p) means "%s"', (summary, isPaid, stage) => {
  expect(getHistoryStage(summary as HpiSummary, isPaid)).toBe(stage);
});

test('omits checks without a result', () => {
  const report = {
    vehicle: { make: 'Mini', model: null },
    checks: {
      plateChange: { passed: false, note: '' },
      stolen: { passed: true, note: 'Nothing found' },
      writeOff: { passed: false, note: 'Cat S' },
      imported: {},
    },
  };
  const summary = { ...done, format: 'ADMIN', vrm: 'AB12 CDE', report };
  // The order is that of the definitions, so `plateChange` moves from first to last. The note of a
  // passed check is dropped, and an empty note becomes `null`.
  expect(toCheckResults(summary)).toEqual([
    { key: 'stolen', label: 'Not recorded as stolen', passed: true, detail: null },
    { key: 'writeOff', label: 'Not recorded as a write-off', passed: false, detail: 'Cat S' },
    { key: 'plateChange', label: 'No recorded plate changes', passed: false, detail: null },
  ]);
  expect(formatReportVehicle(summary)).toBe('AB12 CDE · Mini');
});

test('legacy reports keep their own checks and order', () => {
  const checks = {
    mileageAnomaly: { passed: false, detail: 'Went back' },
    keeper: { passed: true, detail: '' },
  };
  const summary = { ...done, format: 'LEGACY', make: 'Audi', model: 'A3', checks };
  // `keeper` has no legacy label, so its key is shown.
  expect(toCheckResults(summary)).toEqual([
    { key: 'mileageAnomaly', label: 'Mileage Anomaly', passed: false, detail: 'Went back' },
    { key: 'keeper', label: 'keeper', passed: true, detail: null },
  ]);
  expect(formatReportVehicle(summary)).toBe('Audi A3');
});

test('marks the seller’s declarations as good, bad or neutral', () => {
  const getFacts = (vehicle: Parameters<typeof getDeclaredHistory>[0]) =>
    getDeclaredHistory(vehicle).map(({ value, tone }) => `${value} (${tone})`);
  const undisclosed = {
    writeOffCategory: null,
    hasOutstandingFinance: null,
    stolenRecovered: null,
    owners: null,
    motStatus: null,
    taxStatus: null,
  };
  // The set reduces six equal facts to one, so a single different fact would fail the test.
  expect(new Set(getFacts(undisclosed))).toEqual(new Set(['Not disclosed (plain)']));
  // An `owners` value of 0 must show as "0", not as undisclosed.
  expect(
    getFacts({
      writeOffCategory: 'CAT_S',
      hasOutstandingFinance: false,
      stolenRecovered: true,
      owners: 0,
      motStatus: 'VALID',
      taxStatus: 'SORN',
    }),
  ).toEqual([
    'CAT_S (warn)',
    'None declared (good)',
    'Marker found (warn)',
    '0 (plain)',
    'VALID (good)',
    'SORN (warn)',
  ]);
});
