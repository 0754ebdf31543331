/*
 * Checks the texts of the job lists: the pay in both tabs, the tab labels and the vehicle counts.
 */
import type { ServiceJob } from '@/data/services/serviceRecords';
import { formatJobPay, formatVehicleCount, tabLabel } from './jobListRules';

/**
 * Shared by rows that also have a payout, to show which of the two wins in which tab.
 */
const active = [{ status: 'ACTIVE', amountPence: 15_000 }];

// A payout of 0 is still a payout, while `null` falls back to the quote. The tab "open" ignores a
// payout, and a withdrawn quote gives way to the number of quotes.
test.each([
  ['assigned', { contractorAmountPence: 10_920 }, '£109.20 payout'],
  ['assigned', { contractorAmountPence: 0, quotes: active }, '£0.00 payout'],
  ['assigned', { contractorAmountPence: null, quotes: active }, 'Your quote £150.00'],
  ['open', { contractorAmountPence: 10_920, quotes: active }, 'Your quote £150.00'],
  ['open', { quotes: [{ status: 'WITHDRAWN', amountPence: 15_000 }], _count: { quotes: 2 } }, '2 quotes'],
  ['open', { _count: { quotes: 1 } }, '1 quote'],
  ['open', {}, '0 quotes'],
] as const)('in the tab "%s", %j shows "%s"', (tab, job, text) => {
  expect(formatJobPay(job as unknown as ServiceJob, tab)).toBe(text);
});

test('shows how many jobs a tab has, and how many vehicles a job has', () => {
  const items = Array(20).fill({});
  const labels = [null, { items, hasMore: true }, { items, hasMore: false }];
  expect(labels.map((list) => tabLabel('Available', list))).toEqual([
    'Available',
    'Available (20+)',
    'Available (20)',
  ]);
  expect([{}, { vehicles: [{ id: '1' }] }].map((job) => formatVehicleCount(job as ServiceJob))).toEqual([
    '0 vehicles',
    '1 vehicle',
  ]);
});
