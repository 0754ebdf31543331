/*
 * Checks what a business may do with a job, what it is told to do next, and how quotes, vehicles
 * and addresses are worded. The cases start from one open delivery job and replace the fields that
 * matter. One test also covers the customer's texts and the badge, so that both sides agree about
 * a proposed date.
 */
import type { ServiceJob, ServiceQuote } from '@/data/services/serviceRecords';
import { customerServiceNextStep } from '@/features/services/customer/nextStep';
import { requestNextStep } from '@/features/services/customer/requestRules';
import { jobStatusBadge } from './jobTexts';
import {
  formatQuoteBreakdown,
  getFullAddresses,
  getJobPermissions,
  getVehicleTexts,
  workNextStep,
} from './workRules';

/**
 * Has no quotes and no permission flags, so a case gets just the rights that its own changes
 * grant.
 */
const job: ServiceJob = { id: 'j1', serviceType: 'DELIVERY', status: 'OPEN', viewerRole: 'bidder' };
const quotes: ServiceQuote[] = [{ id: 'q1', status: 'ACTIVE', amountPence: 15_000 }];
const withdrawn: ServiceQuote[] = [{ id: 'q1', status: 'WITHDRAWN', amountPence: 15_000 }];

// A flag alone isn't enough: `canQuote` is true for the job that another business has won, but its
// status is no longer OPEN.
test.each<[case_: string, changes: Partial<ServiceJob>, permissions: string[]]>([
  ['an open job', { canQuote: true }, ['mayQuote']],
  ['a quoted job', { canQuote: true, canWithdrawQuote: true, quotes }, ['mayQuote', 'mayWithdraw']],
  ['a withdrawn quote', { canQuote: true, canWithdrawQuote: true, quotes: withdrawn }, ['mayQuote']],
  ['a business without approval', { canWithdrawQuote: true, quotes }, ['mayWithdraw']],
  ['a job that another business has won', { status: 'PAID', canQuote: true }, []],
  ['a job that is waiting for payment', { status: 'ACCEPTED', viewerRole: 'contractor' }, ['isAssigned']],
  ['a paid job', { status: 'PAID', viewerRole: 'contractor' }, ['isAssigned', 'hasContact']],
])('returns the permissions for %s', (_case, changes, permissions) => {
  // `activeQuote` is a quote rather than a permission, so it is taken out before the granted names
  // are counted.
  const { activeQuote, ...granted } = getJobPermissions({ ...job, ...changes });
  expect(Object.entries(granted).flatMap(([name, isGranted]) => (isGranted ? name : []))).toEqual(
    expect.arrayContaining(permissions),
  );
  // `arrayContaining` accepts additional names, so this count is what catches an unexpected
  // permission.
  expect(Object.values(granted).filter(Boolean)).toHaveLength(permissions.length);
});

test('shows a proposed date instead of a dispute until it is resolved', () => {
  const changeRequest = { kind: 'RESCHEDULE', reason: 'The keys are away' } as const;
  const rescheduled: ServiceJob = { ...job, status: 'DISPUTED', viewerRole: 'contractor', changeRequest };
  // `workNextStep` joins the title and description with ". ", so the first part is the title.
  const getTexts = (job: ServiceJob) => [
    jobStatusBadge(job).label,
    requestNextStep(job),
    customerServiceNextStep(job)?.title,
    workNextStep(job).split('. ')[0],
  ];
  const step = 'A new date is proposed';
  expect(getTexts(rescheduled)).toEqual(['New date proposed', 'View proposed date', step, step]);
  // The status is still DISPUTED. Resolving the request is enough to turn the texts back to those
  // of a dispute.
  expect(getTexts({ ...rescheduled, changeRequest: { ...changeRequest, resolved: true } })).toEqual([
    'Disputed',
    'View dispute',
    'Dispute under review',
    'A dispute is open',
  ]);
});

test('only the business that has won a job is told to start it', () => {
  expect(workNextStep({ status: 'PAID', viewerRole: 'contractor' })).toMatch(/^Payment has been confirmed/);
  expect(workNextStep({ status: 'PAID', viewerRole: 'bidder' })).toMatch(/^Check the service details/);
  expect(workNextStep({ status: 'OPEN', viewerRole: 'bidder' })).toMatch(/then send a quote/);
});

// The fee for 350 pence is 31.5 pence, which must round up to 32.
test.each([
  [12_000, 0.09, /£120\.00\..*£10\.80\..*£109\.20\./],
  [350, 0.09, /fee £0\.32\./],
  [350, undefined, /^The current platform fee/],
])('breaks down a quote of %s pence with a fee rate of %s', (pence, rate, pattern) =>
  expect(formatQuoteBreakdown(pence, rate)).toMatch(pattern),
);

test('formats vehicles and addresses with missing fields', () => {
  expect(getVehicleTexts({ id: 'v1', registration: 'AB12CDE', make: 'Ford', year: 2019 }, 0)).toEqual([
    'AB12CDE · Ford',
    '2019',
  ]);
  expect(getVehicleTexts({ id: 'v2' }, 1)).toEqual(['Vehicle 2', 'No extra vehicle notes']);
  // The delivery postcode has no address to go with it, so it gives no entry.
  expect(getFullAddresses({ ...job, pickupAddress: '3 Park Row', deliveryPostcode: 'LS1 1UR' })).toEqual([
    { label: 'Pickup', value: '3 Park Row' },
  ]);
});
