/*
 * Checks that a request's filters, next step and trailing text agree for each status in the table.
 * Each row changes one basic open request.
 */
import type { ServiceJob } from '@/data/services/serviceRecords';
import { REQUEST_FILTERS, requestMatches, requestNextStep, trailingText } from './requestRules';

const request = (changes: Partial<ServiceJob>): ServiceJob => ({
  id: 'j1',
  serviceType: 'DELIVERY',
  status: 'OPEN',
  ...changes,
});
const quote = { status: 'ACTIVE', validUntil: null };
/**
 * The third quote is the cheapest but expired in 2020, so the lowest price must come from the
 * second: 9900 pence, shown as "from £99.00".
 */
const quotes = [
  { ...quote, id: 'q1', amountPence: 12_500 },
  { ...quote, id: 'q2', amountPence: 9900 },
  { ...quote, id: 'q3', amountPence: 100, validUntil: '2020-01-01T00:00:00Z' },
];

// The cast status shows what happens to one without its own rule: it is found only under `all` and
// gets the neutral "View request".
test.each<[changes: Partial<ServiceJob>, filters: string, step: string, price: string]>([
  [{}, 'quotes', 'Waiting for quotes', '0 quotes'],
  [{ _count: { quotes: 1 } }, 'quotes action', 'Review quotes', '1 quote'],
  [{ _count: { quotes: 2 }, quotes }, 'quotes action', 'Review quotes', 'from £99.00'],
  [{ status: 'ACCEPTED', agreedAmountPence: 15_000 }, 'action', 'Continue to payment', '£150.00'],
  [{ status: 'IN_PROGRESS', agreedAmountPence: 15_000 }, 'progress', 'Track progress', '£150.00'],
  [{ status: 'CANCELLED', quotes }, 'past', 'View request', ''],
  [{ status: 'PAUSED' as ServiceJob['status'] }, '', 'View request', ''],
])('%j is found under "%s"', (changes, filters, step, price) => {
  const job = request(changes);
  // Joins the matching ids in the order of `REQUEST_FILTERS`, so reordering the filters can break
  // the expected texts.
  const found = REQUEST_FILTERS.filter(({ id }) => requestMatches(job, id)).map(({ id }) => id);
  expect(found.join(' ')).toBe(`all ${filters}`.trim());
  expect([requestNextStep(job), trailingText(job)]).toEqual([step, price]);
});
