/*
 * Checks the provider's figures, recent jobs, error text and setup prompt. The helpers build jobs,
 * lists and services with few fields and cast where needed, so code that starts to read another
 * field may find it `undefined` here without a type error.
 */
import type { ProviderJobLists } from '@/data/services/providerJobLists';
import type { MyCapabilities, ServiceJob } from '@/data/services/serviceRecords';
import { needsServiceSetup, overviewError, providerFigures, recentJobs } from './providerFigures';

/**
 * The position sets both the id and the day, so later statuses belong to newer jobs. Only a
 * released job in first place has an amount. The date format holds for up to nine jobs.
 */
const jobs = (...statuses: string[]) =>
  statuses.map((status, index) => ({
    id: String(index),
    status,
    contractorAmountPence: status === 'RELEASED' && index === 0 ? 10_920 : null,
    updatedAt: `2027-01-0${index + 1}T09:00:00Z`,
  })) as ServiceJob[];
const lists = (fields: Partial<ProviderJobLists>): ProviderJobLists => ({
  available: null,
  assigned: null,
  approvalRequired: false,
  availableError: null,
  assignedError: null,
  ...fields,
});
const capabilities = (...pairs: [string, string][]) =>
  ({ capabilities: pairs.map(([serviceType, status]) => ({ serviceType, status })) }) as MyCapabilities;

test('calculates the figures from the services and jobs', () => {
  // `OPEN`, `ACCEPTED` and `IN_PROGRESS` make the 3 active jobs. The two released jobs add up to
  // 10_920 + 0 pence, as the second has no amount.
  const assigned = { items: jobs('RELEASED', 'OPEN', 'ACCEPTED', 'IN_PROGRESS', 'RELEASED', 'CANCELLED') };
  // Only the delivery service counts: the inspection is pending, and finance isn't among the
  // counted services even when approved.
  const approved = capabilities(['DELIVERY', 'APPROVED'], ['INSPECTION', 'PENDING'], ['FINANCE', 'APPROVED']);
  const overview = { capabilities: approved, lists: lists({ assigned, available: { items: jobs('OPEN') } }) };
  expect(providerFigures(overview, false)).toEqual([
    ['Approved services', '1'],
    ['Available jobs', '1'],
    ['My active jobs', '3'],
    ['Released earnings', '£109.20'],
  ]);
  expect(providerFigures(overview, true)[0]).toEqual(['Service access', 'Business managed']);
  expect(recentJobs(assigned.items).map(({ id }) => id)).toEqual(['5', '4', '3', '2']);
});

test('a dispute after the payout does not reduce the earnings', () => {
  const payment = { status: 'RELEASED' };
  const items = [{ status: 'DISPUTED', contractorAmountPence: 5000, payment }] as ServiceJob[];
  expect(providerFigures({ lists: lists({ assigned: { items } }) }, false)[3]?.[1]).toBe('£50.00');
});

test('shows figures that could not be loaded as unavailable, not as 0', () => {
  const error = 'The server is busy.';
  // Both lists fail with the same message, which must appear only once in the error text.
  // `approvalRequired` changes the figure for available jobs alone.
  const overview = { lists: lists({ approvalRequired: true, availableError: error, assignedError: error }) };
  expect(providerFigures(overview, false).map(([, value]) => value)).toEqual([
    'Unavailable',
    'Setup needed',
    'Unavailable',
    'Unavailable',
  ]);
  expect(overviewError(overview)).toBe('Could not load your service approvals. The server is busy.');
});

// The booleans are `approvalRequired` and whether the prompt shows. In the last row, unknown
// approvals suppress the prompt although `approvalRequired` is set.
test.each<[string, MyCapabilities | undefined, boolean, boolean]>([
  ['an approved service', capabilities(['DELIVERY', 'APPROVED']), false, false],
  ['an expired verification', capabilities(['DELIVERY', 'APPROVED']), true, true],
  ['only finance', capabilities(['FINANCE', 'APPROVED']), false, true],
  ['unknown approvals', undefined, true, false],
])('decides whether to show the setup prompt for %s', (_case, myCapabilities, approvalRequired, shows) => {
  expect(needsServiceSetup({ capabilities: myCapabilities, lists: lists({ approvalRequired }) })).toBe(shows);
});
